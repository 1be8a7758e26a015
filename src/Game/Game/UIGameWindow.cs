namespace Brisvale.Game;

/// <summary>The town's HUD, with the windows that open inside it.</summary>
public class UIGameWindow : UISimpleWindow
{
    /// <summary>A window whose template lies in downloaded content; none while that isn't loaded.</summary>
    public UIBaseWindow? LoadBundleUI(string nameId) => null;

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();
}
