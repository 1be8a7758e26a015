namespace Match3Engine;

public static partial class Utils
{
    /// <summary>None when no element fits.</summary>
    public static T? GetRandomElement<T>(List<T> srcList, Predicate<T> cond) =>
        GetRandomElements(srcList, cond, 1) is [var found] ? found : default;

    /// <summary>Each element at most once; fewer when not so many fit.</summary>
    public static List<T> GetRandomElements<T>(List<T> srcList, Predicate<T> cond, int count)
    {
        var left = srcList.FindAll(cond);
        var drawn = new List<T>();
        while (drawn.Count < count && left.Count > 0)
        {
            var i = Rand.Int(0, left.Count);
            drawn.Add(left[i]);
            left.RemoveAt(i);
        }

        return drawn;
    }

    /// <summary>For arrays, too. No element stays in its place.</summary>
    public static void ShuffleList<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = Rand.Int(0, i);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
