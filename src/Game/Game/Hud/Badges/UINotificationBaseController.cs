namespace Brisvale.Game;

/// <summary>A tree of counters, and the badges that show them. What is counted on a leaf also lights every menu above it.</summary>
public class UINotificationBaseController
{
    readonly List<UINotification> badges = [];

    protected List<Notifier> Notifiers { get; } = [];

    /// <summary>Somebody may be looking at a badge.</summary>
    protected bool HasBadges => badges.Count > 0;

    public virtual void AddNotificationObject(UINotification badge)
    {
        if (!badges.Contains(badge)) badges.Add(badge);
        UpdateNotifications();
    }

    public void RemoveNotificationObject(UINotification badge) => badges.Remove(badge);

    public void ClearNotificationObjects() => badges.Clear();

    public void UpdateNotifications()
    {
        foreach (var badge in badges)
        {
            if (Find(badge.notificationName, badge.specialID) is not { } counter) continue;
            if (counter.value > 0) badge.Activate(counter.value);
            else badge.Disable();
        }
    }

    /// <summary>Does nothing for a counter that the tree doesn't have.</summary>
    public void AddNotifier(UINotificationNames.Names name, int value, string specialID = "")
    {
        if (Find(name, specialID) is not { } counter) return;
        counter.addValue(value);
        UpdateNotifications();
    }

    /// <summary>Sets it to 0; those above lose as much.</summary>
    public void RemoveNotifier(UINotificationNames.Names name, string specialID = "") => SetNotifier(name, 0, specialID);

    protected void SetNotifier(UINotificationNames.Names name, int value, string specialID = "")
    {
        var change = value - (Find(name, specialID)?.value ?? value);
        if (change != 0) AddNotifier(name, change, specialID);
    }

    Notifier? Find(UINotificationNames.Names name, string specialID) => Notifiers.Find(x => x.name == name && x.specialID == specialID);

    public sealed class Notifier(UINotificationNames.Names name, Notifier? parent = null, string specialID = "")
    {
        public UINotificationNames.Names name { get; } = name;

        /// <summary>Tells counters of one name apart.</summary>
        public string specialID { get; } = specialID;

        public int value { get; private set; }

        public void addValue(int more)
        {
            value = Math.Max(0, value + more);
            parent?.addValue(more);
        }
    }
}
