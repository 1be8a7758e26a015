using Brisvale.Game;

namespace Match3Engine;

/// <summary>Sound, music, and the way out of the level.</summary>
public sealed class UIMatch3SettingsPanel : Behaviour
{
    // Set by the template.
    public Toggle MuteSoundButton;
    public Toggle MuteMusicButton;

    /// <summary>The player asked to leave, and the board is coming to rest.</summary>
    bool isPaused;

    public void OnButtonMuteEffectAudioClick(bool value) => AudioAssistant.SwitchSound(value);

    public void OnButtonMuteMusicClick(bool value) => AudioAssistant.SwitchMusic(value);

    /// <summary>Leaves the level; once it has begun, the player is asked first.</summary>
    public void OnButtonCloseMatch3Click()
    {
        if (isPaused || LevelWindows.IsOpen(UIConstants.WINDOW_QUIT_MATCH3)) return;
        isPaused = true;
        Run(Pause());
    }

    protected override void OnEnable()
    {
        isPaused = false;
        if (AudioManager.Instance is not { } manager) return;
        MuteSoundButton.Value = manager.IsSoundOn();
        MuteMusicButton.Value = manager.IsMusicOn();
    }

    Steps Pause()
    {
        var session = SessionAssistant.main;
        ControlAssistant.LockInput(false);
        yield return Wait.Held(session.CanIFinish, 0.5f);
        ControlAssistant.UnlockInput();
        isPaused = false;
        // What still fell may have won the level.
        if (SessionAssistant.logic is not CollectLevelLogic { IsComplete: false } logic) yield break;

        session.PauseSession();
        if (!logic.IsFirstMoveMaked && GameController.Instance is { } game) game.QuitMatch3Level();
        else if (LevelWindows.Get<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3) is { } window) window.SetData(logic.GetMainTaskList()).OpenWindow();
        else session.ContinueSession();
    }
}
