/*
 * Builds the action that shows the animal areas; JournalTabAction finds and opens the journal
 * before it calls OpenTab here.
 */
namespace Brisvale.Game;

/// <summary>Opens the journal on the animal areas.</summary>
public sealed class OpenAnimalQuestsNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionOpenAnimalQuests();
}

public sealed class ActionOpenAnimalQuests : JournalTabAction
{
    protected override void OpenTab(UIQuestJournalWindow journal) => journal.OpenAnimalAreaTab(true);
}
