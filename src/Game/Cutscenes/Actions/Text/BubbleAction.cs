namespace Brisvale.Game;

/// <summary>Holds a bubble over a character for some seconds. With nobody there, or nothing to show, it ends at once.</summary>
public abstract class BubbleAction<T>(string characterName, float duration, int lean = 0) : ActionBase where T : UIBubble
{
    double _endTime;
    UIBubble? bubble;

    /// <summary>Said in passing, not in a scene: it waits until a neighbour has had his say, and isn't said from behind a house or while a scene plays.</summary>
    bool IsSmallTalk => ParentStage?.ActionOwner is MainCharacterAI;

    /// <summary>People walk while they chat, and may come to stand beside each other.</summary>
    bool IsCovered => bubble != null && UIGameWindow.Current is { } hud && hud.bubbles.IsCovered(bubble);

    public override void Start()
    {
        base.Start();
        Hide();
        TryShow();
    }

    public override void Update()
    {
        // One that was taken away meanwhile isn't shown again.
        if (ReferenceEquals(bubble, null)) TryShow();
        else if (_endTime < Clock.Now || IsSmallTalk && (ActionManager.IsPlaying || IsCovered)) Finish();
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

    void TryShow()
    {
        var (character, hud) = (GameController.Instance?.GetCharacterByName(NameOrOwner(characterName)), UIGameWindow.Current);
        if (character == null || hud == null || IsSmallTalk && (ActionManager.IsPlaying || character.IsHidden))
        {
            Finish();
            return;
        }

        if (IsSmallTalk && hud.bubbles.IsAnyBeside(character)) return;
        _endTime = Clock.Now + duration;
        if (GetText() is { } text) hud.bubbles.ShowBubble<T>(character, text, out bubble, lean);
        else Finish();
    }

    void Hide()
    {
        if (bubble != null) bubble.Hide();
        bubble = null;
    }
}
