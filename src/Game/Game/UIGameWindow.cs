namespace Brisvale.Game;

/// <summary>The town's HUD, with the windows that open inside it.</summary>
public class UIGameWindow : UISimpleWindow
{
    /// <summary>Minutes and seconds, with the hours in front when there are some. Whole days don't show.</summary>
    public static string GetTimeFormat(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return time.ToString(time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    /// <summary>A window whose template lies in downloaded content; none while that isn't loaded.</summary>
    public UIBaseWindow? LoadBundleUI(string nameId) => null;

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();
}
