namespace Brisvale.LocalServer.Tests;

/// <summary>Goes on when a test says so.</summary>
sealed class StoppedClock : TimeProvider
{
    DateTimeOffset now = new(2026, 6, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public void Pass(double seconds) => now += TimeSpan.FromSeconds(seconds);
}
