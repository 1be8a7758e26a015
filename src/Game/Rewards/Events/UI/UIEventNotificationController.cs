/*
 * Ties each button to its event by id, so that showing, hiding and clearing all work on the one
 * dictionary.
 */
namespace Brisvale.Game;

/// <summary>The buttons of the running events, on the town's HUD.</summary>
public sealed class UIEventNotificationController : Behaviour
{
    readonly Dictionary<string, UIEventNotification> notifications = [];

    public void ShowNotification(SpecialEventItem item)
    {
        // An event shown again gets a new button; otherwise the old one would stay on the HUD with
        // no entry to remove it by.
        HideNotification(item);
        if (item.GetNotificationElementBlueprint() is not { } template) return;
        (notifications[item.id] = AssetReferenceUtils.Copy(template, Transform)).Init(item);
    }

    public void HideNotification(SpecialEventItem item)
    {
        if (notifications.Remove(item.id, out var icon)) Destroy(icon.Host);
    }

    public void HideAllNotifications()
    {
        foreach (var icon in notifications.Values) Destroy(icon.Host);
        notifications.Clear();
    }
}
