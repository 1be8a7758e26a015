namespace Brisvale.Game;

/// <summary>Opens the journal on the quests of the day.</summary>
public sealed class OpenQuestsNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionOpenQuests();
}

public sealed class ActionOpenQuests : WindowAction
{
    protected override bool OpensWhenSkipped => false;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.WINDOW_JOURNAL, pictures);

    protected override UIBaseWindow? Open()
    {
        if (Window<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL) is not { } journal) return null;
        journal.OpenWindow();
        journal.OpenQuestTab(true);
        UIGameWindow.Current?.HideBehind(journal, keepTop: true);
        return journal;
    }
}
