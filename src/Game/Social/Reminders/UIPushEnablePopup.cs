/*
 * Both buttons end in Choose, which stores the choice, gives the popup's answer and reports it.
 */
namespace Brisvale.Game;

/// <summary>Asks whether the game may remind the player.</summary>
public sealed class UIPushEnablePopup : UIPopupWindow
{
    public void EnablePushNotifications() => Choose(true);

    public void DisablePushNotifications() => Choose(false);

    void Choose(bool enabled)
    {
        // A press while the window isn't visible changes and reports nothing.
        if (!IsWindowVisible()) return;
        GameController.PushEnabled = enabled;
        Answer(enabled ? PopupCallbackType.Accepted : PopupCallbackType.Denied);
        AnalyticsController.Instance?.TrackPushPopup(enabled, Reported.Level, Reported.IsDepositor);
    }
}
