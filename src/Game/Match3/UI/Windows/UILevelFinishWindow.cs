using Match3Engine;

namespace Brisvale.Game;

/// <summary>Tells for a moment that all goals are reached. Its coin flies to the panel that counts coins from now on.</summary>
public sealed class UILevelFinishWindow : UIBaseWindow
{
    const float FlyTime = 0.7f;

    // Set by the template.
    public LevelKeeper keeper;

    /// <summary>Shown on the banner.</summary>
    public SceneObject coin;

    public SceneObject coin40;

    /// <summary>The larger one, for a hard level.</summary>
    public SceneObject coin80;

    public UiRect coinFly;

    /// <summary>Seconds until it closes by itself.</summary>
    public float autoHideDelay = 4;

    Vector2 coinPlace;

    public override void OpenWindow()
    {
        base.OpenWindow();
        // She stands on the banner herself.
        HUDController.HideAllLinnet();
        AudioAssistant.ShotWithFadeMusic("AllGoalsComplete", 0.5f, 3, -3);
        coin.SetActive(true);
        SetTaskBg();
        coinFly.Host.SetActive(false);
        coinFly.AnchoredPosition = coinPlace;
        coinFly.LocalScale = new Vector3(1.2f);
        keeper.Play("breathe");
        Run(CloseLater());
    }

    public override void CloseWindow()
    {
        if (!IsWindowVisible()) return;
        coin.SetActive(false);
        HUDController.ShowWin();
        // After a last move that won, the panel has already left.
        if (HUDController.ShowingHUD && HUDController.Instance is { } hud)
        {
            coinFly.Host.SetActive(true);
            var target = LevelWindows.FromBoard(((UiRect)hud.ProgressPanel.CollectSlotsContainer.Transform).Center);
            AnimationAssistant.main.FinishCoinFlyTo(coinFly, target, FlyTime, 1);
        }

        base.CloseWindow();
    }

    protected override void CreateWindow()
    {
        coinPlace = coinFly.AnchoredPosition;
        base.CreateWindow();
    }

    void SetTaskBg()
    {
        var isHard = GameController.Instance is { } game && game.GetCurrentLevelHard() != EM_LevelHard.simple;
        coin40.SetActive(!isHard);
        coin80.SetActive(isHard);
    }

    Steps CloseLater()
    {
        yield return Wait.Seconds(autoHideDelay);
        CloseWindow();
    }
}
