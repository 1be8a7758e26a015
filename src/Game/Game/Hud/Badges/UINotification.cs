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

    /// <summary>Shows the counters of the present game.</summary>
    public void Register()
    {
        Disable();
        if (UINotificationController.Current is not { } counters) return;
        counters.AddNotificationObject(this);
        counters.UpdateNotifications();
    }

    protected override void OnEnable() => Register();

    protected override void OnFirstFrame() => Register();
}
