/*
 * Hands a path search its cheapest open waypoint first, by F. Each node carries its own index in
 * the heap, so a node whose cost has fallen can rise from where it is without being looked for.
 * Swap keeps index and list in step.
 */
namespace Brisvale.Game;

/// <summary>The open waypoints of a search, as a binary heap. Among equals, the earlier one stays on top.</summary>
sealed class OpenList
{
    readonly List<WaypointListNode> sortedOpenList = [];

    public int Count => sortedOpenList.Count;

    public void Clear() => sortedOpenList.Clear();

    public void BHInsertNode(WaypointListNode node)
    {
        node.sortedIndex = Count;
        sortedOpenList.Add(node);
        BHSortNode(node);
    }

    /// <summary>After its estimate has fallen.</summary>
    public void BHSortNode(WaypointListNode node)
    {
        while (node.sortedIndex > 0 && sortedOpenList[(node.sortedIndex - 1) / 2] is var above && node.F < above.F) Swap(node, above);
    }

    /// <summary>
    /// Needs at least one node. The last node takes the top's place and sinks; if it was the only
    /// one, nothing is left to sink.
    /// </summary>
    public WaypointListNode BHGetLowest()
    {
        var (lowest, last) = (sortedOpenList[0], sortedOpenList[^1]);
        Swap(lowest, last);
        sortedOpenList.RemoveAt(Count - 1);
        if (Count > 0) Sink(last);
        // Marks the node as closed: the search updates only nodes whose index is 0 or more.
        lowest.sortedIndex = -1;
        return lowest;
    }

    void Sink(WaypointListNode node)
    {
        // The children of index 1 are 3 and 4.
        for (var left = 2 * node.sortedIndex + 1; left < Count; left = 2 * node.sortedIndex + 1)
        {
            var child = sortedOpenList[left];
            if (left + 1 < Count && sortedOpenList[left + 1].F < child.F) child = sortedOpenList[left + 1];
            if (node.F <= child.F) return;
            Swap(node, child);
        }
    }

    void Swap(WaypointListNode a, WaypointListNode b)
    {
        (a.sortedIndex, b.sortedIndex) = (b.sortedIndex, a.sortedIndex);
        (sortedOpenList[a.sortedIndex], sortedOpenList[b.sortedIndex]) = (a, b);
    }
}
