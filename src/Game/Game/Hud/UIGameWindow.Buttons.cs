/*
 * Handles clicks on the counters and side buttons, and decides which side buttons are shown. Most
 * clicks end in Open, which finds the window by name, opens it and hands it to HideBehind, so that
 * the panels return once it has closed. Coins, stars, currencies and the background download open
 * their windows directly, and the panels stay. UpdateSideButtons runs when the lower panels slide
 * back in and a player exists, so their state is fresh before they are seen.
 */
namespace Brisvale.Game;

/// <summary>The counters and the buttons at the sides, and the windows that they open.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public SceneObject buttonTask;
    public SceneObject bagButtonItem;
    public SceneObject turnplateBtn;
    public SceneObject turnplateHint;
    public SceneObject shopButton;
    public SceneObject sharingButton;
    public SceneObject _gpButton;
    public SceneObject backGroundDownloadBtn;

    public void OnHeartsButtonClick()
    {
        if (GameController.Instance is not { } game) return;
        // More lives are offered only while some are missing and they aren't infinite.
        Open(game.IsHeartsLimitReached() || game.IsInfiniteLives ? UIConstants.POPUP_LIVES : UIConstants.POPUP_MORE_LIVES);
    }

    public void OnCoinsButtonClick() => UIBankShopPopup.Open(AnalyticsConstants.BUY_IAP_SOURCE_TYPE_ID_DEFAULT, "coin");

    public void OnStarsButtonClick() => UIMainController.Instance.GetWindow<UIBaseWindow>(UIConstants.POPUP_RECEIVE_KEYS)?.OpenWindow();

    public void OnCurrencyButtonClick(SoftCurrencyType type)
    {
        if (UIMainController.Instance.GetWindow<UIReceiveCurrencyPopup>(UIConstants.POPUP_RECEIVE_CURRENCY) is not { } popup) return;
        // Set before opening, so the popup knows its currency from the start.
        popup.currencyType = type;
        popup.OpenWindow();
    }

    public void OnTaskBtnClick() => Open(UIConstants.POPUP_TASK);

    public void OnSettingsButtonClick() => Open(UIConstants.WINDOW_SETTINGS);

    public void OnShareButtonClick()
    {
        if (SharingManager.Instance.settings.GetItem(SharingManager.SharingType.Zoo) is not { } item) return;
        // The item goes in first; Open then looks the window up by the same name.
        UIMainController.Instance.GetWindow<UIZooShareWindow>(UIConstants.WINDOW_SHARE)?.SetData(item);
        Open(UIConstants.WINDOW_SHARE);
    }

    public void OnGpButtonClick() => SocialServices.SocialServicesPlatform?.ShowAchievementsUI();

    public void OpenBagWindow() => Open(UIConstants.WINDOW_BAG);

    public void OpenTurnplateWindow() => Open(UIConstants.WINDOW_TURNPLATE);

    public void OnBackGroundDownloadClick() =>
        UIMainController.Instance.GetWindow<UIBackGroundDownloadPopup>(UIConstants.POPUP_BACKGROUND_DOWNLOAD)?.OpenPopup(forceDownload: false);

    /// <summary>Where the player left it, or at the quests while something is new there.</summary>
    public void OpenJournal()
    {
        // Asks for the news itself and not for the badge counter, which is recounted only while
        // badges are registered and the game has started.
        if (UINotificationController.HasNews(UINotificationNames.Names.JournalNode)) OpenQuests();
        else ForceOpenJournal();
    }

    /// <summary>Where the player left it.</summary>
    public void ForceOpenJournal() => Open(UIConstants.WINDOW_JOURNAL, keepTop: true);

    public void CheckHideOrShowTaskBtn() => buttonTask.SetActive(Progress.MaxMatch3Level > 1);

    public void ShowBagButton(bool active) => bagButtonItem.SetActive(active);

    public void ShowTurnplateBtn() => turnplateBtn.SetActive(true);

    public void HideTurnplateBtn() => turnplateBtn.SetActive(false);

    public void SetTurnplateHint(bool active) => turnplateHint.SetActive(active);

    /// <summary>A button whose feature is locked isn't shown.</summary>
    void UpdateSideButtons()
    {
        CheckHideOrShowTaskBtn();
        // Strictly above: with a BagOpenLevel of 5, the button first shows at a MaxMatch3Level of
        // 6.
        ShowBagButton(Progress.MaxMatch3Level > ResourceManager.GetGeneralSettings().BagOpenLevel);
        sharingButton.SetActive(ResourceManager.GetGameSettings().sharingSettings.enableNativeShare);
        _gpButton.SetActive(GplayServices.Connected);
        UpdateEvents();
        GameController.Instance!.SpecialOffers?.ShowSpecialOfferNotificationOnLocation();
        UpdateJournalButtons();
        GameController.Instance!.UINotificationController.Init();
    }

    /// <summary>Opens a window over the town; the panels make room for it.</summary>
    void Open(string nameId, bool keepTop = false)
    {
        if (UIMainController.Instance.GetWindowSearchBundle(nameId) is not { } window)
        {
            Log.Error($"There is no window \"{nameId}\"", this);
            return;
        }

        // Popups have an opening call of their own, so the kind of window decides.
        if (window is UIPopupWindow popup) popup.OpenPopup();
        else window.OpenWindow();
        HideBehind(window, keepTop);
        // Reached only when the window was found, so a missing one never counts as learnt.
        Tutorials.CountAsLearnt(nameId);
    }
}
