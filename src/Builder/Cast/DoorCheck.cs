using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Every building has a door that can be reached from the square, and left again, as soon as its area is open.</summary>
static class DoorCheck
{
    const string Square = "square", Streets = "town";

    public static void Run(Generation work, TownMap map)
    {
        var streets = map.points.Where(x => x.net == Streets).ToList();
        foreach (var area in map.buildings.GroupBy(x => x.area))
        {
            var reached = Reach(streets.FindAll(x => x.area <= area.Key));
            foreach (var building in area.Where(x => !reached.Contains(x.id)))
            {
                var what = streets.Exists(x => x.name == building.id)
                    ? $"can't be reached from the square while {area.Key} is the last open area"
                    : "is no waypoint";
                var item = work.ReadXml(MapFile.Name)!.Elements("buildings").Elements().First(x => (string?)x.Attribute("id") == building.id);
                work.Fault(MapFile.Name, item, $"the door of \"{building.id}\" {what}");
            }
        }
    }

    /// <summary>The names of the points that ways in both directions join to the square.</summary>
    static HashSet<string> Reach(List<TownMap.Point> open)
    {
        var left = open.DistinctBy(x => x.id).ToDictionary(x => x.id);
        var reached = open.FindAll(x => x.name == Square);
        for (var i = 0; i < reached.Count; i++)
        {
            foreach (var id in reached[i].to)
                if (left.TryGetValue(id, out var next) && next.to.Contains(reached[i].id) && left.Remove(id))
                    reached.Add(next);
        }

        return [.. reached.Select(x => x.name)];
    }
}
