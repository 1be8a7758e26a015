/*
 * Sets reward settings and states by hand that ordinary play wouldn't reach, and checks how sales,
 * daily gifts, award popups, gift packs and gift reports respond. Each test that needs a running
 * game calls Arrive first, since the controllers, windows and resources it touches belong to that
 * game. Where dates matter, the clock stands at noon on 1 June 2026.
 */
using Gifts;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What settings may ask for, though the game's own don't.</summary>
public sealed class SpareBonusTests : RewardsStage
{
    [Fact]
    public void A_sale_runs_between_its_dates_for_those_who_have_reached_the_contest()
    {
        Arrive();
        // Two days and six hours from midnight on 1 June end at 06:00 on 3 June. The dates hold at
        // once, but ActIsOpen also wants the contest's level.
        var sale = new SaleSettings { year = 2026, month = 6, day = 1, dayOfDuration = 2, hourOfDuration = 6 };
        Assert.Equal((true, false), (sale.ActInEvent(), sale.ActIsOpen()));
        game.Progress.MaxMatch3Level = General.FireworkOpenLevel;
        Assert.True(sale.ActIsOpen());
        // Exactly the end, which no longer belongs to the sale.
        game.Utc = new DateTime(2026, 6, 3, 6, 0, 0);
        game.Step();
        Assert.False(sale.ActIsOpen());
    }

    [Fact]
    public void The_daily_gifts_begin_anew_only_after_a_scene_that_there_is()
    {
        Arrive();
        var bonus = DailyBonusController.Instance!;
        (bonus.day, bonus.Settings.cutsceneName) = (4, "no_such_scene");
        Assert.Equal((false, 4), (bonus.TryShowCutscene(), bonus.day));
        bonus.Settings.cutsceneName = "autumnBegins";
        // Tuple elements are evaluated from left to right, so day and Received are read after the
        // call has reset them.
        Assert.Equal((true, 1, false), (bonus.TryShowCutscene(), bonus.day, bonus.Received));
    }

    [Fact]
    public void The_local_daily_gifts_need_a_test_build_besides_their_switch()
    {
        Arrive();
        var bonus = DailyBonusController.Instance!;
        bonus.Settings.activateLocalBonusSystem = true;
        Assert.False(bonus.IsLocalSystemActivated());
        DebugTools.MakeTestBuild();
        Assert.True(bonus.IsLocalSystemActivated());
    }

    [Fact]
    public void An_award_that_is_only_shown_grants_nothing_and_calls_back_when_it_is_taken()
    {
        Arrive();
        // Owned is read before the popup offers its 5 coins, so an equal value at the end means
        // none were granted; closed would also betray a second callback.
        var (owned, closed) = (Owned, 0);
        var popup = Windows.GetWindow<UIShowGetAwardPopup>(AwardPopup)!;
        popup.SetBoxOpenSkeletonData([new CoinsReward(5)], EM_ShowGetAwardTitleType.thankyou,
            EM_ShowGetAwardSkeletonType.gift, "", AudioClipType.Reward, () => closed++, "", SnapOpen: true);
        popup.OpenWindowInQueue();
        TakeAward();
        Assert.Equal((owned, 1), (Owned, closed));
    }

    [Fact]
    public void A_pack_sends_all_its_gifts_to_the_inbox_and_a_weighted_one_only_what_it_draws()
    {
        Arrive();
        ((WeightedGiftsPack)ResourceManager.GetAllGiftsPack().GetPack("AdsGifts")!).SendRequestAllGifts();
        Assert.Single(RequestsManager.Instance!.requests);
        var pack = (GiftsPack)ResourceManager.GetAllGiftsPack().GetPack("FacebookGifts")!;
        pack.giftList.Add(new LivesGiftNode());
        pack.SendRequestAllGifts();
        // The weighted pack's request is still in the list, so this pack sent two: its own gift
        // and the added lives.
        Assert.Equal(3, RequestsManager.Instance.requests.Count);
    }

    [Fact]
    public void A_tester_can_read_the_days_of_the_daily_gift_in_the_log()
    {
        Arrive();
        var (bonus, lines) = (DailyBonusController.Instance!, new List<string>());
        // One day after the Unix epoch, hence 2 January 1970 in the first line.
        bonus.lastTime = DateTimeUtils.SECONDS_IN_DAY;
        // Listens only around the two calls, because Assert.Collection wants exactly two lines.
        Log.Written += Hear;
        bonus.DebugLogLastTime();
        bonus.DebugLogTime();
        Log.Written -= Hear;
        Assert.Collection(lines, last => Assert.Contains("1970-01-02", last), now => Assert.Contains("device 2026-06-01T12:00", now));

        void Hear(LogLine line) => lines.Add(line.Text);
    }

    [Fact]
    public void A_daily_task_that_repeats_tells_its_latest_start()
    {
        Arrive();
        // Starts fall on 1, 11, 21 and 31 May, then 10 June. On 1 June the latest is 31 May,
        // though its 20 hours are already over.
        var task = new DailySetting { year = 2026, month = 5, day = 1, hourOfDuration = 20, repeatDays = 10 };
        Assert.Equal((DateTimeUtils.DateTimeToUnixTime(new DateTime(2026, 5, 31)), 20 * 3600), (task.GetDailyUnixTime(), task.GetDailyDuration()));
    }

    [Fact]
    public void A_gift_is_reported_under_its_product_and_a_business_under_none()
    {
        // In the order of the expected pairs; the hammer is compared with the constants' own
        // answer, so only the pair for lives is fixed here.
        GiftNode[] gifts = [new WeightedLivesNode(), new BoosterGiftNode { valueType = BoosterType.Hammer }, new BusinessGiftNode()];
        Assert.Equal(
            [(2, "Lives"), AnalyticsConstants.GetProductByBooster(BoosterType.Hammer), (0, "")],
            Array.ConvertAll(gifts, GiftAnaliticsUtils.GetProductIdAndNameByGift));
    }
}
