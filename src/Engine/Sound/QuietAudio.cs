/*
 * Hands out numbers without playing anything: sounds and voices share one counter that starts at
 * 1, as Sound takes 0 for not loaded.
 */
namespace Brisvale.Engine;

/// <summary>Nobody hears anything.</summary>
public sealed class QuietAudio : IAudio
{
    int last;

    /// <summary>Sounds started so far.</summary>
    public int Started { get; private set; }

    public int Add(string file) => ++last;

    public int Start(int sound, float volume, bool loop)
    {
        Started++;
        return ++last;
    }

    public void Change(int voice, float volume, bool paused) { }
    public void Stop(int voice) { }
}
