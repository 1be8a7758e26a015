/*
 * Checks that lightning bolts follow their two ends and disappear when they should. The ends are
 * plain objects at (1, 1) and (-2, 5), which are 5 apart. The tests create a bolt between them,
 * let the board play, and read the points of its LineView.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LightningTests : IDisposable
{
    readonly TestBoard board = new("r g b");
    readonly Transform from = new SceneObject("from").Transform;
    readonly Transform to = new SceneObject("to").Transform;

    public LightningTests()
    {
        from.Position = new(1, 1, 0);
        to.Position = new(-2, 5, 0);
    }

    public void Dispose() => board.Dispose();

    [Fact]
    public void A_curved_bolt_follows_its_ends_with_more_points_than_it_has_bends()
    {
        var bolt = SmoothLightning1.Create(2, from, to);
        board.Play(0.1f);
        to.Position = new(4, 4, 0);
        // One frame must be enough for the bolt to catch up with the moved end.
        board.Step();

        var points = bolt.Host.Get<LineView>()!.Points;
        Assert.Equal((16, from.Position, to.Position), (points.Length, points[0], points[^1]));
    }

    [Fact]
    public void A_smooth_bolt_reaches_its_target_and_fades_when_that_goes()
    {
        var bolt = SmoothLightning.Create(from, to);
        var line = bolt.Host.Get<LineView>()!;
        board.Play(0.05f);
        Assert.InRange(Length(), 0.3f, 2);
        board.Play(0.2f);
        Assert.Equal(5, Length(), 0.5f);
        var tip = bolt.Transform.ToWorld(line.Points[^1]);
        // This line runs along its own Y axis, so its tip is taken to world space before it is
        // compared with the target.
        Assert.InRange(Vector2.Distance(new(tip.X, tip.Y), new(-2, 5)), 0, 1);

        // Switching the target off is enough to start the fade; it need not be destroyed.
        to.Host.SetActive(false);
        board.Play(0.1f);
        Assert.True(line.StartColor.A < 1);
        board.Play(1.2f);
        Assert.True(bolt == null);

        float Length() => line.Points[^1].Y - line.Points[0].Y;
    }

    [Fact]
    public void A_jagged_bolt_changes_its_shape_between_its_ends_and_goes_with_them()
    {
        var bolt = Lightning.Create(3, from, to, Rgba.White);
        var shapes = new HashSet<Vector3>();
        for (var i = 0; i < 60; i++)
        {
            board.Step();
            var points = bolt.Host.Get<LineView>()!.Points;
            Assert.Equal((from.Position, to.Position), (points[0], points[^1]));
            Assert.InRange(Vector3.Distance(points[2], (from.Position + to.Position) / 2), 0, 0.71f);
            shapes.Add(points[2]);
        }

        // Sixty steps show only three or four middles, so a shape is held for many frames and not
        // drawn anew in each.
        Assert.InRange(shapes.Count, 3, 4);
        EngineObject.Destroy(to.Host);
        board.Play(1);
        Assert.True(bolt == null);
    }

    [Fact]
    public void A_rainbow_can_end_its_bolt_while_both_ends_are_there()
    {
        var bolt = SmoothLightning.Create(from, to);
        Rainbow.FadeLightning(bolt);
        board.Play(1.2f);
        Assert.True(bolt == null);
        // The bolt is already destroyed, and a second call must bear that without throwing.
        Rainbow.FadeLightning(bolt);
    }

    [Fact]
    public void A_bolt_to_a_bomb_is_gone_after_its_show()
    {
        var bolt = MoveToBomb.Create(from, to);
        // Both ends stay, so the bolt ends by its own time, between 0.55 and 0.65 seconds.
        board.Play(0.55f);
        Assert.True(bolt != null);
        board.Play(0.1f);
        Assert.True(bolt == null);
    }
}
