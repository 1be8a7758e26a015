using Match3Engine;

namespace Brisvale.Game;

/// <summary>After a level was given up: once more, or back to the town.</summary>
public sealed class UITryLevelAgainWindow : UILevelStartWindow, IOffersVideo
{
    // Set by the template.
    public LevelKeeper keeper;

    // What a try costs; one of the two is shown.
    public SceneObject livesIcon;
    public SceneObject infinityLivesIcon;

    protected override string TitleOfMain(string level) => Language.Format("PopupTitle.Level", Constants.LOCALIZATION_SHEET_MATCH3, level);

    protected override string SourceID => "boosters_after_fail";

    public override void OpenWindow()
    {
        GameController.Instance?.ClearSelectedBoosters();
        ShowLevel();
        base.OpenWindow();
        ShowFriends();
        HUDController.ShowInventory(this, ignoreBox: true);
        AudioAssistant.ShotWithFadeMusic("YouLose", 0.5f, 3, -3);
        keeper.Play("keeper-lose");
    }

    /// <summary>Builds the level anew behind the clouds.</summary>
    public void ButtonRetryAction()
    {
        if (!IsWindowVisible()) return;
        MakeWay();
        if (UIMainController.Instance.GetWindow<UISceneLoadingScreen>(UIConstants.WINDOW_SCENE_LOADING_SCREEN) is { } screen)
            screen.OpenWindowWithCallback(Reload);
        else Reload();
    }

    /// <summary>A video has brought a life: the level is built anew at once.</summary>
    public void ButtonAdvertisementAction()
    {
        MakeWay();
        Reload();
        FieldCamera.ShowField();
    }

    public void ButtonCloseAction()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        GameController.Instance?.QuitMatch3Level();
        LevelTester.Leave();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) ButtonCloseAction();
    }

    /// <summary>Unlimited lives may begin or end while it is open.</summary>
    protected override void OnTick()
    {
        var infinite = GameController.Instance is { IsInfiniteLives: true };
        livesIcon.SetActive(!infinite);
        infinityLivesIcon.SetActive(infinite);
    }

    void MakeWay()
    {
        FieldCamera.HideField();
        HUDController.HideInventory();
        CloseWindow();
        AudioAssistant.SwitchMusic2(HUDController.GetMusicMute());
    }

    static void Reload()
    {
        if (Match3AnalyiticsController.Current is { } reports) reports.retries++;
        LevelLoadController.LoadLevel(LevelLoadController.GetCurrentLevelNum(LevelLoadController.CurrentLevel));
        LevelTry.Current?.HoldEntry();
    }
}
