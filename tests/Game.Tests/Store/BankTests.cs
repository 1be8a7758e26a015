/*
 * Plays through the shops as a player would: it opens windows by their counters and buttons, pays,
 * takes the thanks and then compares coins, boosters, prices and purchase history. The stage it
 * derives from supplies the game and helpers such as `Arrive`, `Choose` and `Pay`. Most tests
 * arrive at a chosen level first, since level and date decide which offers and boosters are there.
 * Rows, fades and rewards need time, so the code plays on or waits for a condition before it
 * looks. `TakeThanks` ends a purchase whichever window announces it.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class BankTests : StoreStage
{
    const string Deals = UIGemShopPopup.WindowName;

    [Fact]
    public void The_coin_counter_opens_the_short_list_and_more_shows_all()
    {
        Arrive();
        game.Press(Hud.purse.Transform.Child("coins")!);
        var bank = game.Await<UIBankShopPopup>(Bank);

        // Closed while its rows still come, it is whole the next time.
        game.Escape();
        game.Play(1);
        game.Press(Hud.purse.Transform.Child("coins")!);
        game.Play(1.2f);
        Assert.Equal((2, 3), (Shown<UIPack>(bank).Count, Shown<UIProduct>(bank).Count));
        // A scale of 1 means that no row was left halfway through its appearance by the early
        // close.
        Assert.All(Shown<UIShopCommonItem>(bank), x => Assert.Equal(1, x.Transform.LocalScale.X));

        // The last row of the short list carries the button that unfolds all six packs and six
        // coin products.
        game.Press(Shown<UIShopCommonItem>(bank)[^1].MoreItem.Transform.Child("button")!);
        Assert.Equal((6, 6, true), (Shown<UIPack>(bank).Count, Shown<UIProduct>(bank).Count, bank.ShopMoreBtn));
        AssertNoErrors();
    }

    [Fact]
    public void Who_cannot_pay_for_lives_buys_coins_and_finds_the_window_again()
    {
        Arrive();
        // Ten coins don't pay for lives, so the buy button leads to the bank. The count then runs
        // 10 + 500 from the coins - 250 for the lives = 260.
        game.Game.SetCurrency(10, SoftCurrencyType.Coins);
        game.Progress.Hearts = 1;
        game.Press(Hud.purse.Transform.Child("lives")!);
        game.Press(UIConstants.POPUP_MORE_LIVES, "panel/buy");
        Choose("coins_1");
        Pay();
        game.Press(Thanks, "panel/ok");
        Settle();

        // The lives window has to be there again once the thanks are closed; the purchase of lives
        // itself still takes a second press.
        game.Press(UIConstants.POPUP_MORE_LIVES, "panel/buy");
        Assert.Equal((260, 5), (Coins, game.Game.GetHearts()));
        game.Play(1);
        game.Press(Hud.purse.Transform.Child("lives")!);
        // Five hearts were bought, not a time of unlimited lives, so the infinity sign must stay
        // off.
        Assert.False(game.Await<UILivesPopup>(UIConstants.POPUP_LIVES).infinityIcon.Active);
        AssertNoErrors();
    }

    [Theory]
    [InlineData("coins_1", 500)]
    [InlineData("boosters_pack_shop_item_1", 800)]
    public void Out_of_moves_and_of_coins_the_level_goes_on_after_the_bank(string key, int coins)
    {
        Arrive();
        game.Game.SetCurrency(0, SoftCurrencyType.Coins);
        StartLevel();
        RunOutOfMoves();
        game.Press(UIConstants.WINDOW_OUT_OF_MOVES, "panel/pay");
        Choose(key);
        Pay();
        // Read before the thanks are taken: the coins are already granted, no purchase is left
        // unconfirmed, and the deposit counts for the level being played.
        Assert.Equal((coins, 0, 1), (Coins, Unconfirmed, IAPHistory.Current.DepositsOnLvl));

        TakeThanks();
        game.Press(UIConstants.WINDOW_OUT_OF_MOVES, "panel/pay");
        // Both parts matter: the five moves may be there while the board is still locked.
        game.Until(() => SessionAssistant.MovesCount == 5 && !ControlAssistant.IsLocked, "the level doesn't go on");
        // Compares the shown amount, not the stored one, with what is left after paying 150 for
        // the moves, for instance 500 - 150 = 350.
        Assert.Equal(coins - 150, game.Game.GetShownCurrency(SoftCurrencyType.Coins));
        AssertNoErrors();
    }

    [Theory]
    [InlineData("coins_1", 3)]
    [InlineData("boosters_pack_shop_item_1", 4)]
    public void No_tap_reaches_the_board_while_the_player_is_thanked(string key, int hammers)
    {
        Arrive(level: 7);
        game.Game.SetCurrency(0, SoftCurrencyType.Coins);
        StartLevel();
        AwaitBoard();
        game.Press(HUDController.Instance!.hammerButton.Transform);
        game.Press(UIConstants.WINDOW_BUY_BOOSTER, "panel/buy");
        Choose(key);
        Pay();
        game.Play(1.5f);
        // The hammer purchase goes on by itself after the bank, but the board has to stay locked
        // as long as the thanks are open. Otherwise a tap meant for that window could play a move.
        Assert.True(ControlAssistant.IsLocked);
        TakeThanks();
        Assert.Equal((hammers, false), (game.Game.GetBoosterCount(BoosterType.Hammer), ControlAssistant.IsLocked));
    }

    /// <summary>
    /// The source handed to the window decides what follows the bank. From "match3_hammer" the
    /// purchase finishes by itself once coins were bought; with no coins, or from "task_for_level",
    /// the window stays open and its callback has not been called.
    /// </summary>
    [Theory]
    [InlineData("match3_hammer", true, true)]
    [InlineData("match3_hammer", false, false)]
    [InlineData("task_for_level", true, false)]
    public void Only_the_hammer_is_bought_by_itself_after_the_bank(string source, bool buysCoins, bool accepted)
    {
        Arrive();
        game.Game.SetCurrency(0, SoftCurrencyType.Coins);
        PopupCallbackType? answer = null;
        Windows.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER)!.SetData("match3", source, BoosterType.Hammer, 250)
            .OpenPopup(x => answer = x.CallbackType);
        game.Press(UIConstants.WINDOW_BUY_BOOSTER, "panel/buy");
        // The bank is told which booster sent the player there, as the number of the enum value.
        Assert.Equal((int)BoosterType.Hammer, UIBankShopPopup.Instance!.RefBooster);
        if (buysCoins) Buy("coins_1");
        else game.Press(Bank, "panel/close");

        Assert.Equal(accepted ? PopupCallbackType.Accepted : null, answer);
        Assert.Equal(!accepted, Windows.IsWindowVisible(UIConstants.WINDOW_BUY_BOOSTER));
    }

    [Fact]
    public void Before_the_store_has_answered_a_message_takes_the_place_of_the_bank()
    {
        Arrive();
        // A payment system just created has no answer from its store yet, so opening the bank
        // shows the connection message instead.
        Hub.PaymentSystem = new GoogleSStorePaymentSystem(new LocalStore());
        var returns = 0;
        UIBankShopPopup.Open("default", "coin", () => returns++);
        game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        Settle();
        // The return callback runs although the bank never opened. A caller that waits for it
        // would otherwise hang.
        Assert.Equal((1, true), (returns, game.IsClosed(Bank)));

        // By now the store has answered, so the bank itself opens. Closing it calls back once
        // more, which makes two.
        UIBankShopPopup.Open("default", "coin", () => returns++);
        game.Press(Bank, "panel/close");
        Assert.Equal(2, returns);
    }

    [Fact]
    public void A_discount_in_the_bank_is_the_price_that_is_paid()
    {
        Arrive(level: 25);
        UIBankShopPopup.Open("default", "coin");
        Choose("coins_3");
        Pay();
        // The history holds the discounted price, not the usual 4.99.
        Assert.Equal(3.99f, IAPHistory.Current.LastDepositValue);

        // The discount is good for one purchase: the same product, third in the list, is back at
        // its usual price without the badge.
        var heap = Shown<UIProduct>(UIBankShopPopup.Open("default", "coin")!)[2];
        Assert.Equal(("$4.99", false), (heap.priceTextElement.Text, heap._productDiscount.Host.Active));
    }

    /// <summary>
    /// On each of these days another sale covers one of the packs. Every shop has to show the
    /// sale's price on that pack's card until the sale is bought, and the usual price afterwards.
    /// </summary>
    [Theory]
    [InlineData("2026-11-20", "boosters_pack_shop_item_3", "$5.59", "$7.99")]
    [InlineData("2026-12-20", "boosters_pack_shop_item_4", "$6.49", "$12.99")]
    public void While_a_pack_is_on_sale_each_shop_sells_it_as_the_sale_does_and_once(string day, string key, string price, string usual)
    {
        // The date is set before arriving, so that the game starts with that day's sale.
        game.Utc = DateTime.Parse(day);
        Arrive(level: 15);
        CloseAll();
        var sale = Offers.GetMapSceneDiscountSpecialOffer()!;
        foreach (var shop in UIShopWindow.Names)
        {
            var card = Card(shop);
            Assert.Equal((shop, price, true), (shop, card.priceTextElement.Text, card._productDiscount.Host.Active));
            CloseAll();
        }

        var coins = Coins;
        game.Press(Card(Bank).Transform.Child("buy")!);
        Pay();
        Assert.Equal(coins + sale.RewardsList.GetCoinsReward()!.GetAmount(), Coins);
        // The card keeps the key of the pack, but what is bought and recorded is the sale's own
        // product, with the sale's rewards.
        Assert.Equal(sale.ProductKey, Assert.Single(IAPHistory.Current.GetItems()).ProductKey);
        Assert.False(sale.IsAvailable);
        game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        TakeThanks();
        foreach (var shop in UIShopWindow.Names)
        {
            var card = Card(shop);
            Assert.Equal((shop, usual, false), (shop, card.priceTextElement.Text, card._productDiscount.Host.Active));
            CloseAll();
        }

        UIProductView Card(string shop)
        {
            // Opens one shop and finds the pack's card in it. The bank is switched to its full
            // list, because the short one shows just two packs; for the other shops the cast gives
            // null and the call is skipped. The two seconds let the rows come in.
            Windows.GetWindow(shop)!.OpenWindow();
            var window = game.Await<UIShopWindow>(shop);
            (window as UIBankShopPopup)?.UpdateContent(small: false);
            game.Play(2);
            return Shown<UIProductView>(window).Find(x => x.Origin.Key == key)!;
        }
    }

    [Fact]
    public void Shops_that_stay_open_sell_a_sale_once_and_stay_where_they_were_scrolled_to()
    {
        const string Pack = "boosters_pack_shop_item_3";
        Arrive(level: 15);
        CloseAll();
        var bank = UIBankShopPopup.Open("default", "coin")!;
        bank.UpdateContent(small: false);
        game.Press(Bank, "panel/deals");
        var deals = game.Await<UIGemShopPopup>(Deals);
        game.Play(1);
        // Both windows are open at once, the deals above the bank. A purchase in one must
        // therefore refresh the other too, without a reopening.
        UIShopWindow[] shops = [bank, deals];
        (bank.fullList.Horizontal, deals.list.Vertical) = (0.5f, 0.5f);
        // Two frames let the scroll positions take hold before anything is compared.
        game.Step(2);
        Assert.All(shops, static shop => Assert.Equal(("$5.59", true, ""), Look(shop)));

        game.Press(Card(deals).Transform.Child("buy")!);
        Pay();
        TakeThanks();

        Assert.All(shops, static shop => Assert.Equal(("$7.99", false, "boosters_pack_shop_item_6"), Look(shop)));
        // Refreshing the cards must not throw the lists back to their start, which would take the
        // player away from the pack just bought.
        Assert.Equal((0.5f, 0.5f), (bank.fullList.Horizontal, deals.list.Vertical));
        // The same card now sells the ordinary pack, so a second purchase is paid at 7.99.
        game.Press(Card(deals).Transform.Child("buy")!);
        Pay();
        Assert.Equal(7.99f, IAPHistory.Current.LastDepositValue);
        AssertNoErrors();

        static UIProductView Card(UIBaseWindow shop) => Shown<UIProductView>(shop).Find(x => x.Origin.Key == Pack)!;

        // Price, discount badge and the keys of all packs marked as best. Joining the keys makes a
        // second mark show up as a difference instead of being overlooked.
        static (string Price, bool IsCheaper, string Best) Look(UIBaseWindow shop) => (Card(shop).priceTextElement.Text, Card(shop)._productDiscount.Host.Active,
            string.Join(", ", Shown<UIPack>(shop).FindAll(static x => x.BestSeller.Active).ConvertAll(static x => x.Origin.Key)));
    }

    /// <summary>
    /// At level 5 the mark hangs on one pack in every shop. At level 15 a running sale gives more
    /// for the money, so no pack may carry it; null stands for that case and is compared as an
    /// empty text.
    /// </summary>
    [Theory]
    [InlineData(5, "boosters_pack_shop_item_6")]
    [InlineData(15, null)] // The hamper is on sale.
    public void Best_value_hangs_only_where_nothing_on_sale_beside_it_gives_more(int level, string? best)
    {
        Arrive(level);
        CloseAll();
        foreach (var shop in UIShopWindow.Names)
        {
            Windows.GetWindow(shop)!.OpenWindow();
            var window = game.Await<UIShopWindow>(shop);
            (window as UIBankShopPopup)?.UpdateContent(small: false);
            game.Play(2);
            var marked = Shown<UIPack>(window).FindAll(static x => x.BestSeller.Active);
            Assert.Equal((shop, best ?? ""), (shop, string.Join(", ", marked.ConvertAll(static x => x.Origin.Key))));
            CloseAll();
        }
    }

    [Theory]
    [InlineData(39.99, 25000, 8, true)]
    [InlineData(39.99, 23000, 8, false)]
    [InlineData(39.99, 25000, 7, false)]
    [InlineData(9.99, 7000, 2, true)]
    [InlineData(0.99, 9000, 0, false)]
    public void A_product_is_worth_as_much_only_with_as_much_of_everything_for_each_dollar(double price, int coins, int hammers, bool worth)
    {
        // Measured against 12000 coins and 4 hammers for 19.99, about 600 coins a dollar. 25000
        // for 39.99 gives 625 and passes, 23000 gives 575 and fails; 9000 coins for 0.99 fail for
        // want of hammers. Eight hammers for 39.99 are a hair fewer per dollar than four for 19.99
        // (0.20005 to 0.20010) and must still count as equal, so an exact comparison by cents
        // would break the first case.
        Assert.Equal(worth, Make(price, coins, hammers).IsWorthAtLeast(Make(19.99, 12000, 4)));

        // With two dollar signs the single braces belong to the JSON and the double ones take the
        // values.
        static IAPProduct Make(double price, int coins, int hammers) => new(JsonTree.Parse(
            $$"""{ "productKey": "chest", "price": {{price}}, "rewards": [{ "id": "BoosterHammer", "amount": {{hammers}} }, { "id": "Coins", "amount": {{coins}} }] }""")!);
    }

    [Fact]
    public void An_open_bank_no_longer_sells_what_was_on_sale_until_now()
    {
        game.Utc = DateTime.Parse("2026-12-20");
        Arrive(level: 15);
        CloseAll();
        var bank = UIBankShopPopup.Open("default", "coin")!;
        bank.UpdateContent(small: false);
        game.Play(2);
        var chest = Shown<UIPack>(bank).Find(static x => x.Origin.Key == "boosters_pack_shop_item_4")!;
        Assert.Equal("$6.49", chest.priceTextElement.Text);
        // The clock is put on the very second of `EndTime`, at which the sale already counts as
        // over.
        game.Utc = DateTimeUtils.UnixTimeToDateTime(Offers.GetByKey("winter_sale").EndTime);
        game.Play(1.5f);
        // The card is the one found before the sale ended, so the open window has to update it in
        // place within the 1.5 seconds.
        Assert.Equal("$12.99", chest.priceTextElement.Text);
    }

    [Fact]
    public void The_bank_is_out_of_sight_behind_the_daily_deals()
    {
        Arrive();
        // The bank stays open beneath the deals and merely fades out, so its panel is watched by
        // its alpha: 0 while covered, 1 again after the deals are closed.
        var panel = UIBankShopPopup.Open("default", "coin")!.Transform.Child("panel")!.Host.Get<UiGroup>()!;
        game.Press(Bank, "panel/deals");
        game.Await<UIGemShopPopup>(Deals);
        game.Play(0.5f);
        Assert.Equal(0, panel.Alpha);

        game.Press(Deals, "panel/close");
        game.Play(0.5f);
        Assert.Equal(1, panel.Alpha);
    }

    [Fact]
    public void The_gift_and_the_deal_of_the_day_turn_at_local_midnight()
    {
        game.LocalOffset = TimeSpan.FromHours(5.5);
        Arrive(level: 20);
        // 18:20 UTC plus 5:30 is 23:50 on the player's clock, ten minutes before the local day
        // ends. In UTC the day would go on for hours, so a change by UTC would fail below.
        game.Utc = new DateTime(2026, 6, 1, 18, 20, 0, DateTimeKind.Utc);
        UIBankShopPopup.Open("default", "coin");
        game.Press(Bank, "panel/deals");
        var shop = game.Await<UIGemShopPopup>(Deals);
        game.Press(Shown<UIGemShopCoinItem>(shop)[0].giftClose.Transform);
        // The day's bargain is kept as a time and an index in the progress. Both must outlive the
        // kill, or a restart would draw another bargain.
        var drawn = (game.Progress.LastGemShopDiscountTime, game.Progress.LastGemShopDiscountIndex);
        game.Kill();

        Arrive();
        CloseAll();
        shop = Windows.GetWindow<UIGemShopPopup>(Deals)!;
        shop.OpenPopup();
        // `giftOpen` marks a gift already taken, `giftClose` one still waiting.
        Assert.True(Shown<UIGemShopCoinItem>(shop)[0].giftOpen.Active);
        Assert.Equal(drawn, (game.Progress.LastGemShopDiscountTime, game.Progress.LastGemShopDiscountIndex));

        // Exactly midnight, local time: the gift waits again and a new bargain is drawn.
        game.Utc = game.Utc.AddMinutes(10);
        game.Step();
        shop.OpenPopup();
        game.Step();
        Assert.True(Shown<UIGemShopCoinItem>(shop)[0].giftClose.Active);
        Assert.NotEqual(drawn.LastGemShopDiscountTime, game.Progress.LastGemShopDiscountTime);

        game.Utc = game.Utc.AddDays(-3);
        game.Step();
        // Turning the clock back three days must not hand out gifts again: a day before the last
        // known one counts as taken.
        Assert.True(DailyDeals.IsGiftTaken);
        AssertNoErrors();
    }

    [Fact]
    public void A_purchase_right_after_another_reward_shows_before_the_bank_is_closed()
    {
        var shop = EnterDeals();
        game.Press(Shown<UIGemShopCoinItem>(shop)[0].giftClose.Transform);
        var popup = game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        // The reward window takes its closing tap once the prompt is active, so pressing earlier
        // would leave it open.
        game.Until(() => popup.TapToContinue.Active, "the gift never asks for a tap");
        game.Press(UIShowGetAwardPopup.WindowName, "anywhere");
        game.Until(() => game.IsClosed(UIShowGetAwardPopup.WindowName), "it stays");

        // The gift is still on its way to the counter.
        Shown<UIGemShopCoinItem>(shop)[2].OnButtonClick();
        game.Play(4);
        // The second reward has to come up on top of the shops at once, not wait until the player
        // has closed them.
        Assert.Equal(UIShowGetAwardPopup.WindowName, Windows.GetTopActiveWindowNameId());
    }

    [Theory]
    [InlineData("gift")]
    [InlineData("deal")]
    [InlineData("coins_1")]
    [InlineData("boosters_pack_shop_item_1")]
    public void The_daily_deals_stay_open_after_whatever_was_taken_there(string what)
    {
        var shop = EnterDeals();
        game.Play(0.5f);
        // Place 0 of the coin items is the gift and place 2 a deal paid with coins; the other two
        // cases go through the store.
        if (what is "gift" or "deal") Shown<UIGemShopCoinItem>(shop)[what == "gift" ? 0 : 2].OnButtonClick();
        else Buy(what);
        game.Play(4);
        // Plain coins are answered by the thanks window, anything else by the reward window.
        Assert.Equal(what == "coins_1" ? Thanks : UIShowGetAwardPopup.WindowName, Windows.GetTopActiveWindowNameId());
        TakeThanks();
        game.Play(1);
        Assert.Equal(Deals, Windows.GetTopActiveWindowNameId());
        game.Press(Deals, "panel/close");
        game.Play(1);
        // Closing the deals uncovers the bank they were opened from, so the order of the windows
        // survived the purchase.
        Assert.Equal(Bank, Windows.GetTopActiveWindowNameId());
        AssertNoErrors();
    }

    [Fact]
    public void The_deals_leave_out_boosters_that_are_still_locked()
    {
        Arrive(level: 8);
        CloseAll();
        // The day's bargain is another one each time.
        for (var day = 0; day < 8; day++)
        {
            Windows.GetWindow(Deals)!.OpenWindow();
            var shown = Shown<UIGemShopCoinItem>(game.Await<UIGemShopPopup>(Deals));
            // At level 8 the hammer is the one booster on offer. Eight days in a row are tried,
            // since a locked booster could turn up on some days and not on others.
            Assert.Equal(["Gift", "Hammer", "Hammer", "UnlimitedLives"], shown.ConvertAll(static x => x.Origin.name));
            CloseAll();
            game.Utc = game.Utc.AddDays(1);
            game.Step();
        }
    }

    [Fact]
    public void The_prices_of_the_deals_follow_the_purse()
    {
        var shop = EnterDeals();
        var deals = Shown<UIGemShopCoinItem>(shop).FindAll(static x => x.Origin.price > 0);
        // The purse holds the second deal's price plus the lowest price of all. After that deal is
        // bought exactly the lowest price is left, so at least one deal is affordable to the coin
        // while others are not.
        game.Game.SetCurrency(deals[1].Origin.price + deals.Min(static x => x.Origin.price), SoftCurrencyType.Coins);
        Assert.All(deals, Check);

        deals[1].OnButtonClick();
        Assert.All(deals, Check);
        Assert.Contains(deals, static x => x.Origin.price > GameController.Instance!.GetCoins());
        TakeThanks();

        Buy("coins_6");
        Assert.All(deals, Check);

        // Having just as many coins as the price is enough for white; one coin less turns it red.
        static void Check(UIGemShopCoinItem deal) =>
            Assert.Equal(deal.Origin.price <= GameController.Instance!.GetCoins() ? Rgba.White : deal.price.redCoinColor, deal.price.text.Color);
    }

    /// <summary>
    /// The deal costs 400 and brings five hammers. With 399 nothing may change; with 400 the purse
    /// ends at 0.
    /// </summary>
    [Theory]
    [InlineData(399, 399, 0)]
    [InlineData(400, 0, 5)]
    public void A_deal_is_paid_and_granted_in_one_save(int coins, int left, int hammers)
    {
        Arrive(level: 20);
        // Adds the difference to reach the wanted amount, and saves it, so that the game starts
        // from it on the disk as well.
        game.Game.AddCoins(coins - Coins, ignoreSave: false);
        var before = game.Game.GetBoosterCount(BoosterType.Hammer);
        Windows.GetWindow(Deals)!.OpenWindow();
        var deal = Shown<UIGemShopCoinItem>(game.Await<UIGemShopPopup>(Deals))[2];
        deal.OnButtonClick();
        // The second press finds an empty purse and must grant nothing more.
        deal.OnButtonClick();
        // Killed right after the purchase: had coins and hammers been saved apart, one could be on
        // the disk without the other.
        game.Kill();
        Arrive();
        Assert.Equal((left, before + hammers), (Coins, game.Game.GetBoosterCount(BoosterType.Hammer)));
    }

    [Fact]
    public void The_bank_of_pages_has_one_for_packs_and_one_for_coins()
    {
        Arrive();
        Windows.GetWindow(UIConstants.POPUP_BANK)!.OpenWindow();
        game.Press(UIConstants.POPUP_BANK, "panel/tabs/packs");
        game.Play(1.5f);
        var bank = game.Await<UIBankPopup>(UIConstants.POPUP_BANK);
        Assert.Equal((6, 6, 0), (bank.packsContainer!.Count(), bank.productsContainer.Count(), bank.scrollRect.current));
        // The picture of the current tab fades to 0 and that of the other to 1; rounding to two
        // places forgives the last trace of the fade.
        Assert.Equal([0, 1], bank.scrollRect.tabs[..2].Select(x => MathF.Round(x.Color.A, 2)));
        Assert.False(bank.offersTabButton.Host.Active);
    }

    [Fact]
    public void The_counters_of_stars_and_of_other_currencies_explain_them()
    {
        Arrive();
        Hud.OnCurrencyButtonClick(SoftCurrencyType.Materials);
        Assert.Contains("Planks", game.Await<UIReceiveCurrencyPopup>(UIConstants.POPUP_RECEIVE_CURRENCY).currencyReceiveTexts[0].Text);
        // Playing on from here ends at the message about the highest level, while the stars'
        // window below leads to the start of a level.
        game.Press(UIConstants.POPUP_RECEIVE_CURRENCY, "panel/play");
        game.Await<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL);
        CloseAll();

        game.Press(Hud.purse.Transform.Child("stars")!);
        game.Press(UIConstants.POPUP_RECEIVE_KEYS, "panel/play");
        game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        AssertNoErrors();
    }

    /// <summary>Through the bank, with coins to spend.</summary>
    UIGemShopPopup EnterDeals()
    {
        // Level 20 and 2000 coins make the deals usable. They are entered from the bank, not
        // opened directly, so that the bank lies beneath them for the tests that close them.
        Arrive(level: 20);
        CloseAll();
        game.Game.AddCoins(2000, ignoreSave: false);
        UIBankShopPopup.Open("default", "coin");
        game.Press(Bank, "panel/deals");
        return game.Await<UIGemShopPopup>(Deals);
    }

    void TakeThanks()
    {
        // Rewards come in one of two windows. If the reward window is there, it is tapped away
        // after its prompt appears; if not, the thanks window must be open and its button is
        // pressed.
        if (Windows.FindWindow(UIShowGetAwardPopup.WindowName) is UIShowGetAwardPopup award)
        {
            game.Until(() => award.TapToContinue.Active, "the box stays shut");
            game.Press(award.nameId, "anywhere");
        }
        else
        {
            game.Press(Thanks, "panel/ok");
        }

        // Leaves time for the window to close and the rewards to reach their counters, so callers
        // can compare at once.
        game.Play(2);
    }
}
