namespace Brisvale.Game;

/// <summary>Through the journal to the start of one quest of the story.</summary>
public sealed class UIFUEObjectStartQuest : UIFUEObject
{
    [Names(typeof(Quest))] public string questId = "";

    UIQuestElement? QuestElement => Journal.questJournal.questsContainer.GetQuestElement(questId);

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        // The player may have found the way alone.
        if (QuestSystem.Instance!.GetQuestByName(questId) is not { Status: Quest.State.Available } quest || quest.MissingCurrency() is not null) Close();
    }

    public void OnJournalButtonClick()
    {
        OpenJournal();
        Journal.OpenQuestTab(true);
        // The journal first ticks off what was done before.
        SwitchStage(1, () => Journal.IsInputBlocked ? null : QuestElement?.goCompleteButton.Transform);
    }

    public void OnStartQuestButtonClick()
    {
        Close();
        QuestElement?.OnButtonCompleteClick();
    }
}
