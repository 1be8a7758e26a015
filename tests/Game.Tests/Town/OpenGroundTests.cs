/*
 * Tests how OpenGround limits the view, using the real town map and the camera size of TownSpace.
 * Each test builds an OpenGround from the map's points, tells it through Find which areas are
 * open, and then asks Clamp where a wanted view may go from the present one. Cells and views are
 * compared in the camera's plane, into which Over converts them.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>How far the player's hand can move the view while only the first areas are open.</summary>
public sealed class OpenGroundTests : IDisposable
{
    /// <summary>Of the usual picture, in the camera's plane.</summary>
    static readonly Vector2 Half = new Vector2(16 / 9f, 1 / 0.866f) * TownSpace.UsualCameraSize;

    static readonly Vector2 Fountain = Over(Vector2.Zero);

    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    static TownMap Map => Assets.Load<TownMap>("Town/map")!;

    static Vector2 Over(Vector2 cell) => TownSpace.CameraOver(TownSpace.ToWorld(cell)).AsVector2();

    [Theory]
    [InlineData(AreaType.Area0)]
    [InlineData(AreaType.Area3)]
    [InlineData(AreaType.Area6)]
    [InlineData(AreaType.Area11)]
    public void The_hardest_drag_shows_more_land_than_clouds_and_every_building_can_be_reached(AreaType last)
    {
        var ground = new OpenGround(Map.points);
        ground.Find(x => x <= last);
        var ways = Map.points.Where(x => x.net == "town").Select(x => (At: Over(x.at), IsOpen: x.area <= last)).ToList();
        // Sixteen directions, 22.5 degrees apart, each asking for a view 99 units from the
        // fountain, so that Clamp has to decide where it stops.
        for (var turn = 0f; turn < 1; turn += 1 / 16f)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var view = ground.Clamp(Fountain + 99 * new Vector2(cos, sin), Fountain);
            var land = 0;
            for (var i = 0; i < 100; i++)
            {
                // A grid of ten by ten spots, from -0.9 to 0.9 of the half picture each way. For i
                // = 37 the factors are (7 - 4.5) / 5 = 0.5 and (3 - 4.5) / 5 = -0.3. With 100
                // spots, land is a percentage.
                var spot = view + Half * new Vector2(i % 10 - 4.5f, i / 10 - 4.5f) / 5;
                if (ways.MinBy(x => Vector2.Distance(x.At, spot)).IsOpen) land++;
            }

            Assert.True(land > 50, $"{land} % land at {turn:0.00} of a turn");
        }

        foreach (var plot in Map.buildings.Where(x => x.area <= last))
        {
            var middle = Over(plot.at + plot.size / 2);
            // How far the building lies from the middle of the clamped view, as a share of the
            // half picture; below 0.5 it is within the inner half.
            var aside = Vector2.Abs(middle - ground.Clamp(middle, Fountain)) / Half;
            Assert.True(Math.Max(aside.X, aside.Y) < 0.5f, $"{plot.id} lies at the edge of the picture, {aside}");
        }
    }

    [Fact]
    public void A_view_that_the_story_has_led_to_the_rim_isnt_pulled_back_by_a_touch()
    {
        var ground = new OpenGround(Map.points);
        ground.Find(x => x == AreaType.Area0);
        var rim = Over(Map.points.Where(x => x.net == "town" && x.area == AreaType.Area0).MaxBy(x => Over(x.at).X)!.at);
        Assert.True(ground.Holds(rim));
        Assert.Equal(rim, ground.Clamp(rim, rim));
        // From the rim, a drag of 1 further out gains less than 0.5, while the same rim asked for
        // from the fountain stops more than 1 short of it.
        Assert.True(ground.Clamp(rim + Vector2.UnitX, rim).X < rim.X + 0.5f);
        Assert.True(ground.Clamp(rim, Fountain).X < rim.X - 1);
    }
}
