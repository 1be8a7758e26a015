/*
 * Plays awards in the running town and checks moments that lie apart: Give books the reward, the
 * popup shows it, and the counters change once the items have landed. The tests step a simulated
 * game through the game helper of the base class, so a result depends on how much time is played
 * between two checks. Arrive comes first, as it brings up the town whose windows and counters are
 * read. A kill in the middle of an award must lose nothing that was given.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class AwardTests : RewardsStage
{
    [Fact]
    public void The_counter_changes_when_the_items_land_and_not_before()
    {
        Arrive(level: 9);
        var (before, closed) = (Coins, 0);
        BaseReward[] rewards = [new CoinsReward(500), new BoosterReward(BoosterType.Hammer, 1), new BoosterReward(BoosterType.TwoBombs, 2)];
        new Award(rewards) { Skin = Award.BoxC, Hint = "There is more.", OnClosed = () => closed++ }.Give();
        var popup = game.Await<UIShowGetAwardPopup>(AwardPopup);
        // Neither a tap nor Escape may hurry the popup while its box is still closed, so the next
        // check finds no items and no hint.
        game.Press(AwardPopup, "anywhere");
        game.Escape();
        Assert.Equal((0, ""), (popup.ItemRoot.ChildCount, popup.HintText.Text));

        game.Until(() => popup.HintText.Text == "There is more.", "no hint");
        // The two boosters stand in ItemRoot and the coins in CoinItemRoot. The amounts come out
        // as ×2 before ×1, so the row doesn't keep the order in which the rewards were given.
        Assert.Equal((2, 1), (Seen(popup.ItemRoot), Seen(popup.CoinItemRoot)));
        game.Until(() => popup.TapToContinue.Active, "no items");
        var amounts = new List<Label>();
        popup.ItemRoot.Host.FindAll(amounts);
        Assert.Equal(["×2", "×1"], amounts.ConvertAll(x => x.Text));
        var coins = popup.CoinItemRoot.Host.Find<Label>()!.Transform.Parent!;
        game.Press(AwardPopup, "anywhere");
        // A second tap while the items fly must not close the award twice; closed is still 1 at
        // the end.
        game.Press(AwardPopup, "anywhere");
        var last = coins.Position;
        // The coins' view may be gone in the step that closes the award, so its position is kept
        // while it exists and compared below with the counter it flew to. Until OnClosed runs, the
        // counter has to stay at the old amount.
        game.Until(() =>
        {
            if (coins != null) last = coins.Position;
            if (closed == 0) Assert.Equal(before, ShownCoins);
            return closed > 0;
        }, "nothing lands");

        game.Play(0.5f);
        // The counter runs up instead of jumping: half a second after landing it is near the
        // middle of the 500, and after 1.1 seconds it has arrived.
        Assert.InRange(ShownCoins, before + 200, before + 300);
        game.Play(0.6f);
        Assert.Equal(before + 500, ShownCoins);
        Assert.InRange(Vector3.Distance(last, ((UiRect)HudTargets.Of(SoftCurrencyType.Coins)!.Transform).Center), 0, 0.1f);
        game.Play(2);
        Assert.Equal((1, before + 500), (closed, Coins));
        Assert.True(Windows.IsScreenFree());
        AssertNoErrors();
    }

    [Fact]
    public void The_journal_counts_what_lands_while_it_is_open()
    {
        Arrive();
        // Tuple items are evaluated from left to right, so before holds the amount ahead of the
        // grant. The journal must leave the 500 out until gain is disposed, which stands for their
        // landing.
        var (before, gain) = (Coins, GainOnItsWay.Grant(() => game.Game.AddRewardCoins(500)));
        var journal = Windows.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)!;
        journal.OpenWindow();
        game.Play(1);
        Assert.Equal(TextUtils.WithThousands(before), Shown());
        gain.Dispose();
        game.Play(1.5f);
        Assert.Equal(TextUtils.WithThousands(before + 500), Shown());

        string Shown() => journal.purse.GetCurrencyItem(SoftCurrencyType.Coins).text.Text;
    }

    /// <summary>
    /// Two ways into a level: with both awards given behind the level's window, or with the first
    /// one already tapped and its items in the air. Either way the popup stays away during the
    /// level, and back in the town closed must still reach 2.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_town_still_has_to_show_waits_until_the_level_is_over(bool firstIsFlying)
    {
        Arrive();
        var closed = 0;
        if (!firstIsFlying) Windows.GetWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)!.OpenWindow();
        for (var i = 0; i < 2; i++) new Award(new CoinsReward(1)) { OnClosed = () => closed++ }.Give();
        if (firstIsFlying)
        {
            game.Until(() => game.Await<UIShowGetAwardPopup>(AwardPopup).TapToContinue.Active, "no items");
            game.Press(AwardPopup, "anywhere");
        }

        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        Windows.GetWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)!.CloseWindow();
        game.Until(() => SceneLoader.IsAtRest, "no level");
        game.Play(2);
        Assert.True(game.IsClosed(AwardPopup));

        SceneLoader.Instance.LoadGarden();
        game.Until(() =>
        {
            if (Windows.FindWindow(AwardPopup)!.IsWindowCompletelyOpen()) game.Press(AwardPopup, "anywhere");
            return closed == 2;
        }, "the awards are forgotten");
    }

    [Fact]
    public void Awards_show_one_after_the_other_however_each_is_closed()
    {
        Arrive();
        var before = Coins;
        var order = new List<int>();
        new Award(new CoinsReward(1)) { OnClosed = () => order.Add(1) }.Give();
        new Award(new RandomCoinsReward(1)) { OnClosed = () => order.Add(2) }.Give();
        new Award(new CoinsReward(10)) { Skin = Award.Giftbox, AtOnce = true, OnClosed = () => order.Add(3) }.Give();
        new Award(new CoinsReward(100)) { Skin = Award.BoxA, SnapOpen = true, OnClosed = () => order.Add(4) }.Give();

        TakeAward();
        // The three later awards are already given, but their coins stay out of the counter until
        // their own turn.
        Assert.Equal(before + 1, ShownCoins);
        Windows.CloseAllWindowByEscape();
        TakeAward();
        game.Play(1);

        Assert.Equal([1, 2, 3, 4], order);
        // 1 + 10 + 100 = 111: the award with RandomCoinsReward(1) takes its turn in the order but
        // adds nothing to this sum.
        Assert.Equal((before + 111, before + 111), (Coins, ShownCoins));
    }

    [Fact]
    public void An_award_that_waited_for_another_doesnt_cover_what_the_player_has_opened_since()
    {
        Arrive();
        new Award(new CoinsReward(5)).Give();
        // AtOnce doesn't let this one pass the first award, and after the wait it must not cover a
        // window either: the journal stays on top for 3 seconds, and the award comes when Escape
        // has closed it.
        new Award(new CoinsReward(6)) { AtOnce = true }.Give();
        var popup = game.Await<UIShowGetAwardPopup>(AwardPopup);
        game.Until(() => popup.TapToContinue.Active, "the award never asks for a tap");
        game.Press(AwardPopup, "anywhere");
        game.Until(() => game.IsClosed(AwardPopup), "it stays");
        Windows.GetWindow(UIConstants.WINDOW_JOURNAL)!.OpenWindow();
        game.Play(3);
        Assert.Equal(UIConstants.WINDOW_JOURNAL, Windows.GetTopActiveWindowNameId());
        game.Escape();
        game.Await<UIShowGetAwardPopup>(AwardPopup);
    }

    [Fact]
    public void An_award_outlives_a_game_that_is_killed_while_its_box_falls()
    {
        Arrive();
        BaseReward[] rewards = [new CoinsReward(7), new BoosterReward(BoosterType.Hammer, 2), new OneLiveRefillReward(3), new UnlimitedLivesReward(600)];
        new Award(rewards) { Skin = Award.BoxB }.Give();
        var owned = Owned;
        Assert.False(game.Game.ShowsInfiniteLives);
        // With room for one of the lives that have come.
        game.Progress.Hearts = 4;
        // The 3 lives are still in the air, so the badge leaves them out. After the restart
        // nothing flies any more and the same lives count. Hearts is set to 4 there again, because
        // with full hearts the badge leaves lives out as well.
        Assert.Equal(0, RequestsManager.Instance!.BadgeCount);

        KillAndRestart();
        Assert.Equal(owned, Owned);
        game.Progress.Hearts = 4;
        Assert.Equal(3, RequestsManager.Instance!.BadgeCount);
    }

    [Fact]
    public void More_time_with_unlimited_lives_counts_once_it_has_landed()
    {
        Arrive();
        game.Game.UseInfinityLives(600);
        new Award(new UnlimitedLivesReward(600)) { Skin = Award.BoxB }.Give();
        // The first 600 seconds are running, so the shown time stays at 600 or less while the
        // second 600 fly. Ranges are needed because the clock goes on during the flight.
        Assert.InRange(game.Game.GetShownInfinityLivesTimeLeft(), 1, 600);

        TakeAward();
        Assert.InRange(game.Game.GetShownInfinityLivesTimeLeft(), 601, 1200);
    }

    [Fact]
    public void Four_lives_are_not_called_full_while_unlimited_ones_fly_to_them()
    {
        Arrive();
        game.Game.RemoveOneHeart();
        var purse = UIGameWindow.Current!.purse;
        new Award(new UnlimitedLivesReward(600)).Give();
        game.Play(0.5f);
        Assert.Equal("4", purse.heartsCountTextElement.Text);
        // The timer has to begin with a countdown such as 12:34 and not with a word for full
        // lives.
        Assert.Matches(@"^\d+:\d+", purse.heartsTimerTextElement.Text);

        TakeAward();
        Assert.True(purse.infinityLivesIcon.Active);
    }

    [Fact]
    public void The_inbox_follows_its_save()
    {
        Arrive();
        var inbox = RequestsManager.Instance!;
        UtilityTools.AddLives(2);
        inbox.AddRequest(new RequestInfo(new() { UserId = 77, GameName = "Pia" }, RequestInfo.RequestType.InviteGift));
        // With full hearts AddLives(2) leaves two entries, so index 1 is the second life and Pia's
        // invitation has index 2. One life and Pia are left to be saved.
        inbox.RemoveRequest(inbox.requests[1]);
        StorageController.Instance!.SaveAll(fromMatch3: false);

        KillAndRestart();
        inbox = RequestsManager.Instance!;
        Assert.Equal([("ingameGift", 0L, ""), ("", 77, "Pia")], inbox.requests.ConvertAll(x => (x.Sender!.Name, x.Sender.UserId, x.Sender.GameName)));

        // Applying saved data replaces the list instead of adding to it.
        new RequestData { requests = [new() { pack = "AdsGifts", index = 2 }] }.Apply();
        Assert.Equal("AdsGifts", Assert.Single(inbox.requests).Pack);
    }

    /// <summary>
    /// Follows the badge through its sums: 3 lives count nothing with full hearts, another gift
    /// makes 1, and 2 lives in flight change nothing. A lost heart makes room, so 3 + 1 = 4, and
    /// after the landing 4 + 2 = 6. Full hearts bring it back to 1.
    /// </summary>
    [Fact]
    public void The_letterbox_counts_lives_only_while_there_is_room_for_one()
    {
        Arrive();
        var letterbox = Hud.notificationsPanel.heartsNotificationElement;
        string Badge() => letterbox.badge.Active ? letterbox.heartsMessagesTextElement.Text : "";

        UtilityTools.AddLives(3);
        Assert.Equal(("", true), (Badge(), letterbox.Host.Active));
        RequestsManager.Instance!.AddRequest(new RequestInfo(null, RequestInfo.RequestType.Gift, 1, "DailyBonus7"));
        Assert.Equal("1", Badge());
        new Award(new OneLiveRefillReward(2)).Give();
        Assert.Equal("1", Badge());

        game.Game.RemoveOneHeart();
        Assert.Equal("4", Badge());
        TakeAward();
        Assert.Equal("6", Badge());
        game.Game.RefillHearts();
        Assert.Equal("1", Badge());
    }

    [Fact]
    public void Many_lives_in_the_inbox_dont_bury_another_gift()
    {
        Arrive();
        UtilityTools.AddLives(9);
        RequestsManager.Instance!.AddRequest(new RequestInfo(null, RequestInfo.RequestType.Gift, 1, "DailyBonus7"));
        // The gift was added last and must still get the first row, ahead of the nine lives.
        Assert.Equal("DailyBonus7", OpenInbox().RequestsContainer.Rows[0].Origin.Pack);
    }

    [Fact]
    public void Accept_all_shows_what_comes_and_tells_what_stays()
    {
        Arrive();
        UtilityTools.AddLives(2);
        foreach (var gift in (int[])[0, 4]) RequestsManager.AddGift("AdsGifts", gift);
        var coins = ShownCoins;
        var inbox = OpenInbox();
        game.Press(UIConstants.POPUP_REQUESTS, "panel/all");
        // Hearts are full, so the two lives stay as rows and a passing note says so while the
        // other gifts fly. The popup for full lives is kept for a press that finds nothing but
        // lives, like the second one below.
        Assert.Equal((true, false), (Windows.IsWindowVisible(UIFlyToolPopup.WindowName), Windows.IsWindowVisible(UIConstants.POPUP_LIVES_FULL)));
        Assert.Equal("All your lives are full. The rest will keep.", inbox.Host.Find<PassingNote>()!.Text);
        Assert.Equal((coins, 2), (ShownCoins, inbox.RequestsContainer.Rows.Count));
        game.Play(2);
        Assert.Equal((coins + 30, 1), (ShownCoins, game.Game.GetBoosterCount(BoosterType.TwoBombs)));

        game.Press(UIConstants.POPUP_REQUESTS, "panel/all");
        game.Await<UILivesFullPopup>(UIConstants.POPUP_LIVES_FULL);
        AssertNoErrors();
    }

    /// <summary>
    /// Levels 8 and 9 lie on both sides of the limit: the hint has to appear at 8 and be missing at
    /// 9, in the inbox row as well as on the award.
    /// </summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(9, false)]
    public void A_booster_that_comes_early_says_from_which_level_on_it_can_be_used(int level, bool isEarly)
    {
        Arrive(level);
        RequestsManager.AddGift("AdsGifts", 4);
        var row = (UIGiftRequestItem)Assert.Single(OpenInbox().RequestsContainer.Rows);
        Assert.Equal("Two Rockets", row.NameTextElement.Text);
        Assert.Equal(isEarly, row.SendHint.Text == "From level 9 on.");
        CloseAll();

        new Award(new BoosterReward(BoosterType.TwoBombs, 1)).Give();
        var award = game.Await<UIShowGetAwardPopup>(AwardPopup);
        game.Until(() => award.TapToContinue.Active, "the award never asks for a tap");
        Assert.Equal(isEarly, TellsLevel(award.ItemRoot.Host));

        static bool TellsLevel(SceneObject view)
        {
            var texts = new List<Label>();
            // Hidden labels are skipped, since a hint that exists but is switched off must not
            // count.
            view.FindAll(texts, inactive: false);
            return texts.Exists(static x => x.Text == "From level 9 on.");
        }
    }

    /// <summary>How many items have appeared.</summary>
    static int Seen(Transform row)
    {
        // An item counts once the view inside its slot is active and has grown past a scale of
        // 0.9; an empty slot fails the pattern and is passed over.
        var seen = 0;
        for (var i = 0; i < row.ChildCount; i++)
            if (row.Child(i)!.Child(0) is { Host.Active: true, LocalScale.X: > 0.9f })
                seen++;
        return seen;
    }

    UILivesInboxPopup OpenInbox()
    {
        game.Play(0.5f);
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/inbox");
        return game.Await<UILivesInboxPopup>(UIConstants.POPUP_REQUESTS);
    }
}
