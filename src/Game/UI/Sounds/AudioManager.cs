/*
 * Two switches, read from the preferences in Init, and whether the player is in the town decide
 * what may sound. A changed switch or scene leads to ApplyMusic or UpdateSoundSources, which set
 * the Enabled flags of the sources. Sounds asked for by container and clip name all end in Play,
 * which drops them while their source is disabled. Init has to come before OnFirstFrame, which
 * applies the switches and starts to follow scene changes.
 */
namespace Brisvale.Game;

/// <summary>
/// The town's music and all sounds but the board's, with the player's two switches. Its sources are enabled exactly while
/// they may be heard.
/// </summary>
public sealed class AudioManager : TallowSingleton<AudioManager>
{
    const string UiContainer = "AudioContainer";

    // Set by the template.
    public SoundSource gameMusic;
    public SoundSource uiAudioSource;
    public SoundSource sceneAudioSource;
    public AmbientSoundPlayerController? ambientPlayers;

    readonly Dictionary<string, AudioContainer> audioContainers = [];
    bool m_musicOn;
    bool m_soundOn;

    /// <summary>The player is in the town.</summary>
    bool m_scene;

    public bool IsMusicOn() => m_musicOn;

    public bool IsSoundOn() => m_soundOn;

    /// <param name="value">On or off.</param>
    /// <param name="fromMatch3">The level plays its own music; the town's stays as it is.</param>
    public void SwitchMusic(bool value, bool fromMatch3)
    {
        if (value == m_musicOn) return;
        m_musicOn = value;
        Store(Constants.KEYSTASH_MUTE_MUSIC, value);
        // From a level the choice is only stored; ApplyMusic takes it up when the town is entered.
        if (!fromMatch3) ApplyMusic();
    }

    public void SwitchSound(bool value, bool fromMatch3)
    {
        if (value == m_soundOn) return;
        m_soundOn = value;
        Store(Constants.KEYSTASH_MUTE_SOUND, value);
        UpdateSoundSources();
    }

    /// <summary>
    /// None, Custom and unlisted values become an empty name, which Play ignores. Jackpot shares
    /// the sound of BlastContest.
    /// </summary>
    public void PlayDefaultUISound(AudioClipType type) => PlayUISound(type switch
    {
        AudioClipType.DefaultButton => "ui_button",
        AudioClipType.DefaultClick => "ui_click",
        AudioClipType.DefaultCloseButton => "ui_window_close",
        AudioClipType.DefaultWindowOpen => "ui_window_in",
        AudioClipType.DefaultWindowClose => "ui_window_out",
        AudioClipType.TicketAdd => "TicketAdd",
        AudioClipType.CoinsAdd => "CoinsAdd",
        AudioClipType.Turnplate => "Turnplate",
        AudioClipType.Reward => "Reward",
        AudioClipType.TreasureChest => "TreasureChest",
        AudioClipType.Jackpot or AudioClipType.BlastContest => "BlastContest",
        AudioClipType.HuntEvent => "HuntEvent",
        AudioClipType.Shop => "Shop",
        _ => "",
    });

    public void PlayDefaultUISound(string clipName) => PlayUISound(clipName);

    public void PlayUISound(string clipName) => Play(uiAudioSource, UiContainer, clipName);

    public void PlaySceneSound(string audioContainerName, string clipName) => Play(sceneAudioSource, audioContainerName, clipName);

    /// <summary>Plays all sounds behind a name of the common list.</summary>
    public void PlayCachedSound(string clipName, float volumeScale)
    {
        foreach (var clip in Engine.Sounds.Of(clipName)) uiAudioSource.PlayOnce(clip, volumeScale);
    }

    /// <summary>Plays a given track as the town's music.</summary>
    public void PlayDebugMusic(Sound track)
    {
        gameMusic.Clip = track;
        gameMusic.Play();
        if (gameMusic.Mute) gameMusic.Pause();
    }

    protected override void Init()
    {
        Scenes.Keep(Host);
        m_musicOn = Prefs.Int(Constants.KEYSTASH_MUTE_MUSIC) == 0;
        m_soundOn = Prefs.Int(Constants.KEYSTASH_MUTE_SOUND) == 0;
    }

    protected override void OnFirstFrame()
    {
        SceneLoader.OnSceneChanged += OnSceneChanged;
        ApplyMusic();
        UpdateSoundSources();
    }

    protected override void OnDestroy()
    {
        // The event belongs to the SceneLoader type and would otherwise keep calling a destroyed
        // manager.
        SceneLoader.OnSceneChanged -= OnSceneChanged;
        base.OnDestroy();
    }

    static void Store(string key, bool on)
    {
        // The keys hold mute flags, so on is stored as 0 and off as 1; Init reads them back the
        // same way.
        Prefs.Set(key, on ? 0 : 1);
        Prefs.Save();
    }

    /// <summary>
    /// A scene that is neither the level nor the town leaves m_scene and the music as they were.
    /// </summary>
    void OnSceneChanged(string previous, string current)
    {
        if (current == SceneLoader.Level)
        {
            m_scene = false;
            gameMusic.Stop();
        }
        else if (current == SceneLoader.Town)
        {
            m_scene = true;
            ApplyMusic();
        }

        UpdateSoundSources();
    }

    void ApplyMusic()
    {
        gameMusic.Enabled = m_musicOn;
        // Music that is already playing goes on without a restart; after the Stop for a level it
        // is started here.
        if (m_musicOn && !gameMusic.Playing) gameMusic.Play();
    }

    void UpdateSoundSources()
    {
        uiAudioSource.Enabled = m_soundOn;
        // With sound on in a level, interface sounds play, but scene sounds are dropped and the
        // ambient ones stop.
        sceneAudioSource.Enabled = m_soundOn && m_scene;
        if (m_soundOn && m_scene) ambientPlayers.OrNull()?.PlayAmbient();
        else ambientPlayers.OrNull()?.StopAmbient();
    }

    void Play(SoundSource source, string containerName, string clipName)
    {
        if (clipName.Length == 0 || !source.Enabled || Container(containerName) is not { } container) return;
        // An unknown clip name gives a default AudioData, whose clip is null and whose volume is
        // 0, not the 1 of its initializer.
        var audio = container.GetAudioData(clipName);
        source.PlayOnce(audio.clip, audio.volumeScale);
    }

    /// <summary>Kept once it was found.</summary>
    AudioContainer? Container(string name)
    {
        if (name.Length == 0) return null;
        if (audioContainers.TryGetValue(name, out var known)) return known;
        // A failed lookup isn't remembered, so the next call asks the loader again and can find a
        // container that has arrived since.
        if (AssetBundlesLoader.GetAudioContainer(name) is not { } found) return null;
        return audioContainers[name] = found;
    }
}
