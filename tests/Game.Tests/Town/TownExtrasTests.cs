/*
 * Tests the town's sound loops, the keeper's walk to a door, location conditions, businesses and
 * bound taps. The business tests build items from settings nodes, then act on them through
 * bubbles, store slots or Action and compare coins, hearts and states. An action pays only while
 * the item is ready; time or a day's use count makes it ready again. Waiting times are passed by
 * moving Game.Utc, while Game.Step and Game.Play let the screen catch up.
 */
using Business;
using Xunit;
using static Brisvale.Game.Tests.TownVisit;

namespace Brisvale.Game.Tests;

/// <summary>What else a town can have: sound, callers, businesses, and parts that come in bundles.</summary>
public sealed class TownExtrasTests : IDisposable
{
    readonly TownVisit town = new();

    HeadlessGame Game => town.Game;

    public void Dispose() => town.Dispose();

    [Fact]
    public void The_ambient_loops_take_turns_and_follow_the_sound_switch()
    {
        // Short turns keep the test quick: each lasts 1 second and the change to the next 0.2.
        var ambient = AudioManager.Instance!.ambientPlayers!;
        (ambient.turnDuration, ambient.transitionDuration) = (1, 0.2f);
        AudioManager.Instance.SwitchSound(false, fromMatch3: false);
        Assert.False(ambient.player1.Playing || ambient.player2.Playing);
        AudioManager.Instance.SwitchSound(true, fromMatch3: false);
        Game.Play(1.1f);
        // At 1.1 the change that began at 1 is halfway, so both players sound, with different
        // clips. At 1.6 it is over and only one is left.
        Assert.True(ambient.player1.Playing && ambient.player2.Playing && ambient.player1.Clip != ambient.player2.Clip);
        Game.Play(0.5f);
        Assert.True(ambient.player1.Playing != ambient.player2.Playing);
    }

    [Fact]
    public void A_tap_on_a_building_calls_the_keeper_to_its_door()
    {
        Get("market").StepProgress("built");
        Game.Play(1);
        Game.Click(town.LookAt("market"));
        var door = TownSpace.ToWorld(Assets.Load<TownMap>("Town/map")!.points.Find(x => x.name == "market")!.at);
        Game.Until(() => Vector3.Distance(Game.Game.MainCharacter!.GetPosition(), door) < 0.5f, "she doesn't come");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_new_player_has_reached_the_first_location_only(int location, bool reached)
    {
        using var xml = XmlFile.Open($"<unlock locationindex='{location}' />");
        // The reader has to stand on the element before the condition reads its attributes.
        xml.MoveToContent();
        var condition = new UnlockConditionLocationUnlocked();
        // Reading succeeds in both cases; only the answer differs.
        Assert.Equal((true, reached), (condition.ReadXml(xml), condition.IsFullfilled()));
    }

    [Fact]
    public void A_business_pays_once_in_a_cycle_through_its_bubble_and_can_be_moved()
    {
        var manager = Game.Game.BuildManager;
        // One cycle takes 3725 seconds, costs 100 to build and brings 7.
        var cart = new TimedCurrencyBusinessNode
        {
            businessName = "cart",
            price = 100,
            state = BusinessItem.State.Available,
            time = [3725],
            income = [7],
            incomeCurrencyType = SoftCurrencyType.Coins,
        }.GetBuilding();
        // The build node below finds the cart by its name among the manager's items.
        manager.items.Add(cart);
        Templates.Add("""
            <Templates>
              <Object name="Zone"><MeshView /><GeneratedMesh meshFilter="#self" /><BuildZone mesh="#self" /></Object>
              <Object name="Cart"><BusinessBuilding buildingSkins="#skin" /><Object name="skin"><SpriteView /><BusinessBuildingSkin sprites="#self" /></Object></Object>
            </Templates>
            """);
        BuildZone first = Templates.Make("Zone").Get<BuildZone>()!, second = Templates.Make("Zone", at: new Vector3(3, 0, 0)).Get<BuildZone>()!;
        // Zones are told apart by id. The first keeps 0, the one the build node asks for.
        second.id = 1;
        cart.businessBuilding = Templates.Make("Cart").Get<BusinessBuilding>()!;
        cart.businessBuilding.item = cart;
        var coins = Game.Game.GetCoins();
        Assert.True(cart.Build());
        Audience.Play([new BusinessBuildNode { BusinessName = "cart", ZoneId = 0 }]);
        Game.Step(5);
        // The cycle has only begun, so there is nothing to collect and no bubble.
        Assert.True(App.Find<UIBusinessCloud>() == null);

        Game.Utc += TimeSpan.FromSeconds(3725);
        Game.Step(2);
        var bubble = App.Find<UIBusinessCloud>()!;
        bubble.Action();
        // The second tap comes before a frame has passed, while the bubble is still there, and
        // must not pay again.
        bubble.Action();
        Game.Step(2);
        Assert.Equal(coins - 100 + 7, Game.Game.GetCoins());
        Assert.True(bubble == null);
        var counter = UIGameWindow.Current!.currencyController.GetCurrencyItem(SoftCurrencyType.Coins).text;
        // The coins are already booked, but the counter on the screen is still running up: it
        // shows at most 3 of the 7 here and all of them 0.4 seconds later.
        Assert.InRange(int.Parse(counter.Text), coins - 100, coins - 100 + 3);
        Game.Play(0.4f);
        Assert.Equal(coins - 100 + 7, int.Parse(counter.Text));

        (manager.buildMode, manager.businessBuilding) = (true, cart.businessBuilding);
        UIMainController.Instance.GetWindow("BuildPanel")!.OpenWindow();
        Game.Press("BuildPanel", "panel/arrows/previous");
        // Going back from zone 0 wraps round to zone 1, the last of the two, and frees the first.
        Assert.Equal((1, true, false), (cart.buildZoneID, first.empty, second.empty));
        Game.Press("BuildPanel", "panel/remove");
        // A removed business is paid for, so it becomes AvailableFree, and its zone and building
        // are given up.
        Assert.Equal((BusinessItem.State.AvailableFree, true, true), (cart.state, second.empty, cart.businessBuilding == null));
    }

    [Fact]
    public void A_life_business_keeps_its_life_until_the_player_has_room_for_it()
    {
        List<BusinessItem> items = [];
        new BusinessSettings { businessList = [new LivesTimedActionBusinessNode { time = [60], state = BusinessItem.State.Built }] }.SetBusinessItems(items);
        var (well, hearts) = (items[0], Game.Game.GetHearts());
        // A new player's hearts are full, so the action opens the popup and the life stays ready
        // for later.
        well.Action();
        Game.Await<UIBaseWindow>(UIConstants.POPUP_LIVES_FULL);
        Assert.True(well.Ready());

        Game.Game.RemoveOneHeart();
        Game.Game.RemoveOneHeart();
        well.Action();
        well.Action();
        // Two hearts lost and one given back make hearts - 1. The second action finds the well no
        // longer ready.
        Assert.Equal((hearts - 1, false), (Game.Game.GetHearts(), well.Ready()));
    }

    [Fact]
    public void A_daily_business_without_an_action_says_so_and_keeps_its_use()
    {
        Assert.IsType<DailyActionBusiness>(BusinessFabrica.GetBusinessItem(BusinessFabrica.BusinessType.DailyAction));
        var wheel = new RouletteDailyActionBusiness(new DailyActionBusinessNode { businessName = "wheel", maxCount = 1 });
        wheel.Action();
        Assert.Contains(Game.Errors, x => x.Contains("\"wheel\" has no action"));
        // The failed action hasn't used up the day's single turn. With the counter at maxCount,
        // the text changes.
        Assert.Equal("Ready", wheel.GetCloudInfo());
        wheel.counter = 1;
        Assert.Equal("Not yet", wheel.GetCloudInfo());
    }

    [Fact]
    public void The_store_shows_a_businesss_price_then_its_upgrade_and_a_day_has_only_so_many_uses()
    {
        // Level 2 needs one step of progress, which costs 10.
        var step = new UpgradableItemWithConditions { upgrade = new() { progress = 1 }, prices = [new() { currencyType = SoftCurrencyType.Coins, value = 10 }] };
        var stall = new DailyCurrencyBusinessNode
        {
            businessName = "stall",
            price = 20,
            state = BusinessItem.State.Available,
            maxCount = 2,
            maxLvl = 2,
            upgrades = [step],
            income = [5, 9],
            incomeCurrencyType = SoftCurrencyType.Coins,
        }.GetBuilding();
        var slot = Templates.Make("BusinessSlot", UIMainController.Instance.windowsRoot).Get<UISlot>()!;
        slot.Init(null!, stall, Assets.NoPicture);
        slot.UpdateSlotInfo();
        Assert.Equal(("20", true, false), (slot.price.Text, slot.buyBtnObj.Active, slot.levelBlock.Active));

        var coins = Game.Game.GetCoins();
        stall.Build();
        slot.UpdateSlotInfo();
        slot.IncreaseProgressByBuy();
        slot.UpdateSlotInfo();
        // The one step is paid, so the price gives way to the upgrade button. The upgrade itself
        // isn't taken, which keeps the income at 5.
        Assert.Equal(("1/1", true, false), (slot.upgradeProgressStatus.Text, slot.upgradeButton.Active, slot.upgradePrice.Host.Active));

        // Three tries, but maxCount allows two a day, so the stall brings 2 * 5. A day later it is
        // ready again.
        for (var i = 0; i < 3; i++) slot.MakeAction();
        Assert.Equal(coins - 20 - 10 + 2 * 5, Game.Game.GetCoins());
        Game.Utc += TimeSpan.FromDays(1);
        Assert.True(stall.Ready());
    }

    [Fact]
    public void A_tap_on_an_events_building_does_what_its_template_binds()
    {
        Templates.Add("""<Object name="Stall"><HitArea size="3 3 3" /><EventBuildingInteract /></Object>""");
        var (stall, taps) = (Templates.Make("Stall", at: Get("market").Object!.Transform.Position + new Vector3(0, 6, -9)), 0);
        // The listener counts its calls, so a click and a hold can be told apart.
        stall.Get<EventBuildingInteract>()!.m_event.Add(() => taps++);
        town.LookAt("market");

        Game.Click(OnScreen(stall.Transform.Position));
        // Long enough to be a press and not a tap, so the count stays at 1.
        town.Hold(OnScreen(stall.Transform.Position), 0.7f);

        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_press_that_a_template_binds_opens_the_looks_of_a_building_that_has_some()
    {
        var (building, window) = (Get("market"), UIConstants.WINDOW_CUSTOMIZE_BUILDING);
        // The market isn't customizable yet, so the press does nothing.
        building.Object!.OnBuildingPress();
        Assert.True(Game.IsClosed(window));

        building.MakeCustomizeable();
        // The default look is set first, so the press meets a building that already wears one of
        // its looks.
        building.ChangeCustomizeSkin(building.GetDefaultCustomizeSkin()!.Name, BuildingTransitionType.None);
        building.Object.OnBuildingPress();

        Game.Await<UICustomizeBuildingWindow>(window);
    }
}
