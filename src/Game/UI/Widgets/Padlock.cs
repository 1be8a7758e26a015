namespace Brisvale.Game;

/// <summary>Shows that its object is still locked. A click there shakes the lock and tells when it opens.</summary>
public sealed class Padlock : Behaviour
{
    const float NoteSeconds = 2.5f;
    const float Margin = 12;

    // Set by the template.
    public SceneObject picture;

    /// <summary>Copied over everything else, with its label.</summary>
    public SceneObject note;

    Motion? shake;
    SceneObject? shown;
    string opens = "";

    public bool IsLocked => picture.Active;

    /// <summary>What it tells at the moment.</summary>
    public string Note => shown != null ? shown.Find<Label>()!.Text : "";

    public static string FromLevel(int level) => RewardTexts.Get("Padlock.FromLevel", level);

    public static string AfterQuest(string id) => RewardTexts.Get("Padlock.AfterQuest", QuestSystem.Instance?.GetQuestByName(id)?.LocalizedTitle ?? "");

    /// <param name="isLocked">Whoever asks refuses the click.</param>
    /// <param name="opens">Tells when.</param>
    public void Show(bool isLocked, string opens)
    {
        picture.SetActive(isLocked);
        this.opens = opens;
    }

    protected override void OnPointerClick(PointerEvent e)
    {
        if (!IsLocked || shake is { Playing: true }) return;
        shake = Tween.ShakeAngle(picture.Transform, seconds: 0.4f, strength: 18, vibrato: 5, randomness: 0);
        TakeNoteAway();
        ShowNote();
    }

    protected override void OnDisable() => TakeNoteAway();

    void ShowNote()
    {
        shown = Clone(note, Host.FindUp<Canvas>()!.Transform);
        shown.Find<Label>()!.Text = opens;
        var (own, place) = ((UiRect)Transform, (UiRect)shown.Transform);
        Layout.Now(place);
        place.Position = own.ToWorld(new Vector3(own.Rect.Center.X, own.Rect.YMax, 0));
        place.KeepInParent(Margin);
        Destroy(shown, NoteSeconds);
    }

    void TakeNoteAway()
    {
        if (shown != null) Destroy(shown);
    }
}
