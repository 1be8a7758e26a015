namespace Brisvale.Game;

/// <summary>Hands out bubbles that are free, and makes more when all are in use.</summary>
public sealed class UIBubbles : Behaviour
{
    /// <summary>Around a bubble: half the width of another one, and its height.</summary>
    static readonly Vector2 Room = new(190, 110);

    /// <summary>Between a bubble and a panel; the icons of the counters reach into it.</summary>
    const float Gap = 12;

    /// <summary>Above the feet of a character, as shares of the way to its bubbles: the chin and the top of the head. Half of the head's width is a share, too.</summary>
    const float Chin = 0.55f, HeadTop = 0.95f, HalfHead = 0.2f;

    /// <summary>Seconds in which nobody says the same again.</summary>
    const double EchoSeconds = 10;

    // Set by the template: templates to copy, and where the copies go.
    public Transform parent;
    public UIDialogueBubble dialogueBubble;
    public UIIconsBubble iconsBubble;
    public UIDialogueBubbleCharacterPoints bubbleSpots;

    /// <summary>Of the HUD, in places that cover the screen. No bubble lies over them, and nothing to be pressed behind them.</summary>
    public UiRect[] panels = [];

    readonly List<UIBubble> pool = [];
    readonly List<(string Text, double Time)> said = [];
    readonly List<Rect> heads = [];

    /// <summary>Hiding the bubble gives it back.</summary>
    public void ShowBubble<T>(BaseCharacter character, string text, out UIBubble bubble, int lean = 0) where T : UIBubble
    {
        bubble = pool.Find(static x => x is T && !x.Host.Active) ?? Make(iconsBubble is T ? iconsBubble : dialogueBubble);
        bubble.Show(character, text, lean);
        said.RemoveAll(static x => x.Time < Clock.Now - EchoSeconds);
        said.Add((text, Clock.Now));
    }

    public bool WasJustSaid(string text) => said.Exists(x => x.Text == text && x.Time >= Clock.Now - EchoSeconds);

    /// <summary>How far a bubble there has to move so that it leaves the panels free: a wide one sends it up or down, a high one aside.</summary>
    public Vector2 WayOffPanels(Rect bubble)
    {
        var way = Vector2.Zero;
        // Off one panel may be onto its neighbour.
        for (var tries = 0; tries < panels.Length; tries++)
        {
            var before = way;
            foreach (var panel in panels) way += WayOff(panel, bubble.MovedBy(way));
            if (way == before) break;
        }

        return way;
    }

    /// <summary>
    /// The shortest way to the side, between these two, on which a bubble leaves free the heads of all but its speaker. Where they stand too
    /// close for that, it goes where it covers the least, and up.
    /// </summary>
    public Vector2 WayOffHeads(Rect bubble, Transform speaker, float left, float right, float up)
    {
        FindHeads(Rect.Between(bubble.Min + new Vector2(left, 0), bubble.Max + new Vector2(right, up)), speaker);
        var (best, least) = (Vector2.Zero, Covered(bubble));
        foreach (var head in heads)
        {
            Try(new Vector2(Num.Clamp(head.X - bubble.XMax, left, right), 0));
            Try(new Vector2(Num.Clamp(head.XMax - bubble.X, left, right), 0));
        }

        if (least > 1) Try(best with { Y = up });
        return best;

        void Try(Vector2 way)
        {
            var covered = Covered(bubble.MovedBy(way));
            if (covered < least - 1 || covered < least + 1 && way.Length() < best.Length()) (best, least) = (way, covered);
        }
    }

    /// <summary>In its parent.</summary>
    public static Rect AreaOf(UiRect part) => part.Rect.MovedBy(part.LocalPosition.AsVector2());

    /// <summary>Somebody else's, which a bubble of this one would cover.</summary>
    public bool IsAnyBeside(BaseCharacter character)
    {
        var place = PlaceOf(character.Picture.Position + character.dialogueOffset);
        foreach (var bubble in pool)
        {
            if (bubble.Speaker is not { } speaker || speaker == character.Transform) continue;
            var area = AreaOf((UiRect)bubble.Transform);
            if (Rect.Between(area.Min - Room, area.Max + Room).Contains(place)) return true;
        }

        return false;
    }

    /// <summary>Their speakers have come so near that two bubbles lie on each other.</summary>
    public bool IsCovered(UIBubble bubble)
    {
        var area = AreaOf((UiRect)bubble.Transform);
        foreach (var other in pool)
            if (other != bubble && other.Speaker is not null && AreaOf((UiRect)other.Transform).Meets(area))
                return true;
        return false;
    }

    /// <summary>Of a point of the town, in the coordinates of <see cref="AreaOf"/>.</summary>
    Vector2 PlaceOf(Vector3 point) => UIMapAttachedElement.PlaceIn((UiRect)parent, point) + ((UiRect)parent).Rect.Min;

    /// <summary>Of those who stand there.</summary>
    void FindHeads(Rect area, Transform speaker)
    {
        heads.Clear();
        if (GameController.Instance is not { } game) return;
        foreach (var (_, character) in game.GetAllCharacters())
        {
            if (character.Transform == speaker || character.MovementController is { IsMoving: true }) continue;
            var feet = PlaceOf(character.Picture.Position);
            var height = PlaceOf(character.Picture.Position + character.dialogueOffset).Y - feet.Y;
            var head = Rect.Between(feet + new Vector2(-HalfHead, Chin) * height, feet + new Vector2(HalfHead, HeadTop) * height);
            if (head.Meets(area)) heads.Add(head);
        }
    }

    /// <summary>How much of the heads lies under it.</summary>
    float Covered(Rect bubble)
    {
        var sum = 0f;
        foreach (var head in heads)
            if (head.Meets(bubble) && head.Common(bubble).Size is var part)
                sum += part.X * part.Y;
        return sum;
    }

    static Vector2 WayOff(UiRect panel, Rect place)
    {
        var area = AreaOf(panel);
        var taken = Rect.Between(area.Min - new Vector2(Gap), area.Max + new Vector2(Gap));
        // One whose buttons are all still to come takes no room.
        if (area.Width <= 0 || area.Height <= 0 || !taken.Meets(place)) return Vector2.Zero;
        return taken.Width >= taken.Height
            ? new(0, panel.AnchorMin.Y > 0 ? taken.Y - place.YMax : taken.YMax - place.Y)
            : new(panel.AnchorMin.X > 0 ? taken.X - place.XMax : taken.XMax - place.X, 0);
    }

    UIBubble Make(UIBubble template)
    {
        var bubble = Clone(template, parent);
        bubble.bubbleSpots = Clone(bubbleSpots, parent);
        pool.Add(bubble);
        return bubble;
    }
}
