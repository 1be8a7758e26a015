namespace Brisvale.Game;

/// <summary>Puts a badge on its button.</summary>
public sealed class UINotificationSpawner : Behaviour
{
    // Set by the template.
    public UINotificationNames.Names counter;
    public UINotification UINotificationTemplate;

    public UINotification Badge { get; private set; } = null!;

    protected override void OnCreate()
    {
        Badge = Clone(UINotificationTemplate, Transform);
        Badge.notificationName = counter;
    }
}
