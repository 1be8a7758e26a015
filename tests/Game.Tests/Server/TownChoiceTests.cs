using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Which of two towns goes on, decided without a server.</summary>
public sealed class TownChoiceTests : IDisposable
{
    /// <summary>
    /// "Here" is the town on this device, at level 50 with 500 coins. Those of another name are other towns, and "copy" is the same one, played on
    /// elsewhere from an earlier state.
    /// </summary>
    static readonly Dictionary<string, (Action<TownChoiceTests> Tell, TownCourse Course)> Cases = new()
    {
        // One player.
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
            x.there = Play(x.Before(), 50, 499);
            x.there.questData.quests.Add(new() { Name = "jump", State = Quest.State.Complete });
            x.here.questData.doneBefore = 1;
        }, TownCourse.Stay),
        ["both went on, and are equal"] = (x => x.there = Play(x.Before(), 50, 500), TownCourse.Stay),
        ["the same after a refused upload"] = (x => (x.there, x.occasion) = (Play(x.Before(), 50, 500), new OnMismatchResolverBehaviour()), TownCourse.Take),

        ["it lay idle while others took turns with it"] = (x => x.there = x.TakeTurns(), TownCourse.Take),
        ["the same, and what was bought for money here isn't there any more"] = (x =>
        {
            x.there = x.TakeTurns();
            Buy(x.here);
        }, TownCourse.Stay),

        // The record came from somewhere else.
        ["it was brought alone, and nobody has played there"] = (x => (x.there, x.isOfAccount, x.isFromElsewhere) = (New(), false, false), TownCourse.Stay),
        ["it was brought alone, and another town is ahead there"] = (x => (x.there, x.isOfAccount, x.isFromElsewhere) = (New(60, 900), false, false), TownCourse.Ask),
        ["it was brought alone, and another town is behind there"] = (x => (x.there, x.isOfAccount, x.isFromElsewhere) = (New(20, 100), false, false), TownCourse.Ask),
        ["it comes from a friend's server"] = (x => (x.there, x.isOfAccount) = (New(20, 100), false), TownCourse.Visit),
        ["nobody has played here, and another town lies there"] = (x => (x.here, x.there) = (New(), New(20, 100)), TownCourse.Take),

        // A guest.
        ["nobody has played here or in their account"] = (x => (x.here, x.isGuest) = (New(), true), TownCourse.Begin),
        ["their town comes to a device on which nobody has played"] = (x => (x.here, x.there, x.isGuest) = (New(), New(20, 100), true), TownCourse.Visit),
        ["they have none, and nobody has ever signed in here"] = (x => x.isGuest = true, TownCourse.Share),
        ["they have none, and this one is somebody else's"] = (x => (x.isGuest, x.isTheirs) = (true, false), TownCourse.Ask),
        ["theirs is further"] = (x => (x.there, x.isGuest) = (New(60, 100), true), TownCourse.Visit),
        ["theirs is behind"] = (x => (x.there, x.isGuest) = (New(20, 900), true), TownCourse.Ask),
        ["theirs is behind, and this one is somebody else's"] = (x => (x.there, x.isGuest, x.isTheirs) = (New(20, 100), true, false), TownCourse.Visit),
        ["they have said that this one is theirs"] = (x => (x.there, x.isGuest, x.isTheirs) = (x.Before(), true, true), TownCourse.Stay),
    };

    readonly HeadlessGame game = new();
    SaveUserData here;
    SaveUserData? there;
    BaseResolverBehaviour occasion = new OnStartResolverBehaviour();
    bool isOfAccount = true, isFromElsewhere = true, isGuest;
    bool? isTheirs;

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
        var (tell, course) = Cases[what];
        tell(this);
        var choice = TownChoice.Make(MakeCase());
        Assert.Equal(course, choice.Course);
        if (course is TownCourse.Take or TownCourse.Visit) Assert.Same(there, choice.Other);
    }

    [Fact]
    public void A_town_that_waits_here_with_more_than_there_is_on_the_server_comes_in_its_place()
    {
        (there, isGuest, isTheirs) = (New(60, 500), true, false);
        var cc = MakeCase();
        var behind = Copy(there);
        cc.waiting = [behind, Play(Copy(there), 61, 100)];
        there = Play(there, 60, 400);
        Assert.Same(cc.waiting[1], TownChoice.Make(cc).Other);
    }

    static SaveUserData New(int level = 1, int coins = 300) => level == 1 ? new(init: true) : Play(new(init: true), level, coins);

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
        here.progressData.Boosters[0] += 3;
        var before = Copy(Play(here, 50, 450));
        Play(here, 50, 500);
        return before;
    }

    /// <summary>It went on from this one, on another device each time, and its history has forgotten that.</summary>
    SaveUserData TakeTurns()
    {
        here = Play(Copy(here), 50, 500, boosters: 1);
        var there = Copy(here);
        for (var turns = 150; turns > 0; turns--)
        {
            there.progressData.Arrive();
            there = Copy(Play(there, 50, 400 + turns % 2));
        }

        return there;
    }

    ConflictCase MakeCase()
    {
        var account = new GameServerAccount("1", "secret", session: "");
        var cc = isGuest
            ? new AccountsConflictCase { account = account, conflictAccount = new("2", "other", session: ""), isTheirs = isTheirs, behaviour = occasion }
            : new ConflictCase { account = account, behaviour = occasion };
        (cc.localState, cc.serverSave, cc.isOfAccount, cc.isFromElsewhere) = (here, new() { state = there, date = "7" }, isOfAccount, isFromElsewhere);
        cc.uploaded = here.progressData.earned;
        return cc;
    }
}
