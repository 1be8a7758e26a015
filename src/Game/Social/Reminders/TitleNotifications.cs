namespace Brisvale.Game;

/// <summary>Reminders for the title of a minimised window. They end with the game.</summary>
public sealed class TitleNotifications : INotificationSystem
{
    readonly List<LocalNotification> planned = [];

    /// <summary>The one that came due last; none before the first.</summary>
    public LocalNotification? Due
    {
        get
        {
            LocalNotification? last = null;
            foreach (var reminder in planned)
                if (reminder.scheduledTime <= DateTimeUtils.GetCurrentTime() && (last is null || reminder.scheduledTime > last.scheduledTime))
                    last = reminder;
            return last;
        }
    }

    public void CancelAllLocalNotifications() => planned.Clear();

    public void ScheduleLocalNotification(LocalNotification localNotification) => planned.Add(localNotification);
}
