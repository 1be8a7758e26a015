namespace Brisvale.Game;

/// <summary>Reminds a player who is away.</summary>
public interface INotificationSystem
{
    /// <summary>Set by whoever starts the app; without one nobody is reminded.</summary>
    static INotificationSystem? Current { get; set; }

    void CancelAllLocalNotifications();

    void ScheduleLocalNotification(LocalNotification localNotification);
}

/// <param name="notificationTitle">May be empty.</param>
/// <param name="notificationText">One line.</param>
/// <param name="scheduledTime">A time stamp.</param>
public sealed record LocalNotification(string notificationTitle, string notificationText, int scheduledTime);
