/*
 * Turns the state of hearts, daily bonus, turnplate and firework contest into timed reminders, and
 * hands them to INotificationSystem.Current. ScheduleAllLocalNotifications clears the earlier
 * plan, then adds a reminder for each of these whose conditions hold. Those for days of absence
 * need a call of their own. Without a Current system nothing is planned.
 */
namespace Brisvale.Game;

/// <summary>Plans the reminders whenever the player leaves the game.</summary>
public sealed class NotificationsController(GameController game)
{
    // By the player's clock.
    const int DailyBonusHour = 20;
    /// <summary>
    /// Only the limit for planning; the reminder itself comes when the turnplate opens.
    /// </summary>
    const int TurnplateHour = 13;

    public void ScheduleAllLocalNotifications()
    {
        if (!GameController.PushEnabled) return;
        // Planning starts afresh, or each call would add the same reminders again.
        CancelAllLocalNotifications();
        if (game.IsWaitingForNextHeart(out var full) && full > 0) Schedule("HeartsRecovered", full, hasTitle: true);
        ScheduleDailyBonus();
        ScheduleTurnplate();
        if (ResourceManager.GetFireworkSettings() is var contest && contest.ActIsOpen()) Schedule("FireworkAward", contest.GetEndUnixTime());
    }

    /// <summary>
    /// Goes after ScheduleAllLocalNotifications, whose cancelling would drop these.
    /// </summary>
    public void ScheduleMissingForNDaysNotifications()
    {
        foreach (var days in game.GameSettings.rewardDays)
            Schedule($"MissingFor{days}Days", DateTimeUtils.GetCurrentTime() + days * DateTimeUtils.SECONDS_IN_DAY, hasTitle: true);
    }

    public void CancelAllLocalNotifications() => INotificationSystem.Current?.CancelAllLocalNotifications();

    static void ScheduleDailyBonus()
    {
        var settings = ResourceManager.GetDailyBonusSettings();
        if (!settings.newDailyBonus || settings.offset24 <= 0 || DailyBonusController.Instance is not { } bonus) return;
        // Whole days are kept and the hour is added: a sum of 200000 gives 172800, then 244800 for
        // 20 o'clock, less UtcOffset.
        var evening = HourOfDay(bonus.lastTime + settings.offset24, DailyBonusHour);
        if (DateTimeUtils.GetCurrentTime() < evening) Schedule("DailyBonus", evening);
    }

    void ScheduleTurnplate()
    {
        var (progress, pause) = (game.GetProgress(), ResourceManager.GetTurnplateSettings().offset24);
        if (progress.MaxMatch3Level <= ResourceManager.GetGeneralSettings().TurnplateOpenLevel || pause <= 0) return;
        var opens = progress.OpenDate + pause;
        // The opening is counted on the player's clock, so UtcOffset comes off before it is
        // scheduled.
        if (DateTimeUtils.GetCurrentTime() < HourOfDay(opens, TurnplateHour)) Schedule("Turnplate", opens - DateTimeUtils.UtcOffset);
    }

    /// <summary>When the player's clock shows that hour on the day of that stamp.</summary>
    static int HourOfDay(int stamp, int hour) => stamp / DateTimeUtils.SECONDS_IN_DAY * DateTimeUtils.SECONDS_IN_DAY + hour * 3600 - DateTimeUtils.UtcOffset;

    static void Schedule(string name, int time, bool hasTitle = false) =>
        INotificationSystem.Current?.ScheduleLocalNotification(new(hasTitle ? Text(name + ".Title") : "", Text(name + ".Text"), time));

    static string Text(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_NOTIFICATIONS);
}
