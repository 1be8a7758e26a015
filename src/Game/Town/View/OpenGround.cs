namespace Brisvale.Game;

/// <summary>Where the player may look: near the ways of the areas that are open. The rest is clouds. Points are the camera's, over the ground.</summary>
public sealed class OpenGround(List<TownMap.Point> points)
{
    /// <summary>World units from a way to what belongs to it: a garden, a pond, a bit of wood.</summary>
    const float Reach = 3.5f;

    readonly List<Vector2> ways = [];

    /// <param name="isOpen">Asked once for each way.</param>
    public void Find(Predicate<AreaType> isOpen)
    {
        ways.Clear();
        foreach (var point in points)
            if (point.net == "town" && isOpen(point.area))
                ways.Add(TownSpace.CameraOver(TownSpace.ToWorld(point.at)).AsVector2());
    }

    public bool Holds(Vector2 view) => Clamp(view) == view;

    /// <summary>The view itself, or the nearest one that may be.</summary>
    public Vector2 Clamp(Vector2 view)
    {
        var (nearest, least) = (view, float.PositiveInfinity);
        foreach (var way in ways)
            if (Vector2.DistanceSquared(way, view) is var distance && distance < least)
                (nearest, least) = (way, distance);
        return least <= Reach * Reach || ways.Count == 0 ? view : nearest + Vector2.Normalize(view - nearest) * Reach;
    }
}
