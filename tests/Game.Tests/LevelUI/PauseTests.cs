/*
 * Checks what a pause does to the clock, the controls and the board, and what starts or ends it:
 * the button, a lost focus, the quit window and Escape. xUnit builds the class anew for each case,
 * so each gets its own stage at level 6. A test calls Begin first, which swaps the level's limit
 * for one of time or moves, and then mostly compares TimeLeft before and after some simulated
 * seconds.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The player's own pause: the button with the two bars, or a window that loses the focus.</summary>
public sealed class PauseTests : IDisposable
{
    readonly LevelStage stage = new(level: 6);

    static HUDController Hud => LevelStage.Hud;

    static float TimeLeft => SessionAssistant.logic!.TimeLeft;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_button_stops_the_clock_and_hides_the_board_until_it_is_pressed_again()
    {
        Begin(seconds: 60);
        stage.Click(Hud.PauseButton.Host);
        // Read after the click, whose own two frames would otherwise spoil the exact comparison
        // below.
        var left = TimeLeft;
        stage.Play(5);
        Assert.Equal(left, TimeLeft);
        Assert.Equal((true, true, true), (ControlAssistant.IsLocked, Hud.PauseSign.Active, Hud.background!.Order > 0));
        Assert.True(Hud.MusicButton.Interactable && Hud.QuitButton.Interactable);

        stage.Click(Hud.PauseButton.Host);
        stage.Play(5);
        // The margin of half a second takes in the frames of the click besides the five seconds
        // played.
        Assert.InRange(left - TimeLeft, 4.5f, 5.5f);
        Assert.Equal((false, false, false), (ControlAssistant.IsLocked, Hud.PauseSign.Active, Hud.background!.Order > 0));
    }

    [Fact]
    public void The_button_is_grey_while_it_pauses_nothing()
    {
        Begin(seconds: 0);
        Assert.Equal((true, "ui/round-yellow"), Look());
        SessionAssistant.ForceWin();
        stage.Play(1);
        Assert.Equal((false, "ui/round-grey"), Look());

        static (bool, string) Look() => (Hud.PauseButton.Interactable, Hud.PauseButton.Host.Get<Picture>()!.Sprite!.Name);
    }

    [Fact]
    public void Who_wants_to_leave_out_of_a_pause_and_stays_plays_on()
    {
        Begin(seconds: 60);
        stage.Click(Hud.PauseButton.Host);
        var left = TimeLeft;
        stage.Click(Hud.QuitButton.Host);
        stage.Play(2);
        Assert.True(LevelStage.IsOpen(UIConstants.WINDOW_QUIT_MATCH3));
        Assert.Equal(left, TimeLeft);
        // Answers the quit window with playing on, which has to end the pause as well, without
        // another press of the pause button.
        UIMainController.Instance.GetWindow<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3)!.ButtonPlayAction();
        stage.Play(2);
        Assert.True(TimeLeft < left - 1);
        Assert.Equal((false, false), (ControlAssistant.IsLocked, Hud.PauseSign.Active));
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(0, false)]
    public void Only_a_timed_level_is_paused_when_the_window_loses_the_focus(int seconds, bool pauses)
    {
        Begin(seconds);
        stage.LoseFocus();
        Assert.Equal(pauses, LevelTry.Current!.IsPaused);
    }

    [Fact]
    public void Escape_ends_a_pause_and_leaves_the_level_alone()
    {
        Begin(60);
        LevelTry.Current!.Pause();
        App.Find<UIMatch3Window>()!.TryCloseWindowByEscapeButton();
        stage.Play(1);
        // Escape may do only one thing here: end the pause, and not open the quit window too.
        Assert.False(LevelTry.Current.IsPaused || LevelStage.IsOpen(UIConstants.WINDOW_QUIT_MATCH3));
    }

    /// <param name="seconds">0 for a level that moves limit.</param>
    void Begin(int seconds)
    {
        stage.Begin();
        // Just one limit is set: 60 gives 60 seconds and no steps, 0 gives no time and 20 steps.
        // The field stays the one that the stage has loaded.
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { time = seconds, steps = seconds > 0 ? 0 : 20 });
        SessionAssistant.main.enableThreeSteppers();
        SessionAssistant.logic!.ProcessFirstMove();
        stage.Play(1);
    }
}
