/*
 * Checks reward lists, gift packs, the wheel, the streak bonus and the contest's divisions, partly
 * on small objects built in the test and partly on the game's own settings. A headless app is
 * started for each case, because xUnit makes a new instance of the class each time, and Dispose
 * ends it. Tests that read ResourceManager depend on the shipped values, so a change of balance
 * can fail them without a change of code.
 */
using System.Linq;
using Gifts;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Rewards, packs and the settings that are made of them.</summary>
public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// The fixed seed makes the draws of the weighted pack the same in each run.
    /// </summary>
    readonly App app = App.Headless(seed: 3);

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("unlimitedlives", "\"3600\"", "effectunlimitedlives", "1 h")]
    [InlineData("UnlimitedLives", "1800", "effectunlimitedlives", "30 min")]
    [InlineData("UnlimitedLives", "86400", "effectunlimitedlives", "24 h")]
    [InlineData("BoosterDynamiteAndLightning", "3", "effectdynamiteandlightning", "×3")]
    [InlineData("FiveMoves", "5", "effectcoins", "5")]
    [InlineData("OneLiveRefill", "0", "effectliverefill", "")]
    public void A_list_names_rewards_that_can_be_shown(string id, string amount, string template, string text)
    {
        // The amount goes into the JSON as it stands, so the first case sends a quoted number and
        // the others a bare one. Lives are given in seconds: 1800 shows as 30 min, and 86400 as 24
        // h, not as a day.
        var reward = Assert.Single(new RewardsList(JsonTree.Parse($$"""[{"id": "{{id}}", "amount": {{amount}}}]""")!).Rewards);
        Assert.Equal(template, reward.GetUIBlueprintNameLightEffect());
        Assert.Equal(text, RewardViews.Make(reward, new SceneObject("holder").Transform, light: true)!.Find<Label>()!.Text);
    }

    [Theory]
    [InlineData("""[{"id": "Gems", "amount": 1}]""")]
    [InlineData("""[{"id": "Coins", "amount": 1.5}]""")]
    [InlineData("""[{"id": "Coins"}]""")]
    public void A_bad_list_is_refused(string json) => Assert.Throws<FormatException>(() => new RewardsList(JsonTree.Parse(json)!));

    [Fact]
    public void Boosters_come_by_rank_and_coins_last_also_with_lives_between_them()
    {
        // The hammer stands before the two bombs here and must come after them, and the lives
        // between the boosters must not keep the comparer from ordering the two.
        BaseReward[] mixed =
            [new CoinsReward(1), new BoosterReward(BoosterType.Hammer, 1), new UnlimitedLivesReward(60), new BoosterReward(BoosterType.TwoBombs, 1)];
        Assert.Equal(["twobombs", "hammer", "unlimitedlives", "coins"], mixed.Order(new ShopBaseRewardComparer()).Select(x => x.GetUIBlueprintName()));
    }

    [Fact]
    public void A_weighted_pack_draws_by_weight_and_an_empty_one_gives_nothing()
    {
        var pack = new WeightedGiftsPack { giftList = [new WeightedLivesNode { weight = 1 }, new WeightedLivesNode(), new WeightedLivesNode { weight = 3 }] };
        var counts = new int[3];
        for (var i = 0; i < 2000; i++)
        {
            pack.Draw(out var index);
            counts[index]++;
        }
        // Weights 1, 0 and 3 give the first gift a quarter of 2000 draws, about 500, and the range
        // allows 60 either way. The middle gift has no weight set and must not be drawn at all.
        Assert.InRange(counts[0], 440, 560);
        Assert.Equal(0, counts[1]);
        Assert.True(new WeightedGiftsPack().GetGift(0) == null);
    }

    [Fact]
    public void Of_two_packs_with_one_name_the_first_stays()
    {
        var first = new GiftsPack { giftsName = "A" };
        var all = new AllGiftsPacks { giftsPacks = [first, new GiftsPack { giftsName = "A" }] };
        Assert.Same(first, all.GetPack("A"));
        // Names are compared with their case, so "a" doesn't find "A".
        Assert.True(all.GetPack("a") == null);
    }

    [Fact]
    public void Every_pack_that_the_game_asks_for_has_gifts_with_views()
    {
        // The names are put together as the game does it, one for each day of the week's bonus and
        // one for each entry of rewardDays, so a new entry there needs a pack of its own.
        var weighted = Enumerable.Range(1, 7).Select(day => $"DailyBonus{day}")
            .Concat(ResourceManager.GetGameSettings().rewardDays.Select(days => $"MissingFor{days}DaysGifts")).Append("AdsGifts");
        var packs = ResourceManager.GetAllGiftsPack();
        Assert.All(weighted, name => Assert.NotEmpty(Assert.IsType<WeightedGiftsPack>(packs.GetPack(name)).giftList));
        // Whatever isn't a GiftsPack is cast to the weighted kind, so a third kind of pack would
        // throw here until it is handled.
        var gifts = packs.giftsPacks.SelectMany(x => x is GiftsPack all ? all.giftList : ((WeightedGiftsPack)x).giftList.Cast<GiftNode>());
        Assert.All(gifts, gift => Assert.True(gift.GetBlueprint() != null, gift.blueprintName));
    }

    [Theory]
    [InlineData(39, 3)]
    [InlineData(44, 4)]
    [InlineData(89, 7)]
    [InlineData(90, 0)]
    public void The_wheel_picks_by_its_percentages(int roll, int segment)
    {
        // The running sums are 10, 20, 30, 40, 45, 65, 85 and 90. Roll 39 is the last of segment
        // 3, 44 the last of segment 4 and 89 the last of segment 7. Roll 90 lies past the sum and
        // falls back to segment 0.
        int[] percent = [10, 10, 10, 10, 5, 20, 20, 5];
        var wheel = new TurnplateSetting { Rewards = [.. percent.Select((x, i) => new TurnplateSetting.TurnplateData { index = i, probability = x })] };
        Assert.Equal(segment, wheel.GetSegment(roll));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 3)]
    [InlineData(2, 6)]
    [InlineData(5, 8)]
    public void A_longer_streak_is_worth_more_moves_up_to_its_last_step(int streak, int moves) =>
        Assert.Equal(moves, ResourceManager.GetWinningStreakAwardSettings().GetExtraBundleMoveCount(streak));

    /// <summary>
    /// Top and bottom are the same place counted from either end of 50 players, so they add up to
    /// 51. C rises up to place 20, B rises up to 15 and drops in its last 5, and A drops in its
    /// last 15. A place of -1 means unranked: the division stays and there is no prize.
    /// </summary>
    [Theory]
    [InlineData(EM_Division.C, 20, 31, EM_FireChangeSign.up)]
    [InlineData(EM_Division.C, 21, 30, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.C, 50, 1, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.C, -1, -1, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.B, 15, 36, EM_FireChangeSign.up)]
    [InlineData(EM_Division.B, 16, 35, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.B, 45, 6, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.B, 46, 5, EM_FireChangeSign.down)]
    [InlineData(EM_Division.A, 1, 50, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.A, 35, 16, EM_FireChangeSign.keep)]
    [InlineData(EM_Division.A, 36, 15, EM_FireChangeSign.down)]
    public void Rank_and_division_decide_the_next_division_and_every_rank_has_a_prize(EM_Division division, int top, int bottom, EM_FireChangeSign sign)
    {
        var contest = ResourceManager.GetFireworkSettings();
        Assert.Equal(sign, contest.GetSign(division, score: 1, top, bottom));
        Assert.Equal(top > 0, contest.GetAwards(division, top).Count > 0);
    }
}
