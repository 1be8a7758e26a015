/*
 * Checks effects that run by the clock: a fade that ends exactly in black or clear, and an updater
 * that calls back once an interval. No real time passes, since Step moves the headless App on by
 * sixtieths of a second. FadeManager.Instance is shared, so it must be null again after its host
 * is destroyed.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class FadeAndUpdaterTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_fade_ends_in_the_full_colour_and_leads_back()
    {
        Templates.Add("""<Ui name="Fade"><Picture color="clear" /><FadeManager fadeImage="#self" /></Ui>""");
        var fade = Templates.Make("Fade").Get<FadeManager>()!;
        Assert.Same(fade, FadeManager.Instance);
        fade.Fade(true, 0.6f);
        // 18 frames are 0.3 s, half of the fade; with the next 20 it is past the 36 frames that it
        // needs.
        Step(18);
        Assert.InRange(fade.FadeImage.Color.A, 0.45f, 0.55f);
        Step(20);
        Assert.Equal(Rgba.Black, fade.FadeImage.Color);
        fade.Fade(false, 0.6f);
        Step(38);
        Assert.Equal(0, fade.FadeImage.Color.A);
        EngineObject.Destroy(fade.Host);
        Step(1);
        Assert.Null(FadeManager.Instance);
    }

    [Fact]
    public void An_updater_calls_once_an_interval_however_long_the_frame()
    {
        var calls = 0;
        var updater = new SceneObject("clock").Add<UIUpdater>();
        updater.StartUpdater(() => calls++, 1);
        Step(59);
        Assert.Equal(0, calls);
        Step(2);
        Assert.Equal(1, calls);
        // One frame of 2.5 s brings one call, not two, and the rest isn't carried over: the 59
        // frames after it bring none.
        app.Step(2.5f);
        Assert.Equal(2, calls);
        Step(59);
        Assert.Equal(2, calls);
        // An interval of 0 calls in each frame, and the new action replaces the old one: 2 + 3 *
        // 10 = 32.
        updater.StartUpdater(() => calls += 10, 0);
        Step(3);
        Assert.Equal(32, calls);
        updater.StopUpdater();
        Step(3);
        Assert.Equal(32, calls);
    }

    void Step(int frames)
    {
        while (frames-- > 0) app.Step(1f / 60);
    }
}
