namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>Of lives at once.</summary>
    public const int MostHearts = 5;

    /// <summary>12 hours, in seconds.</summary>
    const int LongestWait = 43200;

    /// <summary>Raised when a life is taken.</summary>
    public Signal OnLoseLife = new();

    bool isInfiniteLives;

    public event GameEventDelegate<ValueChangedArgs<int>>? HeartsChanged;

    public event Action<bool>? OnIsInfiniteLivesChange;

    /// <summary>No life is taken. Follows the saved times with every frame.</summary>
    public bool IsInfiniteLives
    {
        get => isInfiniteLives;
        set
        {
            if (isInfiniteLives == value) return;
            isInfiniteLives = value;
            OnIsInfiniteLivesChange.Tell(value);
        }
    }

    public int GetHearts() => Progress.Hearts;

    public bool IsHeartsLimitReached() => Progress.Hearts >= GameSettings.maxHearts;

    /// <summary>Seconds; negative when it is overdue.</summary>
    public int GetHeartRecoveryTimeLeft() => Progress.NextHeartRecoveryTime - DateTimeUtils.GetCurrentTime();

    /// <param name="scheduledFillingTime">When all lives will be back.</param>
    public bool IsWaitingForNextHeart(out int scheduledFillingTime)
    {
        scheduledFillingTime = Progress.WaitingForNextHeart
            ? Progress.NextHeartRecoveryTime + GameSettings.heartRecoveryTime * (GameSettings.maxHearts - Progress.Hearts - 1)
            : 0;
        return Progress.WaitingForNextHeart;
    }

    public void AddHearts(int addValue)
    {
        var old = Progress.Hearts;
        addValue = Math.Min(addValue, MostHearts - old);
        if (addValue <= 0) return;
        Progress.Hearts += addValue;
        Storage.SaveAll(fromMatch3: false);
        InvokeHeartsChanged(new(old, Progress.Hearts));
    }

    /// <summary>Those for which there is no room wait in the inbox.</summary>
    public void GrantLives(int count)
    {
        var before = GetHearts();
        AddHearts(count);
        UtilityTools.AddLives(count - (GetHearts() - before));
    }

    public void RefillHearts() => AddHearts(GameSettings.maxHearts - Progress.Hearts);

    public void RemoveOneHeart()
    {
        var old = Progress.Hearts;
        if (old < 1) return;
        Progress.Hearts--;
        if (Progress.Hearts == 1) Progress.UpdateCurrentP(lifeP);
        // Whoever hears of it shows how long the next one takes.
        UpdateHearts();
        InvokeHeartsChanged(new(old, Progress.Hearts));
        OnLoseLife.Raise();
    }

    /// <summary>For a level that was lost, given up or left; false when no life was taken.</summary>
    public bool TrySubstractHeart()
    {
        if (Progress.Hearts < 1 || IsInfiniteLives) return false;
        RemoveOneHeart();
        if (IsOnNewestLevel) Progress.LosingStreak++;
        Progress.UpdateCurrentP(P1);
        return true;
    }

    /// <summary>Starts unlimited lives, or makes them last longer.</summary>
    public void UseInfinityLives(int seconds)
    {
        if (IsInfiniteLives)
        {
            OnIsInfiniteLivesChange.Tell(true);
            Progress.InfinityLivesFinishTime += seconds;
            return;
        }

        RefillHearts();
        Progress.InfinityLivesStartTime = Progress.InfinityLivesSeenTime = DateTimeUtils.GetCurrentTime();
        Progress.InfinityLivesFinishTime = Progress.InfinityLivesStartTime + seconds;
        IsInfiniteLives = true;
    }

    public int GetInfinityLivesTimeLeft() => Math.Max(0, Progress.InfinityLivesFinishTime - DateTimeUtils.GetCurrentTime());

    /// <summary>A clock that was set back or put right changes neither what is left of the unlimited lives nor how long anything else takes.</summary>
    public void CheckInfinityLifeTime()
    {
        if (DateTimeUtils.GetCurrentTime() is var now && now >= Progress.LastSeen && !Progress.IsClockPutRight(now, Progress.LastSeen)) return;
        Storage.data.FollowClock();
        // The lives that came back during a level would have to be waited for once more.
        Storage.SaveAll(fromMatch3: true);
    }

    public void InvokeHeartsChanged(ValueChangedArgs<int> args) => HeartsChanged.Tell(args);

    void UpdateInfinityLives()
    {
        var now = DateTimeUtils.GetCurrentTime();
        IsInfiniteLives = Progress.InfinityLivesFinishTime >= now;
        if (IsInfiniteLives) Progress.InfinityLivesSeenTime = now;
    }

    /// <summary>Gives lives back by the clock, several at once after hours away.</summary>
    void UpdateHearts()
    {
        var now = DateTimeUtils.GetCurrentTime();
        // A settings file without it shall not hold the game here for ever.
        var interval = Math.Max(1, GameSettings.heartRecoveryTime);
        if (!Progress.WaitingForNextHeart)
        {
            if (IsHeartsLimitReached()) return;
            Progress.WaitingForNextHeart = true;
            Progress.NextHeartRecoveryTime = now + interval;
            return;
        }

        ClampHeartTime();
        while (!IsHeartsLimitReached() && Progress.NextHeartRecoveryTime < now)
        {
            // First, since the life is saved at once: with the old time a crash would give it again.
            Progress.NextHeartRecoveryTime += interval;
            AddHearts(1);
        }

        if (IsHeartsLimitReached()) Progress.WaitingForNextHeart = false;
    }

    /// <summary>A clock that was set back shall not make the player wait for ever.</summary>
    void ClampHeartTime() =>
        Progress.NextHeartRecoveryTime = Math.Min(Progress.NextHeartRecoveryTime, DateTimeUtils.GetCurrentTime() + LongestWait);
}
