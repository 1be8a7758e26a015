namespace Match3Engine;

/// <summary>Runs a little faster with each pass of the bonus phase, so that a long one doesn't drag. Disposed, it leaves the clock as it was.</summary>
sealed class BonusClock : IDisposable
{
    const float Gain = 1.25f;
    const float Most = 3;

    readonly float usual = Clock.Scale;
    bool isOver;

    public void Quicken()
    {
        // After a skip, the pass that was under way still ends.
        if (!isOver) Clock.Scale = MathF.Min(Clock.Scale * Gain, usual * Most);
    }

    public void Dispose()
    {
        if (isOver) return;
        isOver = true;
        Clock.Scale = usual;
    }
}
