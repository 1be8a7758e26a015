namespace Match3Engine;

/// <summary>The player's own pause: board and clock stand still, and nobody sees the board, so nobody thinks for free.</summary>
public sealed partial class LevelTry
{
    Hold ownPause;

    public bool IsPaused { get; private set; }

    bool IsLeaving => leaving is { Running: true };

    /// <summary>Only while the player makes moves. A pause can always be ended.</summary>
    public bool MayPause => IsPaused || !IsLeaving && Outcome is null && SessionAssistant.main.enableUserMoveRound;

    public void Pause()
    {
        if (IsPaused || !MayPause) return;
        IsPaused = true;
        ownPause = SessionAssistant.main.PauseSession(this);
        HUDController.ShowPause(true);
    }

    public void Resume()
    {
        if (!IsPaused) return;
        IsPaused = false;
        ownPause.Dispose();
        HUDController.ShowPause(false);
    }

    /// <summary>Whoever answers the door loses no time. Under a window of the level the clock runs on.</summary>
    protected override void OnAppFocus(bool focused)
    {
        if (!focused && HUDController.ShowingHUD && SessionAssistant.logic is { IsTimerSession: true, TimeLeft: > 0 }) Pause();
    }
}
