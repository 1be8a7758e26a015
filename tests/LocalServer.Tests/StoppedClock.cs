namespace Brisvale.LocalServer.Tests;

/// <summary>Goes on when a test says so.</summary>
sealed class StoppedClock : TimeProvider
{
    DateTimeOffset now = DateTimeOffset.UnixEpoch;

    public override DateTimeOffset GetUtcNow() => now;

    public void Pass(double seconds) => now += TimeSpan.FromSeconds(seconds);
}
