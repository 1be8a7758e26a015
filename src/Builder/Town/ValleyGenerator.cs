/*
 * Run reads the map and the lists of pictures, joins each plot with its rows into a BuildingPlan,
 * and writes from these plans all that the game needs of the valley. The checks come between
 * reading and writing; they report faults, and only IsWhole also takes a plan out. Sprite settings
 * are made of the rows, whether or not a plan uses them, while objects, steps and packs are made
 * of the plans that are left. TownPacks then fills the packs area by area.
 */
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the valley of its map and its lists of pictures: the sprites' settings, the buildings' objects and looks, the camera's limits.</summary>
sealed class ValleyGenerator : Generator
{
    /// <summary>Pictures that are finer than the canvas are packed at this share.</summary>
    const float FineScale = 0.7f;

    /// <summary>Of the twins for small windows; at the usual zoom they still have more pixels than such a window.</summary>
    const float LowScale = 0.8f;

    /// <summary>
    /// Ids of one building's steps run up from its own hundred, so it can have at most this many
    /// steps before they reach into the next one's.
    /// </summary>
    const int IdsOfABuilding = 100;

    const string LookNames = "resources/Languages/EN_Buildings.xml", Tiles = $"pictures/{Constants.PATH_TO_CUSTOMIZATION_SPRITES}";

    public override void Run(Generation work)
    {
        // Without a map nothing is written at all.
        if (MapFile.Read(work) is not { } map) return;
        foreach (var file in new[] { "map.xml", "ground.bytes" }.Where(file => work.Has("town/" + file)))
            work.Copy("town/" + file, "resources/Town/" + file);

        var rows = PictureRow.Read(work, "buildings", "offset_x", "offset_y", "sort_x", "sort_y");
        // Rows with an unknown building or layer are reported here but stay in the list, so their
        // sprites still get settings.
        foreach (var row in rows.Where(row => !IsUsed(map, row["building"])))
            work.Fault("town/buildings.tsv", row.Line, $"{MapFile.Name} has no plot for \"{row["building"]}\"");
        foreach (var row in rows.Where(row => !BuildingObjects.HasLayer(row.Layer)))
            work.Fault("town/buildings.tsv", row.Line, $"there is no layer \"{row.Layer}\"");
        // Plots that name the same picture share its rows. The list is made at once because
        // IsWhole reports faults: run again for each use of the plans, it would report them again.
        var plans = map.buildings.Select(plot => new BuildingPlan(plot, rows.Where(row => row["building"] == PicturesOf(plot))))
            .Where(plan => IsWhole(work, plan)).ToList();
        CheckPieces(work, rows);
        CheckLooks(work, plans);
        // One numbered state is enough to make a building staged, and then its other states, such
        // as "before", get atlases of their own too.
        var staged = rows.Where(row => int.TryParse(row["state"], out _)).Select(row => row["building"]).ToHashSet();
        var land = PictureRow.Read(work, "land");
        work.Write("pictures/town-sprites.xml", new XElement("Sprites", land.Concat(rows).Select(row => SpriteSettings(row, staged))));
        work.Write("templates/town/valley.xml", new XElement("Templates", Camera(map), Areas(map, plans, new BuildingObjects(work, rows))));
        work.Write("resources/SettingsBundles/BuildingsSettings.xml", Settings(plans, work.ReadXml("town/prices.xml")));

        TownPacks.WriteScenery(work);
        TownPacks.WriteTextures(work, land.Where(row => row["use"] == "texture").Select(row => row.Sprite));
        TownPacks.WriteTextures(work, map.areas.Select(area => new AreaPacks(area.name).LevelBackground));
        foreach (var area in plans.GroupBy(plan => plan.Plot.area)) TownPacks.WriteBuildings(work, area.Key, area);
    }

    /// <summary>Under which name the list has them.</summary>
    static string PicturesOf(TownMap.Plot plot) => plot.picture == "" ? plot.id : plot.picture;

    /// <summary>Sites are for all buildings of their size.</summary>
    static bool IsUsed(TownMap map, string building) => building.StartsWith("site-") || map.buildings.Exists(plot => PicturesOf(plot) == building);

    /// <summary>
    /// Story and home plots have to show something before they are built; the other kinds need
    /// their "built" pictures. A plan that lacks its state is left out of all that follows.
    /// </summary>
    static bool IsWhole(Generation work, BuildingPlan plan)
    {
        var needed = plan.Plot.kind is TownMap.PlotKind.Story or TownMap.PlotKind.Home ? BuildingPlan.Before : BuildingPlan.Built;
        if (!plan.States.Contains(needed)) work.Fault(MapFile.Name, 0, $"\"{plan.Plot.id}\" has no picture for the state \"{needed}\" in town/buildings.tsv");
        return plan.States.Contains(needed);
    }

    /// <summary>Two buildings in one piece would stand in each other.</summary>
    static void CheckPieces(Generation work, List<PictureRow> rows)
    {
        // A building may have one "main" for each state, so the key is both together. The first in
        // the list counts as the right one, and each further one is reported.
        foreach (var pieces in rows.Where(row => row.Layer == "main").GroupBy(row => (row["building"], row["state"])))
            foreach (var second in pieces.Skip(1))
                work.Fault("town/buildings.tsv", second.Line, $"\"{second["building"]}\" has its \"main\" for the state \"{second["state"]}\" in line {pieces.First().Line} already");
    }

    /// <summary>What the player chooses from is shown by a tile and a name.</summary>
    static void CheckLooks(Generation work, List<BuildingPlan> plans)
    {
        // The names wanted are the plot's id and the look, such as "mill.a". Without the file the
        // set is empty, and each look is reported as nameless.
        var names = work.ReadXml(LookNames)?.Elements("entry").Select(entry => (string?)entry.Attribute("name")).ToHashSet() ?? [];
        foreach (var plan in plans)
            foreach (var (index, look) in plan.Looks.Index())
            {
                // Looks are keys of the plan's states, so there is at least one row to point to.
                var line = plan.States[look].First().Line;
                if (index >= UICustomizeBuildingWindow.MostLooks)
                    work.Fault("town/buildings.tsv", line, $"\"{plan.Plot.id}\" has the look \"{look}\", and the player can choose from {UICustomizeBuildingWindow.MostLooks}");
                if (work.List(Tiles, TileOf(plan, look) + ".*") is [])
                    work.Fault("town/buildings.tsv", line, $"the look \"{look}\" of \"{plan.Plot.id}\" has no tile {Tiles}/{TileOf(plan, look)}");
                if (!names.Contains($"{plan.Plot.id}.{look}"))
                    work.Fault("town/buildings.tsv", line, $"the look \"{look}\" of \"{plan.Plot.id}\" has no name: {LookNames} lacks \"{plan.Plot.id}.{look}\"");
            }
    }

    /// <summary>What the shop sells has only one.</summary>
    static string TileOf(BuildingPlan plan, string look) => look == BuildingPlan.Built ? plan.Plot.id : $"{plan.Plot.id}-{look}";

    /// <summary>
    /// A texture stays out of the atlases and needs neither pivot nor unit. For the others, a
    /// density of 2 is packed at 0.7 of its size, which leaves 1.4 pixels for a canvas unit; a
    /// density of 1 or less is kept as it is.
    /// </summary>
    static XElement SpriteSettings(PictureRow row, HashSet<string> staged) => row["use"] == "texture"
        ? Xml.Element("sprite", ("name", row.Sprite), ("alone", true))
        : Xml.Element("sprite", ("name", row.Sprite), ("unit", row.Density * TownSpace.Unit), ("pivot", row.Pivot),
            ("scale", row.Density > 1 ? FineScale : 1), ("low", LowScale), ("atlas", AtlasOf(row, staged)));

    /// <summary>What is seen everywhere shares one; the rest goes by its folder. Of a building's stages or looks only one is needed at a time.</summary>
    static string AtlasOf(PictureRow row, HashSet<string> staged)
    {
        // This has to come first: a house with looks or stages would otherwise get atlases of its
        // own.
        if (row.Sprite.StartsWith("land/") || row.Sprite.StartsWith("buildings/shop/") || row["building"].StartsWith("house-"))
            return "land";
        // The look "a" of "mill" goes into "buildings/mill-a". A picture "square/roof" of a
        // building without stages or looks goes into "buildings/square", together with the others
        // of that folder.
        var isOneOfMany = staged.Contains(row["building"]) || BuildingPlan.IsLook(row["state"]);
        return "buildings/" + (isOneOfMany ? $"{row["building"]}-{row["state"]}" : row["picture"].Split('/')[0]);
    }

    static XElement Camera(TownMap map)
    {
        // Size and zoom are inverse: the greatest zoom gives the smallest camera size, so least
        // comes from mostZoom.
        float least = TownSpace.UsualCameraSize / map.mostZoom, most = TownSpace.UsualCameraSize / map.leastZoom;
        // It looks down, so the view reaches further in the camera's plane than half its height.
        float stretch = 1 / MathF.Cos(float.DegreesToRadians(TownSpace.Upright.X)), spare = most * (stretch - 1);
        Vector2 scale = new Vector2(1, stretch) / TownSpace.Unit, origin = TownSpace.CameraOver(Vector3.Zero).AsVector2();
        // The spare comes off the lower and the upper edge alike, and is worked out for the
        // largest size. With a tilt of 60 degrees stretch is 2, so a largest size of 10 gives a
        // spare of 10.
        var visible = Rect.Between(origin + map.view.Min * scale + new Vector2(0, spare), origin + map.view.Max * scale - new Vector2(0, spare));
        // The game opens on the area that stands first in the map, so the order there matters.
        var start = TownSpace.CameraOver(TownSpace.ToWorld(map.areas.FirstOrDefault()?.camera ?? Vector2.Zero));
        return Xml.Element("Object", ("name", "ValleyCamera"), ("position", start), ("angles", TownSpace.Upright)).With(
            Xml.Element("Camera", ("size", TownSpace.UsualCameraSize)),
            Xml.Element("CameraController",
                ("cameraVisibleRect", visible), ("minOrthographicSize", TownSpace.UsualCameraSize / Shot.Close),
                ("maxOrthographicSize", most),
                ("minOrthographicSizeTouch", least), ("maxOrthographicSizeTouch", most)));
    }

    /// <summary>
    /// An area without buildings gets its object too. All of them start inactive.
    /// </summary>
    static XElement Areas(TownMap map, List<BuildingPlan> plans, BuildingObjects objects) => Xml.Element("Object", ("name", Valley.Buildings)).With(
        map.areas.Select(area => Xml.Element("Object", ("name", area.name), ("active", false)).With(
            plans.Where(plan => plan.Plot.area == area.name)
                .Select(plan => plan.Plot.kind == TownMap.PlotKind.House ? objects.House(plan) : objects.Building(plan)))));

    /// <summary>
    /// A price that is missing or no number counts as 0. With "first" 50 and "perArea" 20, a look
    /// in the area of value 2 costs 90.
    /// </summary>
    static XElement Settings(List<BuildingPlan> plans, XElement? prices)
    {
        int Coins(string name) => int.TryParse(prices?.Attribute(name)?.Value, out var coins) ? coins : 0;

        // The index counts after the houses are left out, so the first building's ids start at 100
        // and the second's at 200. Putting a building in the middle of the map moves the ids of
        // those behind it.
        return new XElement("BuildingsSettings", new XElement("building", plans.Where(plan => plan.Plot.kind != TownMap.PlotKind.House).Select((plan, i) =>
            Xml.Element("item", ("name", plan.Plot.id)).With(
                new XElement("steps", Steps(plan, (i + 1) * IdsOfABuilding, Coins("first") + Coins("perArea") * (int)plan.Plot.area))))));
    }

    static IEnumerable<XElement> Steps(BuildingPlan plan, int id, int price)
    {
        // Each call takes the next id, so the order of the yields decides the ids. A story
        // building with the states before, 1, a and b gets, from 100 on: before, 1, built, a, b.
        XElement Step(string name, string type) => Xml.Element("item", ("name", name), ("stepType", type), ("backofficeId", id++));

        yield return Step(BuildingPlan.Before, "default");
        foreach (var step in plan.Steps) yield return Step(step, "progress");
        foreach (var look in plan.Looks)
        {
            // The shop has its own price for what it sells.
            yield return Step(look, "final").With(
                Xml.Element("customizationData", ("price", look == BuildingPlan.Built ? 0 : price), ("sprite", TileOf(plan, look))));
        }
    }
}
