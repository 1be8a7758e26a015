/*
 * Turns the waypoint objects below this one into the data of a pathfinder. FillData gathers them,
 * checks them with IsSound, and only then bakes them into a new map, so a faulty graph never
 * replaces the old one. The list Map is shared by these steps, and its order decides the IDs.
 */
namespace Brisvale.Game;

/// <summary>Makes a zone's graph of the waypoints below it. The valley's own zones come from its map instead.</summary>
public sealed class EditorWaypointPathfinder : Behaviour
{
    public WaypointPathfinder? pathfinder;
    public WaypointPathfinder.WaypointMethod searchMethod = WaypointPathfinder.WaypointMethod.ClosestWaypoint;

    readonly List<WaypointNode> Map = [];

    /// <summary>A graph with a fault is logged, and the zone stays as it was.</summary>
    public void FillData()
    {
        Map.Clear();
        Host.FindAll(Map);
        // Has to come before the check, which would otherwise count an empty entry as a neighbour.
        foreach (var node in Map) node.neighbors.RemoveAll(x => x == null);
        if (!IsSound()) return;
        if (pathfinder == null)
        {
            Log.Error("pathfinder is null", this);
            return;
        }

        pathfinder.SearchMethod = searchMethod;
        pathfinder.Map = [.. Map.ConvertAll(Bake)];
        // Rebuilds the names, neighbour links and search records, which still belong to the old
        // map.
        pathfinder.Init();
    }

    bool IsSound()
    {
        HashSet<string> names = [];
        for (var id = 0; id < Map.Count; id++)
        {
            var node = Map[id];
            var fault = node.neighbors.Count == 0 ? $"{id} wp.neighbors.Count = 0"
                : !node.neighbors.TrueForAll(Map.Contains) ? $"{id} leads out of the zone"
                : node.nodeName.Length > 0 && !names.Add(node.nodeName) ? $"WaypointNode with name \"{node.nodeName}\" already exists."
                : null;
            if (fault is null) continue;
            Log.Error(fault, node);
            return false;
        }

        return true;
    }

    /// <summary>
    /// A neighbour's place in the list becomes its ID, since Init numbers the points in the same
    /// order. IsSound has ruled out an index of -1.
    /// </summary>
    WaypointData Bake(WaypointNode node) => new()
    {
        nodeName = node.nodeName,
        inAnimation = node.inAnimation,
        animationPlayType = node.animationPlayType,
        playTime = node.playTime,
        position = node.position,
        neighbors_id = node.neighbors.ConvertAll(Map.IndexOf),
    };
}
