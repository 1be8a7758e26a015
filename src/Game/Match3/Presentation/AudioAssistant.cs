using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// Sounds and music of the level. Board code asks for a sound by name; what is asked for again within a moment
/// sounds once, so twenty chips that break together make one crush.
/// </summary>
public sealed class AudioAssistant : Behaviour
{
    /// <summary>The crushes of one move go up the scale and then begin anew.</summary>
    const int CrushClips = 5;

    public static AudioAssistant? main;

    /// <summary>The next clip of "ChipCrush"; each swap sets it back.</summary>
    public static int index;

    static readonly float mixBufferClearDelay = 0.05f;

    /// <summary>Played since the last moment began.</summary>
    static readonly List<string> mixBuffer = [];

    SoundSource music = null!;
    SoundSource sfx = null!;
    float musicVolume;
    Routine? fade;

    public static void Shot(string clip)
    {
        if (Take(clip, guarded: true) is not { } clips) return;
        var sound = clip == Constants.CHIP_CRUSH_SOUND ? clips[index++ % Math.Min(CrushClips, clips.Count)] : AnyOf(clips);
        main!.sfx.PlayOnce(sound);
    }

    /// <summary>The name counts as played from now on, though it sounds later.</summary>
    public static void Shot(string clip, float delay)
    {
        if (Take(clip, guarded: true) is { } clips) main!.PlayDelayed(AnyOf(clips), delay);
    }

    /// <summary>Sounds even when it was played just now.</summary>
    public static void ShotForced(string clip, float delay)
    {
        if (Take(clip, guarded: false) is { } clips) main!.PlayDelayed(AnyOf(clips), delay);
    }

    /// <summary>For jingles: the music makes room for it.</summary>
    public static void ShotWithFadeMusic(string clip, float muteSpeed, float unmuteSpeed, float unmuteDelay)
    {
        if (Take(clip, guarded: true) is not { } clips) return;
        var sound = AnyOf(clips);
        main!.sfx.PlayOnce(sound);
        FadeMusic(sound.Length, muteSpeed, unmuteSpeed, unmuteDelay);
    }

    /// <param name="muteDuration">Seconds of silence.</param>
    /// <param name="muteSpeed">Seconds from full volume to silence.</param>
    /// <param name="unmuteSpeed">Seconds from silence to full volume.</param>
    /// <param name="unmuteDelay">Added to the silence; it may be below 0.</param>
    public static void FadeMusic(float muteDuration, float muteSpeed, float unmuteSpeed, float unmuteDelay)
    {
        if (main == null || main.music.Mute) return;
        if (main.fade is not null) main.fade.Stop();
        main.fade = main.Run(main.FadeMusicRoutine(muteDuration + unmuteDelay, muteSpeed, unmuteSpeed));
    }

    public static void SwitchMusic(bool enable)
    {
        if (main == null) return;
        SwitchMusic2(enable);
        if (AudioManager.Instance is { } manager) manager.SwitchMusic(enable, fromMatch3: true);
    }

    /// <summary>For a while only: the player's switch stays as it is.</summary>
    public static void SwitchMusic2(bool enable)
    {
        if (main == null) return;
        main.music.Mute = !enable;
        if (enable) main.music.Play();
        else main.music.Pause();
    }

    public static void SwitchSound(bool enable)
    {
        if (main == null) return;
        main.sfx.Mute = !enable;
        if (AudioManager.Instance is { } manager) manager.SwitchSound(enable, fromMatch3: true);
    }

    /// <summary>A track that is on already just goes on.</summary>
    /// <param name="track">"MapSceneMusic", "Match3SceneMusic" or "bonusTimeLoopMusic"; any other name is silence.</param>
    public void PlayMusic(string? track)
    {
        var isMusic = track is "MapSceneMusic" or "Match3SceneMusic" or "bonusTimeLoopMusic";
        var clip = isMusic && Sounds.Of(track!) is { Count: > 0 } clips ? clips[0] : null;
        if (clip != null && clip == music.Clip) return;
        music.Stop();
        music.Clip = clip;
        music.Loop = true;
        music.Play();
        if (music.Mute) music.Pause();
    }

    public void PlayDelayed(Sound clip, float delay) => Run(PlayDelayedRoutine(clip, delay));

    protected override void OnCreate()
    {
        main = this;
        var sources = new List<SoundSource>();
        Host.GetAll(sources);
        music = sources.Count > 0 ? sources[0] : Host.Add<SoundSource>();
        sfx = sources.Count > 1 ? sources[1] : Host.Add<SoundSource>();
        musicVolume = music.Volume;

        var manager = AudioManager.Instance;
        SwitchMusic(manager == null || manager.IsMusicOn());
        SwitchSound(manager == null || manager.IsSoundOn());
        mixBuffer.Clear();
        Run(ClearMixBuffer());
    }

    /// <summary>The clips of the name, or none when it isn't to sound now.</summary>
    static IReadOnlyList<Sound>? Take(string clip, bool guarded)
    {
        if (main == null || main.sfx.Volume == 0 || guarded && mixBuffer.Contains(clip)) return null;
        var clips = Sounds.Of(clip);
        if (clips.Count == 0) return null;
        mixBuffer.Add(clip);
        return clips;
    }

    static Sound AnyOf(IReadOnlyList<Sound> clips) => clips[Rand.Looks.Int(0, clips.Count)];

    Steps PlayDelayedRoutine(Sound clip, float delay)
    {
        yield return Wait.Seconds(delay);
        sfx.PlayOnce(clip);
    }

    static Steps ClearMixBuffer()
    {
        while (true)
        {
            yield return Wait.Seconds(mixBufferClearDelay);
            mixBuffer.Clear();
        }
    }

    Steps FadeMusicRoutine(float silence, float muteSpeed, float unmuteSpeed)
    {
        for (; music.Volume > 0; music.Volume = MathF.Max(0, music.Volume - Clock.Delta / muteSpeed)) yield return Wait.Frame;
        if (silence > 0) yield return Wait.Seconds(silence);
        // Back to the set volume: the one found at the start may be that of another fade.
        for (; music.Volume < musicVolume; music.Volume = MathF.Min(musicVolume, music.Volume + Clock.Delta / unmuteSpeed)) yield return Wait.Frame;
        fade = null;
    }
}
