/*
 * Opens the contest's explanation by window name, and does nothing when no window is found.
 */
namespace Brisvale.Game;

/// <summary>Explains the firework contest.</summary>
public sealed class UIIntroFawkesNightActPopup : UIPopupWindow
{
    public static void Open() => UIMainController.Instance.GetWindowSearchBundle<UIPopupWindow>("IntroFawkesNightActPopup")?.OpenPopup();
}
