namespace Brisvale.Game;

/// <summary>Holds a bubble over a character for some seconds. With nobody there, or nothing to show, it ends at once.</summary>
public abstract class BubbleAction<T>(string characterName, float duration) : ActionBase where T : UIBubble
{
    double _endTime;
    UIBubble? bubble;

    public override void Start()
    {
        base.Start();
        Hide();
        _endTime = Clock.Now + duration;
        var character = GameController.Instance?.GetCharacterByName(NameOrOwner(characterName));
        if (character != null && UIGameWindow.Current is { } hud && GetText() is { } text) hud.bubbles.ShowBubble<T>(character, text, out bubble);
        else Finish();
    }

    public override void Update()
    {
        if (_endTime < Clock.Now) Finish();
    }

    public override void Finish()
    {
        base.Finish();
        Hide();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        Hide();
    }

    public override void Drop() => Hide();

    protected static string Phrase(string key) => DialogueLine.Personalize(Language.Get(key, Constants.LOCALIZATION_SHEET_PHRASES));

    protected abstract string? GetText();

    void Hide()
    {
        if (bubble != null) bubble.Hide();
        bubble = null;
    }
}
