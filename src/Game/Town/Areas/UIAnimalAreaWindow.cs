/*
 * Shows the quests of the one animal area that was tapped. AnimalArea has to be set before
 * OpenWindow, which fills the page through UpdateQuests; without it an error is logged and the
 * page stays as it was.
 */
namespace Brisvale.Game;

/// <summary>The journal's page of one animal area by itself, opened from the town.</summary>
public sealed class UIAnimalAreaWindow : UIBaseJournalWindow
{
    // Set by the template.
    /// <summary>Shown when the area has no quest left.</summary>
    public SceneObject finished;

    public Label finishedText;

    public AnimalArea? AnimalArea { get; set; }

    public override void OpenWindow()
    {
        base.OpenWindow();
        UnlockInput();
        UpdateQuests();
    }

    public void UpdateQuests()
    {
        if (AnimalArea == null)
        {
            Log.Error("AnimalArea == null", this);
            return;
        }

        var page = (UIQuestAnimalJournal)questJournal;
        page.AnimalArea = GameController.Instance!.AnimalAreaController.GetData(AnimalArea.key);
        page.ClearAllQuests();
        page.SetActive(true);
        page.UpdateQuests();
        // A missing pack counts as finished too, since null isn't true.
        finished.SetActive(page.GetCurrentPack()?.AnyAvailableQuest() != true);
        // The wider message needs both the story to be over and no animal quest left in any area's
        // journal; otherwise only this area is called finished.
        var isAllDone = QuestSystem.Instance!.IsStoryOver && !GameController.Instance.Journal.HasAnimalQuest();
        finishedText.Text = Language.Get(isAllDone ? "Hint.AllQuestsFinished" : "Hint.AreaFinished", JournalController.Sheet);
    }

    public void OnPlayButton() => questJournal.OnPlayButtonClick();

    protected override void CreateWindow()
    {
        questJournal.Init(this);
        base.CreateWindow();
    }
}
