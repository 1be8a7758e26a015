/*
 * Picks a hint and the buttons that lead on when the current page has nothing to do.
 * UpdateConditions stores what is available in the game when the journal opens; UpdateHelper
 * combines those flags with the last tab and the area's pack at each change of page. The flags
 * aren't refreshed in between.
 */
using System.Linq;
using Training;
using Tabs = Brisvale.Game.UIQuestJournalWindow.Tabs;

namespace Brisvale.Game;

/// <summary>Says where to go on when the page has nothing to do.</summary>
public sealed class UIJournalHelper : UIBaseJournalHelper
{
    // Set by the template.
    public Label description;
    public SceneObject buttonsPanel;
    public SceneObject storyButton;
    public SceneObject areasButton;
    public SceneObject trainingButton;
    public string lockedAreaKey = "";
    public string areaFinishedKey = "";
    public string areaFinishedAndAnyLockedKey = "";
    public string storyFinishedKey = "";
    public string allQuestsFinishedKey = "";

    bool storyIsAvailable = true;
    bool seasonIsAvailable;
    bool animalAreasIsAvailable;
    bool animalAreasAnyLocked;
    bool trainingIsAvailable;

    public override void UpdateConditions()
    {
        Close();
        var journal = GameController.Instance!.Journal;
        var system = QuestSystem.Instance!;
        storyIsAvailable = !system.IsStoryOver;
        // Their rows stand under the story's, where the note would cover them.
        seasonIsAvailable = system.EventPacks.Values.Any(static x => x.GetListedGroups().Count > 0);
        animalAreasIsAvailable = journal.HasAnimalQuest();
        animalAreasAnyLocked = journal.AnyLockedAnimalArea();
        // Without a controller the comparison gives false, so no training is offered.
        trainingIsAvailable = TrainingController.Instance?.IsAnyTrainingAvailable() == true;
    }

    public override void UpdateHelper()
    {
        Close();
        var pack = journalWindow.animalJournal.questsContainer.QuestPack;
        // A null key means the page needs no hint. On the area page a missing pack counts as
        // nothing to do, just like a pack without available quests.
        var (key, button) = UIQuestJournalWindow.lastTab switch
        {
            Tabs.Quest when !storyIsAvailable && !seasonIsAvailable => (storyFinishedKey, areasButton),
            Tabs.AnimalArea when pack?.AnyAvailableQuest() != true => (AreaHint(pack), storyIsAvailable ? storyButton : null),
            _ => (null, null),
        };
        if (key is null) return;
        // With neither story nor animal quests left, both buttons would lead nowhere, so this
        // replaces the hint chosen above and drops its button. Training may still be offered.
        if (!storyIsAvailable && !animalAreasIsAvailable) (key, button) = (allQuestsFinishedKey, null);

        Open();
        description.Text = Language.Get(key, JournalController.Sheet);
        // Close has hidden all three buttons, so only the chosen one appears beside training.
        if (button != null) button.SetActive(true);
        trainingButton.SetActive(trainingIsAvailable);
        buttonsPanel.SetActive(trainingIsAvailable || button != null);
    }

    /// <summary>
    /// Hides the single buttons too, or one from the previous page would come back with the next
    /// Open.
    /// </summary>
    public override void Close()
    {
        base.Close();
        storyButton.SetActive(false);
        areasButton.SetActive(false);
        trainingButton.SetActive(false);
    }

    public void OnStoryButtonClick() => journalWindow.OpenQuestTab(true);

    public void OnAreasButtonClick() => journalWindow.OpenAnimalAreaTab(true);

    public void OnTrainingButtonClick() => journalWindow.OpenTrainingTab(true);

    /// <param name="pack">None for a locked area.</param>
    string AreaHint(BaseQuestPack? pack)
    {
        // A locked area points to the story while there is one, and otherwise says that the story
        // is finished.
        if (pack is null) return storyIsAvailable ? lockedAreaKey : storyFinishedKey;
        // The hint about locked areas needs all three: story left, no animal quests anywhere and
        // some area still locked. If another area has quests, the plain text for a finished area
        // is used.
        return storyIsAvailable && !animalAreasIsAvailable && animalAreasAnyLocked ? areaFinishedAndAnyLockedKey : areaFinishedKey;
    }
}
