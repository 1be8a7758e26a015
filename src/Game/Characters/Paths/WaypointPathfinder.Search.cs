namespace Brisvale.Game;

public sealed partial class WaypointPathfinder
{
    // PERF: one record for each waypoint, used by all searches, so that a search allocates nothing.
    readonly OpenList openList = new();
    WaypointListNode[] nodes = [];
    int search;

    /// <summary>The shortest way between the waypoints nearest to both points. It stays out of closed areas unless an end lies there.</summary>
    /// <param name="startPos">Its waypoint is released.</param>
    /// <param name="endPos">Its waypoint is reserved.</param>
    /// <param name="returnPath">Is emptied first.</param>
    /// <param name="ignoreLock">Takes a reserved destination too, and reserves none.</param>
    public bool TryFindPath(Vector3 startPos, Vector3 endPos, List<IWaypoint> returnPath, bool ignoreLock)
    {
        if (!init) Init();
        returnPath.Clear();
        if (FindClosestNode(startPos) is not { } start || FindClosestNode(endPos) is not { } end) return false;
        start.locked = false;
        if (!ignoreLock && end.locked || !Search(start, end)) return false;

        for (var node = nodes[end.ID]; node is not null; node = node.parent) returnPath.Add(node.Point);
        returnPath.Reverse();
        if (SearchMethod == WaypointMethod.ExactPosition) EndAt(endPos, returnPath);
        if (returnPath.Count > 1 && IsPast(startPos, returnPath[0], returnPath[1])) returnPath.RemoveAt(0);
        end.locked |= !ignoreLock;
        return true;
    }

    /// <summary>Whether it is nearer to the other point than this waypoint is, which would be a detour then.</summary>
    static bool IsPast(Vector3 pos, IWaypoint waypoint, IWaypoint other) =>
        Vector3.Distance(pos, other.position) < Vector3.Distance(waypoint.position, other.position);

    static void EndAt(Vector3 endPos, List<IWaypoint> path)
    {
        if (Num.Same(endPos, path[^1].position)) return;
        if (path.Count > 1 && IsPast(endPos, path[^1], path[^2])) path.RemoveAt(path.Count - 1);
        path.Add(new Waypoint(endPos));
    }

    bool Search(WaypointData start, WaypointData end)
    {
        var lastArea = (AreaType)Math.Max((int)PathfinderManager.LastOpenArea, Math.Max((int)start.area, (int)end.area));
        search++;
        openList.Clear();
        Open(nodes[start.ID], null, 0, end);
        while (openList.Count > 0)
        {
            var current = openList.BHGetLowest();
            if (current.Point == end) return true;
            NeighbourCheck(current, end, lastArea);
        }

        return false;
    }

    void NeighbourCheck(WaypointListNode current, WaypointData end, AreaType lastArea)
    {
        foreach (var point in current.Point.neighbors)
        {
            if (point.area > lastArea) continue;
            var node = nodes[point.ID];
            var cost = current.G + Vector3.Distance(current.Point.position, point.position);
            if (node.search != search)
            {
                Open(node, current, cost, end);
            }
            else if (node.sortedIndex >= 0 && cost < node.G)
            {
                (node.parent, node.G) = (current, cost);
                openList.BHSortNode(node);
            }
        }
    }

    void Open(WaypointListNode node, WaypointListNode? parent, float cost, WaypointData end)
    {
        (node.search, node.parent, node.G, node.H) = (search, parent, cost, Vector3.Distance(node.Point.position, end.position));
        openList.BHInsertNode(node);
    }
}
