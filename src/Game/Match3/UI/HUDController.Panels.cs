using Brisvale.Game;
using Core.InputModule.Handlers;

namespace Match3Engine;

public sealed partial class HUDController
{
    // Set by the scene: how each panel slides in and out.
    public UITweenMoveAnimation ProgressPanelTrans;
    public UITweenMoveAnimation EnergyPanelTrans;
    public UITweenMoveAnimation BoosterPanelTrans;
    public UITweenMoveAnimation SettingsPanelTrans;
    public UITweenMoveAnimation BoughtBoosterPanelTrans;
    public UIBoughtBoosterPanel BoughtBoosterPanel;
    public UITweenMoveAnimation UserPanelTrans;

    /// <summary>Holds the player's panel.</summary>
    public UiGroup Inventory;

    /// <summary>Lies below all other windows.</summary>
    public UIMatch3Window LevelWindow;

    /// <summary>In the panel: an animal area has stars of its own.</summary>
    public UICurrencyItem homeStars;

    /// <summary>The way to the next box; it comes and goes with the player's panel.</summary>
    public SceneObject BoxPanel;

    /// <summary>The keeper as she watches the game.</summary>
    public UITweenMoveAnimation characterWin;

    public Toggle PauseButton;
    public Toggle MusicButton;
    public Button QuitButton;
    public Button BoosterButton;
    public HammerBoosterButton hammerButton;

    /// <summary>Tells that the level is paused.</summary>
    public SceneObject PauseSign;

    /// <summary>Lies behind the board, and before it during a pause.</summary>
    public SpriteView? background;

    /// <summary>Darkens the ground of the board.</summary>
    public SceneObject BlackCarpet;

    /// <summary>Over all that lies on the board, below the panels.</summary>
    const int CoverOrder = 199;

    const int BackgroundBias = -9;

    static readonly Rgba Dark = new(0.3f, 0.3f, 0.3f);

    static readonly List<SpriteView> Pictures = [];

    UIBaseWindow? inventoryWindow;

    /// <summary>Somebody has switched the pause button off.</summary>
    bool isPauseOff;

    public static bool ShowingHUD { get; private set; }

    public static bool GetMusicMute() => Instance is { } hud && hud.MusicButton.Value;

    public static void ShowHUD()
    {
        if (Instance is not { } hud) return;
        ShowingHUD = true;
        Show(hud.ProgressPanelTrans);
        ShowWin();
        ShowLightingButton();
        Show(hud.SettingsPanelTrans);
        ShowBoosterButton();
        hud.ShowBoughtBoosters();
    }

    /// <param name="mode">Immediate for a window that opens: it blurs what it finds behind it.</param>
    public static void HideHUD(UIAnimationMode mode = UIAnimationMode.Default)
    {
        if (Instance is not { } hud) return;
        Hide(hud.ProgressPanelTrans, mode);
        Hide(hud.characterWin, mode);
        Hide(hud.EnergyPanelTrans, mode);
        Hide(hud.SettingsPanelTrans, mode);
        HideBoosterButton(mode);
        Hide(hud.BoughtBoosterPanelTrans, mode);
        ShowingHUD = false;
    }

    /// <summary>The energy panel, once the player has it.</summary>
    public static void ShowLightingButton()
    {
        if (Instance is { } hud && !LevelTry.IsLocked(BoosterType.OrangeLighting)) Show(hud.EnergyPanelTrans);
    }

    public static void HideLightingButton()
    {
        if (Instance is { } hud) Hide(hud.EnergyPanelTrans);
    }

    public static void ShowBoosterButton()
    {
        if (Instance is { } hud) Show(hud.BoosterPanelTrans);
    }

    public static void HideBoosterButton(UIAnimationMode mode = UIAnimationMode.Default)
    {
        if (Instance is { } hud) Hide(hud.BoosterPanelTrans, mode);
    }

    /// <summary>The player's lives and coins, over a window of the level, and below whatever opens over that one.</summary>
    /// <param name="window">Open already, or about to open.</param>
    /// <param name="ignoreBox">Without the way to the next box.</param>
    public static void ShowInventory(UIBaseWindow window, bool ignoreBox)
    {
        if (Instance is not { } hud) return;
        hud.inventoryWindow = window;
        hud.BoxPanel.SetActive(!ignoreBox);
        if (GameController.HasInstance) hud.CountWhatLevelPays();
        Show(hud.UserPanelTrans);
    }

    public static void HideInventory()
    {
        if (Instance is { } hud) Hide(hud.UserPanelTrans);
    }

    /// <summary>The keeper comes. Until the goals were shown, she is busy elsewhere.</summary>
    public static void ShowWin()
    {
        if (Instance is not { } hud) return;
        if (ShowingHUD && CurrentStagePhase >= GameStagePhase.FUEHowToPlay && CurrentStagePhase != GameStagePhase.ShowTaskPanel) Show(hud.characterWin);
        else Hide(hud.characterWin);
    }

    /// <summary>Nobody watches.</summary>
    public static void HideAllLinnet()
    {
        if (Instance is { } hud) Hide(hud.characterWin);
    }

    /// <summary>Hides the board, or shows it again.</summary>
    public static void ShowPause(bool paused)
    {
        if (Instance is not { } hud) return;
        hud.PauseButton.Value = paused;
        hud.PauseSign.SetActive(paused);
        hud.QuitButton.Interactable = paused || !ControlAssistant.IsLocked;
        if (hud.background.OrNull() is { } picture) (picture.Bias, picture.Order) = paused ? (0, CoverOrder) : (BackgroundBias, 0);
    }

    /// <param name="ctlSettingBtn">Whether the player can't pause either.</param>
    public static void DisableButtons(bool ctlSettingBtn)
    {
        if (Instance is not { } hud) return;
        if (ctlSettingBtn)
        {
            hud.PauseButton.Value = false;
            hud.isPauseOff = true;
        }

        hud.QuitButton.Interactable = LevelTry.Current is { IsPaused: true };
        DisableBoosterButton();
        SetAllColliders(false);
    }

    public static void EnableButtons()
    {
        if (Instance is not { } hud) return;
        hud.isPauseOff = false;
        hud.QuitButton.Interactable = true;
        EnableBoosterButton();
        SetAllColliders(true);
    }

    /// <summary>False when there is none in the player's hand, also while it strikes. A step of a lesson that has taken it out keeps it out.</summary>
    public static bool PutHammerBack()
    {
        if (Instance is not { hammerButton.IsOut: true } hud || HammerBoosterHandlerVisitor.GetInstance().IsStriking) return false;
        if (FUEController.fueInProgress is not { actionCurrent: FUE.FUEUseRakeAction or FUE.FUE_RakeuseAction }) hud.hammerButton.PutBack();
        return true;
    }

    public static void DisableBoosterButton()
    {
        if (Instance is not { } hud) return;
        hud.hammerButton.PutBack();
        hud.BoosterButton.Interactable = false;
    }

    /// <summary>A booster that the player doesn't have yet stays as it is.</summary>
    public static void EnableBoosterButton()
    {
        if (Instance is { } hud && !LevelTry.IsLocked(BoosterType.Hammer)) hud.BoosterButton.Interactable = true;
    }

    /// <summary>Whether the level takes no boosters any more.</summary>
    public static void HiddenLockBoosterButton(bool locked)
    {
        if (Instance is not { } hud) return;
        if (locked) hud.hammerButton.Disable();
        else hud.hammerButton.Enable();
    }

    public static void RefreshBoosterButton()
    {
        if (Instance is { } hud) hud.hammerButton.Refresh();
    }

    /// <summary>A booster chosen before the level waits for its place on the board.</summary>
    public static void AddBoughtBooster(BoosterType type)
    {
        if (Instance is not { } hud) return;
        hud.BoughtBoosterPanel.Add(type);
        hud.ShowBoughtBoosters();
    }

    public static void RemoveBoughtBooster(BoosterType type)
    {
        if (Instance is not { } hud) return;
        hud.BoughtBoosterPanel.Remove(type);
        hud.ShowBoughtBoosters();
    }

    /// <summary>They come after so many moves; 0 while they come.</summary>
    public static void SetBoughtBoosterMoves(int moves)
    {
        if (Instance is { } hud) hud.BoughtBoosterPanel.SetMoves(moves);
    }

    /// <summary>Nobody waits for boosters any more.</summary>
    public static void DropBoughtBoosters()
    {
        if (Instance is not { } hud) return;
        hud.BoughtBoosterPanel.Clear();
        hud.ShowBoughtBoosters();
    }

    /// <summary>Whether cells can be touched.</summary>
    public static void SetAllColliders(bool state)
    {
        foreach (var slot in FieldAssistant.main.allSlots)
            if (slot.Host.Get<HitArea>() is { } area)
                area.Enabled = state;
    }

    /// <summary>Darkens the ground, so that chips and covers stand out.</summary>
    public static void BlurSlots() => SetGround(dark: true);

    public static void UnblurSlots() => SetGround(dark: false);

    protected override void OnLateTick()
    {
        PauseButton.Interactable = !isPauseOff && LevelTry.Current is { MayPause: true };
        ShowInventoryOnTop();
    }

    void CountWhatLevelPays()
    {
        currencyController.ShowAmounts();
        var area = LevelTry.Current?.Area;
        homeStars.Host.SetActive(area is not null);
        // The star that a win has brought is still to land.
        if (area is not null) homeStars.SetAmount(area.currentCoins - (LevelTry.Current!.Outcome == LevelOutcome.Won ? 1 : 0));
    }

    /// <summary>No window can come between the purse and the one that it belongs to, so the purse goes while another one is on top.</summary>
    void ShowInventoryOnTop()
    {
        if (inventoryWindow == null || !UIMainController.HasInstance) return;
        var top = UIMainController.Instance.GetTopActiveWindowNameId();
        Inventory.TakesInput = top == inventoryWindow.nameId || top == LevelWindow.nameId;
        Inventory.Alpha = Inventory.TakesInput ? 1 : 0;
    }

    /// <summary>Their panel stands as long as the player waits for them.</summary>
    void ShowBoughtBoosters()
    {
        if (ShowingHUD && BoughtBoosterPanel.IsReady) Show(BoughtBoosterPanelTrans);
        else Hide(BoughtBoosterPanelTrans);
    }

    static void Show(UITweenMoveAnimation panel)
    {
        if (!panel.isElementShown) panel.ShowElement(UIAnimationMode.Default);
    }

    static void Hide(UITweenMoveAnimation panel, UIAnimationMode mode = UIAnimationMode.Default)
    {
        if (panel.isElementShown) panel.HideElement(mode);
    }

    static void SetGround(bool dark)
    {
        if (Instance is not { } hud) return;
        hud.BlackCarpet.SetActive(dark);
        foreach (var water in FieldAssistant.main.allWaters)
        {
            water.Host.FindAll(Pictures);
            foreach (var picture in Pictures) picture.Color = dark ? Dark : Rgba.White;
            Pictures.Clear();
        }
    }
}
