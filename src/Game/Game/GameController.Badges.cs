namespace Brisvale.Game;

public sealed partial class GameController
{
    public UINotificationController? UINotificationController { get; private set; }

    void CreateBadges()
    {
        UINotificationController = new();
        UINotificationController.Init();
        UIGameWindow.Current?.UpdateElements();
    }
}
