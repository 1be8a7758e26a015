using System.Globalization;

namespace Brisvale.Game;

/// <summary>A red mark on a button behind which something waits.</summary>
public sealed class UINotification : Behaviour
{
    // Set by the template.
    public SceneObject notifier;
    public Label number;
    public UINotificationNames.Names notificationName;
    public string specialID = "";

    public void Activate(int value)
    {
        notifier.SetActive(true);
        number.Text = value == 1 ? "!" : value.ToString(CultureInfo.InvariantCulture);
    }

    public void Disable() => notifier.SetActive(false);

    protected override void OnEnable()
    {
        Disable();
        UINotificationController.Current?.AddNotificationObject(this);
    }

    // A copy gets its name only after it was switched on.
    protected override void OnFirstFrame() => UINotificationController.Current?.UpdateNotifications();

    protected override void OnDisable() => UINotificationController.Current?.RemoveNotificationObject(this);
}
