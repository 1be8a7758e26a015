/*
 * Drives a GameController through a TestPlayer, whose clock, disk and restarts the tests command,
 * and checks lives, currencies, boosters, levels and how they are saved. Wait moves the clock of
 * the running game, and a Step lets the game take notice of it. Restart and Pause take the seconds
 * that the player was away, which may be negative for a clock set back. Crash comes back with what
 * had reached the disk, so it shows what was really saved.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Lives, currencies, levels and the start of the game.</summary>
public sealed class GameControllerTests : IDisposable
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    readonly TestPlayer player = new();
    readonly List<string> heard = [];

    /// <summary>
    /// Asked of the player each time instead of being kept in a field, so a test uses the
    /// controller that the player has at that moment.
    /// </summary>
    GameController Game => player.Game;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Lives_come_back_by_the_clock_also_while_the_game_is_closed()
    {
        for (var i = 0; i < 3; i++) Game.RemoveOneHeart();
        Assert.Equal(1800, Game.GetHeartRecoveryTimeLeft());
        player.Step();
        Assert.True(Game.IsWaitingForNextHeart(out var full));
        Assert.Equal(player.Now + 3 * 1800, full);
        // A life takes 1800 s. After 1900 s one of the three is back and the next is 100 s on its
        // way, which leaves 1700.
        player.Restart(1800 + 100);
        Assert.Equal(3, Game.GetHearts());
        Assert.Equal(1700, Game.GetHeartRecoveryTimeLeft());
        Game.HeartsChanged += args => heard.Add($"{args.Old}>{args.New}");
        player.Wait(5 * Hour);
        player.Step();
        Assert.Equal(["3>4", "4>5"], heard);
        Assert.False(Game.IsWaitingForNextHeart(out _));
    }

    [Fact]
    public void A_life_that_came_back_is_saved_with_the_time_of_the_next_one()
    {
        for (var i = 0; i < 3; i++) Game.RemoveOneHeart();
        player.Wait(1800 + 100);
        player.Step();
        var saved = GlobalStorageController.Instance.LocalStorage.GetSavedCopy().progressData;
        // The life and the time of the next one must come from the same moment, or the saved
        // record would count the 1800 s wrongly.
        Assert.Equal((3, player.Now + 1700), (saved.Hearts, saved.NextHeartRecoveryTime));
    }

    [Theory]
    [InlineData(-2, false)]
    [InlineData(-20 * Hour, false)]
    [InlineData(-365 * Day, true)]
    public void A_clock_that_was_set_back_makes_no_life_wait_longer(int jump, bool closed)
    {
        Game.RemoveOneHeart();
        // 600 of the 1800 s are over, so 1200 are left, and a jump of the clock must not add to
        // them.
        player.Wait(600);
        player.Step();
        if (closed) player.Restart(jump);
        else player.Wait(jump);
        player.Step();
        Assert.Equal((4, 1200), (Game.GetHearts(), Game.GetHeartRecoveryTimeLeft()));
    }

    [Fact]
    public void A_life_that_came_back_unsaved_is_waited_for_no_longer_than_before_with_the_clock_set_back()
    {
        Game.RemoveOneHeart();
        player.Wait(600);
        player.Step();
        player.Storage.SaveAll(fromMatch3: false);
        // As during a scene.
        player.Storage.WaitForReapply = true;
        player.Wait(1200 + 60);
        player.Step();
        Assert.Equal(5, Game.GetHearts());
        // The saved time of the life is now 86340 s ahead of the clock. After the crash it must be
        // 1200 s again, as it was when the record was saved.
        player.Wait(-Day);
        player.Step();
        player.Crash();
        Assert.Equal((4, 1200), (Game.GetHearts(), Game.GetHeartRecoveryTimeLeft()));
    }

    [Fact]
    public void A_life_is_never_more_than_12_hours_away()
    {
        Game.RemoveOneHeart();
        // A time this far ahead can't come from a lost life, so it is cut down to 12 hours.
        player.Progress.NextHeartRecoveryTime = player.Now + 20 * Hour;
        player.Step();
        Assert.Equal(12 * Hour, Game.GetHeartRecoveryTimeLeft());
    }

    [Fact]
    public void Lives_stop_at_5_and_at_0()
    {
        Game.RemoveOneHeart();
        Game.HeartsChanged += args => heard.Add($"{args.Old}>{args.New}");
        // 4 and 3 make 5, not 7. The second gift changes nothing, so HeartsChanged is heard once.
        Game.AddHearts(3);
        Game.AddHearts(1);
        Assert.Equal(["4>5"], heard);
        for (var i = 0; i < 7; i++) Game.RemoveOneHeart();
        Assert.Equal(0, Game.GetHearts());
        Assert.False(Game.TrySubstractHeart());
    }

    [Fact]
    public void The_next_level_gets_easier_with_lost_lives_and_harder_with_a_win()
    {
        // A new player's CurrentP is 20. The life lost here brings it to 60, and the win takes it
        // and the losing streak back to 0.
        player.Progress.Hearts = 2;
        Assert.True(Game.TrySubstractHeart());
        Assert.Equal((60, 1), (player.Progress.CurrentP, Game.GetLosingStreakValue()));
        Game.CompleteMatch3Level([]);
        Assert.Equal((0, 0, 1), (player.Progress.CurrentP, Game.GetLosingStreakValue(), Game.GetWinningStreakValue()));
        player.Progress.CurrentP = 20;
        foreach (var type in (BoosterType[])[BoosterType.TwoBombs, BoosterType.DynamiteAndLightning, BoosterType.Lightning]) Game.SelectBooster(type);
        Game.AddBooster(BoosterType.TwoBombs, 1);
        Game.AddBooster(BoosterType.DynamiteAndLightning, 1);
        // With these boosters chosen, and two of them in stock, a stored 20 gives -7, so the
        // result may lie below zero.
        Assert.Equal(-7, Game.GetCurrentP());
    }

    [Fact]
    public void A_level_left_in_mid_play_costs_a_life_once()
    {
        Game.Match3LevelStarted(true);
        player.Progress.WinningStreak = 4;
        player.Restart();
        Assert.Equal((4, 0), (Game.GetHearts(), Game.GetWinningStreakValue()));
        // The first restart has charged for the level and must have forgotten that it was running,
        // or each start would take another life.
        player.Restart();
        Assert.Equal(4, Game.GetHearts());
    }

    /// <summary>
    /// In the third case one life is missing and has 1200 s to go when the level is left, which
    /// costs another. After 1810 s the first is back and the second is 610 s on its way: 4 lives,
    /// 1190 s left. With all five lives the wait begins at the leaving, so 10 s later it is 1790,
    /// and with the clock set back it is the full 1800.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 4, 1790)]
    [InlineData(5, 1810, 5, 0)]
    [InlineData(4, 1810, 4, 1190)]
    [InlineData(4, 10 * Hour, 5, 0)]
    [InlineData(5, -Day, 4, 1800)]
    public void The_life_of_a_level_left_is_on_its_way_back_since_the_player_left(int lives, int away, int livesThen, int nextIn)
    {
        if (lives < 5) Game.RemoveOneHeart();
        player.Wait(600);
        player.Step();
        Game.Match3LevelStarted(true);
        player.Restart(away);
        player.Step();
        Assert.Equal((livesThen, nextIn > 0), (Game.GetHearts(), Game.IsWaitingForNextHeart(out _)));
        if (nextIn > 0) Assert.Equal(nextIn, Game.GetHeartRecoveryTimeLeft());
    }

    [Fact]
    public void A_level_left_costs_nothing_with_unlimited_lives()
    {
        player.Progress.Hearts = 3;
        Game.UseInfinityLives(Hour);
        Assert.Equal(5, Game.GetHearts());
        Game.Match3LevelStarted(true);
        player.Restart(Hour / 2);
        Assert.Equal(5, Game.GetHearts());
        // Added after the restart, so that it hears only the end of the unlimited lives.
        Game.OnIsInfiniteLivesChange += on => heard.Add(on.ToString());
        player.Wait(Hour);
        player.Step();
        Assert.Equal(["False"], heard);
        Assert.True(Game.TrySubstractHeart());
    }

    /// <summary>
    /// What counts is that the level began under unlimited lives. After two hours they are over,
    /// and with the clock two hours back they still run; neither may cost a life.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(-2, true)]
    public void A_level_left_under_unlimited_lives_costs_nothing_after_them_either_nor_with_the_clock_set_back(int hoursLater, bool areUnlimited)
    {
        Game.UseInfinityLives(Hour);
        Game.Match3LevelStarted(true);
        player.Restart(Hour * hoursLater);
        Assert.Equal((5, areUnlimited), (Game.GetHearts(), Game.IsInfiniteLives));
    }

    [Fact]
    public void Unlimited_lives_given_during_others_add_up()
    {
        Game.UseInfinityLives(Hour);
        player.Wait(Hour / 4);
        player.Step();
        Game.UseInfinityLives(Hour);
        // Three quarters of the first hour are left, and the second hour is added to them: 6300 s.
        Assert.Equal(Hour * 7 / 4, Game.GetInfinityLivesTimeLeft());
    }

    [Fact]
    public void A_used_booster_is_saved_at_once()
    {
        // Brings the count to exactly 2, whatever the player had before.
        Game.AddBooster(BoosterType.Hammer, 2 - Game.GetBoosterCount(BoosterType.Hammer));
        Assert.True(Game.UseBooster(BoosterType.Hammer));
        Assert.Equal(1, GlobalStorageController.Instance.LocalStorage.GetSavedCopy().progressData.GetBooster(BoosterType.Hammer));
    }

    [Fact]
    public void Whenever_the_disk_breaks_a_price_is_kept_together_with_what_was_bought()
    {
        Game.SetCurrency(9000, SoftCurrencyType.Coins);
        player.Storage.SaveAll(fromMatch3: false);
        player.Crash();
        // Each round lets the disk take one step more before it fails, so the break falls at
        // another point of the save. Eight purchases cost 8000 at most, so the 9000 coins last for
        // all rounds.
        for (var steps = 0; steps < 8; steps++)
        {
            player.Disk.StepsLeft = steps;
            Assert.True(Game.TryBuy3Boosters(BoosterType.Hammer, fromMatch3: false, boosterCount: 3, price: 1000));
            // Until it has tried to write.
            Files.Has(TestPlayer.SaveFile);
            // Only the purchase is to meet the broken disk, not the start after the crash.
            player.Disk.StepsLeft = int.MaxValue;
            player.Crash();
            // Either both halves are there or neither: 8000 coins and 3 more hammers, or 9000 and
            // none. Each pack of 3 counts as its price of 1000.
            Assert.Equal(9000, Game.GetCoins() + Game.GetBoosterCount(BoosterType.Hammer) / 3 * 1000);
        }
    }

    [Theory]
    [InlineData(-2, true)]
    [InlineData(-2, false)]
    [InlineData(-365 * Day, true)]
    [InlineData(-365 * Day, false)]
    public void Unlimited_lives_keep_what_was_left_when_the_clock_goes_back(int jump, bool closed)
    {
        Game.UseInfinityLives(Hour);
        player.Wait(Hour / 4);
        player.Step();
        if (closed) player.Restart(jump);
        else player.Wait(jump);
        player.Step(2);
        Assert.Equal((true, Hour * 3 / 4), (Game.IsInfiniteLives, Game.GetInfinityLivesTimeLeft()));
        // 2700 s were left, so an hour away uses them up. The clock set back must not have made
        // them endless.
        player.Pause(Hour);
        player.Step();
        Assert.False(Game.IsInfiniteLives);
    }

    [Theory]
    [InlineData("a year ahead", 365)]
    [InlineData("the year 2000", -26 * 365)]
    [InlineData("far ahead, and then behind", 11 * 365, -26 * 365)]
    [InlineData("behind, and then ahead", -26 * 365, 365)]
    public void Unlimited_lives_keep_what_was_left_when_the_clock_was_wrong_for_a_moment(string story, params int[] days)
    {
        foreach (var closed in new[] { false, true })
        {
            Game.UseInfinityLives(Hour);
            Turn(Hour / 4);
            var offset = 0;
            // The 0 at the end sets the clock right again.
            foreach (var day in days.Append(0))
            {
                // Moves from the last wrong day to the next one, with a minute of real time in
                // each turn: for 365 it is a year and 60 s ahead, then a year back and 60 s on.
                // The widest jump, 37 years, still fits into an int of seconds.
                Turn((day - offset) * Day + 60);
                offset = day;
            }

            // The minutes in between count where the clock can tell them.
            Assert.Equal((story, closed, true), (story, closed, Game.IsInfiniteLives));
            // The minute of each turn may be counted or not. With one wrong day there are two
            // turns, so 2580 to 2700 s are right.
            Assert.InRange(Game.GetInfinityLivesTimeLeft(), Hour * 3 / 4 - 60 * (days.Length + 1), Hour * 3 / 4);

            // Used up, they don't come again.
            Turn(Game.GetInfinityLivesTimeLeft());
            // Neither a second more nor a year in either direction may bring back what was used
            // up; the second round also starts from there.
            foreach (var seconds in new[] { 1, -365 * Day, 365 * Day })
            {
                Turn(seconds);
                Assert.False(Game.IsInfiniteLives);
            }

            void Turn(int seconds)
            {
                if (closed) player.Restart(seconds);
                else player.Wait(seconds);
                player.Step(2);
            }
        }
    }

    [Fact]
    public void The_time_away_is_counted_from_the_last_save()
    {
        player.Restart(5 * Hour);
        // The value is in seconds, 18000 for five hours.
        Assert.Equal(5 * Hour, Game.AbsenceTimeInMinutes);
    }

    /// <summary>
    /// CurrentP starts at 20. Two days away add 20 and four days 30, while one second less than two
    /// days adds nothing.
    /// </summary>
    [Theory]
    [InlineData(2 * Day - 1, 0)]
    [InlineData(2 * Day, 20)]
    [InlineData(4 * Day, 30)]
    public void Days_away_make_the_next_level_easier_once(int away, int easier)
    {
        player.Pause(away);
        Assert.Equal(20 + easier, player.Progress.CurrentP);
        // Saving must not count the same absence a second time, whereas the restart below is a new
        // absence and adds its share again.
        player.Storage.SaveAll(fromMatch3: false);
        Assert.Equal(20 + easier, player.Progress.CurrentP);
        player.Restart(away);
        Assert.Equal(20 + 2 * easier, player.Progress.CurrentP);
    }

    [Fact]
    public void A_won_level_pays_and_leads_to_the_next_one()
    {
        Game.OnCurrencyChanged += (type, args) => heard.Add($"{type} {args.Old}>{args.New}");
        Game.Mathc3LevelChanged += args => heard.Add($"level {args.Old}>{args.New}");
        Game.CompleteMatch3Level(starsReward: 1, coinsReward: 50);
        // The order is part of the check: the rewards are told before the new level.
        Assert.Equal(["Stars 0>1", "Coins 300>350", "level 1>2"], heard);
    }

    [Fact]
    public void A_won_level_of_another_series_advances_only_that_one()
    {
        // The type and the key set here decide which series CompleteMatch3Level advances, so the
        // main level stays at 1.
        LevelLoadController.SetMatch3Type(Match3Type.Event);
        LevelLoadController.SetKey("Halloween");
        Game.CompleteMatch3Level([]);
        Assert.Equal((1, 2), (Game.GetMatch3Level(), Game.GetMatch3Level("Halloween", Match3Type.Event)));
    }

    [Fact]
    public void The_currency_of_an_event_that_is_not_on_is_added_to_what_was_kept_of_it()
    {
        // Put straight into the list, as a record would bring it. The gift must find this entry: 9
        // + 5 = 14.
        Game.GetProgress().GetAllCurrency().Add(new() { type = SoftCurrencyType.Hallowen, value = 9 });
        Game.AddCurrency(5, SoftCurrencyType.Hallowen);
        Assert.Equal(14, Game.GetCurrency(SoftCurrencyType.Hallowen));
    }

    [Fact]
    public void A_level_is_known_to_be_hard_before_it_is_played()
    {
        var hard = 1;
        while (LevelLoadController.GetFieldData(hard, cached: false)!.difficulty != 2) hard++;
        // Loads level 1 last, so that the answer has to come from the current level number and not
        // from the hard level that the search had loaded.
        LevelLoadController.GetFieldData(1, cached: false);
        LevelLoadController.SetCurrentLevelNum(hard);
        Assert.Equal(EM_LevelHard.hard, Game.GetCurrentLevelHard());
    }

    [Fact]
    public void Reaching_a_boosters_level_gives_three_with_a_tutorial()
    {
        // The hammer is still locked at level 5, and the win leads to level 6, which opens it.
        player.Progress.Match3Level = 5;
        Assert.True(Game.IsBoosterLocked(BoosterType.Hammer));
        Game.CompleteMatch3Level([]);
        Assert.False(Game.IsBoosterLocked(BoosterType.Hammer));
        Assert.Equal(3, Game.GetBoosterCount(BoosterType.Hammer));
        Assert.Equal(["unlock_booster_hammer"], player.Progress.ScheduledFUEs);
    }

    [Fact]
    public void An_amount_never_falls_below_zero_by_spending_or_by_too_large_a_gift()
    {
        Assert.False(Game.TrySpendCoins(301));
        Assert.False(Game.TrySpendCoins(-5));
        Assert.True(Game.TrySpendCoins(300));
        Game.SetCurrency(-3, SoftCurrencyType.Coins);
        Assert.Equal(0, Game.GetCoins());
        // TrySpendCoins refuses a negative amount with false, while TrySubstractCurrency throws.
        Assert.Throws<ArgumentException>(() => Game.TrySubstractCurrency(-1, SoftCurrencyType.Coins));
        Assert.True(Game.TryAddRewardFBCoins(9));
        Assert.False(Game.TryAddRewardFBCoins(9));
        Assert.Equal(9, Game.GetCoins());
        // 9 more than int.MaxValue would overflow into a negative amount, so the sum stops at the
        // largest int.
        Game.AddRewardCoins(int.MaxValue);
        Assert.Equal(int.MaxValue, Game.GetCoins());
    }

    [Fact]
    public void A_listener_that_fails_keeps_the_record_neither_from_being_applied_nor_from_being_saved()
    {
        // Both listeners throw in the middle of the work, yet Reset has to succeed and the 7 coins
        // have to reach the disk.
        Game.ProgressLoaded += _ => throw new InvalidOperationException("on purpose");
        Game.OnCurrencyChanged += (_, _) => throw new InvalidOperationException("on purpose");
        Assert.True(Game.Reset());
        Game.AddCoins(7, ignoreSave: false);
        player.Crash();
        Assert.Equal(307, Game.GetCoins());
    }

    [Fact]
    public void A_record_that_was_applied_by_half_is_never_saved()
    {
        Game.AddCoins(7, ignoreSave: false);
        // Without this block Reset fails on the way. From then on the record in memory must not be
        // written, so the level 99 is lost and the last good save of 307 coins comes back.
        player.Storage.data.mailData = null!;
        Assert.False(Game.Reset());
        player.Progress.Match3Level = 99;
        player.Restart();
        Assert.Equal((307, 1), (Game.GetCoins(), Game.GetMatch3Level()));
    }
}
