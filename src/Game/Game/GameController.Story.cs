using Shop;
using Training;

namespace Brisvale.Game;

/// <summary>The story's share of the reset.</summary>
public sealed partial class GameController
{
    /// <summary>Made anew by every reset.</summary>
    public JournalController Journal { get; private set; } = new();

    public RepairSaveManager? RepairSaveManager { get; private set; }

    /// <summary>Everything as a new player has it; the record is applied over that.</summary>
    void MakeStory()
    {
        if (ActionManager.IsPlaying) ActionManager.Instance!.Stop();
        Journal = new JournalController();
        Journal.ReadXml();
        QuestSystem.CreateInstance(dontDestroyOnLoad: true).Initialize();
        MailManager.CreateInstance(dontDestroyOnLoad: true);
        ShopController.CreateInstance(dontDestroyOnLoad: true);
        TrainingController.CreateInstance(dontDestroyOnLoad: true);
    }

    void ResumeStory()
    {
        QuestSystem.Instance!.RunZeroQuests();
        RepairSaveManager = new RepairSaveManager();
        if (!ActionManager.IsPlaying) RepairSaveManager.RepairSave();
    }

    /// <summary>The game ended in a scene that the player had paid for, or right before. It comes before whatever else the day brings.</summary>
    static void GoOnWithScene()
    {
        if (!Progress.IsSceneOwed || !CalmTown.IsFree) return;
        if (Progress.BegunQuest != "") QuestSystem.Instance!.KeepPromise();
        else ShopController.Instance!.FetchGuest();
    }
}
