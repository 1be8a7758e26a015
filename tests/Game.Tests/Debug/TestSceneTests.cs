/*
 * Loads the debug and demo scenes into a bare App and works their buttons, figures and tools, with
 * tests of FastSample and TileFilter beside them that need no scene. Open loads a scene and gives
 * it a tenth of a second, and Play moves time on from there. Requests go to Answers, which keeps
 * them in Asked and replies before Send returns, so no network is needed. Log lines are gathered
 * in a list, from which Errors picks those that a test wants to be absent.
 */
using System.Linq;
using Brisvale.LocalServer.Tests;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class TestSceneTests : IDisposable
{
    readonly Answers server = new();
    readonly App app;
    readonly List<LogLine> log = [];

    public TestSceneTests()
    {
        app = new App(new Platform { Http = server });
        Log.Written += log.Add;
    }

    /// <summary>
    /// Filtered anew at each reading, so it covers what was logged up to that moment. Warnings
    /// don't count.
    /// </summary>
    IEnumerable<string> Errors => log.Where(x => x.Kind is LogKind.Error or LogKind.Exception).Select(x => x.Text);

    public void Dispose()
    {
        app.Dispose();
        // The event is static and outlives the test, so a handler left on it would go on
        // collecting the lines of later tests.
        Log.Written -= log.Add;
    }

    [Theory]
    [InlineData("TestClient")]
    [InlineData("RandomTests")]
    [InlineData("ChipAnimationTest")]
    [InlineData("ProbesDemo")]
    [InlineData("WidgetDemo")]
    [InlineData("FigureDemo")]
    [InlineData("ReferenceDemo")]
    [InlineData("EffectDemo")]
    public void Every_button_of_a_scene_works(string scene)
    {
        Open(scene);
        List<Toggle> switches = [];
        App.FindAll(switches);
        // Switched before any button is pressed, so the buttons are tried with settings other than
        // those the scene starts with.
        foreach (var x in switches) x.Value = !x.Value;
        List<Button> buttons = [];
        // Collected once, so buttons that a press creates aren't pressed in their turn.
        App.FindAll(buttons);
        foreach (var button in buttons.Where(x => x.Name != "title"))
        {
            button.onClick.Raise();
            Play(0.1f);
        }

        // Not each scene has a log view, so this is checked only where there is one.
        if (App.Find<LogView>() is { } view) Assert.NotEmpty(view.Host.Get<Label>()!.Text);
        Assert.Empty(Errors);
    }

    /// <summary>It asks for that by a trigger of hers, when the last state of his gesture ends.</summary>
    [Fact]
    public void A_figure_is_answered_by_its_friend()
    {
        Open("FigureDemo");
        // Asks for the state at each call, which lets the first loop wait for the gesture to begin
        // and the second for it to end.
        MachineState Of(string name) => App.FindObject(name)!.Get<MachinePlayer>()!.Current;
        while (Of("osgood").Name == "Stand") Play(0.1f);
        while (Of("osgood").Name != "Stand") Play(0.1f);

        Assert.Contains(Of("etta").Name, (string[])["SleepOut", "Cheer", "Wave"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_client_signs_its_login_keeps_the_token_out_of_the_log_and_speaks_to_no_other_machine()
    {
        Open("TestClient");
        var client = App.Find<client_test>()!;
        client.OnPost();
        Play(0.1f);
        var login = Assert.Single(server.Asked);
        using (var real = new TestServer())
            Assert.Equal("ok", (string?)real.NewClient().Post("link.login", login.Body, "", login.Headers["X-Signature"])["status"]);
        // The token is the "secret" in the reply of Answers. The client must have received it, and
        // yet no line of the log may hold it.
        Assert.Contains("secret", client.suffix_string_POST_Returned);
        Assert.DoesNotContain(log, x => x.Text.Contains("secret"));

        client.address = "https://brisvale.example/";
        var isAnswered = false;
        // No time is played before the check, so the callback must come at once. The single
        // request in Asked is still the login, which shows that the other address was never
        // called.
        client.CheckVersion(() => isAnswered = true);
        Assert.True(isAnswered);
        Assert.Single(server.Asked);
    }

    [Fact]
    public void The_golem_lands_on_its_target_and_ends_up_breathing()
    {
        Open("ChipAnimationTest");
        var golem = App.Find<chipAniDebug>()!;
        golem.OnClickTestButton();
        Play(8);
        Assert.True(Num.Same(golem.transB.Position, golem.transA.Position));
        Assert.Equal("Waiting-Breathe", golem.ChipSkeleton.Current);
    }

    /// <summary>
    /// The weights needn't add up to 1. The last row adds up to 400, so its shares are 0.375,
    /// 0.0625, 0, 0.0625, 0.25 and 0.25. With 20000 draws the standard deviation of a share is at
    /// most about 0.0035, so a tolerance of 0.015 leaves room for more than four of them.
    /// </summary>
    [Theory]
    [InlineData(1f, 3f)]
    [InlineData(0.1f, 0.1f, 0.1f)]
    [InlineData(150f, 25f, 0f, 25f, 100f, 100f)]
    public void The_table_draws_in_proportion_to_the_weights(params float[] weights)
    {
        const int draws = 20000;
        var (sample, counts) = (new FastSample(weights), new int[weights.Length]);
        for (var i = 0; i < draws; i++) counts[sample.Next()]++;
        for (var i = 0; i < weights.Length; i++) Assert.Equal(weights[i] / weights.Sum(), counts[i] / (float)draws, 0.015f);
    }

    /// <summary>
    /// An equal group other than 0 decides first: -2 parts the tiles although both masks fit, and 3
    /// joins them although both masks are 0. With group 0 each mask must contain a bit of the other
    /// tile: 7 &amp; 4 and 1 &amp; 1 do, while in the last row 2 &amp; 1 is 0.
    /// </summary>
    [Theory]
    [InlineData(1, 7, -2, 4, 1, -2, false)]
    [InlineData(1, 0, 3, 4, 0, 3, true)]
    [InlineData(1, 7, 0, 4, 1, 0, true)]
    [InlineData(1, 7, 0, 4, 2, 0, false)]
    public void Tiles_meet_by_their_group_or_by_both_masks(int a, int maskA, int groupA, int b, int maskB, int groupB, bool expected) =>
        Assert.Equal(expected, TileFilter.Match(new Filter(a, maskA, groupA), new Filter(b, maskB, groupB)));

    [Fact]
    public void A_click_leaves_a_waypoint_only_on_a_hit_area()
    {
        Open("ProbesDemo");
        // Only the first place lies on a hit area. The points are turned into screen places
        // through the camera, so the clicks follow it if it is moved.
        foreach (var place in new[] { new Vector3(4.5f, -1, 0), Vector3.Zero })
        {
            app.Input.Press(Camera.Main!.ToScreen(place).AsVector2());
            app.Input.Release();
            Play(0.1f);
        }

        var waypoints = App.Find<WaypointCreator>()!.Transform;
        Assert.Equal(1, waypoints.ChildCount);
        Assert.True(Vector3.Distance(new Vector3(4.5f, -1, 0), waypoints.Child(0)!.Position) < 0.01f);
    }

    [Fact]
    public void The_aids_copy_places_and_fonts()
    {
        Open("RandomTests");
        var (from, to) = (new SceneObject("from"), new SceneObject("to"));
        // The source root is at (1, 0, 0) and its child at a local (0, 1, 0), so the child stands
        // at (1, 1, 0) in the world. This tells the two tools apart: the tree copies the local
        // place, the lists copy the world one.
        var (model, copy) = (new SceneObject("a", from.Transform).Transform, new SceneObject("b", to.Transform).Transform);
        (from.Transform.Position, model.LocalPosition) = (Vector3.UnitX, Vector3.UnitY);
        var tree = to.Add<ChangeLevelsStarTools>();
        (tree.LevelRootCopy, tree.LevelRootNew) = (from, to);
        Play(0.1f);
        Assert.Equal(Vector3.UnitY, copy.Position);

        var list = to.Add<LevelItemPosCopy>();
        (list.listCopySource, list.listCopyCurrent) = ([model, model], [copy]);
        // Two sources and one target don't pair up, so nothing may be copied. With one of each
        // below, the place is taken over.
        list.CopyPos();
        Assert.Equal(Vector3.UnitY, copy.Position);
        list.listCopySource = [model];
        list.CopyPos();
        Assert.Equal(model.Position, copy.Position);

        var fonts = App.FindObject("page")!.Add<FontResetTools>();
        fonts.FontAsset = Assets.Load<Font>("nunito-black")!;
        fonts.ResetFont();
        Assert.Same(Assets.Load<Font>("nunito-black"), App.Find<LogView>()!.Host.Get<Label>()!.Font);
        // The variable still holds a reference, but the component has removed itself, and the
        // engine's own == then counts it as null. A check of the bare reference would fail here.
        Assert.True(fonts == null);
    }

    [Fact]
    public void Markers_name_the_object_that_carries_them()
    {
        var parent = new SceneObject("shelf").Transform;
        new SceneObject("piece", parent).Add<ContentAssistantDebug>();
        new SceneObject("child", parent).Add<whoismyfather_debug>();
        UiRect.Make("window", parent).Host.Add<UIBaseWindow_debug>();
        UiRect.Make("popup", parent).Host.Add<UIPopupWindow_debug>().OpenPopup();
        Play(0.1f);
        Assert.All(["piece", "child", "window", "popup"], name => Assert.Contains(log, x => x.Text.Contains($"\"{name}\" below \"shelf\"")));
    }

    [Fact]
    public void A_golem_that_is_hit_begins_to_break_before_its_skin_changes()
    {
        Open("ChipAnimationTest");
        var golem = App.Find<chipAniDebug>()!;

        golem.OnClickHitButton();
        // Read before any step, so the hit alone must not change the skin. A tenth of a second
        // later the animation from 3 to 2 runs and the skin is that of 2.
        Assert.Equal("Stone statue3", golem.ChipSkeleton.Skin);
        Play(0.1f);

        Assert.Equal(("broken3-2", "Stone statue2"), (golem.ChipSkeleton.Current, golem.ChipSkeleton.Skin));
    }

    [Fact]
    public void Each_button_of_the_towns_demo_shows_its_piece_and_the_balloons_bob_once_a_guest_has_come_by()
    {
        Open("TownDemo");
        var (demo, buttons) = (App.Find<TownDemo>()!, new List<Button>());
        // Gives the stage at most 60 turns of half a second, so 30 seconds of game time.
        for (var patience = 60; !demo.stage.Active && patience > 0; patience--) Play(0.5f);
        demo.panel.FindAll(buttons);
        var balloons = App.Find<AnimatedTriggeredObject>()!.animators[0];
        // Must be false at first, or the check after the walk would prove nothing.
        Assert.False(balloons.Bool("Scale"));
        foreach (var button in buttons)
        {
            button.onClick.Raise();
            Play(2);
        }

        // The last one sends somebody for a walk.
        Play(5);
        Assert.True(balloons.Bool("Scale"));
        // Sorted, so the comparison doesn't depend on the order of the dictionary.
        Assert.Equal(["DemoGarden: statue", "DemoHouse: painted"], GameController.Instance!.Locations.GetBuildings().Values
            .Where(x => x.buildingName.StartsWith("Demo")).Select(x => $"{x.buildingName}: {x.CurrentSkin}").Order());
        Assert.Equal(1, GameController.Instance.BuildManager.GetItemWithName("DemoStall")!.level);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_plain_request_goes_to_the_plain_address()
    {
        Open("TestClient");
        App.Find<client_test>()!.OnPlainGet();
        Play(0.1f);
        Assert.Equal("/GET/encode", Assert.Single(server.Asked).Url.AbsolutePath);
    }

    void Open(string scene)
    {
        Scenes.Load(scene);
        Play(0.1f);
    }

    void Play(float seconds)
    {
        // Rounds up to whole frames: with a frame of 0.04 seconds, 0.1 would take three steps.
        // Zero or less takes none.
        for (; seconds > 0; seconds -= HeadlessGame.Frame) app.Step(HeadlessGame.Frame);
    }

    sealed class Answers : IHttp
    {
        public List<HttpRequest> Asked { get; } = [];

        public bool Online => true;

        /// <summary>
        /// Gives the same body to every request and calls back before it returns. Tests that look
        /// for the token or for an immediate answer depend on this.
        /// </summary>
        public void Send(HttpRequest request, Action<HttpResult> done)
        {
            Asked.Add(request);
            done(new HttpResult(200, """{"status":"ok","data":{"android":2,"androidLeast":1,"token":"secret"}}"""u8.ToArray()));
        }
    }
}
