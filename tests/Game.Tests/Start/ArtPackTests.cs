/*
 * Runs the whole game headless against a PackServer that offers altered packs, then looks in the
 * running game for what they changed. The two switches at the end belong together: Newer builds a
 * pack with one small change for a kind, and IsNewer looks for the trace of that change. Packs are
 * offered before EnterTown, which sets off the requests. Where a test enters the town twice, the
 * first visit fetches the packs and the second shows what has become of them.
 */
using System.IO;
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The packs of the town, its people and its windows, in the whole game.</summary>
public sealed class ArtPackTests : IDisposable
{
    /// <summary>
    /// Each serves twice: as the name under which the game finds the picture, and, between
    /// Bundle.Pictures and ".png", as its path in the pack.
    /// </summary>
    const string Ruin = "buildings/area0/parlour-before", Meadow = "land/ground-meadow";

    /// <summary>
    /// Each name needs a matching arm in Newer and in IsNewer. The last, "loc1rep", is handled by
    /// their default arms, so a name added here without arms of its own would be built and checked
    /// as if it were that one.
    /// </summary>
    static readonly string[] Kinds = ["uibundle", "characters", "commonresources", "textures", "location_1", "loc1def", "loc1rep"];

    readonly PackServer server = new();
    readonly HeadlessGame game;

    public ArtPackTests() => game = new HeadlessGame { Http = server, OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(PackServer.Address) };

    /// <summary>
    /// Two pixels of four bytes each make the 8 bytes. The width of 2 is the mark by which IsNewer
    /// knows the picture again.
    /// </summary>
    static byte[] Dot => new Texture(2, 1, new byte[8]).Png();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Newer_packs_change_windows_people_and_the_town_and_are_there_without_the_server()
    {
        OfferAll();
        game.EnterTown();
        game.Play(1);
        // From here on nothing more can be fetched, so whatever the second visit shows must come
        // from what the first one stored.
        server.Online = false;
        game.EnterTown();

        // Where keeps the order, so the lists are equal just when all kinds pass, and a failure
        // shows which are missing.
        Assert.Equal(Kinds, Kinds.Where(IsNewer));
        Assert.Equal(Kinds.Length, server.Downloads);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_newer_picture_takes_the_place_and_size_of_the_old_one_as_soon_as_it_is_there()
    {
        server.Offer("loc1def", PackServer.Newer, Newer("loc1def"));
        game.EnterTown();

        Sprite old = Assets.Load<Sprite>(Ruin)!, now = Shown(Ruin);
        // The width of 2 proves that the new texture is there, while the other three values must
        // be those of the built-in sprite. A picture of 2 x 1 pixels is thus stretched over the
        // old area.
        Assert.Equal((2, old.Size, old.Pivot, old.PixelsPerUnit), (now.Texture.Width, now.Size, now.Pivot, now.PixelsPerUnit));
    }

    [Fact]
    public void Offers_and_events_take_their_templates_from_the_pack_and_those_that_it_lacks_from_the_game()
    {
        server.Offer("uibundle", PackServer.Newer, PackServer.Of(("Assets/templates/new.xml", """
            <Templates>
              <Ui name="SideButton" size="7 7"><Ui name="icon" /></Ui>
              <Ui name="AutumnButton" base="SideButton"><UIEventNotification /></Ui>
              <Ui name="SpringBadge" base="SideButton"><UISaleNotificationElement /></Ui>
            </Templates>
            """)));
        game.EnterTown();

        // AutumnButton gives no size itself. The 7 x 7 checked below reaches it through its base,
        // SideButton, which must therefore be resolved from the same pack.
        var button = new SpecialEventItem { notificationName = "AutumnButton" }.GetNotificationElementBlueprint()!;
        var badge = new SpecialOfferSO { saleNotificationName = "SpringBadge" }.GetNotificationElementBlueprint()!;
        Assert.All((Component[])[button, badge], x => Assert.Equal(new Vector2(7), ((UiRect)x.Transform).Size));
        Assert.Same(Templates.Get("WinterButton"), new SpecialEventItem { notificationName = "WinterButton" }.GetNotificationElementBlueprint()!.Host);
    }

    [Fact]
    public void A_pack_can_name_another_built_in_picture_for_the_background_of_an_areas_levels()
    {
        server.Offer("textures", PackServer.Newer, PackServer.Changed("textures", "level-area0.txt", "area0", "area5"));
        game.EnterTown();

        // Just the text file of area0 was changed to name area5, so area1 has to keep its own
        // picture.
        Assert.Same(Assets.Load<Sprite>("scenery/level-area5"), ResourceManager.GetLevelBackground(AreaType.Area0));
        Assert.Same(Assets.Load<Sprite>("scenery/level-area1"), ResourceManager.GetLevelBackground(AreaType.Area1));
    }

    [Fact]
    public void Nobody_waits_for_them()
    {
        OfferAll();
        server.WithholdsPacks = true;
        game.EnterTown();

        // Shows that the pack was really asked for. Without this the next check would also pass in
        // a game that requests nothing.
        Assert.Contains(server.Asked, path => path.EndsWith("/loc1def.bundle"));
        Assert.True(game.Game.Locations.IsLinked && !ActionManager.Instance!.IsPaused && game.IsClosed("BundlesLoadingScreen"));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("nonsense")]
    public void Broken_ones_leave_the_built_in_content(string fault)
    {
        foreach (var name in Kinds)
        {
            // The same file names as in a good pack, each with text that is neither XML nor a
            // picture. This tests a readable pack with bad content, whereas "cut" damages the pack
            // itself by dropping its last 9 bytes.
            var files = Pack.From(Newer(name))!.Names.Select(file => (file, "<broken"));
            server.Offer(name, PackServer.Newer, fault == "cut" ? Newer(name)[..^9] : PackServer.Of([.. files]));
        }

        game.EnterTown();
        game.Play(1);
        // Counted before the second visit, so that it covers the first one alone: each broken pack
        // did arrive once.
        Assert.Equal(Kinds.Length, server.Downloads);
        game.EnterTown();

        Assert.DoesNotContain(Kinds, IsNewer);
        Assert.NotEmpty(new AreaPacks(AreaType.Area0).GetScenery().props);
        Assert.True(game.IsClosed("LostConnection"));
    }

    [Fact]
    public void Every_picture_of_the_towns_packs_has_a_view_and_every_pack_is_open()
    {
        server.Online = false;
        game.EnterTown();

        var parts = LocationAssetManager.Instance!.locationParts;
        // Three location parts for each area of the map.
        Assert.Equal(3 * ResourceManager.GetResource<TownMap>("Town/map")!.areas.Count, parts.Count);
        Assert.All(parts, part => Assert.True(AssetBundlesLoader.IsAssetBundleLoaded(part.bundleName), part.bundleName));
        // A picture that no view uses fails here, so a pack cannot carry leftovers.
        Assert.All(parts.SelectMany(part => part.atlases).SelectMany(atlas => atlas.assets), picture => Assert.NotEmpty(picture.spriteRenderers));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_language_whose_settings_name_a_font_gets_it_from_the_language_pack(bool whole)
    {
        byte[] Built(string file) => File.ReadAllBytes(Path.Combine(ContentFiles.Folder, "fonts", file));
        server.Offer("settings", PackServer.Newer, PackServer.Changed("settings", "TextStyleAtlassesSettings.xml", "<TextStyleAtlassesSettings />",
            """<TextStyleAtlassesSettings><atlasses><item code="EN" atlassPath="Fonts/brush" /></atlasses></TextStyleAtlassesSettings>"""));
        // When whole is false, the pixel file is a single byte. The bundle still opens, but the
        // font cannot be built: the current atlas stays null and exactly one error is logged.
        server.Offer("settings_languages", 1, Bundle.Make(
            [("Assets/Resources/Fonts/brush.font", Built("nunito-black.font")), ("Assets/Resources/Fonts/fonts.pixels", whole ? Built("fonts.pixels") : [1])]));
        game.EnterTown();
        game.Play(2);

        Assert.True(AssetBundlesLoader.IsAssetBundleLoaded("settings_languages"));
        Assert.Equal(whole ? "brush" : null, TextStyleAtlassesSettings.CurrentAtlass?.Name);
        Assert.Equal(whole ? 0 : 1, game.Errors.Count);
    }

    /// <summary>
    /// Each arm makes a change that IsNewer can see: an extra child called "newer", another picture
    /// for a prop, or the 2 x 1 dot in place of a larger picture.
    /// </summary>
    static byte[] Newer(string pack) => pack switch
    {
        "uibundle" => PackServer.Changed(pack, "offers.xml", "size=\"1040 880\">", "size=\"1040 880\"><Ui name=\"newer\" />"),
        "characters" => PackServer.Changed(pack, "figures.xml", "<Object name=\"upright\">", "<Object name=\"newer\" /><Object name=\"upright\">"),
        "commonresources" => PackServer.Changed(pack, "portraits.xml", "<UiPuppet ", "<Ui name=\"newer\" /><UiPuppet "),
        "textures" => PackServer.With(pack, Bundle.Pictures + Meadow + ".png", Dot),
        "location_1" => PackServer.Changed(pack, "Scenery.xml", "land/tulips", "icons/coin"),
        "loc1def" => PackServer.With(pack, Bundle.Pictures + Ruin + ".png", Dot),
        _ => PackServer.With(pack, Bundle.Pictures + "buildings/area0/parlour-a.png", Dot),
    };

    // Each fails, too, where nothing at all is there.
    static bool IsNewer(string pack) => pack switch
    {
        "uibundle" => UIMainController.Instance.GetWindow("SalePopup")!.Transform.Child("panel")!.Child("newer") != null,
        "characters" => GameController.FindCharacter("tansy")!.Transform.Child("newer") != null,
        "commonresources" => UICharacterDialogueWindow.GetPortrait("tansy-calm")!.Transform.Child("newer") != null,
        "textures" => ResourceManager.GetGroundTexture(Meadow)!.Width == 2,
        "location_1" => Views().Exists(view => view.Sprite?.Name == "icons/coin" && view.Host.Name == "prop"),
        "loc1def" => Shown(Ruin).Texture.Width == 2,
        _ => Shown("buildings/area0/parlour-a").Texture.Width == 2,
    };

    static List<SpriteView> Views()
    {
        var views = new List<SpriteView>();
        // Hidden views count too, so a picture is found even when its object is not active at the
        // moment.
        App.FindObject("valley")!.FindAll(views, inactive: true);
        return views;
    }

    /// <summary>
    /// First throws when no view has the picture, so a missing one fails the test and is not taken
    /// for an old one.
    /// </summary>
    static Sprite Shown(string name) => Views().First(view => view.Sprite?.Name == name).Sprite!;

    void OfferAll()
    {
        foreach (var name in Kinds) server.Offer(name, PackServer.Newer, Newer(name));
    }
}
