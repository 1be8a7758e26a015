namespace Brisvale.Game;

/// <summary>The player's switches.</summary>
public sealed class UISettingsWindow : UIBaseWindow
{
    public Toggle _musicToggle;
    public Toggle _soundToggle;

    public override void OpenWindow()
    {
        base.OpenWindow();
        if (AudioManager.Instance is not { } audio) return;
        _musicToggle.Value = audio.IsMusicOn();
        _soundToggle.Value = audio.IsSoundOn();
    }

    /// <summary>As one of several pages it closes together with the others.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (ParentWindow != null) SwitchWindow("");
        else CloseWindow();
    }

    public void OnSwitchMusic(bool value) => AudioManager.Instance?.SwitchMusic(value, fromMatch3: false);

    public void OnSwitchSound(bool value) => AudioManager.Instance?.SwitchSound(value, fromMatch3: false);

    public void OnCloseButtonClick() => TryCloseWindowByEscapeButton();
}
