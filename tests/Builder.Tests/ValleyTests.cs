/*
 * Builds a tiny town from templates, prices, a map, a list of pictures and painted images, with
 * three mistakes among them. It checks first that the mistakes are named, then starts the game
 * without a screen on what was built and looks at the one sound building: its price, its picture,
 * its position and its hit area.
 */
using System.IO;
using Brisvale.Game;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class ValleyTests
{
    /// <summary>
    /// Written with spaces for reading. They become tabs when the list is written, so no value in
    /// it may contain a space.
    /// </summary>
    const string Columns = "picture building state layer width height density pivot_x pivot_y offset_x offset_y sort_x sort_y\n";

    [Fact]
    public void A_building_in_the_map_and_the_list_gets_its_object_and_its_looks_and_what_is_wrong_is_named()
    {
        using var content = new ContentFolder();
        content.Write("templates/town/building.xml", """
            <Templates>
              <Object name="Building"><BuildingHolon /><Object name="dust"><Particles /></Object></Object>
              <Object name="SiteBalloons" />
            </Templates>
            """);
        content.Write("town/prices.xml", """<LookPrices first="100" perArea="10" />""");
        content.Write("town/map.xml", """
            <TownMap view="-900 -900 1800 1800" leastZoom="0.6" mostZoom="1.5">
              <areas><item name="Area2" camera="0 0" /></areas>
              <buildings>
                <item id="mill" kind="story" area="Area2" at="2 2" size="2 2" />
                <item id="ghost" kind="story" area="Area2" at="6 6" size="2 2" />
                <item id="lost" kind="story" area="Area2" at="here" size="2 2" />
              </buildings>
            </TownMap>
            """);
        string[] rows = ["x/plot mill before", "x/red mill a", "x/blue mill b", "x/site site-2x2 built", "x/missing mill c"];
        content.Write("town/buildings.tsv", (Columns + string.Concat(Array.ConvertAll(rows, row => row + " main 90 90 1 45 90 0 0 0 0\n"))).Replace(' ', '\t'));
        foreach (var name in (string[])["plot", "red", "blue", "site"])
        {
            // The painted part has its middle at 22.5, 67.5, which is 22.5 pixels left of and
            // above the pivot at 45, 90. The hit area is expected at -0.25, 0.25, so 90 pixels
            // make one unit.
            content.Paint("picture.png", 90, 90, new(0, 45, 45, 90), SkiaSharp.SKColors.Red);
            Directory.CreateDirectory(Path.Combine(content.Content, "pictures/buildings/x"));
            File.Move(Path.Combine(content.Content, "picture.png"), Path.Combine(content.Content, $"pictures/buildings/x/{name}.webp"));
        }

        // Has to run before the app starts, as the town below is made from what was built.
        var faults = content.Build().ConvertAll(fault => fault.ToString());
        Assert.Contains(faults, fault => fault.StartsWith("town/map.xml(6): "));
        Assert.Contains(faults, fault => fault.StartsWith("town/buildings.tsv(6): "));
        Assert.Contains(faults, fault => fault.Contains("\"ghost\" has no picture"));

        using var app = App.Headless();
        var land = Templates.Make(Valley.Buildings);
        var town = new LocationController();
        town.LinkBuildings();
        // Only mill gets an object, since ghost and lost were named as faults.
        var mill = Assert.Single(town.GetBuildings().Values);
        // Look b in Area2 costs 100 + 2 × 10 = 120.
        Assert.Equal((120, "mill-b"), (mill.SkinOptions["b"].Price, mill.SkinOptions["b"].UISprite));
        land.Transform.Child("Area2")!.Host.SetActive(true);
        // Brings the mill from its plot to the state built, where it shows its first look, x/red.
        mill.StepProgress("built");
        var picture = land.Find<SpriteView>()!;
        Assert.Equal("buildings/x/red", picture.Sprite!.Name);
        // The mill stands at 2, 2 and is 2 by 2 in size, so its middle is at 3, 3.
        Assert.True(Vector3.Distance(TownSpace.ToWorld(new Vector2(3, 3)), picture.Transform.Position) < 0.01f);
        // Only its lower left quarter is painted.
        Assert.True(Vector3.Distance(new Vector3(-0.25f, 0.25f, 0), picture.Host.Get<HitArea>()!.Center) < 0.01f);
    }
}
