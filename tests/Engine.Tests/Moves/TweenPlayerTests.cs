/*
 * Checks TweenPlayer, a component that holds a tween for its object: completed by hand while the
 * object is off, restarted by its id, and looping without end. Add gives each player a scale
 * change of 0.2 s after a delay of 0.1 s; the tests then step frames and count callbacks.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class TweenPlayerTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_window_that_starts_closed_completes_its_close_tween_each_time()
    {
        var root = new SceneObject("window");
        // Switched off before the players are added, so the close tween is completed without ever
        // having run.
        root.SetActive(false);
        var panel = new SceneObject("panel", root.Transform);
        var open = Add(panel, "open", "0.6", "1");
        var close = Add(panel, "close", null, "0");
        var closed = 0;
        close.onDone.Add(() => closed++);

        close.Motion.Complete(true);
        Assert.Equal((0f, 1), (panel.Transform.LocalScale.X, closed));

        root.SetActive(true);
        TweenPlayer.Restart(panel, "open");
        // Restart writes the start value at once, before the delay has passed.
        Assert.Equal(0.6f, panel.Transform.LocalScale.X);
        for (var i = 0; i < 30; i++) app.Step(1f / 60);
        Assert.Equal((1f, false), (panel.Transform.LocalScale.X, open.Motion.Playing));

        // The same motion was completed before, yet must write its end and call onDone again.
        close.Motion.Complete(true);
        Assert.Equal((0f, 2), (panel.Transform.LocalScale.X, closed));
    }

    [Fact]
    public void An_endless_tween_rests_while_its_object_is_hidden()
    {
        var kite = new SceneObject("kite");
        var steps = 0;
        kite.SetActive(false);
        var player = Add(kite, "pull", "0", "1");
        (player.auto, player.loops) = (true, -1);
        player.onStep.Add(() => steps++);

        kite.SetActive(true);
        for (var i = 0; i < 60; i++) app.Step(1f / 60);
        var seen = steps;
        // More than 30 of 60 frames, which leaves room for those spent on the delay.
        Assert.True(seen > 30);

        kite.SetActive(false);
        for (var i = 0; i < 60; i++) app.Step(1f / 60);
        Assert.Equal(seen, steps);

        kite.SetActive(true);
        for (var i = 0; i < 60; i++) app.Step(1f / 60);
        Assert.True(steps > seen + 30);
    }

    static TweenPlayer Add(SceneObject panel, string id, string? from, string to)
    {
        var player = panel.Add<TweenPlayer>();
        (player.id, player.of, player.time, player.delay) = (id, TweenPlayer.Change.Scale, 0.2f, 0.1f);
        Assert.True(TweenValue.TryParse(to, out player.to));
        if (from is not null && TweenValue.TryParse(from, out var start)) player.from = start;
        return player;
    }
}
