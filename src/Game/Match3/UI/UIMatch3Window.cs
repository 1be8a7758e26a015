using Brisvale.Game;

namespace Match3Engine;

/// <summary>The level as a window: what Escape does while no other one is open.</summary>
public sealed class UIMatch3Window : UISimpleWindow
{
    // Set by the scene.
    public UIMatch3SettingsPanel settings;

    /// <summary>Ends the player's pause or puts the hammer back; else it leaves, but only while the player can make moves.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (LevelTry.Current is { IsPaused: true } paused) paused.Resume();
        else if (!HUDController.PutHammerBack() && SessionAssistant.main.enableUserMoveRound) settings.OnButtonCloseMatch3Click();
    }

    protected override void OnDestroy()
    {
        if (UIMainController.HasInstance) CloseWindow();
        base.OnDestroy();
    }
}
