namespace Brisvale.Game;

/// <summary>Opens the journal on the quests of the day.</summary>
public sealed class OpenQuestsNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionOpenQuests();
}

public sealed class ActionOpenQuests : JournalTabAction
{
    protected override void OpenTab(UIQuestJournalWindow journal) => journal.OpenQuestTab(true);
}
