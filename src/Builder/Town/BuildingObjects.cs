using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the objects of buildings. What all of them have, the template "Building" says.</summary>
/// <param name="work">Takes the faults.</param>
/// <param name="rows">All pictures of buildings.</param>
sealed class BuildingObjects(Generation work, List<PictureRow> rows)
{
    /// <summary>With a building's id behind it, the template of one that has more than the others.</summary>
    const string Own = "Building-";

    /// <summary>Each of these layers plays the clip "Town" + its name.</summary>
    static readonly string[] MovingLayers = ["wheel", "sails", "water", "flag", "smoke", "beam"];

    static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(TownSpace.Upright.X));

    readonly Dictionary<PictureRow, Silhouette?> silhouettes =
        rows.Where(IsTouched).AsParallel().Select(row => (row, Silhouette.Of(work, row))).ToDictionary();

    readonly HashSet<string?> ownTemplates = [.. work.ReadXml("templates/town/building.xml")?.Elements().Select(x => (string?)x.Attribute("name")) ?? []];

    /// <summary>A house only stands there. It takes a tap, so that what is behind it doesn't.</summary>
    public XElement House(BuildingPlan plan) =>
        Xml.Element("Object", ("name", plan.Plot.id), ("position", Middle(plan))).With(Layers(plan.States[BuildingPlan.Built]));

    public XElement Building(BuildingPlan plan)
    {
        string[] skins = [BuildingPlan.Before, .. plan.Steps.Union(plan.Looks)];
        var size = plan.Plot.size;
        var site = rows.FindAll(row => row["building"] == $"site-{size.X}x{size.Y}");
        if (site.Count == 0) work.Fault(MapFile.Name, 0, $"\"{plan.Plot.id}\": no picture of a site of {size.X} x {size.Y} cells");
        var reach = (size.X + size.Y) / 4;
        var template = ownTemplates.Contains(Own + plan.Plot.id) ? Own + plan.Plot.id : "Building";
        return Xml.Element("Use", ("template", template), ("name", plan.Plot.id), ("position", Middle(plan))).With(
            Xml.Element("BuildingHolon", ("buildingName", plan.Plot.id), ("buildingSkins", skins.Select(skin => $"#self/skins/{skin}"))),
            Xml.Element("BuildingInteract", ("handlePressEvent", plan.Looks.Length > 1), ("goEffect", "Tap" + plan.Plot.tap),
                ("particlesAnchor", Middle(plan) + Vector3.Transform(Vector3.UnitY * (0.5f + reach / 2), Upright))),
            Xml.Element("BuildingInteractGoToModifier", ("pointName", plan.Plot.id)),
            Xml.Element("Object", ("name", "icon"), ("position", new Vector3(0, 1.2f + reach / 2, 0))),
            Xml.Element("Object", ("name", "dust")).With(Xml.Element("Particles", ("shape", $"Box {reach * 2.4f:0.##} {reach * 1.3f:0.##}"))),
            Xml.Element("Object", ("name", "skins")).With(skins.Select(skin => Skin(plan, skin, site))));
    }

    public static bool HasLayer(string name) => name is "main" or "ground" or "back" or "front" or "cover" or "cabin" || MovingLayers.Contains(name);

    static bool IsTouched(PictureRow row) => row.Layer is "main" or "ground" or "back" or "front" or "wheel";

    static Vector3 Middle(BuildingPlan plan) => TownSpace.ToWorld(plan.Plot.at + plan.Plot.size / 2);

    XElement Skin(BuildingPlan plan, string skin, List<PictureRow> site)
    {
        var done = Layers(plan.States[plan.StateOf(skin)]);
        if (skin == BuildingPlan.Before) return Xml.Element("Object", ("name", skin)).With(done);

        // What stands already rises from the site of the next stage.
        var below = plan.StageBelow(skin) is { } stage ? plan.States[stage].Where(row => row.Layer == "main") : [];
        return Xml.Element("Object", ("name", skin), ("active", false)).With(
            Xml.Element("BuildingSkinHolon", ("goBuildingState", "#self/site"), ("goWaitingForButtonState", "#self/ready"), ("goBuildState", "#self/done")),
            Xml.Element("Object", ("name", "done")).With(done),
            Xml.Element("Object", ("name", "site"), ("active", false)).With(Layers([.. site, .. below])),
            Xml.Element("Object", ("name", "ready"), ("active", false)).With(Layers([.. site, .. below]), Balloons(plan.Plot.size)));
    }

    /// <summary>At the left and the right corner of a site that is done.</summary>
    static IEnumerable<XElement> Balloons(Vector2 size) => new[] { -1, 1 }.Select(side =>
        Xml.Element("Use", ("template", "SiteBalloons"), ("name", $"balloons{side}"),
            ("position", TownSpace.ToWorld(new Vector2(side, -side) * size * 0.45f + new Vector2(0.2f)))));

    IEnumerable<XElement> Layers(IEnumerable<PictureRow> layers)
    {
        var hub = layers.FirstOrDefault(row => row.Layer == "wheel");
        return layers.Select(row => row.Layer == "cabin" && hub is not null ? Cabin(row, hub.Pair("offset")) : Layer(row));
    }

    XElement Layer(PictureRow row)
    {
        var place = Place(row, row.Pair("offset"));
        var picture = Xml.Element("SpriteView", ("sprite", row.Sprite), ("order", row.Layer == "ground" ? -1 : null));
        place.Add(HitArea(row));
        if (!MovingLayers.Contains(row.Layer)) return place.With(picture);
        if (row.Layer == "water") place.Add(Xml.Element("TweenPlayer", ("of", "Scale"), ("from", 0f), ("to", 1f), ("time", 0.8f), ("auto", true)));
        return place.With(Moving("Town" + char.ToUpper(row.Layer[0]) + row.Layer[1..], null).With(picture));
    }

    /// <summary>It hangs on an arm that turns with the wheel, and turns against that to stay upright.</summary>
    static XElement Cabin(PictureRow row, Vector2 hub) => Place(row, hub).With(
        Moving("TownWheel", null).With(
            Moving("TownCabin", new Vector3(InPicture(row.Pair("offset") - hub), 0)).With(Xml.Element("SpriteView", ("sprite", row.Sprite)))));

    static XElement Moving(string clip, Vector3? position) =>
        Xml.Element("Object", ("name", clip), ("position", position)).With(Xml.Element("ClipPlayer", ("clips", clip), ("auto", clip)));

    /// <summary>A layer stands on its sorting point, and is moved from there within the picture's plane, which keeps its distance.</summary>
    static XElement Place(PictureRow row, Vector2 offset)
    {
        var ground = TownSpace.ToWorld(row.Pair("sort"));
        var position = ground + Vector3.Transform(new Vector3(InPicture(offset) - TownSpace.ToPicture(ground), 0), Upright);
        return Xml.Element("Object", ("name", row["picture"].Split('/')[^1]), ("position", position), ("angles", TownSpace.Upright));
    }

    static Vector2 InPicture(Vector2 canvas) => new Vector2(canvas.X, -canvas.Y) / TownSpace.Unit;

    // What lies flat is touched only where nobody and nothing stands on it.
    XElement? HitArea(PictureRow row) => silhouettes.GetValueOrDefault(row) is not { } shape ? null : Xml.Element("HitArea",
        ("center", new Vector3(shape.Box.Center, row.Layer == "ground" ? 10 : 0)), ("size", new Vector3(shape.Box.Size, 0.01f)), ("strips", shape.Strips));
}
