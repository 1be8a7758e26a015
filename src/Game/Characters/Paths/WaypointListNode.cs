namespace Brisvale.Game;

/// <summary>What a search knows of one waypoint.</summary>
sealed class WaypointListNode(WaypointData point)
{
    public readonly WaypointData Point = point;
    public WaypointListNode? parent;

    /// <summary>The way so far, and the straight line that is left.</summary>
    public float G, H;

    /// <summary>Its place in the heap, while it is open.</summary>
    public int sortedIndex = -1;

    /// <summary>The last search that reached it; in any other it is neither open nor closed.</summary>
    public int search;

    public float F => G + H;
}
