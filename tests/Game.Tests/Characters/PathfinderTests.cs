/*
 * Checks route search over waypoints, mostly on the three-point line that Line builds, with points
 * at x = 0, 2 and 4. The tests drive WaypointPathfinder in two ways: directly through FindPath and
 * TryFindPath, or through a queue that PathfinderUpdate works off as a coroutine while the app
 * steps. FindPath also reserves the destination, so the order of calls within a test matters.
 * AllDistances supplies the expected lengths for random graphs, and StoppedClock replaces real
 * time where a run's time budget is tested.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class PathfinderTests : IDisposable
{
    readonly App app = App.Headless(seed: 5);

    public void Dispose() => app.Dispose();

    static WaypointPathfinder Line() => Street.Graph([(0, 0), (2, 0), (4, 0)], (0, 1), (1, 2));

    static float[] Xs(List<IWaypoint> path) => [.. path.Select(x => x.position.X)];

    static Vector3 X(float x) => new(x, 0, 0);

    [Fact]
    public void Paths_are_the_shortest_ones_and_exist_exactly_where_points_are_joined()
    {
        const int count = 40;
        var points = Enumerable.Range(0, count).Select(_ => (Rand.Between(0, 30), Rand.Between(0, 30))).ToArray();
        // The 55 random pairs may repeat or join a point to itself, and they can leave points cut
        // off, so the loop below can meet both reachable and unreachable targets.
        var zone = Street.Graph(points, [.. Enumerable.Range(0, 55).Select(_ => (Rand.Int(0, count), Rand.Int(0, count)))]);
        var least = AllDistances(zone.Map);
        List<IWaypoint> path = [];

        for (var from = 0; from < count; from++)
        {
            for (var to = 0; to < count; to++)
            {
                Assert.Equal(float.IsFinite(least[from, to]), zone.TryFindPath(zone.Map[from].position, zone.Map[to].position, path, ignoreLock: true));
                // The list is shared by all searches. After a failed one the expected length is
                // infinite, so a route left over from an earlier search would fail here.
                if (path.Count > 0) Assert.Equal(least[from, to], path.Zip(path.Skip(1), (a, b) => Vector3.Distance(a.position, b.position)).Sum(), 0.01f);
            }
        }
    }

    [Fact]
    public void A_destination_is_reserved_until_it_is_released_or_its_walker_sets_out()
    {
        var zone = Line();
        // Finding this route reserves the point at 4, which is why the next request for it comes
        // back empty although the way is open.
        Assert.NotEmpty(zone.FindPath(X(0), X(4)));
        Assert.Empty(zone.FindPath(X(2), X(4)));
        Assert.True(zone.TryFindPath(X(2), X(4), [], ignoreLock: true));

        // The position need not be exact: 3.5 lies nearest to the waypoint at 4, and that one is
        // released.
        zone.UnlockPoint(X(3.5f));
        Assert.NotEmpty(zone.FindPath(X(2), X(4)));
        // The route before this one reserved 4 again. A search that starts at 4 counts as its
        // walker setting out and frees it, so the last request succeeds without UnlockPoint.
        Assert.NotEmpty(zone.FindPath(X(4), X(0)));
        Assert.NotEmpty(zone.FindPath(X(2), X(4)));
    }

    [Theory]
    [InlineData(0, 4, false, new float[] { 0, 2, 4 })]
    [InlineData(0.5f, 4, false, new float[] { 2, 4 })]
    [InlineData(2, 2.2f, false, new float[] { 2 })]
    [InlineData(0, 3.5f, true, new[] { 0, 2, 3.5f })]
    [InlineData(0, 4.5f, true, new[] { 0, 2, 4, 4.5f })]
    public void Nobody_walks_back_to_a_waypoint_that_he_has_passed(float from, float to, bool exact, float[] expected)
    {
        var zone = Line();
        if (exact) zone.SearchMethod = WaypointPathfinder.WaypointMethod.ExactPosition;
        // From 0.5 the nearest waypoint is 0, but going there would mean turning back, so the
        // route is 2, 4. With exact positions a target of 3.5 replaces waypoint 4, which would
        // overshoot, while 4.5 lies past it and is added after it.
        Assert.Equal(expected, Xs(zone.FindPath(X(from), X(to))));
    }

    [Fact]
    public void A_way_that_only_one_end_lists_leads_one_way()
    {
        var zone = Line();
        // Graph enters each way at both ends. Clearing the list of the last point leaves the
        // middle point's entry for it, so only the way towards 4 remains.
        zone.Map[2].neighbors_id.Clear();
        Assert.Empty(zone.FindPath(X(4), X(0)));
        Assert.NotEmpty(zone.FindPath(X(0), X(4)));
    }

    [Fact]
    public void Queued_requests_are_served_one_a_frame()
    {
        var zone = Line();
        List<bool> answers = [];
        // Both requests want point 4 and respect reservations. The first takes it, so the second
        // is answered with false, and that answer shows that it was served.
        for (var i = 0; i < 2; i++) zone.Enqueue(new QueuePath(X(0), X(4), [], answers.Add, ignoreLock: false));
        InvokeHelper.Invoke(zone.PathfinderUpdate());
        Assert.Equal([true], answers);
        app.Step(1 / 60f);
        Assert.Equal([true, false], answers);
    }

    [Theory]
    [InlineData("b", "#a", true)]
    [InlineData("a", "#a", false)]
    [InlineData("b", "", false)]
    public void Waypoints_of_a_scene_are_baked_unless_a_name_repeats_or_one_leads_nowhere(string name, string neighbors, bool isBaked)
    {
        Templates.Add($"""
            <Object name="Ways"><EditorWaypointPathfinder />
              <Object name="a"><WaypointNode nodeName="a" neighbors="#b" /></Object>
              <Object name="b" position="3 0 0"><WaypointNode nodeName="{name}" neighbors="{neighbors}" /></Object>
            </Object>
            """);
        var editor = Templates.Make("Ways").Get<EditorWaypointPathfinder>()!;
        editor.pathfinder = new WaypointPathfinder();
        var manager = PathfinderManager.CreateInstance(dontDestroyOnLoad: false);
        manager.editorWaypointPathfinders = [editor];
        manager.FillAllData();
        // A pathfinder that got no waypoints finds an empty route, which is how a refused bake
        // shows: for a repeated "a", or for a "b" without neighbours.
        Assert.Equal(isBaked ? [0f, 3f] : [], Xs(editor.pathfinder.FindPath(X(0), X(3))));
    }

    [Fact]
    public void Once_a_frames_time_is_spent_the_other_requests_wait_for_the_next_run()
    {
        var (zone, time, served) = (Line(), new StoppedClock(), 0);
        Clock.Source = time;
        // Each answer moves the clock on by 10 ms. After two of them 20 ms have gone and the run
        // ends, so five more frames serve nobody and the third request needs a new run.
        for (var i = 0; i < 3; i++) zone.Enqueue(new QueuePath(X(0), X(4), [], TakeTenMilliseconds, ignoreLock: true));

        InvokeHelper.Invoke(zone.PathfinderUpdate());
        for (var i = 0; i < 5; i++) app.Step(1 / 60f);
        Assert.Equal(2, served);

        InvokeHelper.Invoke(zone.PathfinderUpdate());
        Assert.Equal(3, served);

        void TakeTenMilliseconds(bool found) => (time.Utc, served) = (time.Utc.AddMilliseconds(10), served + 1);
    }

    [Fact]
    public void A_zones_graph_serves_a_request_before_the_call_returns()
    {
        var zone = PathfinderManager.ZonePathfinder(PathfinderManager.WaypointsZone.Quests)!;
        var (path, market, isFound) = (new List<IWaypoint>(), zone.GetNamedPoint("market"), false);

        zone.InsertInQueue(zone.GetNamedPoint("square"), market, path, found => isFound = found, ignoreLockedPoint: true);

        Assert.Equal((true, market), (isFound, path[^1].position));
    }

    static float[,] AllDistances(WaypointData[] map)
    {
        var least = new float[map.Length, map.Length];
        var all = Enumerable.Range(0, map.Length).ToArray();
        // Infinity marks pairs without a direct way. It stays infinite when added to, so whatever
        // is still infinite at the end is unreachable.
        foreach (var a in all)
            foreach (var b in all)
                least[a, b] = a == b || map[a].neighbors_id.Contains(b) ? Vector3.Distance(map[a].position, map[b].position) : float.PositiveInfinity;
        // The point passed through must be the outermost loop: each round relies on distances that
        // are already the shortest through the earlier points.
        foreach (var via in all)
            foreach (var a in all)
                foreach (var b in all)
                    least[a, b] = Math.Min(least[a, b], least[a, via] + least[via, b]);
        return least;
    }

    sealed class StoppedClock : ITimeSource
    {
        public DateTime Utc { get; set; } = DateTime.UnixEpoch;

        public TimeSpan LocalOffset => TimeSpan.Zero;
    }
}
