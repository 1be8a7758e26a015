using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The whole game at a point of its story, played by the journal's buttons.</summary>
sealed class StoryStage : IDisposable
{
    const string JournalName = UIConstants.WINDOW_JOURNAL;

    /// <param name="questId">It is open, and all before it are done, without their cutscenes.</param>
    /// <param name="stars">The player's.</param>
    /// <param name="coins">The player's.</param>
    public StoryStage(string questId, int stars = 0, int coins = 0)
    {
        App.EnterTown();
        FinishScene();
        StoryPoint.GoTo(Story.GetQuestByName(questId)!);
        new RepairSaveManager().RepairSave();
        Game.SetCurrency(stars, SoftCurrencyType.Stars);
        Game.SetCurrency(coins, SoftCurrencyType.Coins);
        Story.SaveProgress();
    }

    public HeadlessGame App { get; } = new();

    public GameController Game => App.Game;

    public QuestSystem Story => QuestSystem.Instance!;

    public UIQuestJournalWindow Journal => UIMainController.Instance.GetWindow<UIQuestJournalWindow>(JournalName)!;

    public Quest.State StateOf(string questId) => Story.GetQuestByName(questId)!.Status;

    /// <summary>Waits for the rows to come and go, too.</summary>
    public UIQuestJournalWindow OpenJournal(string tab = "quests")
    {
        App.Play(0.5f);
        App.Press(UIConstants.WINDOW_GAME_UI, "elements/books/journal");
        App.Await<UIQuestJournalWindow>(JournalName);
        App.Play(1);
        App.Press(JournalName, "panel/tabs/" + tab);
        App.Step();
        return Journal;
    }

    /// <summary>Presses whichever button the quest's row shows.</summary>
    public void PressRow(string questId)
    {
        var page = UIQuestJournalWindow.lastTab == UIQuestJournalWindow.Tabs.Quest ? Journal.questJournal : Journal.animalJournal;
        App.Press(page.questsContainer.GetQuestElement(questId)!.buttonPanel);
    }

    public void AwaitScene() => App.Until(() => ActionManager.IsPlaying, "no scene begins", seconds: 3);

    /// <summary>Skips the scene, and puts away what it opens.</summary>
    public void FinishScene()
    {
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        for (var i = 0; i < 8 && UIMainController.Instance.GetTopActiveWindowNameId() != UIConstants.WINDOW_GAME_UI; i++)
        {
            App.Play(0.4f);
            if (UIMainController.Instance.GetTopActiveWindowNameId() != UIConstants.WINDOW_GAME_UI) App.Escape();
        }

        App.Play(0.3f);
    }

    /// <summary>Lets the scene play, without reading it, until that window stands.</summary>
    public T WatchUntil<T>(string nameId) where T : UIBaseWindow
    {
        App.OnStep = () =>
        {
            if (UIMainController.Instance.FindWindow(UIConstants.WINDOW_CHARACTER_DIALOGUE) is { } talk && talk.IsWindowCompletelyOpen())
                talk.TryCloseWindowByEscapeButton();
        };
        var window = App.Await<T>(nameId, seconds: 90);
        App.OnStep = null;
        return window;
    }

    public void KillAndStart()
    {
        App.Kill();
        App.EnterTown();
        FinishScene();
    }

    public void Dispose()
    {
        App.Dispose();
        Assert.Empty(App.Errors);
    }
}
