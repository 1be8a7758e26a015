namespace Brisvale.Game;

/// <summary>
/// For everything that is tried again after a failure: each pause is twice as long as the one before, until it goes well. In real
/// time, since a minimised game goes on asking.
/// </summary>
/// <param name="first">Seconds.</param>
/// <param name="longest">Seconds.</param>
public sealed class GrowingPause(float first = 5, float longest = 300)
{
    float seconds;
    double end;

    /// <summary>The last try failed.</summary>
    public bool HasFailed => seconds > 0;

    /// <summary>It is too early for another try.</summary>
    public bool IsOn => Clock.RealNow < end;

    /// <summary>A try has failed.</summary>
    /// <returns>For whoever waits for the next one in a routine.</returns>
    public Wait Grow()
    {
        seconds = Math.Clamp(seconds * 2, first, longest);
        end = Clock.RealNow + seconds;
        return Wait.RealSeconds(seconds);
    }

    /// <summary>The player asks for it: the next try may come at once.</summary>
    public void Skip() => end = 0;

    /// <summary>It went well.</summary>
    public void End() => (seconds, end) = (0, 0);
}
