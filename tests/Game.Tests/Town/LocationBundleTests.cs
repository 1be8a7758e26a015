/*
 * Checks which task a town bundle gets on arrival at a location and at the start of its chapter,
 * and how fetched things are put into the scene and taken out again. Bundle choice is tested as a
 * plain function of name and location number. The last test runs a headless game against a fake
 * server, so it follows a failed download through the pause, the popup and the retry.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Which parts of the town are fetched, and who waits for them.</summary>
public sealed class LocationBundleTests
{
    [Theory]
    [InlineData("loc1def", typeof(EmptyLocationAssetTask), typeof(EmptyLocationAssetTask))]
    [InlineData("loc3defcommon", typeof(LoadLocationAssetsTask), typeof(EmptyLocationAssetTask))]
    [InlineData("loc1rep", typeof(LoadLocationAssetsTask), typeof(EmptyLocationAssetTask))]
    [InlineData("loc2rep", typeof(LoadLocationAssetsTask), typeof(LoadLocationAssetsTask))]
    [InlineData("loc3rep", typeof(PreloadLocationAssetTask), typeof(EmptyLocationAssetTask))]
    [InlineData("loc4rep", typeof(EmptyLocationAssetTask), typeof(EmptyLocationAssetTask))]
    [InlineData("locrep", typeof(LoadLocationAssetsTask), typeof(EmptyLocationAssetTask))]
    public void At_the_second_location(string bundle, Type onArrival, Type whenItsChapterBegins)
    {
        // IsType wants the exact class, so a task derived from the expected one fails. At location
        // 2, loc2rep loads in both cases, loc3rep is only preloaded on arrival, and loc4rep gets
        // the empty task.
        Assert.IsType(onArrival, LocationBundlesController.CreateTask(bundle, 2));
        Assert.IsType(whenItsChapterBegins, LocationBundlesController.CreateChapterTask(bundle, 2));
    }

    [Fact]
    public void A_place_takes_its_thing_and_gives_it_up_again()
    {
        using var app = App.Headless();
        var (place, frame) = (new SceneObject("place").Add<LocationAsset>(), new SceneObject("frame").Add<LocationSpriteAsset>());
        place.PutObject(new SceneObject("hut"));
        var model = new SceneObject("model").Add<SpriteView>();
        (model.Order, model.FlipX) = (3, true);
        // The frame takes Order 3 and FlipX from the model into its own spriteRenderer, and they
        // must survive the PutObject that follows.
        frame.FillFieldsBySpriteRenderer(model);
        frame.PutObject(Assets.NoPicture);
        Assert.Equal((3, true), (frame.spriteRenderer!.Order, frame.spriteRenderer.FlipX));
        // A thing that is no picture must leave the shown one alone, so NoPicture is still there
        // afterwards.
        frame.PutObject(place);
        Assert.Equal((false, Assets.NoPicture), (place.NeedLoad(), frame.Host.Get<SpriteView>()!.Sprite));

        place.ClearObject();
        frame.ClearObject();
        app.Step(0.1f);
        Assert.True(place.NeedLoad() && frame.spriteRenderer!.Sprite == null);
    }

    [Fact]
    public void The_story_waits_for_a_part_that_only_the_server_has_until_it_is_there()
    {
        var server = new PackServer { PackStatus = 404 };
        server.Offer("loc20rep", 1, PackServer.Of(("Assets/Art/Locations/Atlases/Hill.xml", """<SpriteAssetData m_Sprites="icons/coin" />""")));
        using var game = new HeadlessGame { Http = server, OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(PackServer.Address) };
        game.EnterTown();
        var view = new SceneObject("hill").Add<SpriteView>();
        LocationAssetManager.Instance!.locationParts.Add(new()
        {
            bundleName = "loc20rep",
            atlases = [new() { spriteAtlasName = "Hill", assets = [new() { spritePath = "icons/coin", spriteRenderers = [view] }] }],
        });

        // The load meets the 404, so none of the one part is there ("0/1") and the story is
        // paused.
        game.Game.Locations.LoadLocationAssets(20);
        Assert.Equal((true, "0/1"), (ActionManager.Instance!.IsPaused, game.Game.Locations.GetLoadingProgressString()));
        // The server has to answer 200 before the popup closes, because closing it sets off the
        // next attempt.
        server.PackStatus = 200;
        game.Await<UIPopupWindow>("LostConnection").CloseWindow(new PopupCallbackParameters());
        game.Until(() => !ActionManager.Instance.IsPaused, "the story doesn't go on");
        Assert.Same(Assets.Load<Sprite>("icons/coin"), view.Sprite);
    }
}
