namespace Brisvale.Engine;

/// <summary>The speakers. Numbers name loaded sounds, and voices: sounds that play.</summary>
public interface IAudio
{
    int Add(string file);

    int Start(int sound, float volume, bool loop);

    void Change(int voice, float volume, bool paused);

    /// <summary>A voice that has ended may be stopped too.</summary>
    void Stop(int voice);
}
