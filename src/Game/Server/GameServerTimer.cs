namespace Brisvale.Game;

public enum GameServerTimerStatus
{
    NotConnected = 0,
    Reliable = 1,
    NotReliable = 2,
}

/// <param name="status">Only a reliable value counts as the server's time.</param>
/// <param name="value">Seconds since 1970.</param>
public readonly record struct GameServerTimerResult(GameServerTimerStatus status, int value);

/// <summary>The server's time: its last stamp, carried on by the device's clock for a short while.</summary>
public sealed class GameServerTimer
{
    int _serverTS;
    int _diff;

    /// <summary>By which the device's clock is ahead of the seconds that the game has run.</summary>
    double aheadOfRun;

    /// <summary>The server's time for as long as nobody turns the device's clock, which carries it on; else the device's.</summary>
    public int Now => DateTimeUtils.GetCurrentTime() + (Math.Abs(AheadOfRun - aheadOfRun) <= ConstantsNetwork.MAX_SERVER_TIME_SPAN ? _diff : 0);

    static double AheadOfRun => DateTimeUtils.GetCurrentTime() - Clock.RealNow;

    public GameServerTimerResult GetCurrentServerTS()
    {
        var estimate = DateTimeUtils.GetCurrentTime() + _diff;
        if (_serverTS == 0) return new(GameServerTimerStatus.NotConnected, estimate);
        var value = Math.Clamp(estimate, _serverTS - ConstantsNetwork.MAX_SERVER_TIME_SPAN, _serverTS + ConstantsNetwork.MAX_SERVER_TIME_SPAN);
        return new(value == estimate ? GameServerTimerStatus.Reliable : GameServerTimerStatus.NotReliable, value);
    }

    /// <param name="ts">Milliseconds since 1970. What can't be a time is ignored.</param>
    public void UpdateServerTS(long ts)
    {
        if (ts / 1000 is <= 0 or >= int.MaxValue - ConstantsNetwork.MAX_SERVER_TIME_SPAN) return;
        _serverTS = (int)(ts / 1000);
        (_diff, aheadOfRun) = (_serverTS - DateTimeUtils.GetCurrentTime(), AheadOfRun);
    }
}
