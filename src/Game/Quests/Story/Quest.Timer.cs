namespace Brisvale.Game;

/// <summary>The time that a building site takes. It isn't saved: after a restart the quest can be finished at once.</summary>
public sealed partial class Quest
{
    int _endTime;

    Building? Site => TimedBuilding == "" ? null : Building.Named(TimedBuilding);

    public static int GetCurrentTimestamp() => DateTimeUtils.GetCurrentTime();

    public int GetEndTime() => Duration != 0 ? _endTime : 0;

    public int GetRemainingTime()
    {
        ClampEndTime();
        return Math.Max(0, _endTime - GetCurrentTimestamp());
    }

    /// <summary>Coins.</summary>
    public int GetSkipPrice() => ResourceManager.GetGameSettings().GetSpeedUpPrice(GetRemainingTime());

    /// <summary>Without the building in the town, the next tick completes the quest.</summary>
    public void StartTimer()
    {
        if (Duration == 0)
        {
            Complete();
            return;
        }

        TimerActive = true;
        if (Site is not { } site) return;
        _endTime = GetCurrentTimestamp() + Duration;
        site.StartTimedBuild(this);
        QuestSystem.Instance?.SaveProgress();
    }

    /// <summary>Lets a timer go on that ends at that time stamp.</summary>
    public void RestartTimer(int endTime)
    {
        if (Site is not { } site) return;
        _endTime = endTime;
        TimerActive = true;
        Duration = Math.Max(1, endTime - GetCurrentTimestamp());
        site.StartTimedBuild(this);
    }

    /// <summary>Ends the wait for coins; false when there are too few. A wait that is over costs nothing.</summary>
    public bool SkipTimer()
    {
        if (Duration == 0) return true;
        if (!GameController.Instance!.TrySpendCoins(GetSkipPrice())) return false;
        Duration = 0;
        if (Site is not { } site) return true;
        TimerActive = false;
        site.BuildTimerTimeout(true);
        QuestSystem.Instance?.SaveProgress();
        return true;
    }

    /// <summary>When the time is up, the building waits for a tap.</summary>
    public void Update()
    {
        ClampEndTime();
        if (!TimerActive || Duration == 0 || _endTime >= GetCurrentTimestamp() || TimedBuilding == "") return;
        if (Site is not { } site)
        {
            Complete();
            return;
        }

        TimerActive = false;
        Duration = 0;
        site.BuildTimerTimeout(false);
    }

    /// <summary>With a clock that was set back, too, the site takes no longer than its full time.</summary>
    void ClampEndTime() => _endTime = Math.Min(_endTime, GetCurrentTimestamp() + Duration);
}
