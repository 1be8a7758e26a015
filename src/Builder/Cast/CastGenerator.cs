/*
 * Turns the map and the table of figures into templates, waypoint graphs and settings, after
 * DoorCheck has reported faults in the map. Without a map nothing is written; without the table
 * only the check runs. The cast has to be complete before SmallTalk and DailyLife start, since
 * both look up the names of their rows in it.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the town's people of the tables in content/cast and of the map: templates, waypoints, and what they do all day.</summary>
sealed class CastGenerator : Generator
{
    public const string Figures = "cast/figures.md";

    public override void Run(Generation work)
    {
        if (MapFile.Read(work) is not { } map) return;
        DoorCheck.Run(work, map);
        if (!work.Has(Figures)) return;

        var ways = new WaypointAssets(work, map);
        foreach (var zone in map.zones) work.Write($"resources/{PathfinderManager.Folder}/{zone.name}.xml", ways.Of(zone));

        OrderedDictionary<string, Figure> cast = [];
        foreach (var row in TableRow.Read(work, Figures, "Puppet"))
        {
            // A FormatException from the Figure's constructor or for a name already taken becomes
            // a fault at this row. The row is left out, and the others still go through.
            row.Use(work, () =>
            {
                if (!cast.TryAdd(row["Who"], new Figure(work, row, map))) throw new FormatException($"\"{row["Who"]}\" is there already");
            });
        }

        work.Write("templates/cast/figures.xml", Xml.Of("Templates", null, cast.Values.Select(x => x.ToTemplate())));
        work.Write($"resources/Blueprints/ResBundles/{CharacterAssetDataBase.Folder}/{CharacterAssetDataBase.AssetName}.xml",
            Xml.Of(nameof(CharacterAssetDataBase), null,
                Xml.Of("assetDatas", null, cast.Keys.Select(name =>
                    Xml.Of("item", new { name, bundleName = CharacterAssetDataBase.Bundle, bundlePath = name, resourcePath = name })))));
        new SmallTalk(work, cast).Write();
        new DailyLife(work, map, cast).Write();
    }
}
