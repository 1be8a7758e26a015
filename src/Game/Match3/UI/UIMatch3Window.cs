using Brisvale.Game;

namespace Match3Engine;

/// <summary>The level as a window: what Escape does while no other one is open.</summary>
public sealed class UIMatch3Window : UISimpleWindow
{
    // Set by the scene.
    public UIMatch3SettingsPanel settings;

    /// <summary>Only while the player can make moves.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (SessionAssistant.main.enableUserMoveRound) settings.OnButtonCloseMatch3Click();
    }

    protected override void OnDestroy()
    {
        if (UIMainController.HasInstance) CloseWindow();
        base.OnDestroy();
    }
}
