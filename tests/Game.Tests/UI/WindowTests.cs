/*
 * Covers the order in which windows open, wait, answer and close under the main controller. The
 * popups come from WindowStage.Popup, which gives them opening and closing animations of 0.1
 * seconds unless told otherwise, and the stage's own "Hud" lies open beneath them. A queued popup
 * opens in later frames, so those tests play time before looking, while a close can be seen at
 * once through IsWindowVisible. Handlers given to OpenPopup write down the answers, which shows
 * how often and with what result a popup calls back.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WindowTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Windows_wait_for_their_turn_and_follow_half_a_second_after_a_close()
    {
        UIPopupWindow a = stage.Popup("a"), b = stage.Popup("b"), c = stage.Popup("c");
        // b is queued twice but gets one turn: after it closes, c follows and not b again.
        foreach (var window in new[] { a, b, b, c }) window.OpenPopup(null, queue: true);
        stage.Play(1);
        Assert.Equal((true, false, false), Open(a, b, c));
        a.CloseWindow();
        // At 0.4 seconds after the close nothing may be open yet; at 0.6 the next one is.
        stage.Play(0.4f);
        Assert.Equal((false, false, false), Open(a, b, c));
        stage.Play(0.2f);
        Assert.Equal((false, true, false), Open(a, b, c));
        b.CloseWindow();
        stage.Play(0.6f);
        Assert.Equal((false, false, true), Open(a, b, c));
    }

    /// <summary>
    /// The waiting window goes either through the controller or by destroying its object. In both
    /// cases c must follow a, and the name "b" must no longer be found.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_window_gone_while_it_waits_doesnt_hold_up_the_next(bool removed)
    {
        UIPopupWindow a = stage.Popup("a"), b = stage.Popup("b"), c = stage.Popup("c");
        foreach (var window in new[] { a, b, c }) window.OpenPopup(null, queue: true);
        if (removed) stage.Root.RemoveWindow(b);
        else EngineObject.Destroy(b.Host);
        // Making the windows has started waits for the queue, too.
        stage.Play(1);
        a.CloseWindow();
        stage.Play(0.6f);
        Assert.True(c.IsWindowVisible());
        Assert.Null(stage.Root.GetWindow("b"));
    }

    [Fact]
    public void A_window_that_went_with_its_scene_holds_up_nobody()
    {
        UIPopupWindow lost = stage.Popup("lost"), next = stage.Popup("next");
        lost.OpenPopup(null, queue: true);
        // The window is destroyed before any frame has passed, while its turn is still to come.
        EngineObject.DestroyNow(lost.Host);
        next.OpenPopup(null, queue: true);
        stage.Play(0.2f);
        // The 0.2 seconds leave no room for the half second that follows a close, so the lost
        // window costs no waiting time.
        Assert.True(next.IsWindowCompletelyOpen());
        stage.Press(Key.Escape);
        Assert.False(next.IsWindowVisible());
    }

    [Fact]
    public void A_popup_closes_also_when_its_handler_fails()
    {
        var popup = stage.Popup("popup");
        // The exception must not get out of CloseWindow, or the test would end there, and must not
        // keep the popup open.
        popup.OpenPopup(_ => throw new InvalidOperationException("on purpose"), queue: false);
        popup.CloseWindow(Accepted);
        Assert.False(popup.IsWindowVisible());
    }

    [Fact]
    public void Escape_reaches_the_top_window_alone_and_only_once_it_is_open()
    {
        UIPopupWindow below = stage.Popup("below"), top = stage.Popup("top");
        var answers = new List<PopupCallbackType>();
        below.OpenPopup();
        top.OpenPopup(x => answers.Add(x.CallbackType), queue: false);
        // One frame after opening, the animation of 0.1 seconds is still running, so Escape gives
        // no answer and does not fall through to the window below.
        stage.Press(Key.Escape);
        Assert.Empty(answers);
        stage.Play(0.2f);
        Assert.True(top.IsWindowCompletelyOpen());
        stage.Press(Key.Escape);
        Assert.Equal([PopupCallbackType.Denied], answers);
        Assert.True(below.IsWindowCompletelyOpen());
        Assert.Equal("below", stage.Root.GetTopActiveWindowNameId());
    }

    [Fact]
    public void A_popup_answers_once_also_when_its_handler_closes_it()
    {
        var popup = stage.Popup("popup");
        var answers = 0;
        popup.OpenPopup(_ =>
        {
            answers++;
            // The handler closes the popup it is called from. If that called the handler again,
            // the two would go round without end.
            popup.CloseWindow(Accepted);
        }, queue: false);
        popup.CloseWindow(Accepted);
        popup.CloseWindow(Accepted);
        stage.Play(0.2f);
        Assert.Equal(1, answers);
        Assert.True(popup.IsWindowCompletelyClosed());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_popup_that_its_handler_opens_again_stays_and_answers_again(bool queue)
    {
        UIPopupWindow other = stage.Popup("other"), popup = stage.Popup("popup");
        var answers = new List<string>();
        other.OpenWindow();
        popup.OpenPopup(_ =>
        {
            answers.Add("first");
            // Opening again from inside the handler must win over the close that is under way, and
            // must put the new handler in place of the first.
            popup.OpenPopup(_ => answers.Add("second"), queue);
        }, queue: false);
        popup.CloseWindow(Accepted);
        // Without the queue the popup is back before CloseWindow returns; with it, it has to wait
        // for a later frame.
        Assert.Equal(!queue, popup.IsWindowVisible());
        other.CloseWindow();
        // Enough for the half second between windows and the opening after it.
        stage.Play(0.8f);
        Assert.True(popup.IsWindowCompletelyOpen());
        popup.CloseWindow(Accepted);
        stage.Play(0.8f);
        Assert.Equal(["first", "second"], answers);
        Assert.False(popup.IsWindowVisible());
    }

    [Fact]
    public void A_window_closed_while_it_opens_plays_its_close_from_the_start()
    {
        var window = stage.Popup("window", seconds: 0.5f);
        window.OpenWindow();
        stage.Play(0.2f);
        window.CloseWindow();
        Assert.Equal(UIBaseWindow.WindowState.CloseAnimation, window.CurrentState);
        // The window was closed 0.2 seconds into an opening of 0.5, yet its scale is at the full
        // 1: the close does not go on from the half-open size.
        Assert.Equal(1, window.Transform.LocalScale.X, 3);
        // The close takes its whole 0.5 seconds, so the object is still on at 0.45 and off at
        // 0.55.
        stage.Play(0.45f);
        Assert.True(window.Host.Active);
        stage.Play(0.1f);
        Assert.True(window.IsWindowCompletelyClosed());
        Assert.False(window.Host.Active);
    }

    [Fact]
    public void Without_a_move_a_window_is_open_in_the_next_frame()
    {
        var window = stage.Popup("window", seconds: 0);
        window.OpenWindow();
        // Even with a length of zero, the window is not yet open when OpenWindow returns; the
        // state changes in the frames after it.
        Assert.False(window.IsWindowCompletelyOpen());
        stage.Play(1 / 60f);
        stage.Play(1 / 60f);
        Assert.True(window.IsWindowCompletelyOpen());
    }

    [Fact]
    public void Of_windows_over_one_another_only_the_top_one_shows_its_cross()
    {
        var (wide, narrow) = (stage.Root.GetWindow("AboutPopup")!, stage.Root.GetWindow("QuitGamePopup")!);
        // The third round opens the wide window while it is still open below the narrow one, which
        // must bring it back to the top.
        foreach (var top in new[] { wide, narrow, wide })
        {
            top.OpenWindow();
            stage.Play(1);
            Assert.Equal((top == wide, top == narrow), (IsCrossSeen(wide), IsCrossSeen(narrow)));
        }

        wide.CloseWindow();
        stage.Play(1);
        Assert.True(IsCrossSeen(narrow));

        // A cross without a group of its own cannot be faded and counts as seen whenever its
        // window is on.
        static bool IsCrossSeen(UIBaseWindow window) => window.Host.Active && window.Transform.Child("panel/close")!.Host.Get<UiGroup>() is null or { Alpha: 1 };
    }

    [Fact]
    public void Closing_all_leaves_the_window_at_the_bottom()
    {
        UIPopupWindow a = stage.Popup("a"), b = stage.Popup("b");
        a.OpenWindow();
        b.OpenWindow();
        stage.Root.CloseAllWindowByEscape();
        // The stage opened its Hud first, so it is the one at the bottom. No frame is played, as
        // closing windows stop being visible at once.
        Assert.Equal((false, false, true), Open(a, b, stage.Hud));
    }

    /// <summary>
    /// Screens of 16:9 and 4:3 keep a match of 0, while one of 2:1 gets 8/27, about 0.296.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 0)]
    [InlineData(1440, 1080, 0)]
    [InlineData(2160, 1080, 8 / 27f)]
    public void Long_screens_go_more_by_their_height(float width, float height, float match)
    {
        ((QuietGraphics)App.Current.Platform.Graphics).Screen = new Vector2(width, height);
        // The new size is taken up in the next frame.
        stage.Play(1 / 60f);
        Assert.Equal(match, stage.Root.canvasScaler.Match, 4);
        Assert.Equal(MathF.Round(width / height, 2), stage.Root.GetScreenAspect());
    }

    static PopupCallbackParameters Accepted => new() { CallbackType = PopupCallbackType.Accepted };

    /// <summary>
    /// A window that is still playing its close already counts as not visible here, though its
    /// object is on until the end.
    /// </summary>
    static (bool, bool, bool) Open(UIBaseWindow a, UIBaseWindow b, UIBaseWindow c) => (a.IsWindowVisible(), b.IsWindowVisible(), c.IsWindowVisible());
}
