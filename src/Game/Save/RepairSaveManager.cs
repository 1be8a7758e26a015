using Shop;
using Training;

namespace Brisvale.Game;

/// <summary>Brings a loaded save into line with the story, the shop and the training as they are now.</summary>
public sealed partial class RepairSaveManager
{
    readonly int locationIndex = QuestSystem.Instance?.GetCurrentChapter()?.LocationIndex ?? 0;
    readonly int currentDayId = QuestSystem.Instance?.GetCurrentDay()?.Id ?? 0;

    bool fueShown;

    /// <summary>An error is logged and ends the repair.</summary>
    public void RepairSave() => Guarded(RepairQuests, RepairUnlocks, RepairShopItems, RepairTrainingItems, RepairLetters, RepairSaveByQuestInfo);

    /// <summary>Shows one tutorial that the player should have seen, if there is one. Once in a run.</summary>
    public void RepairFUE()
    {
        if (!fueShown && Tutorials.AreOn) Guarded(ShowTrainingFUE, ShowShopFUE, ShowSharingFUE);
    }

    /// <summary>Quests that the story has passed count as done, without their cutscenes.</summary>
    public void RepairQuests()
    {
        var system = QuestSystem.Instance!;
        foreach (var quest in system.AllQuests.Values)
        {
            if (quest is not { Status: Quest.State.Available, ParentDay: { } day }) continue;
            var location = day.ParentChapter.LocationIndex;
            if (location > locationIndex || location == locationIndex && day.Id >= currentDayId) continue;
            quest.Status = Quest.State.Complete;
            // What was done or begun already must not be offered, and paid for, again.
            foreach (var id in quest.QuestsOnFinish)
                if (system.GetQuestByName(id) is { Status: Quest.State.Locked } next)
                    next.Status = Quest.State.Available;
        }
    }

    /// <summary>Buildings own the looks that were bought for them.</summary>
    public void RepairShopItems()
    {
        foreach (var item in ShopController.Instance!.shopItems)
            if (item is BuildingShopItem { status: Status.bought } bought && !bought.UnlockSkin())
                Log.Warning($"the town has no look \"{bought.skinName}\" of \"{bought.buildingName}\" for the shop's \"{bought.key}\"");
    }

    /// <summary>The levels that were won say how many steps are made.</summary>
    public void RepairTrainingItems()
    {
        foreach (var series in StorageController.Instance!.Progress.additionalMatch3Levels)
        {
            foreach (var item in TrainingController.Instance!.trainingItems)
                if (item.upgrade.upgrade is var steps && steps.match3Type == series.type && steps.match3TypeKey == series.key)
                    steps.currentProgress = Math.Max(0, series.level - 1);
        }
    }

    /// <summary>The shop opens with the quest that its settings name.</summary>
    public static void UnlockShop(string questId)
    {
        if (ShopController.Instance is { } shop && questId != "" && questId == shop.shopPacksStorage.questIDToUnlockShop) shop.isAvailable = true;
    }

    public static void UnlockTraining(string questId)
    {
        if (TrainingController.Instance is { } training && questId != "" && questId == training.settings.questIDToUnlockTraining) training.isAvailable = true;
    }

    /// <summary>A quest may have been passed without being played.</summary>
    static void RepairUnlocks()
    {
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values)
        {
            if (quest.Status != Quest.State.Complete) continue;
            UnlockShop(quest.Id);
            UnlockTraining(quest.Id);
        }
    }

    static void RepairLetters()
    {
        if (MailManager.Instance is not { } mailbox) return;
        foreach (var letter in ResourceManager.GetAllMails()?.mails ?? [])
            if (QuestSystem.Instance!.IsComplete(letter.catchUpQuest) && !mailbox.Known.Contains(letter.key))
                mailbox.AddMail(letter.key);
    }

    void ShowTrainingFUE()
    {
        if (TrainingController.Instance is { isAvailable: true, isTrainingFUEWatched: false } training) ShowFUE(training.settings.trainingFUEName);
    }

    void ShowShopFUE()
    {
        if (ShopController.Instance is { isAvailable: true, isShopFUEWatched: false } shop) ShowFUE(shop.shopPacksStorage.shopFUEName);
    }

    /// <summary>It records itself as it opens. A new player has other things to learn first, and nothing to show yet.</summary>
    void ShowSharingFUE()
    {
        if (!ResourceManager.GetGameSettings().sharingSettings.enableNativeShare || locationIndex <= 1) return;
        var name = SharingManager.Instance.settings.fueName;
        if (!Tutorials.Record!.IsFueCompleted(name)) ShowFUE(name);
    }

    void ShowFUE(string name) => fueShown = fueShown || UIGameFUEWindow.Show(name);

    static void Guarded(params Action[] steps)
    {
        try
        {
            foreach (var step in steps) step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
