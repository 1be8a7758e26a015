/*
 * Tests the tasks, loaders and databases that take art from bundles, with a bare App instead of
 * the whole game. Offer puts a bundle on the server and in the loader's list, Finish drives a task
 * until it is done, and Fetch does both for one bundle. A bundle must be offered before a task for
 * it is made, and it must be open before a template that reads from it is built. The open bundles
 * and the list are reached through static classes, so helpers and tests share them without passing
 * them on.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What takes its art from a bundle.</summary>
public sealed class BundledArtTests : IDisposable
{
    readonly PackServer server = new();
    /// <summary>
    /// All that this test has offered so far. Offer empties the loader's list and fills it again
    /// from here, so earlier bundles stay known.
    /// </summary>
    readonly List<BundleParams> offered = [];
    /// <summary>
    /// Not readonly, because the test of the ground's material starts a second app with another
    /// window height. Dispose ends whichever is current.
    /// </summary>
    App app;

    public BundledArtTests() => app = Launch(height: 720);

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_location_task_gives_the_views_their_pictures_and_leaves_out_what_is_missing()
    {
        Offer("location_20", PackServer.Of(("Assets/Art/Locations/Atlases/Square.xml", """<SpriteAssetData m_Sprites="icons/coin" />""")));
        SpriteView coin = new SceneObject("coin").Add<SpriteView>(), other = new SceneObject("other").Add<SpriteView>();
        // Two gaps on purpose: "lost" is no picture of the atlas, and the second list holds a null
        // renderer before the real one. Neither may stop the coin from getting its picture.
        List<LocationSprites> wanted =
            [new() { spritePath = "lost", spriteRenderers = [other] }, new() { spritePath = "icons/coin", spriteRenderers = [null, coin] }];
        // The atlas "Lost" is not in the bundle and comes first, so the task has to go on to
        // "Square" after missing it.
        var part = new LocationPart { atlases = [new() { spriteAtlasName = "Lost" }, new() { spriteAtlasName = "Square", assets = wanted }] };
        var load = new LoadLocationAssetsTask("location_20");
        load.AddLocationAsset(part);
        Assert.True(load.IsLoadingScreenRequeired());

        Finish(load);
        Assert.Same(Assets.Load<Sprite>("icons/coin"), coin.Sprite);
        Assert.Null(other.Sprite);

        var unload = new UnloadLocationAssetTask("location_20");
        // Unloading needs the part as well as the bundle's name, since it also takes the pictures
        // away from the part's views.
        unload.AddLocationAssets([part]);
        Finish(unload);
        Assert.Null(coin.Sprite);
        Assert.False(AssetBundlesLoader.IsAssetBundleLoaded("location_20"));
        // The same task that needed a loading screen at first needs none now, although its bundle
        // has been closed again.
        Assert.False(load.IsLoadingScreenRequeired());
    }

    [Fact]
    public void A_picture_comes_from_the_bundle_while_that_is_open_and_ends_with_a_reload()
    {
        // One red and one green pixel. The size of 2 x 1 tells this picture from the built-in
        // coin.
        Offer("art", Bundle.Make([("Assets/Art/Dot.png", new Texture(2, 1, [255, 0, 0, 255, 0, 255, 0, 255]).Png())]));
        // The path is in lower case here and in mixed case in the bundle. That both lead to the
        // same sprite below shows that case does not matter.
        var data = new SpriteDataBase { assetDatas = [new() { name = "dot", bundleName = "art", bundlePath = "assets/art/dot.png", resourcePath = "icons/coin" }] };
        // The bundle is offered but not open yet, so the database falls back on resourcePath.
        Assert.Same(Assets.Load<Sprite>("icons/coin"), data.GetAsset("dot"));

        Finish(new LoadInitialBundleTask("art"));
        Templates.Add("""<Ui name="Dot"><Picture /><ABLoaderTexture target="#self" bundleName="art" fullPath="Assets/Art/Dot.png" /></Ui>""");
        var dot = Templates.Make("Dot").Get<Picture>()!.Sprite!;
        Assert.Equal(new Vector2(2, 1), dot.Size);
        Assert.Same(dot, data.GetAsset("dot"));

        Finish(new ReloadBundleAssetTask("art"));
        // The variable still holds its object, so this relies on the sprite's own == operator,
        // which treats an ended object as null. Assert.Null would look at the bare reference and
        // fail.
        Assert.True(dot == null);
        // The database must not hand out the ended sprite that it gave before.
        Assert.True(data.GetAsset("dot") != null);
        // The reload opened the stored download again and did not fetch a second one.
        Assert.Equal(1, server.Downloads);
    }

    [Fact]
    public void A_stage_and_an_object_are_made_from_their_bundle()
    {
        Offer("stage_03_bundle", PackServer.Of(
            ("Assets/Stage_Ancient_1.xml", """<Scene name="Stage_Ancient_1"><Object name="ruin" /></Scene>"""),
                ("Assets/Urn.xml", """<Object name="Urn" />""")));
        var stages = new SceneObject("stages").Add<GlobalLoadStageManager>();
        // Only the stage's name is given. The manager has to find out by itself that it lies in
        // stage_03_bundle, the one bundle on offer.
        stages.LoadStageWithName("Stage_Ancient_1");
        // Ten steps of 0.1 make one second, in which the bundle is fetched and the scene built.
        // The object afterwards gets a single step, as its bundle is open by then.
        for (var i = 0; i < 10; i++) app.Step(0.1f);
        stages.LoadBlueprint("stage_03_bundle", "Urn");
        app.Step(0.1f);
        Assert.True(App.FindObject("ruin") != null && App.FindObject("Urn") != null);
    }

    [Fact]
    public void Chapter_bundles_are_asked_for_up_to_the_current_chapter()
    {
        // The gaps matter: people_two is not offered and so gets no task, while people_four is
        // offered but comes after the current chapter, "three".
        foreach (var name in (string[])["people_one", "people_three", "people_four", "characters_two"]) Offer(name, PackServer.Of());
        GlobalStorageController.Instance.LocalStorage.GetLocalSaves().questData.currentChapter = "three";
        string[] chapters = ["one", "two", "three", "four"];
        var tasks = new List<BaseBundleAssetTask>();
        LoadChapterAssetsBundleTask.CreateCharacterTasks("people_{0}", chapters, tasks);
        LoadCharacterBundleTask.CreateCharacterTasks(chapters, tasks);
        // Both calls add to the same list, so the people come before the characters. Of the latter
        // just characters_two is on offer.
        Assert.Equal(["people_one", "people_three", "characters_two"], tasks.ConvertAll(task => task.BundleName));
    }

    [Theory]
    [InlineData(LanguageCode.EN, 0)]
    [InlineData(LanguageCode.JA, 1)]
    public void Fonts_are_fetched_only_for_a_language_that_needs_them(LanguageCode language, int downloads)
    {
        Offer("settings_languages", PackServer.Of());
        var tasks = new List<BaseBundleAssetTask>();
        LoadLanguagesTask.CreateLanguagesTasks(language, tasks);
        // Finish also checks that each task ends. For English the count of downloads must stay 0
        // even though the bundle is on offer.
        tasks.ForEach(Finish);
        Assert.Equal(downloads, server.Downloads);
    }

    [Fact]
    public void Pictures_and_badges_are_found_in_their_bundles()
    {
        Offer("textures", Bundle.Make([("Assets/Dot.png", new Texture(2, 1, new byte[8]).Png())]));
        Offer("uibundle", PackServer.Of(("Assets/Badge.xml", """<Ui name="Badge" />""")));
        // To be offered is not enough: until the bundle is open, the lookup gives null.
        Assert.Null(AssetBundlesLoader.GetNotificationElementBlueprint("Badge"));
        foreach (var name in (string[])["textures", "uibundle"]) Finish(new LoadInitialBundleTask(name));

        Assert.Equal(new Vector2(2, 1), AssetBundlesLoader.GetSpriteAsset("Assets/Dot.png")!.Size);
        Assert.Equal("Badge", AssetBundlesLoader.GetNotificationElementBlueprint("Badge")!.Name);

        Templates.Add("""<Ui name="Raw"><Picture /><ABLoaderRawTexture target="#self" bundleName="textures" fullPath="Assets/Dot.png" /></Ui>""");
        var raw = Templates.Make("Raw");
        raw.Get<ABLoaderRawTexture>()!.StartLoad();
        // Checked first, because the comparison below would also pass if both sides were null.
        Assert.NotNull(raw.Get<Picture>()!.Texture);
        Assert.Same(AssetBundlesLoader.GetTextureAsset("Assets/Dot.png"), raw.Get<Picture>()!.Texture);
    }

    [Fact]
    public void Empty_puppets_are_filled_from_an_open_bundle()
    {
        // The built-in puppet file is packed under another path, so the data is known to be valid
        // and the test is about the way to it.
        Offer("art", Bundle.Make([("Assets/Clouds.xml", ContentFiles.Read("puppets/Clouds.xml")!)]));
        // Must come before the templates are made, since the loaders in them fill their puppets
        // from a bundle that is already open.
        Finish(new LoadInitialBundleTask("art"));
        Templates.Add("""<Ui name="Flat"><UiPuppet /><ABLoaderSkeleton target="#self" bundleName="art" fullPath="Assets/Clouds.xml" /></Ui>""");
        Templates.Add("""<Object name="Round"><Puppet /><ABLoaderSkeletonAnim target="#self" bundleName="art" fullPath="Assets/Clouds.xml" /></Object>""");
        Assert.NotNull(Templates.Make("Flat").Get<UiPuppet>()!.Data);
        Assert.NotNull(Templates.Make("Round").Get<Puppet>()!.Data);
    }

    [Fact]
    public void Named_art_reaches_hidden_objects_too_and_only_the_states_that_name_some()
    {
        // The button is inactive and two levels deep in the reference's terms: the search starts
        // at Offer and has to enter hidden children. It names a main and a pressed picture but no
        // highlighted one.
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
        // The reference says nothing about this state, so the picture from the template must
        // survive.
        Assert.Same(Assets.Load<Sprite>("icons/hourglass"), buy.Get<Button>()!.highlighted);
    }

    [Fact]
    public void Databases_find_a_template_by_name_and_a_picture_in_any_set_or_the_named_one()
    {
        Offer("things", PackServer.Of(("Assets/Urn.xml", """<Object name="Urn" />""")));
        Finish(new LoadInitialBundleTask("things"));
        // The entry is called "vase" and its template "Urn". The search goes by the entry's name,
        // and the result bears the template's.
        var things = new HolonDataBase { assetDatas = [new() { name = "vase", bundleName = "things", bundlePath = "Assets/Urn.xml" }] };
        Assert.Equal("Urn", things.GetAsset("vase")!.Name);

        var coin = Assets.Load<Sprite>("icons/coin")!;
        // The set without the coin comes first, so a search without a set name has to look beyond
        // it, while one that names "Empty" must not.
        var sets = new SpriteAssetDataBase { spriteAssetDatas = [new() { Name = "Empty" }, new() { Name = "Icons" }] };
        sets.spriteAssetDatas[1].AddSprite(coin);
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
        // Closes the bundle but leaves the download in the cache, which makes it one that nobody
        // uses.
        AssetBundlesLoader.UnloadAssetBundle("old", unloadAllLoadedObjects: false);
        Assert.True(AssetBundlesLoader.IsBundleCached("old"));

        // One long step takes the old download past the time for which it is kept. It is looked
        // for after the next load, the moment at which it has to be gone.
        app.Step(BundleCache.KeepSeconds + 100);
        Finish(new LoadInitialBundleTask("new"));
        Assert.False(AssetBundlesLoader.IsBundleCached("old"));
    }

    [Fact]
    public void Of_a_stages_variants_the_style_goes_before_the_language()
    {
        // Three bundles hold the same object, each with a child named after its variant, so the
        // child that turns up tells which one was chosen.
        foreach (var variant in (string[])["", ".en", ".winter-hd"])
            Offer("urns" + variant, PackServer.Of(("Assets/Urn.xml", $"""<Object name="Urn"><Object name="painted{variant}" /></Object>""")));
        // Style and resolution are joined to "winter-hd", and the language gives "en". Both
        // variants exist, so the choice rests on precedence alone.
        var stages = new SceneObject("stages").Add<GlobalLoadStageManager>();
        (stages.tankAlbedoStyle, stages.tankAlbedoResolution, stages.language) = ("winter", "hd", "en");

        stages.LoadBlueprint("urns", "Urn");
        for (var i = 0; i < 10; i++) app.Step(0.1f);

        Assert.True(App.FindObject("painted.winter-hd") != null);
        // Takes the plain name, as loading did, and has to close the variant that was really
        // opened.
        stages.unLoadStageWithName("urns");
        Assert.False(AssetBundlesLoader.IsAssetBundleLoaded("urns.winter-hd"));
    }

    [Theory]
    [InlineData(720, 0.25f)]
    [InlineData(1080, 0.5f)]
    public void The_ground_has_the_material_for_its_window_while_it_is_shown(int height, float saturation)
    {
        // The constructor has already started an app with a height of 720. It is ended first, and
        // the new one must run before anything is fetched.
        app.Dispose();
        app = Launch(height);
        // The two saturations tell the materials apart. At a height of 720 the one from
        // location_20sd gives 0.25, at 1080 the one from location_20 gives 0.5. The template names
        // just location_20, so the component has to add the "sd" and the SD folder.
        Fetch("location_20", PackServer.Of(("Assets/Materials/Ground.xml", """<Material _Sat="0.5" />""")));
        Fetch("location_20sd", PackServer.Of(("Assets/Materials/SD/Ground.xml", """<Material _Sat="0.25" />""")));
        Templates.Add("""
            <Object name="Ground">
              <SpriteView /><LocationMaterialAsset meshRenderer="#self" bundleName="location_20" materialPath="Assets/Materials" materialName="Ground" />
            </Object>
            """);

        var ground = Templates.Make("Ground").Get<SpriteView>()!;

        Assert.Equal(saturation, ground.Material!.Get("_Sat"));
        // Hiding the object takes the material away, so it is held no longer than it is shown.
        ground.Host.SetActive(false);
        Assert.Null(ground.Material);
    }

    [Fact]
    public void A_character_has_the_built_in_material_until_its_bundle_is_open()
    {
        Templates.Add(
            """<Object name="Ghost"><SpriteView /><CharacterMaterialAsset meshRenderer="#self" bundleName="ghosts" materialPath="grey" /></Object>""");
        Assert.Same(Assets.Load<Material>("grey"), Templates.Make("Ghost").Get<SpriteView>()!.Material);

        Fetch("ghosts", PackServer.Of(("Assets/Resources/grey.xml", """<Material _Sat="0.3" />""")));

        // A new object is made, as the material is chosen when the template is built. The value
        // 0.3 comes from the bundle's file, found by the same short path "grey".
        Assert.Equal(0.3f, Templates.Make("Ghost").Get<SpriteView>()!.Material!.Get("_Sat"));
    }

    [Fact]
    public void A_download_replaces_pictures_and_tutorials_of_the_story_and_the_rest_stays()
    {
        const string common = "Assets/Resources/Blueprints/ResBundles/";
        var dot = new Texture(2, 1, new byte[8]).Png();
        // Taken before the download, so that the later comparison shows the very same sprite and
        // not just an equal one.
        var other = StoryPictures.AreaPhoto("area1");

        Fetch("commonresources", Bundle.Make(
        [
            (common + "UI/AreasPhoto/photo_area0.png", dot),
            (common + "FUEBlueprints/open_shop.xml", """<Ui name="open_shop"><Ui name="newer" /></Ui>"""u8.ToArray()),
        ]));
        // Both are asked for below without their ending, and the sender's picture without
        // "Assets/Resources/" too. The lookups have to complete the paths.
        Fetch("post", Bundle.Make([("Assets/Resources/Senders/stranger.png", dot), ("Assets/Bench.xml", """<Ui name="Bench" />"""u8.ToArray())]));

        Assert.Equal(new Vector2(2, 1), StoryPictures.AreaPhoto("area0")!.Size);
        Assert.Same(other, StoryPictures.AreaPhoto("area1"));
        Assert.NotNull(UIGameFUEWindow.GetFUE("open_shop")!.Transform.Child("newer"));
        // This tutorial is not in the download, so it has to come from the game although its
        // neighbour was replaced.
        Assert.NotNull(UIGameFUEWindow.GetFUE("open_bag"));
        Assert.Equal(new Vector2(2, 1), StoryPictures.At("Senders/stranger", "post")!.Size);
        Assert.Equal("Bench", new Shop.BuildingShopItem { iconBlueprintBundleName = "post", iconBlueprintPath = "Assets/Bench" }.GetIconBlueprint()!.Name);
    }

    [Fact]
    public void Newer_settings_bring_a_sale_and_businesses_but_a_developer_can_keep_the_built_in_events()
    {
        var events = ResourceManager.GetSpecialEventsSettings();
        // The game ships without a sale, so the one found later can only be the downloaded one.
        Assert.Null(ResourceManager.GetSaleSettings());

        Fetch("settings", PackServer.Of(
            ("Assets/Resources/SaleSettings.xml", """<SaleSettings year="2031" />"""),
            ("Assets/Resources/SettingsBundles/Stalls.xml", """<BusinessSettings buildingFUEName="cart" />"""),
            ("Assets/Resources/SettingsBundles/SpecialEventsSettings.xml", "<SpecialEventSettings />")));

        Assert.Equal(2031, ResourceManager.GetSaleSettings()!.year);
        Assert.Equal("cart", AssetBundlesLoader.GetBusinessPackSettingsAsset(null, "Stalls")!.buildingFUEName);
        Assert.NotSame(events, ResourceManager.GetSpecialEventsSettings());
        // With this switch on, the built-in events come back as the same object as before, even
        // though the downloaded settings are still open.
        ResourceManager.GetGeneralSettings()._useLocalResources = true;
        Assert.Same(events, ResourceManager.GetSpecialEventsSettings());
    }

    [Fact]
    public void The_settings_that_only_ship_with_the_game_can_be_read()
    {
        Assert.NotNull(ResourceManager.GetLivesSettings().icon);
        var pieces = ResourceManager.GetChipIndexSettings()!;
        var last = pieces.ChipsListWithLevelIn[^1];
        // Goes round in a circle: from the piece's id to its blueprint and from there back to its
        // level. The last piece is used so that a lookup that stops at the first entry fails.
        Assert.Equal(last.levelIn, pieces.GetLevelInByBlueprintName(pieces.GetBlueprintByCid(last.cId)));
    }

    [Fact]
    public void Every_environment_has_an_address_for_bundles()
    {
        var general = ResourceManager.GetGeneralSettings();
        general.abBaseUrls[(int)general.environment] = "ours";
        // Kept aside because the loop changes general.environment, which the expected value
        // depends on.
        var ours = general.environment;
        // Addresses are kept in an array indexed by the enum's number, so an environment added
        // without an entry there fails here.
        foreach (var environment in Enum.GetValues<GeneralSettings.Environment>())
        {
            general.environment = environment;
            Assert.Equal(environment == ours ? "ours" : "", general.GetABURL());
        }
    }

    [Fact]
    public void The_list_tells_where_a_bundle_lies_and_under_which_version_it_is_kept()
    {
        Fetch("art", PackServer.Of());

        Assert.Equal($"{PackServer.Address}v2-bundles/android/gv{PackServer.Build}/v{PackServer.Newer}/art.bundle", AssetBundlesLoader.GetBundleURL("art"));
        // The full version is the build times 100,000 plus the bundle's version, so bundles of
        // different builds do not collide. With build 3 and version 9, for example, it would be
        // 300,009.
        var first = PackServer.Build * 100_000;
        Assert.Equal((PackServer.Newer, PackServer.Newer + first), (AssetBundlesLoader.GetBundleVersion("art"), AssetBundlesLoader.GetBundleFullVersion("art")));
        Assert.Equal(first + 9, StorageController.CreateInstance(dontDestroyOnLoad: true).GetFullBundleVersion(9));
        Assert.Throws<KeyNotFoundException>(() => AssetBundlesLoader.GetBundleURL("lost"));

        AssetBundlesLoader.UnloadAssetBundles();
        ResourceManager.ClearCache();
        Assert.False(AssetBundlesLoader.IsAssetBundleLoaded("art") || AssetBundlesLoader.IsAssetBundleLoaded("settings"));
        // After everything is closed and the cache cleared, settings must still be readable, now
        // from the game itself.
        Assert.Equal(5, ResourceManager.GetGameSettings().maxHearts);
    }

    [Fact]
    public void A_run_of_downloads_has_tasks_only_until_all_are_there()
    {
        Offer("audio", PackServer.Of());
        var loader = new BackGroundBundlesLoader();

        // Just "audio" is on offer, so the run is over as soon as that one has arrived.
        loader.LoadInitialBundles(1, null, null);
        Assert.True(loader.HasTasks() && !loader.AllBundlesLoaded());

        for (var i = 0; i < 10; i++) app.Step(0.1f);
        Assert.True(loader.AllBundlesLoaded() && !loader.HasTasks());
    }

    /// <summary>
    /// The address has to be set for each app that is started. The width stays the same, so tests
    /// vary the height alone.
    /// </summary>
    App Launch(int height)
    {
        var launched = new App(new Platform { Http = server, Graphics = new QuietGraphics { Screen = new Vector2(1920, height) } });
        ResourceManager.GetGeneralSettings().SetBaseURL(PackServer.Address);
        return launched;
    }

    /// <summary>
    /// Leaves the bundle open. A test that needs one merely on offer calls Offer instead.
    /// </summary>
    void Fetch(string name, byte[] bytes)
    {
        Offer(name, bytes);
        Finish(new LoadInitialBundleTask(name));
    }

    void Offer(string name, byte[] bytes)
    {
        server.Offer(name, PackServer.Newer, bytes);
        // Builds a list with one entry, such as {"data": {"art": 2}} for version 2, and lets the
        // game's own reader turn it into parameters.
        offered.Add(BundleList.Read($"{{\"data\": {{\"{name}\": {PackServer.Newer}}}}}")![0]);
        // Emptied before refilling, since the entries of earlier offers would otherwise be added a
        // second time.
        AssetBundlesLoader.ClearBundleParams();
        offered.ForEach(AssetBundlesLoader.AddBundleParams);
    }

    /// <summary>
    /// Do and Step take turns because a task only starts or checks its work, while the app's steps
    /// move the download on. A task that is already complete is not touched.
    /// </summary>
    void Finish(BaseBundleAssetTask task)
    {
        for (var i = 0; i < 10 && !task.IsCompleted; i++)
        {
            task.Do();
            app.Step(0.1f);
        }

        // Ten rounds are one second of game time. A task that hangs fails here, and not later in a
        // check that would hide the cause.
        Assert.True(task.IsCompleted);
    }
}
