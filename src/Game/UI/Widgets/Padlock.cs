namespace Brisvale.Game;

/// <summary>Shows that its object is still locked. A click there shakes the lock and tells when it opens.</summary>
public sealed class Padlock : Behaviour
{
    // Set by the template.
    public SceneObject picture;

    Motion? shake;
    PassingNote? note;
    string opens = "";

    public bool IsLocked => picture.Active;

    /// <summary>What it tells at the moment.</summary>
    public string Note => note != null ? note.Text : "";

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
        note = PassingNote.Show(this, opens);
    }
}
