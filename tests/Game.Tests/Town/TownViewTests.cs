/*
 * Steers the headless town with pointer, wheel and keys, then judges the camera by projecting
 * world points to pixels and comparing them with where they should lie. xUnit builds the class
 * anew for each test, so each one starts from a fresh TownVisit that has entered the town and
 * centred the fountain, and Dispose closes it. Lens, Input, Get and OnScreen come from TownVisit
 * through the static using. Input takes effect only as frames pass, so each gesture is followed by
 * Game.Step or Game.Play before anything is asserted.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.TownVisit;

namespace Brisvale.Game.Tests;

/// <summary>The player's hand on the view, and the story's.</summary>
public sealed class TownViewTests : IDisposable
{
    /// <summary>
    /// Half of 1280 by 720, so it is the centre only while the window has that size.
    /// </summary>
    static readonly Vector2 Middle = new(640, 360);

    readonly TownVisit town = new();

    public TownViewTests() => town.LookAt("fountain");

    HeadlessGame Game => town.Game;

    public void Dispose() => town.Dispose();

    [Fact]
    public void The_ground_sticks_to_a_drag_and_to_the_wheel_unless_the_view_is_frozen()
    {
        // The world's origin is what gets gripped: the press lands on its pixel, and after the
        // drag it must lie under the pointer again, within 2 pixels.
        var way = new Vector2(200, -120);
        var grip = OnScreen(Vector3.Zero);
        Drag(grip, way);
        Assert.True(Vector2.Distance(grip + way, OnScreen(Vector3.Zero)) < 2);

        var size = Lens.MainCamera.Size;
        // Drag left the pointer at grip + way, so the zoom has to keep the origin under that same
        // point while the camera's size falls by more than a tenth.
        Input.Wheel(1);
        Game.Play(1);
        Assert.True(Lens.MainCamera.Size < size * 0.9f);
        Assert.True(Vector2.Distance(grip + way, OnScreen(Vector3.Zero)) < 2);

        Lens.IsFreezed = true;
        Drag(Middle, way);
        Assert.True(Vector2.Distance(grip + way, OnScreen(Vector3.Zero)) < 2);
    }

    [Fact]
    public void At_no_window_shape_the_view_leaves_the_valley()
    {
        var valley = Assets.Load<TownMap>("Town/map")!.view;
        Lens.ZoomCameraImmediately(0);
        foreach (var screen in new Vector2[] { new(1280, 720), new(2520, 1080), new(800, 1200) })
        {
            ((QuietGraphics)Game.Graphics).Screen = screen;
            foreach (var corner in new Vector2[] { new(-999, -999), new(999, 999) })
            {
                // Both targets lie far outside the valley, so the camera can satisfy the check
                // only by being held at its limits, which depend on the window's shape.
                Lens.MoveCameraToPosition(corner, 1000);
                Game.Step(2);
                var seen = TownSpace.SeenBy(Lens.MainCamera);
                // The seen area is scaled by TownSpace.Unit to compare it with the map's view. The
                // factor 0.999 draws it in by a thousandth, so an edge at 1000 is tested as 999
                // and rounding at the exact border doesn't fail.
                Assert.True(valley.Contains(seen.Min * TownSpace.Unit * 0.999f) && valley.Contains(seen.Max * TownSpace.Unit * 0.999f), $"{screen}: {seen}");
            }
        }
    }

    [Fact]
    public void The_players_hand_stays_over_open_ground_and_a_saved_view_over_clouds_gives_way_to_the_keeper()
    {
        var (gate, wheel) = (Get("gate").Object!.Transform.Position, Get("wheel").Object!.Transform.Position);
        // Eight pulls of 1100 pixels to the left ask for far more travel than the open ground
        // allows, and the gate must end beyond the left edge.
        for (var i = 0; i < 8; i++) Drag(new Vector2(1200, 360), new Vector2(-1100, 0));
        Input.Wheel(-9);
        Game.Play(3);
        Assert.True(Lens.IsOverOpenGround);
        Assert.InRange(OnScreen(gate).X, -9999, 0);

        // The story goes anywhere.
        Lens.LookAt(wheel);
        Game.Play(3);
        Assert.False(Lens.IsOverOpenGround);
        // The view is saved while it is over the clouds, so the restart has a bad position to
        // reject; the keeper must then be within 100 pixels of the centre.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        town.Restart();
        Game.Play(3);
        Assert.True(Lens.IsOverOpenGround);
        Assert.True(Vector2.Distance(Device.ScreenSize / 2, OnScreen(Game.Game.MainCharacter!.GetPosition())) < 100);
    }

    [Theory]
    [InlineData(LevelOutcome.Left)]
    [InlineData(LevelOutcome.Won)]
    public void After_a_level_the_view_is_where_the_player_left_it_unless_a_win_is_shown_beside_the_keeper(LevelOutcome outcome)
    {
        Drag(Middle, new Vector2(-300, 100));
        var place = Lens.GetPosition();
        PlayLevel(outcome);
        var keeper = Vector2.Distance(Device.ScreenSize / 2, OnScreen(Game.Game.MainCharacter!.GetPosition()));
        // Comparing two truth values covers both outcomes: after Left the position is exactly the
        // old one and the keeper is off centre, after Won it is the other way round.
        Assert.Equal(outcome == LevelOutcome.Left, Lens.GetPosition() == place);
        Assert.Equal(outcome == LevelOutcome.Won, keeper < 100);
    }

    [Fact]
    public void A_win_finds_a_keeper_at_the_rim_of_the_town_with_no_more_clouds_than_the_players_hand()
    {
        Vector2 Over(TownMap.Point point) => TownSpace.CameraOver(TownSpace.ToWorld(point.at)).AsVector2();
        // The rim is the town point of Area0 with the greatest X as the camera sees it, not as the
        // world counts it.
        var rim = Assets.Load<TownMap>("Town/map")!.points.Where(x => x.net == "town" && x.area == AreaType.Area0).MaxBy(x => Over(x).X)!;
        var keeper = Game.Game.MainCharacter!;
        keeper.Transform.Position = TownSpace.ToWorld(rim.at);
        // The story may have left the view out there.
        Lens.LookAt(keeper.GetPosition());
        Game.Play(1);
        PlayLevel(LevelOutcome.Won);
        Assert.True(Vector2.Distance(Lens.Ground!.Clamp(Over(rim)), Lens.GetPosition()) < 0.5f);
        // Without this the test could pass with a point that needs no clamping: the limit must
        // really have held the camera back by more than one unit.
        Assert.True(Lens.GetPosition().X < Over(rim).X - 1);
        // The rectangle is a 1280 by 720 screen less 100 pixels on each side, so the keeper is
        // well in sight though not central.
        Assert.True(new Rect(100, 100, 1080, 520).Contains(OnScreen(keeper.GetPosition())));
    }

    [Fact]
    public void A_move_says_when_it_has_arrived_and_an_arrow_key_ends_a_follow()
    {
        var gate = Get("gate").Object!.Transform;
        Lens.SetTargetTransform(gate, Lens.defaultLerpValue);
        Game.Step(2);
        Assert.True(Lens.IsMovingToTarget);
        Game.Until(() => !Lens.IsMovingToTarget, "it doesn't arrive", seconds: 2);
        Assert.True(Vector2.Distance(Device.ScreenSize / 2, OnScreen(gate.Position)) < 20);

        for (var i = 0; i < 20; i++)
        {
            Input.Hold(Key.Right);
            Game.Step();
        }

        // A follow that was still alive would draw the gate back to the centre within this second.
        // On a screen 1280 wide it must instead stay left of 440.
        Game.Play(1);
        Assert.True(OnScreen(gate.Position).X < Device.ScreenSize.X / 2 - 200);
    }

    [Fact]
    public void Only_the_scenery_near_the_view_is_switched_on_and_none_under_a_level()
    {
        var props = new List<SpriteView>();
        App.FindAll(props);
        props.RemoveAll(view => view.Name != "prop");
        foreach (var place in new[] { "windmill", "lighthouse" })
        {
            town.LookAt(place);
            // At least one prop is on, and at most a quarter of them, rounded down: of 10 props,
            // 2. The next check is the reverse, that no prop within the screen is off.
            Assert.InRange(props.FindAll(view => view.Enabled).Count, 1, props.Count / 4);
            Assert.DoesNotContain(props, view => !view.Enabled && new Rect(0, 0, 1280, 720).Contains(OnScreen(view.Transform.Position)));
        }

        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        Game.Until(() => SceneLoader.IsAtRest, "no level");
        Assert.DoesNotContain(props, view => view.Host.ActiveInScene);
        Assert.False(Lens.MainCamera.Enabled);
    }

    /// <summary>
    /// Goes through a level without a move: the outcome is set directly, then the level is quit.
    /// The last three seconds let the camera settle before it is measured.
    /// </summary>
    void PlayLevel(LevelOutcome outcome)
    {
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        Game.Until(() => SceneLoader.IsAtRest, "no level");
        LevelTry.Current!.End(outcome);
        Game.Game.QuitMatch3Level();
        Game.Until(() => Game.IsInTown, "no town");
        Game.Play(3);
    }

    /// <summary>
    /// The pointer arrives after ten moves (i = 5 is half way) and rests for the other thirty, so
    /// it is still when released. Stepping before the first move lets the press register at its
    /// starting point.
    /// </summary>
    void Drag(Vector2 from, Vector2 way)
    {
        Input.Press(from);
        for (var i = 0; i <= 40; i++)
        {
            Game.Step();
            Input.Move(from + way * Math.Min(1, i / 10f));
        }

        Input.Release();
        Game.Play(0.3f);
    }
}
