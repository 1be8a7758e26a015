namespace Brisvale.Game;

public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIEventNotificationController eventNotificationController;
}
