namespace Brisvale.Game;

/// <summary>Opens the journal on one of its tabs, unless the scene is skipped.</summary>
public abstract class JournalTabAction : WindowAction
{
    protected override bool OpensWhenSkipped => false;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.WINDOW_JOURNAL, pictures);

    protected override UIBaseWindow? Open()
    {
        if (Window<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL) is not { } journal) return null;
        journal.OpenWindow();
        OpenTab(journal);
        UIGameWindow.Current?.HideBehind(journal, keepTop: true);
        return journal;
    }

    protected abstract void OpenTab(UIQuestJournalWindow journal);
}
