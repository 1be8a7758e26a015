namespace Brisvale.Game;

/// <summary>The town's HUD. It stays open at the bottom of all windows; its panels slide away for whatever needs the screen.</summary>
public sealed partial class UIGameWindow : UISimpleWindow, ILocalize
{
    // Set by the template.

    /// <summary>Holds all that is shown, so that nothing comes along into a level.</summary>
    public SceneObject hudElements;

    public UIPurse purse;
    public UINotificationsPanel notificationsPanel;
    public UINotificationSpawner journalBadge;

    /// <summary>Made before the first level begins, so that nothing is loaded while it is played.</summary>
    public UIBaseWindow[] match3WindowsToPreload = [];

    public UIBaseWindow[] match3PopupsToPreload = [];

    /// <summary>Windows whose templates come with a download.</summary>
    public List<BundleUI> bundleWindowsToPreload = [];

    public List<BundleUI> bundlePopupsToPreload = [];

    bool loadedMatch3Window;

    /// <summary>None while there is no interface.</summary>
    public static UIGameWindow? Current =>
        UIMainController.HasInstance ? UIMainController.Instance.FindWindow(UIConstants.WINDOW_GAME_UI) as UIGameWindow : null;

    public UICurrencyController currencyController => purse.currencyController;

    protected override bool LoadsGradually => true;

    static ProgressData Progress => StorageController.Instance!.Progress;

    static bool HasPlayer => GameController.Loaded != null;

    /// <summary>Minutes and seconds, with the hours in front when there are some; from two days on, only those.</summary>
    public static string GetTimeFormat(int seconds)
    {
        if (seconds >= DateTimeUtils.SECONDS_IN_DAY) return RewardTexts.TimeLeft(seconds);
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return time.ToString(time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();

    public void OnLanguageSwitch() => ShowRecord();

    /// <summary>Shows everything as the player's record has it now.</summary>
    public void UpdateElements()
    {
        if (!HasPlayer) return;
        currencyController.GenerateCurrency(this);
        GameController.Instance!.UpdateCurrencyChanged();
        UpdateLevelMatch3();
        UpdateMatch3Button();
        UpdateSideButtons();
        notificationsPanel.Listen();
    }

    /// <summary>The player has left the level, and with it what it was still telling.</summary>
    public void ShowHUDElements()
    {
        foreach (var template in match3WindowsToPreload)
            if (UIMainController.Instance.FindWindow(template.nameId) is { } window && !window.IsWindowCompletelyClosed())
                window.HideWindowImmediately();
        hudElements.SetActive(true);
        if (!HasPlayer) return;
        UpdateMatch3Button();
        UpdateLevelMatch3();
    }

    /// <summary>While the player is in a level.</summary>
    public void HideHUDElements()
    {
        hudElements.SetActive(false);
        // What still flies to them has landed.
        UIMainController.Instance.CloseIfVisible(UIFlyToolPopup.WindowName);
    }

    public void PreloadChildsMatch3UI()
    {
        if (loadedMatch3Window) return;
        loadedMatch3Window = true;
        foreach (var template in match3WindowsToPreload) LoadChild(template);
        foreach (var template in match3PopupsToPreload) AddChildPopup(template);
    }

    /// <summary>A window whose template lies in downloaded content; none while that isn't loaded.</summary>
    public UIBaseWindow? LoadBundleUI(string nameId)
    {
        if (FindInBundles(bundleWindowsToPreload, nameId) is { } child) LoadChild(child);
        else if (FindInBundles(bundlePopupsToPreload, nameId) is { } popup) AddChildPopup(popup);
        return UIMainController.Instance.FindWindow(nameId);
    }

    public T? LoadBundleUI<T>(string nameId) where T : UIBaseWindow => LoadBundleUI(nameId) as T;

    protected override void CreateWindow()
    {
        // Its children stand among all other windows, so that the one opened last is always in front.
        ContainerForChilds = ContainerForPopups = UIMainController.Instance.windowsRoot;
        base.CreateWindow();
    }

    protected override void OnFirstFrame()
    {
        ShowHUD();
        if (GameController.Instance is not { } game) return;
        game.ProgressLoaded += OnProgressLoaded;
        game.OnSoftReset += ShowRecord;
        ShowRecord();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (!GameController.HasInstance) return;
        GameController.Instance!.ProgressLoaded -= OnProgressLoaded;
        GameController.Instance.OnSoftReset -= ShowRecord;
    }

    static UIBaseWindow? FindInBundles(List<BundleUI> entries, string nameId) =>
        entries.Find(x => x.nameID == nameId && AssetBundlesLoader.IsAssetBundleLoaded(x.bundle)) is { } entry
            ? AssetBundlesLoader.GetAdditionResourceAsset<SceneObject>(entry.bundle, entry.fullpath)?.Get<UIBaseWindow>()
            : null;

    void OnProgressLoaded(GameEventArgs args) => ShowRecord();

    void ShowRecord()
    {
        UpdateElements();
        DoUpdatePlayBtnLevelUI();
    }

    public sealed class BundleUI
    {
        public string nameID = "";
        public string bundle = "";

        /// <summary>Of the template inside the bundle.</summary>
        public string fullpath = "";
    }
}
