/*
 * Opens popups and overlays, moves time on with WindowStage.Play and checks when they answer, call
 * back and close. The waits are chosen around the lengths of the animations, one just before a
 * change and one after it, so a changed duration in a template can break a test. Answers are
 * caught in local variables by the callback given on opening. Some tests break into a running
 * animation to see that its old ending does not take effect later.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The popups and overlays as their templates have them.</summary>
public sealed class PopupTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_name_window_takes_a_tidy_name_and_shows_it_as_typed()
    {
        var window = stage.Root.GetWindow<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT)!;
        object? answer = null;
        window.OpenPopup(x => answer = x.CustomData, new UserInputPopupParameters { Text = "Name?", CharacterLimit = 9 });
        stage.Play(0.5f);
        // With nothing typed, Enter must leave the window open, and the button is dimmed to 0.5.
        stage.Press(Key.Enter);
        Assert.True(window.IsWindowVisible());
        Assert.Equal(0.5f, window.buttonImage.Color.R);

        stage.Type("  <b>A  B</b>");
        // The leading spaces go and the double space becomes one, which leaves the ten characters
        // of "<b>A B</b>". The limit of 9 then cuts off the last bracket.
        Assert.Equal("<b>A B</b", window.inputField.Text);
        Assert.Equal(1, window.buttonImage.Color.R);
        // With rich text off, the label shows the tags as letters instead of obeying them.
        Assert.False(window.inputField.label.Rich);
        stage.Press(Key.Enter);
        Assert.Equal("<b>A B</b", answer);
        Assert.False(window.IsWindowVisible());
    }

    [Fact]
    public void The_first_letter_takes_the_place_of_a_name_that_was_clicked()
    {
        using var town = new TownStage();
        var window = town.Window<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT);
        // The old name has 15 characters and fills the limit, so a new letter only fits if it
        // replaces the selected text.
        window.OpenPopup(_ => { }, new UserInputPopupParameters { CharacterLimit = 15, InitialValue = "Wilhelmina Ames" });
        town.Play(1);
        town.Press(window, "panel/field");
        Assert.Equal(("Wilhelmina Ames", true), (window.inputField.Text, window.inputField.Selected));
        // No font of the game has the second letter.
        App.Current.Input.Type("B名o");
        town.Play(0.1f);
        // "B" replaces the whole selection, the letter without a glyph is dropped, and "o" is
        // added behind "B" instead of replacing it in turn.
        Assert.Equal("Bo", window.inputField.Text);
    }

    [Fact]
    public void Escape_in_the_name_window_answers_with_the_old_name()
    {
        var window = stage.Root.GetWindow<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT)!;
        object? answer = null;
        window.OpenPopup(x => answer = x.CustomData, new UserInputPopupParameters { CharacterLimit = 15, InitialValue = "Ann" });
        // The field is changed first, so the answer "Ann" must come from InitialValue and not from
        // the text in the field.
        stage.Type("a");
        stage.Press(Key.Escape);
        Assert.Equal("Ann", answer);
    }

    [Fact]
    public void The_black_screen_calls_back_once_it_is_black_and_goes()
    {
        var screen = stage.Root.GetWindow<UIBlackScreen>(UIConstants.WINDOW_BLACK_SCREEN)!;
        var calls = 0;
        screen.OpenWindow(() =>
        {
            calls++;
            // The alpha is read inside the callback, since the screen has already closed again by
            // the time the test goes on.
            Assert.Equal(1, screen.Host.Get<Picture>()!.Color.A);
        });
        stage.Play(0.2f);
        Assert.Equal(0, calls);
        stage.Play(1);
        Assert.Equal(1, calls);
        Assert.True(screen.IsWindowCompletelyClosed());
    }

    /// <summary>
    /// Both covers get a callback that throws. The cover must still close, and the exception must
    /// end up as a single line in the log instead of stopping the frame loop.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_screen_doesnt_stay_covered_when_that_fails_for_which_it_was_covered(bool byClouds)
    {
        using var log = new LogWatch();
        UIBaseWindow cover;
        if (byClouds)
        {
            var clouds = stage.Root.GetWindow<UISceneLoadingScreen>(UIConstants.WINDOW_SCENE_LOADING_SCREEN)!;
            clouds.OpenWindowWithCallback(Fail);
            cover = clouds;
        }
        else
        {
            var black = stage.Root.GetWindow<UIBlackScreen>(UIConstants.WINDOW_BLACK_SCREEN)!;
            black.OpenWindow(Fail);
            cover = black;
        }

        // Four seconds are enough for either cover to close, come to the callback and open again.
        stage.Play(4);
        Assert.True(cover.IsWindowCompletelyClosed());
        Assert.Contains("no level", Assert.Single(log.Lines));

        static void Fail() => throw new InvalidOperationException("no level");
    }

    [Fact]
    public void The_description_goes_by_itself_or_with_a_click()
    {
        var popup = stage.Root.GetWindow<UIDescriptPopup>(UIConstants.POPUP_DESCRIPT)!;
        var calls = 0;
        // The second round shows that the popup can be used again: it is still there after one
        // second, and gone with one more call after four.
        for (var i = 1; i <= 2; i++)
        {
            popup.OpenPopup(() => calls++);
            stage.Play(1);
            Assert.True(popup.IsWindowVisible());
            stage.Play(3);
            Assert.Equal(i, calls);
            Assert.True(popup.IsWindowCompletelyClosed());
        }

        popup.OpenPopup(() => calls++);
        stage.Play(1);
        popup.Transform.Child("anywhere")!.Host.Get<Button>()!.onClick.Raise();
        stage.Play(0.6f);
        Assert.True(popup.IsWindowCompletelyClosed());
        // The click has closed the popup early. Three more seconds pass the moment at which it
        // would have gone by itself, and the count of 3 shows that it does not call a second time.
        stage.Play(3);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void The_quit_popup_asks_before_it_ends_the_game()
    {
        stage.Root.ShowQuitGameWindow();
        stage.Play(0.5f);
        Assert.Equal(UIConstants.POPUP_QUIT_GAME, stage.Root.GetTopActiveWindowNameId());
        stage.Press(Key.Escape);
        stage.Play(0.5f);
        // Escape turns the question down, which leaves the stage's own "Hud" on top and the app
        // running.
        Assert.Equal("Hud", stage.Root.GetTopActiveWindowNameId());
    }

    [Fact]
    public void A_blackout_shown_while_it_goes_stays()
    {
        var blackout = Templates.Make("BlackoutScreen", stage.Root.Transform).Get<UIBlackoutScreen>()!;
        blackout.Show(null);
        stage.Play(1.1f);
        // The blinds overlap in the middle, from 0.45 to 0.55 of the height, so no gap is left
        // between them.
        Assert.Equal((0.45f, 0.55f), (blackout.topBlind.AnchorMin.Y, blackout.bottomBlind.AnchorMax.Y));
        blackout.Hide();
        // Hiding takes up to 1.1 seconds and is broken off after 0.8. The check 0.5 seconds later
        // lies past the old end, so a leftover ending would have switched the object off by then.
        stage.Play(0.8f);
        blackout.Show("EnterText");
        stage.Play(0.5f);
        Assert.True(blackout.Host.Active);
        // The text waits until the blinds have closed: it is off after 0.5 seconds and on after
        // 1.1.
        Assert.False(blackout.textElement.Host.Active);
        stage.Play(0.6f);
        Assert.True(blackout.Host.Active && blackout.textElement.Host.Active);
        blackout.Hide();
        stage.Play(1.1f);
        Assert.False(blackout.Host.Active);
    }

    [Fact]
    public void An_element_shown_while_it_hides_stays()
    {
        Templates.Add("""
            <Ui name="Bar"><UITweenMoveAnimationWithDisable targetElement="#self" duration="0.5" toPosition="0 -200" /></Ui>
            """);
        var bar = Templates.Make("Bar", stage.Root.Transform).Get<UITweenMoveAnimationWithDisable>()!;
        bar.HideElement(UIAnimationMode.Default);
        // The move takes 0.5 seconds and is turned round at 0.4. The next 0.6 seconds cover both
        // the old end, which would switch the bar off, and the way back to zero.
        stage.Play(0.4f);
        bar.ShowElement(UIAnimationMode.Default);
        stage.Play(0.6f);
        Assert.True(bar.Host.Active);
        Assert.Equal(Vector2.Zero, bar.TargetElement.AnchoredPosition);
        bar.HideElement(UIAnimationMode.Default);
        stage.Play(0.6f);
        Assert.False(bar.Host.Active);
        // Immediate mode works within the call, so no frame is played between these lines.
        bar.ShowElement(UIAnimationMode.Immediate);
        bar.HideElement(UIAnimationMode.Immediate);
        Assert.False(bar.Host.Active);
        bar.HideElement(UIAnimationMode.Default);
        // Finishing the tween by hand puts the bar at its target of -200 without any frame, though
        // its object was already off.
        bar.GetLastTween()!.Complete(calls: true);
        Assert.Equal(-200, bar.TargetElement.AnchoredPosition.Y);
    }
}
