namespace Brisvale.Game;

/// <summary>Where the player may look: near the ways of the areas that are open. The rest is clouds. Points are the camera's, over the ground.</summary>
public sealed class OpenGround(List<TownMap.Point> points)
{
    /// <summary>World units from a way to what belongs to it: a garden, a pond, a bit of wood.</summary>
    const float Reach = 3.5f;

    /// <summary>World units from the middle of what lies around a way.</summary>
    const float Leeway = 2;

    /// <summary>What counts as around a way: a little more than the usual picture shows of it to each side.</summary>
    static readonly Vector2 Around = new(12.5f, 8.5f);

    readonly List<Vector2> ways = [];

    /// <summary>For each way the middle of those around it. At the rim that lies further in: from there the way is seen, and more land than clouds.</summary>
    readonly List<Vector2> middles = [];

    /// <param name="isOpen">Asked once for each way.</param>
    public void Find(Predicate<AreaType> isOpen)
    {
        ways.Clear();
        middles.Clear();
        foreach (var point in points)
            if (point.net == "town" && isOpen(point.area))
                ways.Add(TownSpace.CameraOver(TownSpace.ToWorld(point.at)).AsVector2());
        foreach (var way in ways) middles.Add(MiddleAround(way));
    }

    /// <summary>Whether it is a view of the open town, be it from its rim.</summary>
    public bool Holds(Vector2 view) => ways.Count == 0 || Vector2.Distance(Nearest(ways, view), view) <= Reach;

    /// <summary>The nearest view that the player's hand can reach from the middle of the town.</summary>
    public Vector2 Clamp(Vector2 view) => Clamp(view, Leeway);

    /// <summary>The nearest view that may be.</summary>
    /// <param name="view">Where the player wants to look.</param>
    /// <param name="now">The story may have led it further out; it isn't pulled back from there.</param>
    public Vector2 Clamp(Vector2 view, Vector2 now) => Clamp(view, Math.Max(Leeway, Vector2.Distance(Nearest(middles, now), now)));

    Vector2 Clamp(Vector2 view, float leeway)
    {
        if (ways.Count == 0) return view;
        var middle = Nearest(middles, view);
        return Vector2.Distance(middle, view) <= leeway ? view : middle + Vector2.Normalize(view - middle) * leeway;
    }

    static Vector2 Nearest(List<Vector2> spots, Vector2 view)
    {
        var (nearest, least) = (view, float.PositiveInfinity);
        foreach (var spot in spots)
            if (Vector2.DistanceSquared(spot, view) is var distance && distance < least)
                (nearest, least) = (spot, distance);
        return nearest;
    }

    Vector2 MiddleAround(Vector2 way)
    {
        var (sum, count) = (Vector2.Zero, 0);
        foreach (var other in ways)
            if (((other - way) / Around).LengthSquared() < 1)
                (sum, count) = (sum + other, count + 1);
        return sum / count;
    }
}
