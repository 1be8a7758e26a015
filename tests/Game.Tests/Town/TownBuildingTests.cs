/*
 * Plays a building's life through clicks, holds and story nodes in a full headless game: site,
 * timer, tap, choice of look, purchase and restart. TownVisit supplies the game and the helpers
 * for views, pictures and skipped scenes, while the private methods here bring a building to the
 * state a test starts from. Results are read from the pictures on show, the building's state and
 * the coins. Time has two sources, which the tests move separately: Game.Utc drives the site
 * timers, and Game.Play runs frames. A restart checks what the save holds.
 */
using Xunit;
using static Brisvale.Game.Tests.TownVisit;

namespace Brisvale.Game.Tests;

/// <summary>From the plot to the chosen look, by the player's hand, and what a restart keeps of it.</summary>
public sealed class TownBuildingTests : IDisposable
{
    const string Looks = UIConstants.WINDOW_CUSTOMIZE_BUILDING;

    readonly TownVisit town = new();

    HeadlessGame Game => town.Game;

    /// <summary>
    /// Looked up anew at each read, so it follows the building from one kind of icon to the next
    /// and is null once there is none.
    /// </summary>
    static UIBuildingIconBase? Icon => UIBuildingIconsContainer.Current!.IconOf("parlour");

    public void Dispose() => town.Dispose();

    [Fact]
    public void A_site_has_its_timer_then_waits_and_a_tap_finishes_it()
    {
        Assert.Equal(["parlour-before"], Pictures("parlour"));
        var quest = OpenSite();
        Assert.Equal(["site-3x2"], Pictures("parlour"));
        Assert.IsType<UIBuildingIconBuildingState>(Icon);

        // The icon stays over it, wherever the view is.
        town.LookAt("market");
        var hook = OnScreen(Get("parlour").Object!.iconAttachPoint!.Position);
        // Both points are compared on the screen, since the icon lives in a canvas and its hook in
        // the town; they may differ by less than 1.
        Assert.True(Vector2.Distance(hook, Icon!.Host.FindUp<Canvas>()!.ToScreen(Icon.Transform.Position)) < 1);

        Game.Click(town.LookAt("parlour"));
        var window = Game.Await<UISpeedUpPopup>(UIConstants.POPUP_SPEED_UP);
        // The popup and the icon each show the remaining time and have to agree.
        Assert.Equal(window.timerTextElement.Text, ((UIBuildingIconBuildingState)Icon!).timeLabel!.Text);
        Game.Escape();
        // Moving the clock alone changes nothing on the screen; the game needs the frames after it
        // to notice that the timer has run out.
        Game.Utc += TimeSpan.FromSeconds(quest.DurationTotal);
        Game.Play(1.5f);
        Assert.IsType<UIBuildingIconWaitingForButtonState>(Icon);
        Assert.Contains("balloons", Pictures("parlour"));

        Game.Click(town.LookAt("parlour"));
        town.SkipScene();
        Assert.Equal(Quest.State.Complete, quest.Status);
        Assert.Equal(["parlour-a"], Pictures("parlour"));
        Assert.True(Icon == null);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_site_that_is_ready_takes_the_view_from_no_scene()
    {
        var quest = OpenSite();
        var lens = CameraController.Instance!;
        // The pause keeps the scene going for 3 seconds after the camera node, so the site gets
        // ready, about a second in, while the scene still holds the view.
        Audience.Play([new CameraNode { x = 20, y = 20 }, new PauseNode { Duration = 3 }]);
        Game.Play(1);
        var scene = lens.GetPosition();
        Game.Utc += TimeSpan.FromSeconds(quest.DurationTotal);
        Game.Play(1);
        // The building's state moves on at once, but the view stays exactly where the scene put
        // it.
        Assert.Equal((Building.State.WaitingForButton, scene), (Get("parlour").CurrentState, lens.GetPosition()));

        // Once the scene is over, the view leaves its place to show the ready site.
        Game.Until(() => lens.GetPosition() != scene, "nobody hears of it", seconds: 10);
    }

    [Fact]
    public void After_a_restart_a_site_waits_for_its_tap_which_a_cutscene_ignores()
    {
        // The test itself doesn't move the clock, yet the site comes back from the restart waiting
        // for its tap.
        OpenSite();
        town.Restart();
        Game.Play(1);
        Assert.Equal(Building.State.WaitingForButton, Get("parlour").CurrentState);
        Assert.IsType<UIBuildingIconWaitingForButtonState>(Icon);

        Audience.Play([new PauseNode { Duration = 0.5f }]);
        // Both ways to finish the site are tried during the pause, the building and its icon, and
        // the quest stays in Building.
        Game.Click(town.LookAt("parlour"));
        Icon!.OnIconClick();
        Assert.Equal(Quest.State.Building, Get("parlour").Parent!.Status);

        // Outlasts the pause of 0.5, after which the same icon click works.
        Game.Play(1);
        Icon.OnIconClick();
        town.SkipScene();
        Assert.True(Get("parlour").IsBuilt());
    }

    /// <summary>
    /// The reward comes early or late in the hold. TryOn opens the window with a hold of 1.3
    /// seconds, so both moments lie before that, and the press isn't released when the reward
    /// appears.
    /// </summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.9f)]
    public void Holding_a_building_leads_to_nothing_once_a_reward_lies_over_it(float before)
    {
        Choose("market");
        Game.Play(0.8f);
        Input.Press(town.LookAt("market"));
        Game.Play(before);
        new Award(new CoinsReward(5)).Show();
        Game.Play(2);
        Assert.Equal(UIShowGetAwardPopup.WindowName, UIMainController.Instance.GetTopActiveWindowNameId());
        // The arrow that shows the progress of a hold must not be left hanging under the reward.
        Assert.False(UIBuildingIconsContainer.Current!.buildingArrowIcon.Host.Active);
    }

    [Fact]
    public void A_look_is_tried_on_in_place_bought_once_and_kept_with_the_view()
    {
        var coins = Game.Game.GetCoins();
        // Two ways to say no, the button and Escape, and each has to bring look a back.
        foreach (var refuse in (Action[])[() => Game.Press(Looks, "panel/decline"), Game.Escape])
        {
            TryOn(1);
            Assert.Equal(["market-b"], Pictures("market"));
            refuse();
            Assert.Equal(["market-a"], Pictures("market"));
        }

        // Buys c, goes back to the default a, then takes c again. Only the first step may cost
        // anything, so the coins fall by one price of c.
        foreach (var look in new[] { 2, 0, 2 })
        {
            TryOn(look);
            Game.Press(Looks, "panel/accept");
        }

        Assert.Equal(coins - Get("market").SkinOptions["c"].Price, Game.Game.GetCoins());
        town.LookAt("gate");
        var view = Lens.Transform.Position;
        town.Restart();
        Assert.Equal(["market-c"], Pictures("market"));
        // In the order a, b, c: b was only tried on and refused, so it isn't marked as purchased.
        Assert.Equal([true, false, true], new List<BuildingSkinOption>(Get("market").SkinOptions.Values).ConvertAll(x => x.Purchased));
        Assert.True(Vector3.Distance(view, Lens.Transform.Position) < 0.01f);
    }

    [Fact]
    public void A_click_that_was_meant_for_the_talk_takes_no_free_look()
    {
        Audience.Play([new BuildingCustomizeNode { BuildingName = "market" }]);
        // Accept is pressed before a look has been picked. The window must stay open, or the Await
        // in the next step would find nothing.
        Game.Press(Looks, "panel/accept");
        Game.Press(Game.Await<UICustomizeBuildingWindow>(Looks).customizeBuildingsRoot.Child(1)!);
        Game.Press(Looks, "panel/accept");
        Assert.Equal("b", Get("market").CurrentSkin);
    }

    [Fact]
    public void Without_enough_coins_the_old_look_returns()
    {
        // One coin short of the price, the nearest case that has to be refused.
        Game.Game.SetCurrency(Get("market").SkinOptions["b"].Price - 1, SoftCurrencyType.Coins);
        TryOn(1);
        Game.Press(Looks, "panel/accept");
        Assert.Equal(["market-a"], Pictures("market"));
        Assert.Equal(Get("market").SkinOptions["b"].Price - 1, Game.Game.GetCoins());
    }

    [Fact]
    public void A_tap_shakes_something_out_of_a_building_once_at_a_time_and_leaves_nothing_behind()
    {
        var point = town.LookAt("market");
        Game.Click(point);
        Game.Click(point);
        // The second click comes while the first burst is still running and adds no other. By 1.2
        // seconds later the burst's object is gone from the scene.
        Assert.Equal(["TapLeaf"], Bursts());
        Game.Play(1.2f);
        Assert.Empty(Bursts());

        static List<string> Bursts()
        {
            List<Particles> all = [];
            App.FindAll(all);
            return [.. all.ConvertAll(x => x.Host.Name).FindAll(x => x.StartsWith("Tap"))];
        }
    }

    [Fact]
    public void A_tap_goes_to_the_picture_and_not_to_its_clear_corner_and_a_drag_is_no_long_press()
    {
        Choose("market");
        var point = town.LookAt("market");
        var picture = Get("market").Object!.Host.Find<SpriteView>()!;
        var area = picture.Host.Get<HitArea>()!;
        // The area ends at 0.5 of its size from the centre, so 0.48 lies just inside its corner.
        // For a width of 10 that is 4.8 from the middle. A hit test by rectangle alone would count
        // it.
        var corner = OnScreen(picture.Transform.ToWorld(area.Center + area.Size * 0.48f));
        Assert.True(Hits.Along(Lens.MainCamera, point) == area);
        Assert.False(Hits.Along(Lens.MainCamera, corner) == area);

        Input.Press(point);
        // The pointer creeps one unit a step and is never lifted, so it ends 89 away from the
        // press; that has to count as a drag and keep the looks closed.
        for (var i = 0; i < 90; i++)
        {
            Input.Move(point + new Vector2(i, 0));
            Game.Step();
        }

        Assert.True(Game.IsClosed(Looks));
    }

    [Fact]
    public void The_shops_offer_that_is_refused_leaves_the_plot_empty()
    {
        // Declining comes first, while the plot is still empty; after accept it would have its
        // picture. The story has to go on after either answer.
        foreach (var (button, shown) in new[] { ("decline", 0), ("accept", 1) })
        {
            Audience.Play([new BuildingCustomizeShopNode { BuildingName = "statue", skinName = "built" }]);
            Game.Press(UIConstants.WINDOW_CUSTOMIZE_BUILDING_SHOP, "panel/" + button);
            Game.Play(0.5f);
            Assert.False(ActionManager.IsPlaying);
            Assert.Equal(shown, Pictures("statue").Count);
        }
    }

    [Fact]
    public void What_a_season_brings_stands_on_grass_and_leaves_nothing_behind()
    {
        BeginWinter();
        Assert.Empty(Pictures("snowbear"));
        // Each look is set by a story node and read after a restart, so the picture comes from the
        // save. The look "gone" has no picture.
        foreach (var (look, shown) in new[] { ("built", "snowbear"), ("small", "snowbear-small"), ("gone", null) })
        {
            Audience.Play([new BuildingProgressNode { BuildingName = "snowbear", ProgressSkin = look }]);
            Game.Play(0.5f);
            town.Restart();
            Assert.Equal(shown is null ? [] : [shown], Pictures("snowbear"));
        }
    }

    [Theory]
    [InlineData("snowbear", "snowbear", "")]
    [InlineData("thaw", "", "freezer")]
    public void Who_paid_for_the_snow_bear_before_he_could_be_seen_has_him_now(string lastQuest, string byThePool, string byTheParlour)
    {
        BeginWinter();
        foreach (var id in new[] { "snow", "snowbear", "thaw" })
        {
            // The status is set directly, so the quests' scenes never place the bear. The restart
            // has to work out from the finished quests where he belongs: by the pool after
            // "snowbear", in the freezer by the parlour once "thaw" is complete too.
            QuestSystem.Instance!.GetQuestByName(id)!.Status = Quest.State.Complete;
            if (id == lastQuest) break;
        }

        town.Restart();
        Assert.Equal((byThePool, byTheParlour), (string.Join(' ', Pictures("snowbear")), string.Join(' ', Pictures("freezer"))));
    }

    [Fact]
    public void What_the_content_no_longer_has_is_skipped()
    {
        // Three kinds of stale entry: a building the content doesn't know, a look "z" that no
        // longer exists beside a bought "b" that does, and a site whose quest is gone.
        StorageController.Instance!.data.buildingData.buildings.AddRange(
        [
            new() { Name = "castle", State = Building.State.Built, CurrentSkin = "built" },
            new() { Name = "market", State = Building.State.Customizeable, CurrentSkin = "z", Skins = ["z", "b"] },
            new() { Name = "gate", State = Building.State.Building, CurrentSkin = "built", QuestId = "gone" },
        ]);
        town.Restart();
        // The unknown look falls back to the default a without losing the purchase of b, and the
        // site without a quest counts as built.
        Assert.Equal(["market-a"], Pictures("market"));
        Assert.True(Get("market").SkinOptions["b"].Purchased);
        Assert.True(Get("gate").IsBuilded());

        // Nodes that can't do their work must end by themselves, or the story would stand still.
        Audience.Play([new BuildingCustomizeNode { BuildingName = "gate" }, new BuildingProgressNode { BuildingName = "castle" }]);
        Game.Play(0.2f);
        Assert.False(ActionManager.IsPlaying);
        Assert.Empty(Game.Errors);
    }

    /// <summary>
    /// Starts the parlour's quest and skips its scene, which leaves the building as a site with a
    /// running timer.
    /// </summary>
    Quest OpenSite()
    {
        var quest = QuestSystem.Instance!.GetQuestByName("parlour")!;
        // Only the current day's timers run.
        QuestSystem.Instance.GoTo("training", quest.ParentDay!.Id);
        quest.Start();
        town.SkipScene();
        return quest;
    }

    /// <summary>
    /// Makes the building customizable and gives it its default look for free, so that no choice is
    /// pending.
    /// </summary>
    static void Choose(string name)
    {
        Get(name).MakeCustomizeable();
        Get(name).GetFreeCustomization(Get(name).GetDefaultCustomizeSkin()!);
    }

    /// <summary>
    /// Leaves the window open with the look on trial, so the caller has to accept or refuse. Looks
    /// are counted from 0 in the order a, b, c. Only the first call finds the building in its
    /// default state and prepares it.
    /// </summary>
    void TryOn(int look)
    {
        if (Get("market").IsDefaultState()) Choose("market");
        Game.Play(0.8f);
        town.Hold(town.LookAt("market"), 1.3f);
        Game.Press(Game.Await<UICustomizeBuildingWindow>(Looks).customizeBuildingsRoot.Child(look)!);
    }

    /// <summary>Without its scenes.</summary>
    void BeginWinter()
    {
        // The clock and OnStart have to be set before the restart, which then starts the game in
        // December with the event's conditions and cutscenes taken out.
        Game.Utc = new DateTime(2027, 12, 5, 12, 0, 0, DateTimeKind.Utc);
        Game.OnStart = static () =>
        {
            var winter = (SpecialEventItem)ResourceManager.GetSpecialEventsSettings().GetItem("winter")!;
            winter.conditions.Clear();
            winter.parts.RemoveAll(static x => x is CutscenePart);
        };
        town.Restart();
    }
}
