using Brisvale.Game;

namespace Business;

public abstract class TimedBusinessNode : BusinessNode
{
    /// <summary>Seconds of a cycle, for each level.</summary>
    public int[] time = [];
}

/// <summary>Ready a while after it was built or used.</summary>
public abstract class TimedBusinessItem(TimedBusinessNode node) : BusinessItem(node)
{
    /// <summary>When the cycle began.</summary>
    public int startTime;

    public virtual int GetTime() => node.time[level];

    /// <summary>Seconds; below 0 once it is ready.</summary>
    public int GetLeftTime()
    {
        var now = DateTimeUtils.GetCurrentTime();
        // The clock may have been ahead when the cycle began.
        startTime = Math.Min(startTime, now);
        return startTime + GetTime() - now;
    }

    public override bool Ready() => state == State.Built && GetLeftTime() <= 0;

    protected override void OnBuildAction() => BeginCycle();

    protected void BeginCycle() => startTime = DateTimeUtils.GetCurrentTime();
}
