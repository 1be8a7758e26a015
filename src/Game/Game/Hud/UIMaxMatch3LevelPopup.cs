namespace Brisvale.Game;

/// <summary>Tells that the player has reached the end of the levels.</summary>
public sealed class UIMaxMatch3LevelPopup : UIPopupWindow
{
    // Set by the template.
    public Label mainLabel;

    public override void OpenWindow() => OpenWindow("MaxMatch3LevelPopup.Text");

    /// <param name="text">A key of the sheet "Common".</param>
    public void OpenWindow(string text)
    {
        mainLabel.Text = Language.Get(text, Constants.LOCALIZATION_SHEET_COMMON);
        base.OpenWindow();
    }

    /// <summary>Leads on to the next level, if there is one.</summary>
    public override void CloseWindow()
    {
        var wasOpen = IsWindowVisible();
        base.CloseWindow();
        if (wasOpen && GameController.Instance is { HasNextLevel: true }) UIGameWindow.Current?.OnStartMatch3ButtonClick();
    }

    public void OnContinueButtonClick() => Answer(PopupCallbackType.Accepted);
}
