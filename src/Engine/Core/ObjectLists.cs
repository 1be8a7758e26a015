using System.Runtime.InteropServices;

namespace Brisvale.Engine;

public static class ObjectLists
{
    /// <summary>Like Remove; false when it isn't there.</summary>
    // PERF: Remove asks every item before it by a virtual call, and each chip that falls or goes leaves several lists.
    public static bool RemoveSame<T>(this List<T> list, T item) where T : EngineObject
    {
        var items = CollectionsMarshal.AsSpan(list);
        for (var i = 0; i < items.Length; i++)
        {
            if (!ReferenceEquals(items[i], item)) continue;
            list.RemoveAt(i);
            return true;
        }

        return false;
    }
}
