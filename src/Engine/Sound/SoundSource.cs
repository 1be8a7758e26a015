namespace Brisvale.Engine;

/// <summary>
/// Plays one clip, and any number of short ones beside it. It goes by real time, so it tells the same without speakers.
/// </summary>
public sealed class SoundSource : Behaviour
{
    struct Voice
    {
        public int Id;
        public float Volume;
        public double End;
    }

    readonly List<Voice> shots = [];
    Voice main;
    Sound? playing;
    double pausedAt = -1;
    [Authored] float volume = 1;
    [Authored] bool mute;

    public Sound? Clip { get; set; }

    /// <summary>Counts from the next start.</summary>
    public bool Loop { get; set; }

    /// <summary>Silent, while the time of the clip runs on.</summary>
    [Authored]
    public bool Mute
    {
        get => mute;
        set
        {
            if (mute == value) return;
            mute = value;
            ChangeAll();
        }
    }

    [Authored]
    public float Volume
    {
        get => volume;
        set
        {
            if (volume == value) return;
            volume = value;
            ChangeAll();
        }
    }

    /// <summary>Whether the clip plays; a paused one doesn't.</summary>
    public bool Playing => playing != null && pausedAt < 0 && main.End > Clock.RealNow;

    static IAudio Audio => App.Current.Platform.Audio;

    float Loudness => mute ? 0 : volume;

    /// <summary>Starts the clip, or goes on with it after a pause.</summary>
    public void Play()
    {
        if (!enabledNow || Clip == null) return;
        if (pausedAt >= 0 && playing == Clip)
        {
            main.End += Clock.RealNow - pausedAt;
            pausedAt = -1;
            Audio.Change(main.Id, Loudness, paused: false);
            return;
        }

        StopMain();
        playing = Clip;
        main = new Voice
        {
            Id = Audio.Start(Clip.IdOn(Audio), Loudness, Loop),
            Volume = 1,
            End = Loop ? double.PositiveInfinity : Clock.RealNow + Clip.Length,
        };
    }

    public void Pause()
    {
        if (!Playing) return;
        pausedAt = Clock.RealNow;
        Audio.Change(main.Id, Loudness, paused: true);
    }

    public void Stop()
    {
        StopMain();
        foreach (Voice shot in shots) Audio.Stop(shot.Id);
        shots.Clear();
    }

    /// <summary>Plays beside all else.</summary>
    public void PlayOnce(Sound? sound, float volume = 1)
    {
        if (!enabledNow || sound == null) return;
        shots.RemoveAll(static shot => shot.End <= Clock.RealNow);
        shots.Add(new Voice
        {
            Id = Audio.Start(sound.IdOn(Audio), Loudness * volume, loop: false),
            Volume = volume,
            End = Clock.RealNow + sound.Length,
        });
    }

    protected internal override void OnDisable() => Stop();

    void StopMain()
    {
        if (playing != null) Audio.Stop(main.Id);
        playing = null;
        pausedAt = -1;
    }

    void ChangeAll()
    {
        if (playing != null) Audio.Change(main.Id, Loudness, pausedAt >= 0);
        foreach (Voice shot in shots) Audio.Change(shot.Id, Loudness * shot.Volume, paused: false);
    }
}
