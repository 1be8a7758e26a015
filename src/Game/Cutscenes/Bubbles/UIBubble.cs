namespace Brisvale.Game;

/// <summary>Floats over a character. Whoever shows it hides it; while it is off, its pool may hand it out again.</summary>
public abstract class UIBubble : UIMapAttachedElement
{
    const float Margin = 12;

    /// <summary>Pushed down further than this, the bubble's words would lie under its tail.</summary>
    const float Overlap = 6;

    /// <summary>Half of a tail, and the round corner beside it.</summary>
    const float TailRoom = 42;

    // Set by the template.
    public UIDialogueBubbleCharacterPoints? bubbleSpots;

    /// <summary>Pushed further than this from its character, it shows no tail.</summary>
    public float distToSpots = 1;

    Transform? _characterTransform;
    CharacterFigure? figure;

    int lean;

    /// <summary>The main character is heard from anywhere.</summary>
    bool staysOnScreen;

    /// <summary>Off the head, to where the edge and the panels leave room. One that may not is out of sight instead.</summary>
    protected virtual bool MayBePushed => true;

    /// <summary>Else it only marks who speaks, and is of no use away from them.</summary>
    protected virtual bool HasWords => true;

    /// <summary>None while it is hidden, and when its character has gone.</summary>
    public Transform? Speaker => _characterTransform == null ? null : _characterTransform;

    public abstract void SetData(string text);

    /// <param name="character">The speaker.</param>
    /// <param name="text">As <see cref="SetData"/> takes it.</param>
    /// <param name="side">-1 hangs it to the left of its tail, 1 to the right.</param>
    public void Show(BaseCharacter character, string text, int side = 0)
    {
        lean = side;
        staysOnScreen = HasWords && character.CharacterAI != null && character.CharacterAI.MainCharacter;
        _characterTransform = character.Transform;
        figure = character.Host.Get<CharacterFigure>();
        SetTarget(character.Picture, character.dialogueOffset);
        SetData(text);
        if (bubbleSpots != null) bubbleSpots.Show(character);
        Host.SetActive(true);
        TweenPlayer.Restart(Host);
        // A new one gets no late tick in its first frame.
        UpdateState();
    }

    public void Hide()
    {
        _characterTransform = null;
        if (bubbleSpots != null) bubbleSpots.Hide();
        Host.SetActive(false);
    }

    public override void UpdateState()
    {
        var own = (UiRect)Transform;
        var isShown = _characterTransform != null && (staysOnScreen || figure.OrNull() is not { IsInView: false });
        var isOverHead = false;
        if (isShown)
        {
            base.UpdateState();
            var anchor = own.AnchoredPosition;
            var all = own.Parent!.Host.Get<UIBubbles>();
            // So far aside, it still hangs on its tail.
            var reach = MathF.Max(0, own.Rect.Width / 2 - TailRoom);
            own.AnchoredPosition += new Vector2(lean * reach, 0);
            if (all != null)
                own.AnchoredPosition += all.WayOffHeads(UIBubbles.AreaOf(own), _characterTransform!, (-1 - lean) * reach, (1 - lean) * reach, distToSpots);
            own.KeepInParent(Margin);
            if (all != null) own.AnchoredPosition += all.WayOffPanels(UIBubbles.AreaOf(own));
            var pushed = own.AnchoredPosition - anchor;
            isOverHead = pushed.Y > -Overlap && pushed.Y <= distToSpots && MathF.Abs(pushed.X) <= MathF.Max(reach, distToSpots);
            isShown = isOverHead || MayBePushed;
        }

        // It stays its owner's when the character has gone or left the picture, but out of sight and out of others' way.
        if (!isShown) own.AnchoredPosition = new Vector2(-1000);
        if (Host.Get<UiGroup>() is { } group) group.Alpha = isShown ? 1 : 0;
        if (bubbleSpots != null) bubbleSpots.EnableSpots(isOverHead);
    }
}
