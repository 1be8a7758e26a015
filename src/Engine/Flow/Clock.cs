namespace Brisvale.Engine;

public interface ITimeSource
{
    DateTime Utc { get; }

    TimeSpan LocalOffset { get; }
}

/// <summary>Game time, real time and the calendar.</summary>
public static class Clock
{
    /// <summary>Seconds of game time since the start.</summary>
    public static double Now => Time.Now;

    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta => Time.Delta;

    public static double RealNow => Time.RealNow;

    public static float RealDelta => Time.RealDelta;

    /// <summary>1 before the first step, then one more with each.</summary>
    public static long Frame => Time.Frame;

    /// <summary>How fast game time runs; at 0 it stands still, while frames go on.</summary>
    public static float Scale
    {
        get => Time.Scale;
        set => Time.Scale = value;
    }

    public static DateTime Utc => Time.Source.Utc;

    public static TimeSpan LocalOffset => Time.Source.LocalOffset;

    /// <summary>Where the calendar comes from; a test can put its own here.</summary>
    public static ITimeSource Source
    {
        get => Time.Source;
        set => Time.Source = value;
    }

    static Timing Time => App.Current.Time;
}

sealed class Timing : ITimeSource
{
    /// <summary>Due times count as reached this much early, so that 0.1 s is always 6 frames of 1/60 s.</summary>
    public const double Tolerance = 0.0001;

    static readonly DateTime Start = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    public double Now;
    public double RealNow;
    public float Delta;
    public float RealDelta;
    public float Scale = 1;
    public bool Paused;
    public long Frame = 1;

    public Timing(ITimeSource? source) => Source = source ?? this;

    public ITimeSource Source { get; set; }

    /// <summary>Without a calendar of the machine, one that follows the steps.</summary>
    DateTime ITimeSource.Utc => Start.AddSeconds(RealNow);

    TimeSpan ITimeSource.LocalOffset => TimeSpan.Zero;

    public void Advance(float dt)
    {
        RealDelta = dt;
        RealNow += dt;
        Delta = Paused ? 0 : dt * Scale;
        Now += Delta;
        Frame++;
    }
}
