namespace Brisvale.Game;

/// <summary>One gift for each local calendar day, on a circle of days. Who misses a day begins the circle again.</summary>
public sealed class DailyBonusController : TallowSingleton<DailyBonusController>
{
    const int Day = DateTimeUtils.SECONDS_IN_DAY;

    /// <summary>Of the circle, from 1: the one that comes next. 0 before the first gift.</summary>
    public int day;

    /// <summary>The day of the last gift: its local midnight, counted as if it were UTC.</summary>
    public int lastTime;

    /// <summary>The day of the last gift by the device's clock, which may be far from the server's.</summary>
    public int lastDeviceTime;

    /// <summary>For each day taken in this circle, where its gift stands in that day's pack.</summary>
    public List<int> index = [];

    /// <summary>Where the gift on offer stands in its pack, from its first showing until it is taken; else -1.</summary>
    public int offered = -1;

    public event Action? onBonusReceived;

    /// <summary>False while today's gift is on offer, true when it was just taken, else none.</summary>
    public bool? Received { get; set; }

    /// <summary>From the last gift to today.</summary>
    public int Days { get; private set; }

    /// <summary>The player's calendar day, as a number.</summary>
    public static int Today => (UtilityTools.GetTrustedTime() + DateTimeUtils.UtcOffset) / Day;

    // Read whenever they are needed: a gift may be left open over midnight, and counts for the day on which it is taken.
    static int m_newTime => Today * Day;

    static int newDeviceTime => DateTimeUtils.GetCurrentLocalTime() / Day * Day;

    /// <summary>Today's gift is still to be taken, whether it was offered or not.</summary>
    public bool IsDue => Settings.newDailyBonus && (Received == false || lastTime > 0 && DaysSinceGift() > 0);

    public DailyBonusSettings Settings => ResourceManager.GetDailyBonusSettings();

    public UIDailyBonusPopup? Popup => UIMainController.Instance.GetWindow<UIDailyBonusPopup>(UIConstants.POPUP_DAILY_BONUS);

    /// <summary>Looks at the calendar, and offers the gift of a new day. Always true.</summary>
    public bool RefreshBonusSystem()
    {
        // A last gift on a later day was taken while the clock was ahead.
        if (lastTime == 0 || lastTime > m_newTime && lastDeviceTime > newDeviceTime)
        {
            (lastTime, lastDeviceTime) = (m_newTime, newDeviceTime);
            StorageController.Instance!.SaveAll(fromMatch3: false);
        }

        Days = DaysSinceGift();
        if (Days < 1)
        {
            Received = null;
            return true;
        }
        if (day == 0 || day > Settings.circleSize || Days > 1) RestartCircle();
        Received = false;
        CalmTown.Do(ShowPopup);
        return true;
    }

    public void ShowPopup()
    {
        if (Received == false && Popup is { } popup && popup.IsWindowCompletelyClosed()) popup.OpenWindowInQueue();
    }

    /// <summary>Notes that today's gift was taken.</summary>
    /// <param name="position">Of the gift in its pack.</param>
    public void ApplyReward(int position)
    {
        if (Received != false) return;
        AnalyticsController.Instance?.TrackDailyBonus(new TrackDailyBonus(day));
        index.Add(position);
        offered = -1;
        day++;
        (lastTime, lastDeviceTime) = (m_newTime, newDeviceTime);
        Received = true;
        onBonusReceived?.Invoke();
    }

    public void RestartCircle()
    {
        if (day != 1) offered = -1;
        (day, index) = (1, []);
    }

    /// <summary>Plays the introduction, and offers the first day; false when there is none.</summary>
    public bool TryShowCutscene()
    {
        if (ActionManager.Instance is not { } scenes || !scenes.ReadFromDatacard(Settings.cutsceneName, new Quest(), clear: false) || !scenes.Start())
            return false;
        RestartCircle();
        Received = false;
        return true;
    }

    public bool IsLocalSystemActivated() => ResourceManager.GetGameSettings().IsTest && Settings.activateLocalBonusSystem;

    public void DebugLogTime()
    {
        var server = GameServer.Instance.GetServerTime().value;
        Log.Info($"server {DateTimeUtils.UnixTimeToDateTime(server):s}, device {Clock.Utc:s}, local offset {Clock.LocalOffset}");
    }

    public void DebugLogLastTime() => Log.Info($"last daily gift on {DateTimeUtils.UnixTimeToDateTime(lastTime):yyyy-MM-dd}");

    /// <summary>The next refresh finds one day more.</summary>
    public void DebugSkip24Hours() => (lastTime, lastDeviceTime) = (lastTime - Day, lastDeviceTime - Day);

    int DaysSinceGift()
    {
        // With a wrong clock, today is another day whenever the server is heard again, and no new one.
        var (days, deviceDays) = ((m_newTime - lastTime) / Day, (newDeviceTime - lastDeviceTime) / Day);
        return days < 0 ? deviceDays : deviceDays < 0 ? days : Math.Min(days, deviceDays);
    }
}
