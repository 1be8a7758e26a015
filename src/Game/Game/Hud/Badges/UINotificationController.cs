using static Brisvale.Game.UINotificationNames.Names;

namespace Brisvale.Game;

/// <summary>The counters of the journal's badges. Each reset of the game makes a new one.</summary>
public sealed class UINotificationController : UINotificationBaseController
{
    public UINotificationController()
    {
        var main = new Notifier(MainJournal);
        var menu = new Notifier(JournalMenu, main);
        Notifiers.AddRange(main, menu, new(JournalNode, menu), new(BusinessMenu, main), new(AreasMenu, main));
    }

    /// <summary>None before the first reset.</summary>
    public static UINotificationController? Current => GameController.HasInstance ? GameController.Instance!.UINotificationController : null;

    /// <summary>Counts the quests that wait today, unless the player has seen them.</summary>
    public void Init()
    {
        RemoveNotifier(JournalNode);
        if (StorageController.Instance!.Progress.JournalSeen) return;
        if (QuestSystem.HasInstance && QuestSystem.Instance!.GetCurrentDay() is { } day) AddNotifier(JournalNode, day.GetAvailableQuestsCount());
    }

    /// <summary>The player has looked into the journal, or something new has come into it.</summary>
    public void SetJournalSeen(bool seen)
    {
        var storage = StorageController.Instance!;
        var isFirstLook = seen && !storage.Progress.JournalSeen;
        storage.Progress.JournalSeen = seen;
        Init();
        // A badge that comes back promises news.
        if (isFirstLook) storage.SaveAll(fromMatch3: false);
    }
}
