using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What takes its art from a bundle.</summary>
public sealed class BundledArtTests : IDisposable
{
    readonly PackServer server = new();
    readonly App app;

    public BundledArtTests()
    {
        app = new App(new Platform { Http = server });
        ResourceManager.GetGeneralSettings().SetBaseURL(PackServer.Address);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_location_task_gives_the_views_their_pictures_and_leaves_out_what_is_missing()
    {
        Offer("location_1", PackServer.Of(("Assets/Art/Locations/Atlases/Square.xml", """<SpriteAssetData m_Sprites="icons/coin" />""")));
        SpriteView coin = new SceneObject("coin").Add<SpriteView>(), other = new SceneObject("other").Add<SpriteView>();
        List<LocationSprites> wanted =
            [new() { spritePath = "lost", spriteRenderers = [other] }, new() { spritePath = "icons/coin", spriteRenderers = [null, coin] }];
        var part = new LocationPart { atlases = [new() { spriteAtlasName = "Lost" }, new() { spriteAtlasName = "Square", assets = wanted }] };
        var load = new LoadLocationAssetsTask("location_1");
        load.AddLocationAsset(part);
        Assert.True(load.IsLoadingScreenRequeired());

        Finish(load);
        Assert.Same(Assets.Load<Sprite>("icons/coin"), coin.Sprite);
        Assert.Null(other.Sprite);

        var unload = new UnloadLocationAssetTask("location_1");
        unload.AddLocationAsset(part);
        Finish(unload);
        Assert.Null(coin.Sprite);
        Assert.False(AssetBundlesLoader.IsAssetBundleLoaded("location_1"));
        Assert.False(load.IsLoadingScreenRequeired());
    }

    [Fact]
    public void A_picture_comes_from_the_bundle_while_that_is_open_and_ends_with_a_reload()
    {
        Offer("art", Bundle.Make([("Assets/Art/Dot.png", new Texture(2, 1, [255, 0, 0, 255, 0, 255, 0, 255]).Png())]));
        var data = new SpriteDataBase { assetDatas = [new() { name = "dot", bundleName = "art", bundlePath = "assets/art/dot.png", resourcePath = "icons/coin" }] };
        Assert.Same(Assets.Load<Sprite>("icons/coin"), data.GetAsset("dot"));

        Finish(new LoadInitialBundleTask("art"));
        Templates.Add("""<Ui name="Dot"><Picture /><ABLoaderTexture target="#self" bundleName="art" fullPath="Assets/Art/Dot.png" /></Ui>""");
        var dot = Templates.Make("Dot").Get<Picture>()!.Sprite!;
        Assert.Equal(new Vector2(2, 1), dot.Size);
        Assert.Same(dot, data.GetAsset("dot"));

        Finish(new ReloadBundleAssetTask("art"));
        Assert.True(dot == null);
        Assert.True(data.GetAsset("dot") != null);
        Assert.Equal(1, server.Downloads);
    }

    [Fact]
    public void A_stage_and_an_object_are_made_from_their_bundle()
    {
        Offer("stage_03_bundle", PackServer.Of(
            ("Assets/Stage_Ancient_1.xml", """<Scene name="Stage_Ancient_1"><Object name="ruin" /></Scene>"""), ("Assets/Urn.xml", """<Object name="Urn" />""")));
        var stages = new SceneObject("stages").Add<GlobalLoadStageManager>();
        stages.LoadStageWithName("Stage_Ancient_1");
        for (var i = 0; i < 10; i++) app.Step(0.1f);
        stages.LoadBlueprint("stage_03_bundle", "Urn");
        app.Step(0.1f);
        Assert.True(App.FindObject("ruin") != null && App.FindObject("Urn") != null);
    }

    [Fact]
    public void Chapter_bundles_are_asked_for_up_to_the_current_chapter()
    {
        foreach (var name in (string[])["people_one", "people_three", "people_four"]) Offer(name, PackServer.Of());
        var tasks = new List<BaseBundleAssetTask>();
        LoadChapterAssetsBundleTask.CreateCharacterTasks("people_{0}", ["one", "two", "three", "four"], "three", tasks);
        Assert.Equal(["people_one", "people_three"], tasks.ConvertAll(task => task.BundleName));
    }

    [Theory]
    [InlineData(LanguageCode.EN, 0)]
    [InlineData(LanguageCode.JA, 1)]
    public void Fonts_are_fetched_only_for_a_language_that_needs_them(LanguageCode language, int downloads)
    {
        Offer("settings_languages", PackServer.Of());
        var tasks = new List<BaseBundleAssetTask>();
        LoadLanguagesTask.CreateLanguagesTasks(language, tasks);
        tasks.ForEach(Finish);
        Assert.Equal(downloads, server.Downloads);
    }

    [Fact]
    public void Pictures_and_badges_are_found_in_their_bundles()
    {
        Offer("textures", Bundle.Make([("Assets/Dot.png", new Texture(2, 1, new byte[8]).Png())]));
        Offer("uibundle", PackServer.Of(("Assets/Badge.xml", """<Ui name="Badge" />""")));
        Assert.Null(AssetBundlesLoader.GetNotificationElementBlueprint("Badge"));
        foreach (var name in (string[])["textures", "uibundle"]) Finish(new LoadInitialBundleTask(name));

        Assert.Equal(new Vector2(2, 1), AssetBundlesLoader.GetSpriteAsset("Assets/Dot.png")!.Size);
        Assert.Equal("Badge", AssetBundlesLoader.GetNotificationElementBlueprint("Badge")!.Name);

        Templates.Add("""<Ui name="Raw"><Picture /><ABLoaderRawTexture target="#self" bundleName="textures" fullPath="Assets/Dot.png" /></Ui>""");
        var raw = Templates.Make("Raw");
        raw.Get<ABLoaderRawTexture>()!.StartLoad();
        Assert.NotNull(raw.Get<Picture>()!.Texture);
        Assert.Same(AssetBundlesLoader.GetTextureAsset("Assets/Dot.png"), raw.Get<Picture>()!.Texture);
    }

    [Fact]
    public void Empty_puppets_are_filled_from_an_open_bundle()
    {
        Offer("art", Bundle.Make([("Assets/Clouds.xml", ContentFiles.Read("puppets/Clouds.xml")!)]));
        Finish(new LoadInitialBundleTask("art"));
        Templates.Add("""<Ui name="Flat"><UiPuppet /><ABLoaderSkeleton target="#self" bundleName="art" fullPath="Assets/Clouds.xml" /></Ui>""");
        Templates.Add("""<Object name="Round"><Puppet /><ABLoaderSkeletonAnim target="#self" bundleName="art" fullPath="Assets/Clouds.xml" /></Object>""");
        Assert.NotNull(Templates.Make("Flat").Get<UiPuppet>()!.Data);
        Assert.NotNull(Templates.Make("Round").Get<Puppet>()!.Data);
    }

    [Fact]
    public void Named_art_reaches_hidden_objects_too_and_only_the_states_that_name_some()
    {
        Templates.Add("""
            <Ui name="Offer"><Ui name="buy" active="false">
              <Picture /><Button highlighted="icons/hourglass" />
              <UISpriteAssetReference><MainInfo assetName="Coin" /></UISpriteAssetReference>
              <UIButtonAssetReference><PressedSpriteInfo assetName="Coin" /></UIButtonAssetReference>
            </Ui></Ui>
            """);
        var offer = Templates.Make("Offer");
        AssetReferenceUtils.LoadAssets(offer);
        var (buy, coin) = (offer.Transform.Child(0)!.Host, Assets.Load<Sprite>("icons/coin"));
        Assert.Same(coin, buy.Get<Picture>()!.Sprite);
        Assert.Same(coin, buy.Get<Button>()!.pressed);
        Assert.Same(Assets.Load<Sprite>("icons/hourglass"), buy.Get<Button>()!.highlighted);
    }

    [Fact]
    public void Databases_find_a_template_by_name_and_a_picture_in_any_set_or_the_named_one()
    {
        Offer("things", PackServer.Of(("Assets/Urn.xml", """<Object name="Urn" />""")));
        Finish(new LoadInitialBundleTask("things"));
        var things = new HolonDataBase { assetDatas = [new() { name = "vase", bundleName = "things", bundlePath = "Assets/Urn.xml" }] };
        Assert.Equal("Urn", things.GetAsset("vase")!.Name);

        var coin = Assets.Load<Sprite>("icons/coin")!;
        var sets = new SpriteAssetDataBase { spriteAssetDatas = [new() { Name = "Empty" }, new() { Name = "Icons", m_Sprites = [coin] }] };
        Assert.Same(coin, sets.FindSprite("icons/coin"));
        Assert.Same(coin, sets.FindSprite("icons/coin", "Icons"));
        Assert.Null(sets.FindSprite("icons/coin", "Empty"));
    }

    [Fact]
    public void A_download_that_nobody_uses_goes_with_a_later_one()
    {
        Offer("old", PackServer.Of());
        Offer("new", PackServer.Of());
        Finish(new LoadInitialBundleTask("old"));
        AssetBundlesLoader.UnloadAssetBundle("old", unloadAllLoadedObjects: false);
        Assert.True(AssetBundlesLoader.IsBundleCached("old"));

        app.Step(BundleCache.KeepSeconds + 100);
        Finish(new LoadInitialBundleTask("new"));
        Assert.False(AssetBundlesLoader.IsBundleCached("old"));
    }

    void Offer(string name, byte[] bytes)
    {
        server.Offer(name, 1, bytes);
        AssetBundlesLoader.AddBundleParams(BundleList.Read($"{{\"data\": {{\"{name}\": 1}}}}")![0]);
    }

    void Finish(BaseBundleAssetTask task)
    {
        for (var i = 0; i < 10 && !task.IsCompleted; i++)
        {
            task.Do();
            app.Step(0.1f);
        }

        Assert.True(task.IsCompleted);
    }
}
