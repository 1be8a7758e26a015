using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Fills the folders of the town's packs. They name the pictures; the pixels stay in the atlases.</summary>
static class TownPacks
{
    /// <summary>The scenery of each area goes into its pack; the rim belongs to none.</summary>
    public static void WriteScenery(Generation work)
    {
        foreach (var group in work.ReadXml("town/scenery.xml")?.Element("groups")?.Elements() ?? [])
        {
            var name = (string?)group.Attribute("area") ?? "";
            var scenery = new XElement(nameof(TownScenery), group.Elements());
            if (name == "Rim") work.Write($"resources/{TownScenery.Rim}.xml", scenery);
            else if (Enum.TryParse(name, out AreaType area)) work.Write(PackPlan.Source(new AreaPacks(area).Land, AreaPacks.Scenery) + ".xml", scenery);
            else work.Fault("town/scenery.xml", group, $"unknown area \"{name}\"");
        }
    }

    /// <param name="work">Takes the files.</param>
    /// <param name="area">Where they stand.</param>
    /// <param name="plans">Its buildings and houses.</param>
    public static void WriteBuildings(Generation work, AreaType area, IEnumerable<BuildingPlan> plans)
    {
        var packs = new AreaPacks(area);
        string PackOf(BuildingPlan plan, string state) =>
            plan.Plot.kind == TownMap.PlotKind.House ? packs.Land : state == BuildingPlan.Before ? packs.Before : packs.Mended;

        var pictures = plans.SelectMany(plan => plan.States.SelectMany(state => state), (plan, row) => (Pack: PackOf(plan, row["state"]), row.Sprite));
        foreach (var pack in pictures.Distinct().GroupBy(x => x.Pack, x => x.Sprite))
            work.Write(PackPlan.Source(pack.Key, AreaPacks.AtlasPath) + ".xml", Xml.Element(nameof(SpriteAssetData), ("m_Sprites", pack)));
    }

    /// <summary>Each names itself, unless somebody has laid a picture in its place.</summary>
    public static void WriteTextures(Generation work, IEnumerable<string> names)
    {
        foreach (var name in names)
        {
            var file = PackPlan.Source(Constants.TEXTURES_BUNDLE_NAME, Bundle.Pictures + name);
            if (!work.Has(file + ".png")) work.Write(file + ".txt", name);
        }
    }
}
