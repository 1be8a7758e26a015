namespace Brisvale.Game;

/// <summary>The town with a button for each bonus that is hard to reach in play.</summary>
public sealed class RewardsDemo : DemoInTown
{
    public void Open(string nameId) => UIMainController.Instance.GetWindow(nameId)?.OpenWindow();

    public void GiveAward() =>
        new Award(TurnplateSetting.GetRewards(TurnplateSetting.Jackpot)) { Skin = Award.BoxC, Sound = AudioClipType.TreasureChest }.Give();

    /// <summary>Each opening finds half of the task more done.</summary>
    public void OpenDailyTask()
    {
        Open(UIDailyTaskWindow.WindowName);
        UIMainController.Instance.GetWindow<UIDailyTaskWindow>(UIDailyTaskWindow.WindowName)
            ?.Daily.ResetData(DailyTaegetItem.Target / 2, DailyTaegetItem.Target);
    }

    public void NextDay()
    {
        DailyBonusController.Instance!.DebugSkip24Hours();
        DailyBonusController.Instance.RefreshBonusSystem();
    }

    public void OpenSeason(string id)
    {
        if (ResourceManager.GetSpecialEventsSettings().GetItem(id) is not SpecialEventItem season) return;
        season.EndDate = DateTimeUtils.GetCurrentTime() + 9 * DateTimeUtils.SECONDS_IN_DAY;
        season.Init();
        var series = season.GetPart<LevelEventPart>()!.match3Data;
        GameController.Instance!.GetMatch3Data(series.key, series.type).level = 3;
        season.GetSpecialEventPopup()?.OpenWindow();
    }

    /// <summary>A level with three wins behind it, and with the contest and the strongbox open.</summary>
    public void PlayLevel()
    {
        var general = ResourceManager.GetGeneralSettings();
        general.WinningStreakOpenLevel = general.FireworkOpenLevel = general.StrongBoxOpenLevel = 1;
        var progress = StorageController.Instance!.Progress;
        progress.LastShowWinningPopTime = progress.LastShowGuyFawkesNightPopTime = DateTimeUtils.GetCurrentTime();
        progress.WinningStreak = 3;
        progress.Match3Level = progress.MaxMatch3Level = 5;
        UIGameWindow.Current?.OnStartMatch3ButtonClick();
    }

    public void ComeBack() => GameController.Instance!.AddReturnBonus(3, 4);

    public void DropCoins() => UIMainController.Instance.GetWindow<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName)?.OpenPopup(1000, null);

    /// <summary>The daily task lives in the preferences, which are kept.</summary>
    protected override void OnAppQuit()
    {
        GlobalStorageController.Instance.LocalStorage.SaveDailyFinish(0);
        Prefs.Save();
    }
}
