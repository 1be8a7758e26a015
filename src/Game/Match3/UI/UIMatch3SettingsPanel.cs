using Brisvale.Game;

namespace Match3Engine;

/// <summary>Pause, sound, music, and the way out of the level.</summary>
public sealed class UIMatch3SettingsPanel : Behaviour
{
    // Set by the template.
    public Toggle MuteSoundButton;
    public Toggle MuteMusicButton;
    public UiGroup look;

    const float Dimmed = 0.4f;

    /// <summary>The button shows what holds, also when the level can't be paused now.</summary>
    public void OnButtonPauseClick(bool paused)
    {
        if (LevelTry.Current is not { } attempt) return;
        if (paused) attempt.Pause();
        else attempt.Resume();
        HUDController.ShowPause(attempt.IsPaused);
    }

    public void OnButtonMuteEffectAudioClick(bool value) => AudioAssistant.SwitchSound(value);

    public void OnButtonMuteMusicClick(bool value) => AudioAssistant.SwitchMusic(value);

    /// <summary>Leaves the level; once it has begun, the player is asked first.</summary>
    public void OnButtonCloseMatch3Click() => LevelTry.Current?.AskToLeave();

    /// <summary>A talk takes every click.</summary>
    protected override void OnLateTick() =>
        look.Alpha = UIMainController.HasInstance && UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_CHARACTER_DIALOGUE) ? Dimmed : 1;

    protected override void OnEnable()
    {
        if (AudioManager.Instance is not { } manager) return;
        MuteSoundButton.Value = manager.IsSoundOn();
        MuteMusicButton.Value = manager.IsMusicOn();
    }
}
