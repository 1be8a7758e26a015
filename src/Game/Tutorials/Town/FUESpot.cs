namespace Brisvale.Game;

/// <summary>Keeps a stage's hole, hand and button on a part of a real window, wherever that is.</summary>
public sealed class FUESpot : Behaviour
{
    const float ReadingSeconds = 1;

    // Set by the template.

    /// <summary>With the path below it, the part. Without a window the spot is placed by somebody else.</summary>
    public string window = "";

    public string path = "";

    /// <summary>Takes the part's place and size.</summary>
    public UiRect spot;

    /// <summary>Units of room on each side.</summary>
    public float margin = 12;

    /// <summary>Shown while the part is there, and its window has stopped moving.</summary>
    public SceneObject content;

    /// <summary>The part is only explained: a click anywhere goes on.</summary>
    public bool onlyShows;

    public TutorialInput.Gesture gesture;

    Transform? named;
    Vector3 lastPlace;
    int stillFrames;
    float shownFor;

    /// <summary>Finds the part in place of the path.</summary>
    public Func<Transform?>? Target { get; set; }

    public bool IsReady => content.Active;

    /// <summary>Its window is open, and the part isn't there yet: only then it is known what a text has to leave free.</summary>
    public bool IsComing => !IsReady && Owner.OrNull()?.IsWindowVisible() == true;

    public TutorialInput? Expected => IsReady && stillFrames > 3 && (IsRead || !onlyShows) ? TutorialInput.On(spot, gesture) : null;

    /// <summary>The player can have read the text. A click before was meant for what lay there, and doesn't end the stage.</summary>
    bool IsRead => shownFor >= ReadingSeconds;

    UIBaseWindow? Owner => window == "" ? null : UIMainController.Instance.FindWindow(window);

    /// <summary>None while it isn't there.</summary>
    public UiRect? FindPart()
    {
        if (named == null && Target is null && Owner is { } owner) named = owner.Transform.Child(path);
        return (Target is null ? named : Target()) is UiRect part && part != null && part.Host.ActiveInScene ? part : null;
    }

    protected override void OnLateTick()
    {
        content.SetActive(window == "" || Follow());
        shownFor = IsReady ? shownFor + Clock.Delta : 0;
        if (onlyShows) Host.Get<Button>()!.Interactable = IsRead;
        stillFrames = Vector3.Distance(lastPlace, spot.Position) < 0.001f ? stillFrames + 1 : 0;
        lastPlace = spot.Position;
    }

    bool Follow()
    {
        if (Owner is not { } owner || !owner.IsWindowCompletelyOpen() || FindPart() is not { } part) return false;
        // A gift is seen to land first.
        if (!IsReady && UIMainController.Instance.IsWindowVisible(UIFlyToolPopup.WindowName)) return false;
        spot.Position = part.Center;
        spot.Size = part.Rect.Size * part.WorldScale.X / spot.WorldScale.X + new Vector2(2 * margin);
        return ((UiRect)Transform).Rect.Contains(spot.LocalPosition.AsVector2());
    }
}
