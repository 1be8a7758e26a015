namespace Brisvale.Game;

/// <summary>The town with a button for each bonus that is hard to reach in play. The save is left as it is.</summary>
public sealed class RewardsDemo : Behaviour
{
    // Set by the scene.
    /// <summary>Its buttons call the operations below.</summary>
    public SceneObject panel;

    public void Open(string nameId) => UIMainController.Instance.GetWindow(nameId)?.OpenWindow();

    public void GiveAward() =>
        new Award(TurnplateSetting.GetRewards(TurnplateSetting.Jackpot)) { Skin = Award.BoxC, Sound = AudioClipType.TreasureChest }.Give();

    /// <summary>Each opening finds half of the task more done.</summary>
    public void OpenDailyTask()
    {
        Open(UIDailyTaskWindow.WindowName);
        UIMainController.Instance.GetWindow<UIDailyTaskWindow>(UIDailyTaskWindow.WindowName)?.Daily.ResetData(DailyTaegetItem.Target / 2, DailyTaegetItem.Target);
    }

    public void NextDay()
    {
        DailyBonusController.Instance!.DebugSkip24Hours();
        DailyBonusController.Instance.RefreshBonusSystem();
    }

    public void ComeBack() => GameController.Instance!.AddReturnBonus(3, 4);

    public void DropCoins() => UIMainController.Instance.GetWindow<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName)?.OpenPopup(1000, null);

    protected override void OnFirstFrame()
    {
        Scenes.Keep(Host);
        Scenes.Load(SceneLoader.Town);
        CalmTown.Do(() =>
        {
            StorageController.Instance!.WaitForReapply = true;
            panel.Transform.SetParent(UIGameWindow.Current!.Transform, keepWorld: false);
            panel.SetActive(true);
        });
    }

    protected override void OnDestroy() => GlobalStorageController.Instance.LocalStorage.SaveDailyFinish(0);
}
