namespace Brisvale.Game;

/// <summary>Where the walkers of one zone can go: a graph of waypoints, their names, and who has reserved which.</summary>
public sealed partial class WaypointPathfinder : DataAsset
{
    public enum WaypointMethod
    {
        /// <summary>A path leads on from its last waypoint to the very point that was asked for.</summary>
        ExactPosition = 0,
        ClosestWaypoint = 1,
    }

    /// <summary>Seconds.</summary>
    const float ShortestBudget = 1 / 60f;

    public WaypointData[] Map = [];
    public WaypointMethod SearchMethod = WaypointMethod.ClosestWaypoint;

    readonly Dictionary<string, WaypointData> NamedNodes = [];
    readonly Queue<QueuePath> queue = [];
    bool init;

    public override void OnLoad() => Init();

    /// <summary>Call it again after the map was replaced.</summary>
    public void Init()
    {
        NamedNodes.Clear();
        for (var i = 0; i < Map.Length; i++)
        {
            var point = Map[i];
            point.ID = i;
            point.neighbors.Clear();
            foreach (var id in point.neighbors_id)
            {
                if (id >= 0 && id < Map.Length) point.neighbors.Add(Map[id]);
                else Log.Error($"{Name}: waypoint {i} leads to {id}, which isn't there", this);
            }

            if (point.nodeName.Length > 0 && !NamedNodes.TryAdd(point.nodeName, point))
                Log.Warning($"WaypointNode with name \"{point.nodeName}\" already exists.", this);
        }

        nodes = Array.ConvertAll(Map, point => new WaypointListNode(point));
        init = true;
    }

    public WaypointData? Named(string name)
    {
        if (!init) Init();
        return NamedNodes.GetValueOrDefault(name);
    }

    /// <exception cref="KeyNotFoundException">The zone has no such waypoint.</exception>
    public Vector3 GetNamedPoint(string name) => Named(name)?.position ?? throw new KeyNotFoundException($"Not found point {name}");

    /// <summary>Of two that are equally near, the earlier one; none in an empty map.</summary>
    public WaypointData? FindClosestNode(Vector3 pos)
    {
        WaypointData? closest = null;
        var least = float.PositiveInfinity;
        foreach (var point in Map)
        {
            var distance = Vector3.DistanceSquared(point.position, pos);
            if (distance < least) (closest, least) = (point, distance);
        }

        return closest;
    }

    public void UnlockPoint(Vector3 pos) => FindClosestNode(pos)?.locked = false;

    /// <summary>Serves the request at once: the callback has run when it returns.</summary>
    public void InsertInQueue(Vector3 startPos, Vector3 endPos, List<IWaypoint> path, Action<bool>? callback, bool ignoreLockedPoint) =>
        Serve(new QueuePath(startPos, endPos, path, callback, ignoreLockedPoint));

    /// <summary>Leaves the request to <see cref="PathfinderUpdate"/>.</summary>
    public void Enqueue(QueuePath request) => queue.Enqueue(request);

    /// <summary>Serves the waiting requests, one a frame, until they have taken a frame's time in all. The rest waits for the next call.</summary>
    public Steps PathfinderUpdate()
    {
        var budget = TimeSpan.FromSeconds(Math.Max(Clock.RealDelta, ShortestBudget));
        while (budget > TimeSpan.Zero && queue.TryDequeue(out var request))
        {
            var start = Clock.Utc;
            Serve(request);
            budget -= Clock.Utc - start;
            yield return Wait.Frame;
        }
    }

    /// <summary>Reserves the destination; empty when there is no way.</summary>
    public List<IWaypoint> FindPath(Vector3 startPos, Vector3 endPos)
    {
        List<IWaypoint> path = [];
        TryFindPath(startPos, endPos, path, ignoreLock: false);
        return path;
    }

    void Serve(QueuePath request) => request.CompleteCalcuatePath(TryFindPath(request.startPos, request.endPos, request.storePath, request.ignoreLock));
}
