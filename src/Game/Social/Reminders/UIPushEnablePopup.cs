namespace Brisvale.Game;

/// <summary>Asks whether the game may remind the player.</summary>
public sealed class UIPushEnablePopup : UIPopupWindow
{
    public void EnablePushNotifications() => Answer(true);

    public void DisablePushNotifications() => Answer(false);

    void Answer(bool enabled)
    {
        if (!IsWindowVisible()) return;
        GameController.PushEnabled = enabled;
        CloseWindow(new PopupCallbackParameters { CallbackType = enabled ? PopupCallbackType.Accepted : PopupCallbackType.Denied });
        AnalyticsController.Instance?.TrackPushPopup(enabled, Reported.Level, Reported.IsDepositor);
    }
}
