/*
 * Runs named situations through TownChoice.Make and compares the course it returns with the
 * expected one. Each entry of Cases holds a delegate that rearranges here, there and occasion of
 * the test instance, and the theory passes just the entry's name and looks the rest up. xUnit
 * makes a new instance for each case, so the constructor's town at level 50 with 500 coins is the
 * start of them all. The helpers at the end build the other states from it, and most of them
 * change the town they are given, so a second state has to come from Copy. A further theory checks
 * IsCopyWanted with the same town.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Which of two states of a town goes on, decided without a server.</summary>
public sealed class TownChoiceTests : IDisposable
{
    /// <summary>"Here" is the town on this device, at level 50 with 500 coins, and "there" is what lies in its account.</summary>
    static readonly Dictionary<string, (Action<TownChoiceTests> Tell, TownCourse Course)> Cases = new()
    {
        ["the account is empty"] = (x => { }, TownCourse.Stay),
        ["what lies there is an earlier state"] = (x => x.there = x.Before(), TownCourse.Stay),
        ["it went on elsewhere"] = (x => x.there = Play(Copy(x.here), 51, 400), TownCourse.Take),
        ["both went on, and this one is ahead in level and coins, but not in boosters"] = (x => x.there = Play(x.Before(), 49, 499, boosters: 3), TownCourse.Stay),
        ["the same there"] = (x => x.there = Play(x.Before(), 51, 501, boosters: -1), TownCourse.Take),
        ["both are at the same level, and the one with more coins has fewer boosters"] = (x => x.there = Play(x.Before(), 50, 900, boosters: -1), TownCourse.Ask),
        ["each is ahead in something"] = (x => x.there = Play(x.Before(), 51, 499), TownCourse.Ask),
        ["this one is ahead, and something was bought for money there"] = (x => Buy(x.there = Play(x.Before(), 49, 499)), TownCourse.Ask),
        ["both went on, and this one's season has begun anew"] = (x =>
        {
            // Before leaves both towns with the same boosters, so here is ahead by one coin, 500
            // to 499. The finished quest there is matched by the one in doneBefore here, and so it
            // must not count as a lead for the other side.
            x.there = Play(x.Before(), 50, 499);
            x.there.questData.quests.Add(new() { Name = "jump", State = Quest.State.Complete });
            x.here.questData.doneBefore = 1;
        }, TownCourse.Stay),
        ["both went on, and are equal"] = (x => x.there = Play(x.Before(), 50, 500), TownCourse.Stay),
        ["the same after a refused upload"] = (x => (x.there, x.occasion) = (Play(x.Before(), 50, 500), new OnMismatchResolverBehaviour()), TownCourse.Take),

        ["it lay idle while others took turns with it"] = (x => x.there = x.TakeTurns(), TownCourse.Take),
        ["the same, and what was bought for money here isn't there any more"] = (x =>
        {
            // TakeTurns comes first because it replaces here. A purchase noted earlier would go
            // into the copy as well and no longer be missing there.
            x.there = x.TakeTurns();
            Buy(x.here);
        }, TownCourse.Stay),
        ["it is another town of theirs, and ahead"] = (x => x.there = New(60, 900), TownCourse.Ask),
        ["it is another town of theirs, and each is ahead in something"] = (x => x.there = New(20, 900), TownCourse.Ask),
        ["nobody has played here"] = (x => (x.here, x.there) = (New(), New(20, 100)), TownCourse.Take),
        ["nobody has played there"] = (x => x.there = New(), TownCourse.Stay),
    };

    readonly HeadlessGame game = new();
    SaveUserData here;
    /// <summary>
    /// Null stands for an empty account, as in the first case, which leaves it so.
    /// </summary>
    SaveUserData? there;
    BaseResolverBehaviour occasion = new OnStartResolverBehaviour();

    public TownChoiceTests()
    {
        game.Start();
        here = New(50, 500);
    }

    public static TheoryData<string> Names() => [.. Cases.Keys];

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void Which_town_goes_on_when(string what)
    {
        // The delegate works on the fields, so it has to run before here, there and occasion are
        // read for the call.
        var (tell, course) = Cases[what];
        tell(this);
        Assert.Equal(course, TownChoice.Make(here, there, here.progressData.earned, occasion).Course);
    }

    /// <summary>Who signs in for the first time, with the town here as the computer's.</summary>
    [Theory]
    [InlineData(1, 300, true)]
    [InlineData(20, 100, true)]
    [InlineData(50, 500, false)]
    [InlineData(20, 900, false)]
    [InlineData(60, 100, false)]
    [InlineData(60, 900, false)]
    public void A_copy_of_the_computers_town_is_offered_only_where_that_is_ahead(int level, int coins, bool isOffered)
    {
        Assert.Equal(isOffered, TownChoice.IsCopyWanted(here, New(level, coins)));
        // A town that nobody has played is not worth a copy, whatever the other one has reached.
        Assert.False(TownChoice.IsCopyWanted(New(), New(level, coins)));
    }

    /// <summary>
    /// At level 1 the coins are ignored and the town stays unplayed: New(1, 900) would equal New().
    /// </summary>
    static SaveUserData New(int level = 1, int coins = 300) => level == 1 ? new(init: true) : Play(new(init: true), level, coins);

    /// <summary>
    /// Changes the given town and returns the same object. Level and coins are the new totals,
    /// while boosters is a difference.
    /// </summary>
    static SaveUserData Play(SaveUserData town, int level, int coins, int boosters = 0)
    {
        var progress = town.progressData;
        progress.Match3Level = progress.MaxMatch3Level = level;
        progress.SetCurrency(coins, SoftCurrencyType.Coins);
        progress.Boosters[0] += boosters;
        progress.Update();
        town.NoteSave();
        return town;
    }

    static void Buy(SaveUserData town) => town.iapData.deliveredTransactions.Add("order 1");

    /// <summary>Another device has read it.</summary>
    static SaveUserData Copy(SaveUserData town) => Json.Read<SaveUserData>(town.ToString());

    /// <summary>The town here, a little earlier: it has gone on since.</summary>
    SaveUserData Before()
    {
        // The boosters go into both states, since the copy is made after them. With 450 coins in
        // the copy and 500 here afterwards, a case that passes boosters: -1 ends one booster below
        // here.
        here.progressData.Boosters[0] += 3;
        var before = Copy(Play(here, 50, 450));
        Play(here, 50, 500);
        return before;
    }

    /// <summary>It went on from this one, on another device each time, and its history has forgotten that.</summary>
    SaveUserData TakeTurns()
    {
        // The result goes from 400 to 401 coins and back, and ends at 401 after the turn numbered
        // 1. That is fewer than the 500 here, so the figures alone wouldn't explain why it is
        // taken.
        here = Play(Copy(here), 50, 500, boosters: 1);
        var there = Copy(here);
        for (var turns = 150; turns > 0; turns--)
        {
            there.progressData.Arrive();
            there = Copy(Play(there, 50, 400 + turns % 2));
        }

        return there;
    }
}
