using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>The graph of each zone: the map's points of its nets, and the seats.</summary>
sealed class WaypointAssets
{
    readonly record struct Seat(string Name, Vector2 At, float Height, TownMap.Point Door);

    readonly TownMap map;
    readonly List<Seat> seats = [];

    public WaypointAssets(Generation work, TownMap map)
    {
        this.map = map;
        foreach (var row in TableRow.Read(work, CastGenerator.Figures, "Seat")) row.Use(work, () => seats.Add(ReadSeat(row)));
    }

    public XElement Of(TownMap.Zone zone)
    {
        var points = map.points.Where(x => zone.nets.Contains(x.net)).DistinctBy(x => x.id).ToList();
        var index = points.Index().ToDictionary(x => x.Item.id, x => x.Index);
        var ways = points.Select(point => Xml.Of("item", new
        {
            nodeName = point.name,
            position = TownSpace.ToWorld(point.at, point.height),
            neighbors_id = point.to.Where(index.ContainsKey).Select(id => index[id]),
            point.area,
            // Scenes lead into the heap of leaves and onto the crocodiles' seats, and nobody strolls there.
            inside = point.net == "leaves" || map.buildings.Exists(x => x.id == point.net) ? "true" : null,
        }));
        // No way leads to a seat: one is put there, and walks away.
        var ownSeats = seats.Where(x => index.ContainsKey(x.Door.id)).Select(seat => Xml.Of("item", new
        {
            nodeName = seat.Name,
            position = TownSpace.ToWorld(seat.At),
            neighbors_id = index[seat.Door.id],
            seat.Door.area,
            inside = true,
            seat = seat.Height,
        }));
        return Xml.Of(nameof(WaypointPathfinder), null, Xml.Of("map", null, ways, ownSeats));
    }

    Seat ReadSeat(TableRow row) => new(row["Seat"], new Vector2(row.Number("X", -3, 3), row.Number("Y", -3, 3)), row.Number("Height", 0, 3),
        map.points.Find(x => x.name == row["Way out"]) ?? throw new FormatException($"the map has no point \"{row["Way out"]}\""));
}
