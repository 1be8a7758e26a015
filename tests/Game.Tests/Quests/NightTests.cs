/*
 * Plays the night popup in a headless game and checks how long its captions stand, when its
 * letters appear and that clicks shorten it. Open enters the town, stops the running action and
 * waits for full darkness, so the tests start from the same moment. Timing is summed in the OnStep
 * callback from Clock.Delta while the night plays.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class NightTests : IDisposable
{
    readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_last_night_goes_on_by_itself_until_its_letters_have_been_seen()
    {
        var night = Open();
        var seconds = new Dictionary<string, float>();
        var lettersLie = 0f;
        game.OnStep = () =>
        {
            // Time counts only at full opacity and is summed per caption text, so seconds ends
            // with one entry for each distinct caption.
            if (night.words.Alpha == 1) seconds[night.caption.Text] = seconds.GetValueOrDefault(night.caption.Text) + Clock.Delta;
            if (night.words.Alpha > 0) Assert.Equal(night.caption.Text.Contains("sleeps") || night.letters.Host.Active, night.sleeper.Alpha > 0);
            // Measures how long the letters lie still after their animation, before the words
            // begin to fade.
            if (night.words.Alpha == 1 && night.letters.Host.Active && !night.letters.Playing) lettersLie += Clock.Delta;
        };
        game.Until(() => !night.IsWindowVisible(), "it stays dark for ever", seconds: 60);

        Assert.Equal(7, seconds.Count);
        Assert.All(seconds.Values, x => Assert.InRange(x, 1.9f, 8));
        Assert.InRange(lettersLie, 1.9f, 3);
    }

    [Fact]
    public void The_letters_are_seen_nowhere_before_they_come_down_the_beam()
    {
        var night = Open();
        game.Until(() => night.letters.Host.Active, "no letters come", seconds: 60);
        foreach (var letter in "ka") Assert.Equal(Vector3.Zero, night.letters.Transform.Child($"{letter}")!.LocalScale);
    }

    [Fact]
    public void A_click_hurries_the_night()
    {
        var night = Open();
        // The limit of ten clicks lets a night that ignores them fail at the assertion instead of
        // looping for ever.
        for (var click = 0; click < 10 && night.IsWindowVisible(); click++)
        {
            night.OnClick();
            game.Play(0.5f);
        }

        Assert.False(night.IsWindowVisible());
    }

    UINightPopup Open()
    {
        game.EnterTown();
        ActionManager.Instance!.Stop();
        var night = UIMainController.Instance.GetWindow<UINightPopup>(UIConstants.POPUP_NIGHT)!;
        night.OpenWindow();
        game.Until(night.IsWindowCompletelyOpen, "it doesn't get dark");
        return night;
    }
}
