/*
 * Reports faults in the map's paths and changes nothing. Run first looks for links to missing
 * points and for one-way links, then walks the streets from the square for each area that has
 * buildings, with the points up to that area open, and at last looks for homes without a waypoint
 * inside. Reach follows only links that lead both ways, so one missing way back can cut off the
 * doors behind it.
 */
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Every way leads back, too. Every building has a door that can be reached from the square, and left again, as soon as its area is open.</summary>
static class DoorCheck
{
    const string Square = "square", Streets = "town";

    public static void Run(Generation work, TownMap map)
    {
        var ids = map.points.Select(x => x.id).ToHashSet();
        foreach (var point in map.points.Where(x => !ids.IsSupersetOf(x.to)))
            work.Fault(MapFile.Name, Item("points", $"{point.id}"), $"point {point.id} leads to {point.to.Find(id => !ids.Contains(id))}, and there is no such point");
        var oneWay = FindOneWay(map.points);
        foreach (var (point, from) in oneWay) work.Fault(MapFile.Name, Item("points", $"{point.id}"), $"point {point.id} has no way back to {from.id}");

        var streets = map.points.Where(x => x.net == Streets).ToList();
        foreach (var area in map.buildings.GroupBy(x => x.area))
        {
            var reached = Reach(streets.FindAll(x => x.area <= area.Key));
            // A one-way link with just one end reached lies at the edge of the reached points. The
            // first on the list is offered as a hint for all unreached doors of this area; if
            // there is none, Find gives a pair of nulls.
            var gap = oneWay.Find(way => reached.Contains(way.Point) != reached.Contains(way.From));
            foreach (var building in area.Where(x => !reached.Exists(point => point.name == x.id)))
            {
                var what = !streets.Exists(x => x.name == building.id) ? "is no waypoint"
                    : $"can't be reached from the square while {area.Key} is the last open area" + (gap.Point is null ? "" : $": point {gap.Point.id} has no way back to {gap.From.id}");
                work.Fault(MapFile.Name, Item("buildings", building.id), $"the door of \"{building.id}\" {what}");
            }
        }

        foreach (var home in map.buildings.Where(x => x.kind == TownMap.PlotKind.Home && !map.points.Exists(point => point.net == x.id)))
            work.Fault(MapFile.Name, Item("buildings", home.id), $"\"{home.id}\" is a home, and nobody can be inside: no waypoint has the net \"{home.id}\"");

        XElement Item(string list, string id) => work.ReadXml(MapFile.Name)!.Elements(list).Elements().First(x => (string?)x.Attribute("id") == id);
    }

    /// <summary>The points that lack a way back to where one comes from.</summary>
    static List<(TownMap.Point Point, TownMap.Point From)> FindOneWay(List<TownMap.Point> points)
    {
        // A lookup copes with ids that occur twice or not at all. If a leads to b, but b not to a,
        // the pair is (b, a).
        var known = points.ToLookup(x => x.id);
        return [.. points.SelectMany(from => from.to.SelectMany(id => known[id]), (from, point) => (point, from)).Where(way => !way.point.to.Contains(way.from.id))];
    }

    /// <summary>The points that ways in both directions join to the square.</summary>
    static List<TownMap.Point> Reach(List<TownMap.Point> open)
    {
        var left = open.DistinctBy(x => x.id).ToDictionary(x => x.id);
        var reached = open.FindAll(x => x.name == Square);
        // The list grows while it is walked, hence the index. Remove comes last in the test, since
        // a point refused here for want of a way back may still be joined through another
        // neighbour.
        for (var i = 0; i < reached.Count; i++)
        {
            foreach (var id in reached[i].to)
                if (left.TryGetValue(id, out var next) && next.to.Contains(reached[i].id) && left.Remove(id))
                    reached.Add(next);
        }

        return reached;
    }
}
