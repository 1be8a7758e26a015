using System.Text;

namespace Brisvale.Game;

/// <summary>Newer content, while the game runs.</summary>
public sealed partial class GameController
{
    public BackGroundBundlesLoader backGroundBundlesLoader { get; } = new();

    /// <summary>While something really comes from the server, the HUD has a button that shows how far it is.</summary>
    public void StartBackgroundBundlesLoad() => backGroundBundlesLoader.LoadInitialBundles(
        Progress.MaxMatch3Level, static () => UIGameWindow.Current?.backGroundDownloadBtn.SetActive(true), OnInitialAssetsLoadCallback);

    /// <summary>With each new level the server is asked for its list. A player who has reached a pack that isn't here has to fetch it.</summary>
    public void CheckAbLevelLoader()
    {
        if (!GameServer.HasAddress) return;
        Server.Instance.Request(Server.BundleListPath, (reply, error) =>
        {
            var hasList = error is null && Storage.ProcessBundleList(Encoding.UTF8.GetBytes(reply));
            if (IsPackMissing())
            {
                CalmTown.Owe(() =>
                {
                    // It may have come meanwhile.
                    if (IsPackMissing()) AskForPack(hasList, answered: error is null);
                });
            }

            if (hasList) StartBackgroundBundlesLoad();
        });
    }

    static bool IsPackMissing()
    {
        var reached = Progress.MaxMatch3Level;
        return Array.IndexOf(General.AbLevels, reached) >= 0
            && !AssetBundlesLoader.IsAssetBundleLoaded(AssetBundlesLoader.GetBundleResourceNameByLevel(reached + 1).ToLowerInvariant());
    }

    static void OnInitialAssetsLoadCallback(bool result)
    {
        UIGameWindow.Current?.backGroundDownloadBtn.SetActive(false);
        if (result && UIMainController.HasInstance) UIMainController.Instance.FindWindow(UIConstants.POPUP_BACKGROUND_DOWNLOAD)?.CloseWindow();
    }

    void AskForPack(bool hasList, bool answered)
    {
        if (hasList) UIMainController.Instance.GetWindow<UIBackGroundDownloadPopup>(UIConstants.POPUP_BACKGROUND_DOWNLOAD)?.OpenPopup(forceDownload: true);
        else if (answered) UILostConnectionPopup.Instance?.OpenPopupSomethingWentWrong(AskAgain);
        else UILostConnectionPopup.Instance?.OpenPopupDownloadToContinueGame(AskAgain);

        // Escape lets the player go on in the town.
        void AskAgain(PopupCallbackParameters answer)
        {
            if (answer.CallbackType == PopupCallbackType.Accepted) CheckAbLevelLoader();
        }
    }

    void OnAssetBundleLoad(string bundleName)
    {
        if (bundleName != Constants.COMMON_SETTINGS_BUNDLE_NAME) return;
        var before = GameSettings;
        LoadSettings();
        // Events have added their series in this run; the first entry of a series counts.
        if (GameSettings != before) GameSettings.maxMatch3Levels.AddRange(before.maxMatch3Levels);
    }

    void LoadSettings()
    {
        GameSettings = ResourceManager.GetGameSettings();
        Device.KeepAwake = GameSettings.ScreenNeverSleep;
        BoostersSettings = AssetBundlesLoader.GetBoosterSettings(null, "BoosterSettings") ?? BoostersSettings.OrNull() ?? new BoostersSettings();
    }
}
