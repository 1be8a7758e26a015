/*
 * Plays the town's tutorials in a headless game and checks where their text stands, what they lead
 * to, and how they are scheduled, skipped and marked as done. Enter brings the player into town,
 * Open adds what a tutorial needs and shows it by name, and Follow then takes turns between Await,
 * which runs the game until a click is expected, and FollowTutorial, which makes that click.
 * Quests, shop, journal and camera are reached through static instances, so they can be touched
 * only after the town is entered. The game of a test is ended by Dispose.
 */
using System.Linq;
using Business;
using Match3Engine;
using Shop;
using Training;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class TownTutorialTests : IDisposable
{
    /// <summary>
    /// Width and height in pixels, from 4:3 over 16:9 and 7:3 to an upright screen. The layout
    /// tests go through them in this order within one game.
    /// </summary>
    static readonly Vector2[] Shapes = [new(1024, 768), new(1280, 720), new(1680, 720), new(900, 1400)];

    /// <summary>
    /// Held apart from the game, which draws with this same object, so that a test can change
    /// Screen while the game lives on.
    /// </summary>
    readonly QuietGraphics window = new();
    readonly HeadlessGame game;

    /// <summary>
    /// xUnit makes a new instance for each case, so no case inherits the progress of another one's
    /// game.
    /// </summary>
    public TownTutorialTests() => game = new HeadlessGame { Graphics = window };

    /// <summary>Each tutorial, and the window that is open when it is through.</summary>
    public static TheoryData<string, string> Outcomes => new()
    {
        { "first_level", UIConstants.WINDOW_SCENE_LOADING_SCREEN },
        { "first_quest", UIConstants.WINDOW_CHARACTER_DIALOGUE },
        { "next_level", UIConstants.WINDOW_TASK_FOR_LEVEL },
        { "open_bag", UIConstants.WINDOW_BAG },
        { "open_task", UIConstants.WINDOW_TASK_FOR_LEVEL },
        { "change_look", UIConstants.WINDOW_CUSTOMIZE_BUILDING },
        { "open_shop", "CustomizeBuildingShop" },
        { "open_training", UIConstants.WINDOW_TASK_FOR_LEVEL },
        { "animal_levels", UIConstants.WINDOW_TASK_FOR_LEVEL },
        { "animal_areas", "NotEnoughKeys" },
        { "story_photos", UIConstants.WINDOW_JOURNAL },
        { "sharing_fue", "ZooShareWindow" },
        { "history_photos", UIConstants.WINDOW_JOURNAL },
        { "journal_friends", UIConstants.WINDOW_JOURNAL },
    };

    /// <summary>Those that begin in the window before a level.</summary>
    static readonly string[] OfBoosters = ["unlock_booster_hammer", "unlock_booster_twobombs", "unlock_booster_lightning", "unlock_booster_dynamiteandlightning"];

    /// <summary>
    /// Item1 is the tutorial's name; the window is dropped. The fourteen names of Outcomes and the
    /// four of boosters make eighteen cases.
    /// </summary>
    public static TheoryData<string> Names => [.. Outcomes.Select(x => x.Data.Item1), .. OfBoosters];

    /// <summary>
    /// Null both when no tutorial window is visible and when the visible one has no current
    /// tutorial, so null can be read as "nothing is being taught".
    /// </summary>
    static string? Shown => UIGameFUEWindow.Visible?.Current?.Name;

    /// <summary>
    /// Read from the stored data at each call, because entering the town again may put another data
    /// object in place.
    /// </summary>
    static List<string> Completed => StorageController.Instance!.data.fueData.match3FUEs;

    /// <summary>
    /// Plays with a game of its own, not the shared one, since it needs the opening, the tutorials
    /// and a clock at triple speed from the start. Until keeps calling the lambda, which makes at
    /// most one kind of move per call and returns true once the player is past level 5.
    /// </summary>
    [Fact]
    public void A_new_player_is_led_through_five_levels_and_the_first_quests()
    {
        using var player = new HeadlessGame { WatchesOpening = true, TutorialMode = TutorialMode.On, OnStart = () => Clock.Scale = 3 };
        player.EnterTown();
        var idle = 0;
        player.Until(() =>
        {
            // No lesson covers a note that goes by itself.
            if (UIGameWindow.Current is { questNotification.Host.ActiveInScene: true }) Assert.Null(Shown);
            // The order matters: Respond acts only when the tutorial had nothing to click, so it
            // can't get ahead of a lesson. Any move sets the count back to 0, so 90 means ninety
            // calls in a row with nothing to do.
            idle = player.FollowTutorial() || Respond(player) ? 0 : idle + 1;
            if (idle < 90 || !player.IsInTown) return false;
            // Left alone for the first time: by now the player knows both buttons.
            Assert.Equal(Quest.State.Complete, QuestSystem.Instance!.GetQuestByName("pool")!.Status);
            // With levels 1 to 5 ahead the play button is pressed; with level 6 ahead the run is
            // over. The check of the pool quest above is therefore made at each quiet moment, the
            // last included.
            if (player.Progress.Match3Level > 5) return true;
            player.Press(UIConstants.WINDOW_GAME_UI, "elements/next/play");
            return false;
        }, "the player is stuck", seconds: 300);

        // The comparison includes the order, so a lesson that comes too early fails here even if
        // the set is right. Lessons from inside the levels, such as first_swap and bomb, share
        // this list with the town's.
        Assert.Equal(
            ["first_swap", "first_quest", "next_level", "bomb", "second_quest", "choose_look", "open_bag", "rainbow", "third_quest", "boxes"],
            Completed);
        Assert.Equal(Quest.State.Complete, QuestSystem.Instance!.GetQuestByName("fountain")!.Status);
        Assert.Empty(player.Errors);
    }

    /// <summary>
    /// Follow returns as soon as no tutorial is shown, which can be before the window has opened;
    /// hence the further wait of up to 60 seconds.
    /// </summary>
    [Theory, MemberData(nameof(Outcomes))]
    public void A_tutorial_does_the_real_thing(string name, string window)
    {
        Open(name);
        Follow();
        game.Until(() =>
        {
            // Dialogue on the way to another window is listened through, or it would hold that
            // window up. Where the dialogue is itself the awaited window, it is left alone.
            if (ActionManager.IsPlaying && window != UIConstants.WINDOW_CHARACTER_DIALOGUE) Bot.Listen();
            return !game.IsClosed(window);
        }, $"{window} doesn't open", seconds: 60);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Goes through the tutorial step by step in each shape and compares rectangles on the screen.
    /// Overlaps are gathered and asserted at the end, so that one failure names them for the whole
    /// set of shapes.
    /// </summary>
    [Theory, MemberData(nameof(Names))]
    public void A_tutorials_text_leaves_free_what_it_speaks_of_the_titles_and_the_next_button(string name)
    {
        List<string> covered = [];
        foreach (var shape in Shapes)
        {
            // Set before the town is entered, so that the windows are laid out for this shape from
            // the beginning.
            window.Screen = shape;
            // A quest that the last one has begun would go on.
            game.Disk = new QuietFiles();
            Open(name);
            // No window is called "none", so the first step is not compared with the text of a
            // step before it.
            var before = (Window: "none", Text: default(Rect));
            do
            {
                Await();
                game.Play(0.5f);
                var tutorial = UIGameFUEWindow.Visible!;
                var (spot, text) = (tutorial.Current!.Shown!.Spot!, tutorial.textPanel.Area());
                if (text.Meets(spot.spot.Area())) covered.Add($"{shape}: {spot.Name}");
                // The next spot must also have been free under the previous text, but only if both
                // steps point into the same window; in different windows the two were not on view
                // together.
                if (spot.window == before.Window && before.Text.Meets(spot.spot.Area())) covered.Add($"{shape}: {spot.Name}, before it is asked for");
                var below = UIMainController.Instance.FindWindow(spot.window).OrNull()?.Transform;
                List<Graphic> drawn = [];
                if (below is not null) below.Host.FindAll(drawn);
                // The pattern's "or" binds more tightly than the "&&", so the overlap is required
                // for a ribbon as well as for a play button.
                covered.AddRange(drawn.Where(x => x.Name is "ribbon" or "play" && text.Meets(x.UiRect.Area())).Select(x => $"{shape}: {x.Name} over {spot.Name}"));
                // The tutorial shows its own keeper exactly when the window below has none. A
                // window that isn't found counts as having none, so the keeper must then be
                // active.
                Assert.Equal(below?.Child("keeper") is null, tutorial.keeper.Active);
                // Has to be kept before the click below, which may move the tutorial on to its
                // next spot and text.
                before = (spot.window, text);
                game.FollowTutorial();
            }
            while (Shown is not null);
        }

        Assert.Empty(covered);
    }

    /// <summary>
    /// Watches the height of the text at each step of the game, not only at the clicks, so that a
    /// shift between two clicks is noticed too.
    /// </summary>
    [Theory, MemberData(nameof(Names))]
    public void A_tutorials_text_stands_where_it_first_shows(string name)
    {
        List<string> jumps = [];
        foreach (var shape in Shapes)
        {
            window.Screen = shape;
            game.Disk = new QuietFiles();
            Open(name);
            (FUEObjectStage? Stage, float Height) before = default;
            game.OnStep = () =>
            {
                // While the text is hidden this is a null stage at height 0, so a text that
                // vanishes and comes back isn't compared with its old place.
                var now = UIGameFUEWindow.Visible is { textPanel.Host.ActiveInScene: true } lesson ? (lesson.Current!.Shown, lesson.textPanel.LocalPosition.Y) : default;
                // Only the same stage in two successive steps is compared. A move from 200 to 203
                // is noted as "by 3", one from 200 to 200.5 is let pass, and a new stage may stand
                // anywhere.
                if (now.Shown is not null && now.Shown == before.Stage && MathF.Abs(now.Y - before.Height) > 1)
                    jumps.Add($"{shape}: {now.Shown.stageElements.Name}, by {now.Y - before.Height:0}");
                before = now;
            };
            Follow();
            // Taken off before the next shape, or entering the next town would be measured against
            // this round's last height.
            game.OnStep = null;
        }

        Assert.Empty(jumps);
    }

    [Fact]
    public void A_tutorial_ignores_escape_and_other_clicks_and_a_skip_gives_everything_back()
    {
        Open("open_shop");
        Await();
        // The tutorial expects another click than this one, so the play button must not open the
        // level's window.
        game.Press(UIGameWindow.Current!.Play.Transform);
        Assert.True(game.IsClosed(UIConstants.WINDOW_TASK_FOR_LEVEL));
        game.FollowTutorial();
        Await();
        game.Escape();
        Assert.Equal("open_shop", Shown);
        Assert.True(CameraController.Instance!.IsFreezed);

        // The skip must also count as having watched the shop's tutorial, release the camera and
        // make Escape work again, which the lines below check.
        game.Press(UIConstants.WINDOW_GAME_FUE, "text/box/skip");
        game.Escape();
        game.Play(0.5f);
        Assert.True(UIMainController.Instance.IsScreenFree());
        Assert.False(CameraController.Instance.IsFreezed);
        Assert.True(ShopController.Instance!.isShopFUEWatched);
    }

    /// <summary>
    /// The town is prepared once and the tutorials are shown in it one after another, so whatever
    /// one leaves behind, an open window or a frozen camera, would disturb the next.
    /// </summary>
    [Fact]
    public void Every_tutorial_can_be_skipped()
    {
        Open("first_quest");
        foreach (var name in UIGameFUEWindow.Names)
        {
            Assert.True(UIGameFUEWindow.Show(name), name);
            game.Play(0.4f);
            // A tutorial may be through by itself within the 0.4 seconds, and then there is no
            // skip button to press.
            if (Shown is not null) game.Press(UIConstants.WINDOW_GAME_FUE, "text/box/skip");
            game.Escape();
            game.Play(0.3f);
            // With no other window left, Escape can bring up the question whether to quit. It is
            // hidden at once, so that the screen counts as free unless the tutorial left
            // something.
            UIMainController.Instance.FindWindow(UIConstants.POPUP_QUIT_GAME)?.HideWindowImmediately();
            Assert.True(UIMainController.Instance.IsScreenFree() && !CameraController.Instance!.IsFreezed, name);
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The tutorial isn't shown by name here: pressing play with the level set has to bring it, and
    /// Follow fails if it doesn't.
    /// </summary>
    [Theory]
    [InlineData(9, BoosterType.TwoBombs)]
    [InlineData(12, BoosterType.Lightning)]
    [InlineData(15, BoosterType.DynamiteAndLightning)]
    public void A_new_booster_is_chosen_once(int level, BoosterType type)
    {
        Enter();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
        game.Game.AddBoostersReward();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/next/play");
        Follow();
        Assert.True(game.Game.IsBoosterSelected(type));

        game.Escape();
        game.Play(1);
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/next/play");
        // The window must be open before Shown is looked at, or null would only mean that the
        // tutorial had not had time to come.
        game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        Assert.Null(Shown);
    }

    [Fact]
    public void The_hammers_tutorial_leads_into_the_level_without_choosing_it()
    {
        Enter();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 6;
        game.Game.AddBoostersReward();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/next/play");
        Await();
        // The window before a level has a keeper of its own, so the tutorial's must be off.
        Assert.False(UIGameFUEWindow.Visible!.keeper.Active, "Tansy stands there twice");
        Follow();
        Assert.False(game.Game.IsAnyBoosterSelected());
        // Nothing is pressed after Follow, so the tutorial's last click has to be what starts the
        // level.
        game.Until(() => SceneLoader.IsInLevel, "the level doesn't start");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_business_that_is_placed_by_hand_is_confirmed_and_its_film_is_shown_off_only_when_one_waits(bool filmWaits)
    {
        // The parts of a tuple are evaluated from left to right, so the town is entered before
        // BuildManager is read. Swapping them would read it too early.
        var (cart, manager) = (EnterWithCart(), game.Game.BuildManager);
        AdvertisementManager.Instance!.UseSource(new KilnAdsImpl(AdvertisementManager.Instance));
        // The clock put forward by 1.1 days is the only difference between the two cases, and what
        // makes a film available.
        if (filmWaits) game.Utc = game.Utc.AddDays(1.1);
        UIGameFUEWindow.Show("open_business");
        Await();
        // Places the cart past the tutorial, which at this moment expects a click of its own. It
        // has to notice the open panel and go on from there.
        manager.ForceBuild("cart", 1);
        manager.businessBuilding = cart.businessBuilding;
        var panel = UIMainController.Instance.GetWindow("BuildPanel")!;
        panel.OpenWindow();
        game.Step(2);
        Await();
        game.FollowTutorial();
        game.Play(1);
        // After the one click the panel is closed in both cases, while the tutorial has a further
        // step only when a film waits.
        Assert.Equal((false, filmWaits), (panel.IsWindowVisible(), Shown is not null));
    }

    [Fact]
    public void A_business_is_built_and_its_first_upgrade_begun()
    {
        var cart = EnterWithCart();
        UIGameFUEWindow.Show("open_business");
        Follow();
        Assert.Equal((BusinessItem.State.Built, 1), (cart.state, cart.buildZoneID));
        // A completed tutorial isn't shown a second time, until ResetFue takes it off the record.
        UIGameFUEWindow.Show("open_business");
        Assert.Null(Shown);
        var record = StorageController.Instance!.data.fueData;
        Assert.True(record.IsFueCompleted("open_business"));
        record.ResetFue("open_business");
        Assert.False(record.IsFueCompleted("open_business"));

        UIGameFUEWindow.Show("upgrade_business");
        Follow();
        game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
    }

    [Fact]
    public void A_tutorial_that_the_end_of_the_game_cut_short_comes_again_and_only_one_a_start()
    {
        Enter();
        ShopController.Instance!.isAvailable = TrainingController.Instance!.isAvailable = true;
        game.TutorialMode = TutorialMode.On;
        // Entering the town again acts as a new start of the game, now with tutorials on. Both
        // could come, and open_training goes first.
        game.EnterTown();
        game.Until(() => Shown is not null, "no tutorial comes");
        Assert.Equal("open_training", Shown);
        Await();
        game.Press(UIConstants.WINDOW_GAME_FUE, "text/box/skip");
        // Three seconds in which the shop's tutorial could follow but must not; it has to wait for
        // the next entry into town.
        game.Play(3);
        Assert.Null(Shown);

        game.EnterTown();
        game.Until(() => Shown == "open_shop", "the shop's doesn't come");
    }

    [Fact]
    public void One_that_may_not_be_shown_yet_stays_scheduled_and_lets_the_next_go_first()
    {
        Enter();
        var schedule = game.Game.FUE;
        // The second 4 repeats a level already handled: three calls must leave two entries, with
        // open_bag listed once.
        foreach (var level in new[] { 8, 4, 4 })
        {
            game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
            schedule.TryScheduleNewFUE();
        }

        Assert.Equal(["change_look", "open_bag"], game.Progress.ScheduledFUEs);
        schedule.TryShowScheduledFUE();
        game.Until(() => Shown == "open_bag", "the bag's doesn't come");
        // Only the one that was shown leaves the schedule. change_look keeps its place, since
        // Enter, unlike Open, makes no building customizable.
        Assert.Equal(["change_look"], game.Progress.ScheduledFUEs);
    }

    [Theory]
    [InlineData("elements/books/bag", "open_bag")]
    [InlineData("elements/top/share", "sharing_fue")]
    public void What_the_player_has_opened_by_hand_is_not_taught(string button, string tutorial)
    {
        Enter();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 20;
        // The buttons depend on the level, so they must be brought up to date after it was set by
        // hand.
        UIGameWindow.Current!.UpdateElements();
        // The buttons slide in.
        game.Play(1);
        game.Press(UIConstants.WINDOW_GAME_UI, button);
        Assert.Contains(tutorial, Completed);
    }

    /// <summary>
    /// Three clicks, as a single one might be ignored and a later one still end the lesson. The
    /// skip button then takes effect without a further step.
    /// </summary>
    [Fact]
    public void A_click_beside_takes_no_lesson_away()
    {
        Open("change_look");
        for (var i = 0; i < 3; i++)
        {
            game.Press(UIGameWindow.Current!.Play.Transform);
            game.Play(1);
            Assert.Equal("change_look", Shown);
        }

        game.Press(UIConstants.WINDOW_GAME_FUE, "text/box/skip");
        Assert.Null(Shown);
    }

    /// <summary>
    /// Enter is used without the preparations of Open, so the bag's button isn't there. The
    /// tutorial must give up within 5.5 seconds.
    /// </summary>
    [Fact]
    public void One_that_finds_nothing_to_point_at_ends_by_itself()
    {
        Enter();
        UIGameFUEWindow.Show("open_bag");
        game.Play(5.5f);
        Assert.Null(Shown);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Whatever a player does without being told; false when there is nothing.</summary>
    static bool Respond(HeadlessGame player)
    {
        var root = UIMainController.Instance;
        var top = root.FindWindow(root.GetTopActiveWindowNameId());
        // A level is won outright as soon as the player may move, and the tap below hurries its
        // ending along.
        if (SceneLoader.IsInLevel && SessionAssistant.main != null && SessionAssistant.main.enableUserMoveRound) SessionAssistant.logic!.ForceWin();
        if (SceneLoader.IsInLevel) SessionAssistant.logic?.OnClickTapToSkip();
        // True here means "wait": the window is still opening, or belongs to a tutorial or the
        // journal. The caller then starts its idle count anew.
        if (top == null || !top.IsWindowCompletelyOpen() || top is UIGameFUEWindow or UIMatch3FUEWindow or UIQuestJournalWindow) return true;
        if (top is UICharacterDialogueWindow dialogue && ActionManager.IsPlaying) dialogue.OnSkipButtonClick();
        else if (top is UICharacterDialogueWindow) Bot.Listen();
        else if (top is UIMatch3TaskWindow level) level.StartLevel();
        else if (top is UIShowGetAwardPopup) player.Click(Device.ScreenSize / 2);
        else if (top is UIPopupWindow or UILevelCompleteWindow) player.Escape();
        // False only when the town's own window is on top, with no action playing and no win being
        // shown.
        return top is not UIGameWindow || ActionManager.IsPlaying || player.Game.IsShowingWin;
    }

    /// <summary>
    /// The mode is set after the entry, so it governs what is shown from then on. A test in which
    /// the entry itself should bring a tutorial sets game.TutorialMode and enters again.
    /// </summary>
    void Enter()
    {
        game.EnterTown();
        Tutorials.Mode = TutorialMode.On;
    }

    /// <summary>In a town that has what the tutorial is about.</summary>
    void Open(string name)
    {
        Enter();
        // Level 7 for the others, so that they find a player who is past the beginning;
        // first_level needs level 1.
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = name == "first_level" ? 1 : 7;
        if (name != "next_level") game.Game.AddCurrency(1, SoftCurrencyType.Stars, ignoreSave: true);
        game.Game.AddCurrency(100, SoftCurrencyType.Coins, ignoreSave: true);
        QuestSystem.Instance!.GetQuestByName("lessons")!.Status = Quest.State.Complete;
        game.Game.Journal.ReadXml("""<historicalphotos><photo id="mill"><fragment id="sails" /></photo></historicalphotos>""");
        Building.Named("pool")!.MakeCustomizeable();
        foreach (var area in game.Game.Journal.GetAllJournalAnimalAreas()) game.Game.Journal.UnlockAnimalArea(area.Id);
        ShopController.Instance!.isAvailable = true;
        StorageController.Instance!.data.areaData.Update();
        // Comes after the changes above, since the buttons a tutorial points at are shown
        // according to them.
        UIGameWindow.Current!.UpdateElements();
        if (OfBoosters.Contains(name)) UIMainController.Instance.GetWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)!.OpenWindow();
        // A tutorial that refuses to start fails here, not as a timeout in Await.
        Assert.True(UIGameFUEWindow.Show(name));
    }

    /// <summary>
    /// The message is put together before the waiting starts, so it names the tutorial shown at the
    /// call.
    /// </summary>
    void Await() => game.Until(() => Tutorials.Expected is not null, $"{Shown} asks for nothing", seconds: 4);

    /// <summary>
    /// Makes build zone 1 and a business "cart" that exists once and has two levels. The one
    /// upgrade step leads from the first income, 5, to the second, 9.
    /// </summary>
    BusinessItem EnterWithCart()
    {
        Enter();
        Templates.Add("""
            <Templates>
              <Object name="Zone"><MeshView /><GeneratedMesh meshFilter="#self" /><BuildZone id="1" mesh="#self" /></Object>
              <Object name="Cart">
                <BusinessBuilding buildingSkins="#skin" /><Object name="skin"><SpriteView /><BusinessBuildingSkin sprites="#self" /></Object>
              </Object>
            </Templates>
            """);
        Templates.Make("Zone");
        var step = new UpgradableItemWithConditions
        {
            upgrade = new() { progress = 1, match3Type = Match3Type.Training, match3TypeKey = "sentence" },
            prices = [new() { currencyType = SoftCurrencyType.Coins, value = 10 }],
        };
        var cart = new DailyCurrencyBusinessNode { businessName = "cart", maxCount = 1, maxLvl = 2, upgrades = [step], income = [5, 9] }.GetBuilding();
        cart.businessBuilding = Templates.Make("Cart").Get<BusinessBuilding>()!;
        // Building and item must know each other, and the manager must list the item, before a
        // tutorial can have it built.
        cart.businessBuilding.item = cart;
        game.Game.BuildManager.items.Add(cart);
        return cart;
    }

    /// <summary>
    /// Expects at least one click: if the tutorial asks for nothing, Await fails after four seconds
    /// instead of passing silently.
    /// </summary>
    void Follow()
    {
        do
        {
            Await();
            game.FollowTutorial();
        }
        while (Shown is not null);
    }
}
