/*
 * Checks who is offered what, when and where: on a page of the bank, behind a badge in the town,
 * or in a window that opens by itself. Some tests build records with Offer, hand them over with
 * Publish and let the game look for badges with Pass; CloseNext then waits for a window and tells
 * which offer it was. The others rely on offers that the game brings along. Offers depend on the
 * clock and on the purchase history, so the order of clock changes, purchases and publishing
 * matters.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class OfferTests : StoreStage
{
    /// <summary>
    /// Goes into each record that Offer builds. The tests count on its 700 coins and on its price,
    /// shown as $2.50, and 'purchasedOffer' looks for its key, parcel.
    /// </summary>
    const string Sells = """
        "rewards": [{ "id": "Coins", "amount": 700 }], "productKey": { "key": "parcel", "android": "parcel", "$android": 2.5 }
        """;

    /// <summary>
    /// The rows of Audiences mark the edges. For new, 2 days are in and 3 are out, and so is who
    /// has bought something. For small, a purchase of 9.99 three days ago is in, one of 10 is out,
    /// and one of 0 is in although ldvmin is 0.5.
    /// </summary>
    const string Segments = """
        { "id": "new", "regmin": 0, "regmax": 2 },
        { "id": "small", "isDepositor": "True", "ldtmin": 0, "ldtmax": 3, "ldvmin": 0.5, "ldvmax": 10, "mdvmin": 0, "mdvmax": 100 }
        """;

    /// <summary>The condition of an offer; what the player has spent, so many days ago; whether they see it at level 20.</summary>
    static readonly (string Condition, float? Spent, int Days, bool Available)[] Audiences =
    [
        ("'lvl': 20", null, 0, true),
        ("'lvl': '21'", null, 0, false),
        ("'wastedMoney': 5", 4.01f, 0, true),
        ("'wastedMoney': 5", 3.99f, 0, false),
        ("'wastedMoneyTo': 4", 4.01f, 0, false),
        ("'mdwp': 3", 1, 2, false),
        ("'mdwp': 3", 1, 3, true),
        ("'dwpfl': 3", null, 3, true),
        ("'dwpfl': 3", 1, 3, false),
        ("'segments': ['new']", null, 2, true),
        ("'segments': ['new']", null, 3, false),
        ("'segments': ['new']", 1, 0, false),
        ("'segments': ['new', 'small']", 9.99f, 3, true),
        ("'segments': ['small']", 10, 0, false),
        ("'segments': ['small']", 0, 0, true),
        ("'segments': ['nobody']", null, 0, false),
        ("'segments': []", null, 0, true),
        ("'purchasedOffer': 'parcel'", 1, 0, true),
        ("'purchasedOffer': 'unknown'", 1, 0, false),
        ("'purchase': 'one-time'", 1, 0, false),
        ("'end': 1000000", null, 0, false),
        ("'end': 999", null, 0, true),
    ];

    [Fact]
    public void An_offer_is_noted_as_seen_once_with_its_highest_version_and_goes_with_its_list()
    {
        Arrive();
        var id = Offers.All.First().Id;
        // The higher version comes first, so that a view which merely overwrote the last one would
        // leave 2 and be found out.
        foreach (var version in new[] { 3, 2 }) IAPHistory.Current.AddOfferView(id, version);
        Assert.Equal(3, Assert.Single(IAPHistory.Current.GetViewedOffers(), x => x.Id == id).OfferVersion);
        Assert.True(Offers.HasByKey(id));
        // Data without a list still replaces the old list, here by an empty one.
        Offers.AddOffersByJson("""{ "data": {} }""");
        Assert.False(Offers.HasByKey(id));
    }

    [Fact]
    public void Who_sees_an_offer_follows_from_its_record_and_their_history()
    {
        Arrive(level: 20);
        Publish(Offer("first", "Bank"));
        // An 'end' is in milliseconds: 1000000 is a moment long past, while 999 isn't even a whole
        // second and acts as no end at all.
        foreach (var (condition, spent, days, available) in Audiences)
        {
            // A fresh history for each row keeps earlier purchases out. The clock is never set
            // back, so the age of the player has to start anew with the history too: otherwise the
            // row with 'new' and 2 days would fail after the days of the rows before it.
            StorageController.Instance!.data.iapData = new();
            // The purchase is noted before the clock moves, which makes Days its age: 'mdwp' of 3
            // refuses after two days and passes after three. Sums aren't compared to the cent:
            // 4.01 meets a 'wastedMoney' of 5, and 3.99 doesn't.
            if (spent is { } dollars) IAPHistory.Current.AddNewPurchase("parcel", dollars, 1, save: false);
            game.Utc = game.Utc.AddDays(days);
            Offers.AddOffersByJson(List(Offer("x", "bank", condition)));
            Assert.True(available == Offers.GetByKey("x").IsAvailableOnLocation(SpecialOfferLocation.Bank), $"{condition}, {spent}, {days}");
        }
    }

    /// <summary>
    /// Each record fails for a reason of its own: an unknown place, a price that is no number, an
    /// unknown reward, and an id that the list has already.
    /// </summary>
    [Theory]
    [InlineData("""{ "id": "bad", "type": "$", "location": "Moon" }""")]
    [InlineData("""{ "id": "bad", "type": "coins", "location": 1, "price": "few" }""")]
    [InlineData("""{ "id": "bad", "type": "$", "location": 1, "rewards": [{ "id": "Pony", "amount": 1 }] }""")]
    [InlineData("""{ "id": "good", "type": "$", "location": 1 }""")]
    public void An_unreadable_offer_ends_the_list_and_the_bank_still_opens(string record)
    {
        Arrive();
        var warnings = new List<string>();
        void Keep(LogLine line)
        {
            if (line.Kind == LogKind.Warning) warnings.Add(line.Text);
        }

        Log.Written += Keep;
        // The record stands second, between two good ones. Reading stops there, so the first
        // stays, the third never arrives, and the only warning counts from one and names offer 2.
        Publish(Offer("good", "Bank"), record, Offer("later", "Bank"));
        Log.Written -= Keep;
        Assert.Equal(["good"], Offers.All.Select(x => x.Id));
        Assert.Contains("offer 2", Assert.Single(warnings));
        UIBankShopPopup.Open("default", "coin");
        game.Await<UIBankShopPopup>(Bank);
    }

    [Fact]
    public void An_offer_of_the_town_waits_behind_its_badge_from_level_15_on_and_another_follows_one_that_the_player_has_opened()
    {
        Arrive(level: 14);
        // The priority puts top in front. The other two are equal, so the test can't know which of
        // them comes first. The text given for top takes the place of the default condition.
        Publish(Offer("low", "3"), Offer("other", "3"), Offer("top", "Default, Game", "'priority': 1, 'purchase': 'one-time'"));
        Pass();
        Assert.Empty(Shown<UISaleNotificationElement>(Hud));

        // One level more is the only change, so the badge below comes from the level alone.
        game.Progress.Match3Level = 15;
        Pass();
        Assert.True(Windows.IsScreenFree());
        var coins = Coins;
        game.Press(Assert.Single(Shown<UISaleNotificationElement>(Hud)).Transform);
        game.Press("Offertop", "panel/buy");
        Pay();
        game.Press(Thanks, "panel/ok");
        // That one has come by itself.
        Assert.Equal(coins + 700, Coins);
        // After the purchase either low or other opens without a press. Its id is kept, and the
        // rest of the test works out the remaining one from it.
        var first = CloseNext();
        // Closing an offer that came by itself must not bring the next, or the player would have
        // to close the whole list.
        game.Play(3);
        Assert.True(Windows.IsScreenFree());

        // This stands for the player opening the offer. Closing it brings one more, and closing
        // that one ends the chain.
        Offers.ShowSpecialOffer(Offers.GetByKey(first));
        Assert.Equal(first, CloseNext());
        Assert.Equal(first == "low" ? "other" : "low", CloseNext());
        game.Play(3);
        Assert.True(Windows.IsScreenFree());
        Pass();
        Assert.Single(Shown<UISaleNotificationElement>(Hud));

        // Nothing is sold on the last evening, nor in a later run of the game.
        QuestSystem.Instance!.GetQuestByName("fornow")!.MakeAvailable(execute: true);
        Pass();
        Assert.Empty(Shown<UISaleNotificationElement>(Hud));
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Arrive();
        Publish(Offer("new", "3"));
        Pass();
        Assert.Empty(Shown<UISaleNotificationElement>(Hud));
        // The silence has outlasted a new start and a new list; after nine hours it is over.
        game.Utc = game.Utc.AddHours(9);
        Pass();
        Assert.Single(Shown<UISaleNotificationElement>(Hud));
        AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_a_timed_offer_ends_in_the_town_another_opens_and_none_at_the_way_back_from_a_level(bool isInLevel)
    {
        Arrive(level: 20);
        // The end lies 600 seconds ahead and is written in milliseconds. The priority makes timed
        // the offer of the badge, with other left to follow it.
        Publish(Offer("timed", "3", $"'priority': 1, 'end': {(DateTimeUtils.GetCurrentTime() + 600) * 1000L}"), Offer("other", "3"));
        Pass();
        if (isInLevel) StartLevel();
        // Passes at once in the town, and waits for the level to be loaded otherwise, so that the
        // offer ends in the intended place.
        game.Until(() => SceneLoader.IsAtRest, "no level");
        // Ten minutes are the 600 seconds of the offer, so it has just ended.
        game.Utc = game.Utc.AddMinutes(10);
        game.Play(2);
        if (!isInLevel)
        {
            Assert.Equal("other", CloseNext());
            return;
        }

        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "no town");
        // Longer than the 3 seconds that CloseNext would wait for a window, so an offer that was
        // going to open would be seen.
        game.Play(4);
        Assert.DoesNotContain(Windows.GetActiveWindows(), static x => x is UIBaseSpecialOfferPopup);
    }

    [Fact]
    public void The_neighbours_gift_has_a_badge_and_is_given_once()
    {
        Arrive(level: 17);
        var coins = Coins;
        // The first run finds the badge and takes the gift, the second must find neither. Coins
        // are read before both, so a gift given twice would show as 400 instead of 200.
        for (var run = 0; run < 2; run++)
        {
            Arrive();
            CloseAll();
            game.Play(2.5f);
            var gift = Shown<UISaleNotificationElement>(Hud).Find(x => x.Origin.Id == "neighbours_gift");
            Assert.Equal(run == 0, gift != null);
            if (gift == null) continue;
            game.Press(gift.Transform);
            game.Press("GiftOfferneighbours_gift", "panel/buy");
        }

        Assert.Equal((coins + 200, true), (Coins, Windows.IsScreenFree()));
        AssertNoErrors();
    }

    [Fact]
    public void An_offer_for_coins_comes_back_after_the_bank_and_is_paid_once()
    {
        const string Window = "CoinOffertoolbox";
        Arrive(level: 14);
        var hammers = game.Game.GetBoosterCount(BoosterType.Hammer);
        // Too few for the toolbox, so pressing buy leads to the bank. With the 1100 of coins_2
        // there are 1200, and the price of 600 leaves 600.
        game.Game.SetCurrency(100, SoftCurrencyType.Coins);
        Offers.ShowSpecialOffer(Offers.GetByKey("toolbox"));
        game.Press(Window, "panel/buy");
        Choose("coins_2");
        Pay();
        game.Press(Thanks, "panel/ok");
        Settle();

        var window = game.Await<UISpecialOfferPopup>(Window);
        window.OnBuyButtonClick();
        // The second call goes straight to the handler, whatever the button allows by now. Charged
        // twice, the player would have no coins and six more hammers.
        window.OnBuyButtonClick();
        Assert.Equal((600, hammers + 3), (Coins, game.Game.GetBoosterCount(BoosterType.Hammer)));
        AssertNoErrors();
    }

    [Fact]
    public void An_offer_waits_for_a_second_look_until_the_game_ends()
    {
        Arrive(level: 32);
        Publish(Offer("other", "3"), """{ "id": "tools", "type": "coins", "location": 3, "asset": "Toolbox", "priority": 1, "reset": 1, "price": 600 }""");
        var tools = Offers.GetByKey("tools");
        Offers.ShowSpecialOffer(tools);
        // Closed without buying. The offer has been seen now, yet it keeps its badge and isn't
        // replaced by other.
        game.Await<UISpecialOfferPopup>("CoinOffertools").CloseWindow();
        Pass();
        Assert.Equal("tools", Assert.Single(Shown<UISaleNotificationElement>(Hud)).Origin.Id);

        // Another record takes over, whose player took it before.
        var own = StorageController.Instance!.data.iapData;
        // The second look belongs to the record in which the first was taken. In a new history a
        // noted view makes the offer unavailable at once, and the old history has to be put back
        // before the test goes on.
        StorageController.Instance.data.iapData = new();
        IAPHistory.Current.AddOfferView(tools);
        Assert.False(tools.IsAvailable);
        StorageController.Instance.data.iapData = own;

        game.Game.SetCurrency(600, SoftCurrencyType.Coins);
        // Once it is bought there is no further look, and the badge passes to other.
        tools.Use();
        Pass();
        Assert.Equal("other", Assert.Single(Shown<UISaleNotificationElement>(Hud)).Origin.Id);
        AssertNoErrors();
    }

    [Fact]
    public void The_packs_of_a_group_are_sold_out_one_by_one()
    {
        Arrive(level: 44);
        var group = Offers.GetByKey("three_parcels");
        Offers.ShowSpecialOffer(group);
        var window = game.Await<UICombinedSpecialOfferPopup>("GroupOfferthree_parcels");
        // The group has to stay on sale and its window open before each purchase, while a pack
        // that is sold can't be pressed again. Only after the last one do both go, with three
        // separate entries in the history.
        foreach (var pack in Shown<UISpecialOfferElement>(window))
        {
            Assert.True(group.IsAvailable && window.IsWindowVisible());
            game.Press(pack.button.Transform);
            Pay();
            game.Press(Thanks, "panel/ok");
            Settle();
            Assert.False(pack.button.Interactable);
        }

        Assert.False(group.IsAvailable || window.IsWindowVisible());
        Assert.Equal(3, IAPHistory.Current.GetItems().Count);
    }

    [Fact]
    public void A_badge_counts_down_leads_to_the_sale_and_goes_with_it()
    {
        Arrive();
        // 91,830 seconds are 25:30:30. The 1.6 seconds of Pass bring the badge to 25:30:28, and
        // the hours run on past 24 instead of turning into days.
        var timed = $"'percent': 30, 'end': {(DateTimeUtils.GetCurrentTime() + 91_830) * 1000L}";
        Publish(Offer("badge", "Game", timed), Offer("sale", "Discount", timed));
        Pass();
        var badge = (UISaleNotificationWithTimeElement)Assert.Single(Shown<UISaleNotificationElement>(Hud));
        Assert.Equal(("30%", "25:30:28"), (badge._percentTextElement!.Text, badge.timer._timerTextElement.Text));

        game.Press(badge.Transform);
        var sale = game.Await<UISalePopup>(UISalePopup.WindowName);
        // Puts the clock 125 seconds before the end, which the sale has to show as 00:02:05 after
        // a single frame.
        game.Utc = DateTimeUtils.UnixTimeToDateTime(Offers.GetByKey("sale").EndTime - 125);
        game.Step();
        Assert.Equal(("$2.50", "00:02:05"), (sale.uiPack.priceTextElement.Text, sale.timer._timerTextElement.Text));

        game.Utc = game.Utc.AddSeconds(125);
        game.Play(1.5f);
        Assert.False(sale.IsWindowVisible() || badge.Host.Active);
        AssertNoErrors();
    }

    [Fact]
    public void The_winter_sale_holds_round_every_new_year_and_can_be_bought_once_in_each()
    {
        // The purchase in the second row ends the sale for the third, though that day is still in
        // the same season. The fourth row is the same day a year later and has the sale again; the
        // fifth is one day too late.
        foreach (var (day, sale, buys) in new[]
        {
            ("2026-12-17", "sale", false), ("2026-12-18", "winter_sale", true), ("2027-01-06", "sale", false),
            ("2028-01-06", "winter_sale", false), ("2028-01-07", "sale", false),
        })
        {
            game.Utc = DateTime.Parse(day);
            Arrive(level: 15);
            // The day stands on both sides only to name the failing row in the message.
            Assert.Equal((day, sale), (day, Offers.GetMapSceneDiscountSpecialOffer()!.Id));
            if (buys) Buy("winter_pack");
        }
    }

    [Fact]
    public void An_offer_has_a_page_in_the_bank_until_it_is_bought()
    {
        Arrive();
        Publish(Offer("page", "DefaultOrNoLives", "'purchase': 'one-time'"));
        var bank = UIBankShopPopup.Open("default", "coin")!;
        Offers.ShowSpecialOffer(Offers.GetByKey("page"));
        game.Play(1);
        // Opening the offer moves the bank that is already open to its page: the first tab is
        // unmarked and the third is marked.
        Assert.Equal([0, 1], new[] { 0, 2 }.Select(x => bank.scrollRect.tabs[x].Color.A));
        game.Press(Bank, "panel/tabs/coins");
        game.Press(Bank, "panel/tabs/offers");
        game.Play(1);
        game.Press("Offerpage", "panel/buy");
        Pay();
        game.Press(Thanks, "panel/ok");

        UIBankShopPopup.Open("default", "coin");
        // With its only offer sold, the bank is left with one page and no button for offers, and
        // buying coins must still work.
        Assert.Equal((1, false), (bank.scrollRect.GetSize(), bank.offersTabButton.Host.Active));
        Choose("coins_1");
        game.Await<UILocalStoreDialog>(Till);
        AssertNoErrors();
    }

    [Fact]
    public void Who_leaves_a_level_without_lives_and_boosters_is_offered_a_break_in_the_town()
    {
        Arrive(level: 16);
        // The first round is offered the break, the second isn't any more. The offer isn't lost,
        // though: its badge opens it at the end.
        foreach (var isNew in (bool[])[true, false])
        {
            CloseAll();
            game.Progress.Hearts = 1;
            StartLevel();
            Windows.GetWindow<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3)!.OpenWindow();
            game.Game.Match3LevelStarted(true);
            game.Await<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3).ButtonCloseAction();
            game.Until(() => game.IsInTown, "the town doesn't come");
            // The window about lives comes first, and the offer only after it is closed.
            game.Await<UIMoreLivesPopUp>(UIConstants.POPUP_MORE_LIVES).CloseWindow();
            if (isNew) game.Await<UICoinsPackSpecialOffer>("Offertea_break").CloseWindow();
            game.Play(3);
            Assert.DoesNotContain(Windows.GetActiveWindows(), static x => x is UIBaseSpecialOfferPopup);
        }

        CloseAll();
        game.Play(1);
        game.Press(Shown<UISaleNotificationElement>(Hud).Find(x => x.Origin.Id == "tea_break")!.Transform);
        game.Await<UICoinsPackSpecialOffer>("Offertea_break");
    }

    /// <summary>
    /// Single quotes in more become double ones, so conditions can be written without escapes. A
    /// comma stands before more, so it must not be empty; the default is a condition that any level
    /// meets.
    /// </summary>
    static string Offer(string id, string location, string more = "'lvl': 0") =>
        $$"""{ "id": "{{id}}", "type": "$", "asset": "Welcome", "location": "{{location}}", "reset": 1, {{Sells}}, {{more.Replace('\'', '"')}} }""";

    static string List(params string[] offers) => $$"""{ "data": { "segments": [{{Segments}}], "list": [{{string.Join(',', offers)}}] } }""";

    /// <summary>
    /// Takes the way of an answer from the server, unlike AddOffersByJson, and lets the game come
    /// to rest.
    /// </summary>
    void Publish(params string[] offers)
    {
        Offers.OnGotSpecialOffers(success: true, List(offers));
        Settle();
    }

    /// <summary>Waits for an offer to be open, and gives its id.</summary>
    string CloseNext()
    {
        // The window has to be on top and completely open before it is closed. The id is what
        // follows "Offer" in its name, so this suits names that begin with it: CoinOffertools
        // would give a wrong id.
        game.Until(() => Windows.FindWindow(Windows.GetTopActiveWindowNameId()) is UIBaseSpecialOfferPopup x && x.IsWindowCompletelyOpen(), "no offer", seconds: 3);
        var top = Windows.GetTopActiveWindowNameId();
        Windows.FindWindow(top)!.CloseWindow();
        return top["Offer".Length..];
    }

    /// <summary>
    /// Asks for the badges of the place and gives them time to appear. The countdown test relies on
    /// this length of time.
    /// </summary>
    void Pass()
    {
        Offers.ShowSpecialOfferNotificationOnLocation();
        game.Play(1.6f);
    }
}
