namespace Brisvale.Game;

public sealed partial class GameController
{
    public UINotificationController? UINotificationController { get; private set; }

    /// <summary>Something new lies in the bag.</summary>
    public bool CheckNotifination() => Progress.BagHint;

    void CreateBadges()
    {
        UINotificationController = new();
        UINotificationController.Init();
        UIGameWindow.Current?.UpdateElements();
    }
}
