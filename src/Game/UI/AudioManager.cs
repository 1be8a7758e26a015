namespace Brisvale.Game;

/// <summary>The player's two switches for music and sounds.</summary>
public sealed class AudioManager : TallowSingleton<AudioManager>
{
    bool m_musicOn = true;
    bool m_soundOn = true;

    public bool IsMusicOn() => m_musicOn;

    public bool IsSoundOn() => m_soundOn;

    /// <param name="value">On or off.</param>
    /// <param name="fromMatch3">The level plays its own music; the town's stays as it is.</param>
    public void SwitchMusic(bool value, bool fromMatch3)
    {
        if (value == m_musicOn) return;
        m_musicOn = value;
        Store(Constants.KEYSTASH_MUTE_MUSIC, value);
    }

    /// <param name="value">On or off.</param>
    /// <param name="fromMatch3">The town's ambient sounds stay as they are.</param>
    public void SwitchSound(bool value, bool fromMatch3)
    {
        if (value == m_soundOn) return;
        m_soundOn = value;
        Store(Constants.KEYSTASH_MUTE_SOUND, value);
    }

    protected override void Init()
    {
        m_musicOn = Prefs.Int(Constants.KEYSTASH_MUTE_MUSIC) == 0;
        m_soundOn = Prefs.Int(Constants.KEYSTASH_MUTE_SOUND) == 0;
    }

    static void Store(string key, bool on)
    {
        Prefs.Set(key, on ? 0 : 1);
        Prefs.Save();
    }
}
