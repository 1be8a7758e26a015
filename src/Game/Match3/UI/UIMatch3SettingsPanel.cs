using Brisvale.Game;

namespace Match3Engine;

/// <summary>Sound, music, and the way out of the level.</summary>
public sealed class UIMatch3SettingsPanel : Behaviour
{
    // Set by the template.
    public Toggle MuteSoundButton;
    public Toggle MuteMusicButton;

    public void OnButtonMuteEffectAudioClick(bool value) => AudioAssistant.SwitchSound(value);

    public void OnButtonMuteMusicClick(bool value) => AudioAssistant.SwitchMusic(value);

    /// <summary>Leaves the level; once it has begun, the player is asked first.</summary>
    public void OnButtonCloseMatch3Click() => LevelTry.Current?.AskToLeave();

    protected override void OnEnable()
    {
        if (AudioManager.Instance is not { } manager) return;
        MuteSoundButton.Value = manager.IsSoundOn();
        MuteMusicButton.Value = manager.IsMusicOn();
    }
}
