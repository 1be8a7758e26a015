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
        while (drawn.Count < count && left.Count > 0) drawn.Add(TakeRandom(left));
        return drawn;
    }

    /// <summary>The element leaves the list.</summary>
    public static T TakeRandom<T>(List<T> list)
    {
        var place = Rand.Int(0, list.Count);
        var taken = list[place];
        list.RemoveAt(place);
        return taken;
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
