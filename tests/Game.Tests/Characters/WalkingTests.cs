/*
 * Walks characters along a test street and checks their paths, positions, facing, animation and
 * the locks on their destinations. A test puts somebody on a numbered point through Walker, orders
 * a walk with MoveToTarget, lets time pass with street.Wait or street.Until, and then reads the
 * controller, its transform or the map. The points lie 2 apart along X, so p4 is at X = 8; the
 * expected distances and times rest on that.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WalkingTests : IDisposable
{
    readonly Street street = new();

    public void Dispose() => street.Dispose();

    MovementController Walker(string name, int point) => street.Put(name, point).MovementController!;

    [Fact]
    public void Corners_are_cut_twice()
    {
        var walker = Walker("tansy", 0);
        walker.MoveToTarget("p1", 1, -1, deleteObj: false);
        // Divided by 2, the way runs from 0 to 1. One cut puts points at its quarters, 0.25 and
        // 0.75, and keeps the end 1; the second does the same between those three: 0.375 and
        // 0.625, then 0.8125 and 0.9375, then 1.
        Assert.Equal([0.375f, 0.625f, 0.8125f, 0.9375f, 1], walker.Path.Select(x => x.position.X / 2));
    }

    [Fact]
    public void Two_who_meet_keep_to_their_right_and_end_on_their_points_facing_as_asked()
    {
        var (east, west) = (Walker("tansy", 0), Walker("quentin", 5));
        east.MoveToTarget("p4", 2, 0, deleteObj: false);
        west.MoveToTarget("p1", 2, 6, deleteObj: false);
        // They start 10 apart and cover 2 a second, so after 2.5 seconds each has gone 5 and they
        // are side by side, both 0.2 off the line but on opposite sides.
        street.Wait(2.5f);
        Assert.Equal(-0.2f, east.Transform.Position.Z, 0.01f);
        Assert.Equal(0.2f, west.Transform.Position.Z, 0.01f);

        // A way of 8 at speed 2 takes 4 seconds, of which 2.5 have passed; the range lies around
        // the remaining 1.5, with more room above for the sidestep.
        Assert.InRange(street.Until(() => !east.IsMoving), 1.4f, 1.8f);
        street.Wait(2);
        Assert.True(Num.Same(street.At(4), east.Transform.Position));
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitZ, east.Transform.Rotation).Z, 0.01f);
        Assert.Equal(1, Vector3.Transform(Vector3.UnitZ, west.Transform.Rotation).X, 0.01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-0.3f)]
    public void A_walker_goes_around_one_who_stands_on_the_way(float aside)
    {
        var (walker, idler) = (Walker("tansy", 0), Walker("quentin", 2));
        idler.Transform.Position += new Vector3(0, 0, aside);
        walker.MoveToTarget("p4", 2, -1, deleteObj: false);
        var nearest = float.MaxValue;
        // The condition is asked again and again while time passes, so it can also track the
        // smallest distance. Walking straight past the idler who stands 0.3 aside would give 0.3,
        // below the range.
        street.Until(() =>
        {
            nearest = Math.Min(nearest, Vector3.Distance(walker.Transform.Position, idler.Transform.Position));
            return !walker.IsMoving;
        });
        Assert.InRange(nearest, 0.5f, 0.8f);
        Assert.True(Num.Same(street.At(4), walker.Transform.Position));
    }

    [Theory]
    [InlineData(1, "Stand", -1)]
    [InlineData(3, "StandBack", -1)]
    [InlineData(5, "StandBack", 1)]
    [InlineData(6, "Stand", 1)]
    public void The_figure_shows_the_side_that_faces_the_player_and_stays_upright(int direction, string state, int mirror)
    {
        var walker = Walker("tansy", 0);
        walker.SetDirection(direction);
        street.Wait(2);
        var figure = walker.Host.Get<CharacterFigure>()!;
        Assert.Equal((state, mirror), (figure.machine.Current.Name, Math.Sign(figure.art.LocalScale.X)));
        // The same tilt is expected for all four directions, so the art must not turn with the
        // walker: its up vector has a Z of 0.5, a lean of 30 degrees.
        Assert.Equal(0.5f, Vector3.Transform(Vector3.UnitY, figure.art.Rotation).Z, 0.01f);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1.4f, 2)]
    public void Legs_keep_up_with_the_speed(float speed, float playback)
    {
        var walker = Walker("osgood", 0);
        // Speed 0 falls back to a pace of 0.7 with normal playback; 1.4 is twice that, so playback
        // doubles and 2 seconds cover 2.8 instead of 1.4.
        walker.MoveToTarget("p5", speed, -1, deleteObj: false);
        street.Wait(2);
        Assert.Equal(playback, walker.Host.Get<MachinePlayer>()!.Speed, 0.02f);
        Assert.Equal(2 * 0.7f * playback, walker.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void Who_is_not_seen_is_five_times_as_fast()
    {
        var walker = Walker("tansy", 0);
        walker.extraSpeedMovement.useExtraSpeedMovement = true;
        walker.MoveToTarget("p5", 1, -1, deleteObj: false);
        street.Wait(1);
        Assert.Equal(5, walker.Transform.Position.X, 0.2f);
    }

    [Fact]
    public void A_stopped_walker_stays_stopped_and_his_destination_is_free()
    {
        var walker = Walker("tansy", 0);
        walker.MoveToTarget("p5", 1, -1, deleteObj: false);
        street.Wait(1);
        walker.Stop();
        street.Wait(0.1f);
        Assert.False(walker.IsMoving);
        Assert.False(street.Zone.Map[5].locked);
    }

    [Fact]
    public void A_walker_who_changes_his_mind_or_is_removed_frees_his_destination()
    {
        var walker = Walker("tansy", 0);
        walker.MoveToTarget("p5", 1, -1, deleteObj: false);
        walker.MoveToTarget("p3", 1, -1, deleteObj: false);
        EngineObject.Destroy(walker.Host);
        street.Wait(0.1f);
        // The second order must let go of p5 and the removal of p3; a lock left by either fails
        // this.
        Assert.DoesNotContain(street.Zone.Map, x => x.locked);
    }

    [Fact]
    public void Nobody_heads_for_a_spot_where_somebody_stands_and_an_idler_makes_room_for_a_scene()
    {
        var (idler, other) = (Walker("quentin", 3), Walker("tansy", 0));
        other.MoveToTarget("p3", 1, -1, deleteObj: false);
        Assert.False(other.IsMoving);

        other.baseCharacter!.TakeOnStage();
        street.Play(new GoToNamedPointNode { CharacterName = "tansy", pointName = "p3", Speed = 2 });
        Assert.True(Num.Same(street.At(3), other.Transform.Position));
        Assert.True(Vector3.Distance(street.At(3), idler.Transform.Position) > 1.9f);
    }

    [Fact]
    public void A_gesture_stops_the_walker_until_it_has_ended()
    {
        var walker = Walker("tansy", 0);
        walker.MoveToTarget("p5", 1, -1, deleteObj: false);
        walker.baseCharacter!.AnimController!.PlayAnimation("think", 0, 1, reverse: false);
        street.Wait(0.5f);
        // He has half a second to come to rest; the comparison further down has no tolerance.
        var before = walker.Transform.Position.X;
        street.Wait(1.5f);
        Assert.Equal(before, walker.Transform.Position.X);
        street.Wait(2);
        Assert.True(walker.Transform.Position.X > before + 1);
    }

    [Fact]
    public void At_a_waypoint_with_an_animation_it_is_played_and_the_walk_goes_on()
    {
        (street.Zone.Map[2].inAnimation, street.Zone.Map[2].playTime) = ("work", 2);
        var walker = Walker("tansy", 0);
        walker.MoveToTarget("p4", 4, -1, deleteObj: false);
        street.Until(() => walker.Host.Get<MachinePlayer>()!.Current.Name == "Work");
        // He counts as moving while the animation plays, though his speed is 0; otherwise the next
        // wait would end here and not at p4.
        Assert.Equal((true, 0), (walker.IsMoving, walker.GetCurrentSpeed()));
        street.Until(() => !walker.IsMoving);
        Assert.True(Num.Same(street.At(4), walker.Transform.Position));
    }

    [Fact]
    public void A_bird_circles_in_on_its_goal()
    {
        var bird = (BirdMovementController)Walker("swallow", 0);
        (bird.pathfinder, bird.stretchX, bird.stretchZ) = (Street.Graph([(0, 0), (10, 0)], (0, 1)), 10, 10);
        bird.MoveToTarget("p1", 1, -1, deleteObj: false);
        var radii = bird.Path.Skip(1).Select(x => Vector3.Distance(x.position, new Vector3(10, 0, 0))).ToList();
        Assert.Equal(33, radii.Count);
        Assert.Equal(20, radii[0], 0.01f);
        // Being equal to its own sorted copy means that no radius is larger than the one before
        // it.
        Assert.Equal(radii.OrderDescending(), radii);
    }
}
