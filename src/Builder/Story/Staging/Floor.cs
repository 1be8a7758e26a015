using System.Linq;
using Brisvale.Game;
using Point = Brisvale.Game.TownMap.Point;

namespace Brisvale.Builder;

/// <summary>Where people can stand and walk while the areas up to a given one are open.</summary>
sealed class Floor(TownMap map, AreaType lastOpen)
{
    /// <summary>Osgood's bath lies on the fountain; the way to it is the fountain's.</summary>
    public const string Tub = "tub", Fountain = "fountain";

    public static readonly Vector3 TubSeat = TownSpace.ToWorld(new Vector2(0.15f), height: 0.52f);

    /// <summary>Two who are nearer than this in the picture cover each other.</summary>
    static readonly Vector2 Elbowroom = new(0.8f, 1.1f);

    /// <summary>Enough for one who stands both aside and behind.</summary>
    static readonly Vector2 NextRow = new(0.5f, 0.45f);

    /// <summary>The spots of a place by their names' endings, in the order in which they are taken; "" is the door.</summary>
    static readonly string[] RowOrder = [".1", ".2", "", ".3", ".4", ".5", ".6", ".7", ".8", ".9"];

    const float HouseHeight = 3.2f;

    readonly Dictionary<int, Point> points = map.points.Where(x => x.net is "town" or "leaves" && x.area <= lastOpen).ToDictionary(x => x.id);

    public static Vector3 World(Point point) => TownSpace.ToWorld(point.at);

    public static float Length(IReadOnlyList<Point> route) => route.Zip(route.Skip(1), (a, b) => Vector2.Distance(a.at, b.at)).Sum();

    public TownMap.Plot Building(string id) => map.buildings.Find(x => x.id == id) ?? throw new ScriptFault($"the map has no building \"{id}\"");

    public Point Door(string place) => Named(place == Tub ? Fountain : place) ?? throw new ScriptFault($"\"{place}\" is no place, and nobody in this scene");

    /// <summary>The camera's aim for a place: those before it stand a little below the middle.</summary>
    public Vector3 Middle(string place) => map.buildings.Find(x => x.id == (place == Tub ? Fountain : place)) is { } plot
        ? TownSpace.ToWorld(plot.at + plot.size / 2)
        : World(Door(place)) + Vector3.UnitZ;

    /// <summary>The spots before a door. The door itself is taken late, and none that hides the building.</summary>
    public IEnumerable<Point> Row(string place, bool keepDoorFree) =>
        RowOrder.Where(x => x != "" || !keepDoorFree).Select(x => Named(place + x)).OfType<Point>().Where(x => !Hides(x, place));

    /// <summary>The first free one of the wanted spots, else the best one near the anchor.</summary>
    public Point FreeSpot(IEnumerable<Point> wanted, Point anchor, IReadOnlyList<Vector3> taken) =>
        wanted.Concat(points.Values.Where(x => x != anchor).OrderBy(x => Drawback(x, anchor))).First(x => IsFree(x, taken));

    public static bool IsFree(Point spot, IEnumerable<Vector3> taken) =>
        taken.All(other => !Shot.Covers(other, World(spot)) && !Shot.Covers(World(spot), other) && Vector2.Abs(Shot.Flat(other) - Shot.Flat(World(spot))) is var gap
            && (gap.X >= Elbowroom.X || gap.Y >= Elbowroom.Y || gap.X >= NextRow.X && gap.Y >= NextRow.Y));

    /// <summary>The shortest way to the nearest point that will do, with both ends; only the start when there is none.</summary>
    public List<Point> Route(Point from, Func<Point, bool> willDo)
    {
        var cameFrom = new Dictionary<Point, Point?>();
        var open = new PriorityQueue<(Point At, Point? Before), float>([((from, null), 0)]);
        while (open.TryDequeue(out var next, out var length))
        {
            if (!cameFrom.TryAdd(next.At, next.Before)) continue;
            if (willDo(next.At))
            {
                List<Point> route = [];
                for (var point = next.At; point != null; point = cameFrom[point]) route.Insert(0, point);
                return route;
            }

            foreach (var id in next.At.to)
                if (points.TryGetValue(id, out var neighbour))
                    open.Enqueue((neighbour, next.At), length + Vector2.Distance(next.At.at, neighbour.at));
        }

        return [from];
    }

    Point? Named(string name) => name.Length == 0 ? null : points.Values.FirstOrDefault(x => x.name == name);

    /// <summary>Side by side is better than one behind the other, and anything is better than behind a house.</summary>
    float Drawback(Point spot, Point anchor)
    {
        var way = World(spot) - World(anchor);
        return way.Length() + MathF.Abs(way.Z) / 2 + (way.Length() < 8 && map.buildings.Exists(x => Covers(x, spot)) ? 4 : 0)
            + (Hides(spot, anchor.name) ? 1.5f : 0);
    }

    bool Hides(Point spot, string place) => map.buildings.Exists(plot => plot.id == place) && MathF.Abs(World(spot).X - Middle(place).X) < 0.65f;

    static bool Covers(TownMap.Plot plot, Point spot)
    {
        var corner = plot.at + plot.size;
        if (spot.at.X > corner.X || spot.at.Y > corner.Y) return false;
        var gap = Shot.Flat(World(spot)) - Shot.Flat(TownSpace.ToWorld(plot.at + plot.size / 2));
        return MathF.Abs(gap.X) < (plot.size.X + plot.size.Y) * 0.354f && gap.Y < HouseHeight;
    }
}
