/*
 * Runs through four stages, where each click does the real step in the journal and then moves the
 * spot to the next target.
 */
namespace Brisvale.Game;

/// <summary>Through the journal to the first quest of an animal area.</summary>
public sealed class UIFUEObjectAnimalAreas : UIFUEObject
{
    public string area = "";
    [Names(typeof(Quest))] public string questId = "";

    UIQuestElement? QuestElement => Journal.animalJournal.questsContainer.GetQuestElement(questId);

    public void OnJournalButtonClick()
    {
        OpenJournal();
        SwitchStage(1);
    }

    public void OnAnimalAreaTabClick()
    {
        Journal.OpenAnimalAreaTab(true);
        // Evaluated again whenever the spot looks for its part, so null just means waiting.
        SwitchStage(2, () => Journal.animalAreaContainer.GetAllItems().GetValueOrDefault(area)?.Transform);
    }

    public void OnChoiseAreaClick()
    {
        Journal.animalAreaContainer.OnChoiseArea(area);
        SwitchStage(3, () => QuestElement?.goCompleteButton.Transform);
    }

    public void OnStartQuestButtonClick()
    {
        // A click that comes after the tutorial has closed must not press the quest's button.
        if (!_fueWindow.IsWindowVisible()) return;
        Close();
        QuestElement?.OnButtonCompleteClick();
    }
}
