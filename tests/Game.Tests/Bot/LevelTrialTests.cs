/*
 * Lets the bot play real levels and checks that they end cleanly, repeat by seed and react to
 * help, clock and settings. LevelTrial wraps a whole play with its seed, while the tests with a
 * TestBoard start the bot themselves and step the game until LastPlay is set, which marks the end
 * of a play. Tests that need a play to run its full length raise the goals out of reach.
 * Comparisons between settings count wins over a fixed range of seeds, so their results don't vary
 * by chance.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The auto-player plays whole levels, through the same scene as in the window.</summary>
public sealed class LevelTrialTests
{
    /// <summary>
    /// Two rounds through levels 1 to 15 in both long tests.
    /// </summary>
    const int Plays = 30;

    [Fact]
    public void After_each_of_many_plays_the_board_is_at_rest_and_nothing_was_logged()
    {
        using (App.Headless())
            Assert.NotEmpty(Assets.List("leveldesign/mainlevels"));
        var won = 0;
        for (var seed = 1; seed <= Plays; seed++)
        {
            // Seed 1 plays level 2, seed 14 plays level 15 and seed 15 is back at level 1.
            var play = new LevelTrial(1 + seed % 15, seed).Play(toTheEnd: true);
            Assert.True(play.Errors.Count == 0, $"level {play.Level}, seed {seed}: {string.Join("\n", play.Errors)}");
            if (play.Won) won++;
        }

        // With 30 plays at least 10 must be won, or the bot or the levels have gone wrong even if
        // nothing was logged.
        Assert.InRange(won, Plays / 3, Plays);
    }

    /// <summary>As when a player stays for the whole evening: nothing of one level is left in the next one.</summary>
    [Fact]
    public void One_level_follows_the_other_in_the_same_game()
    {
        using var board = new TestBoard(level: 1);
        board.Start();
        for (var i = 0; i < Plays; i++)
        {
            LevelLoadController.LoadLevel(1 + i % 15);
            TestBoard.Session.enableThreeSteppers();
            var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
            bot.showStageComplete = false;
            bot.MovesDelay = 0.35f;
            bot.Work();
            while (bot.LastPlay is null) board.Step();
            // A won level may go on with what falls and matches.
            for (var wait = 0; wait < 20 && (wait < 2 || TestBoard.Session.Busy.Length > 0); wait++) board.Play(1);
            // Busy names what still holds the session, so the message tells which animation or
            // fall never ended.
            Assert.True(TestBoard.Session.Busy.Length == 0, $"play {i}: {TestBoard.Session.Busy}");
            // The next round adds a bot of its own; its LastPlay starts at null, which the loop
            // above waits on.
            EngineObject.Destroy(bot);
        }

        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_seed_repeats_a_play()
    {
        var first = new LevelTrial(5, 3).Play(toTheEnd: false);
        var again = new LevelTrial(5, 3).Play(toTheEnd: false);
        Assert.Equal((first.Won, first.MovesLeft, first.Points), (again.Won, again.MovesLeft, again.Points));
    }

    [Fact]
    public void The_gifts_for_wins_in_a_row_make_a_hard_level_easier()
    {
        static int Won(int streak) => Enumerable.Range(1, 10).Count(seed => new LevelTrial(28, seed) { Streak = streak }.Play(toTheEnd: false).Won);
        // Three wins in a row must bring at least two more of the ten seeds, so the plain level
        // may be won eight times at most.
        Assert.InRange(Won(streak: 3), Won(streak: 0) + 2, 10);
    }

    [Fact]
    public void On_the_clock_a_slow_player_wins_less_and_help_makes_up_for_it()
    {
        static int Won(int thought, int currentP) =>
            Enumerable.Range(1, 8).Count(seed => new LevelTrial(35, seed) { Thought = thought, CurrentP = currentP }.Play(toTheEnd: false).Won);
        // The slow player without much help is the common measure: both thinking twice as fast and
        // the higher CurrentP must win at least two more of the eight seeds.
        var slow = Won(thought: 4, currentP: 20);
        Assert.InRange(Won(thought: 2, currentP: 20), slow + 2, 8);
        Assert.InRange(Won(thought: 4, currentP: 70), slow + 2, 8);
    }

    [Theory]
    [InlineData(false, 3)] // the same level again
    [InlineData(true, 130)] // up to the last one
    public void Without_the_end_of_a_level_the_next_play_begins(bool allLevels, int last)
    {
        // With all levels on, play starts at 129 so that 130 is the second and last one. Otherwise
        // level 3 is played twice, as one loop means one repeat.
        using var board = new TestBoard(level: allLevels ? last - 1 : last);
        board.Start();
        var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
        (bot.showStageComplete, bot.Loops, bot.AllLevels) = (false, 1, allLevels);
        bot.Work();
        // LastPlay is seen again on many steps, and the set keeps each play once.
        var plays = new HashSet<LevelStat.LevelProgress>();
        for (var i = 0; i < 600; i++)
        {
            board.Play(1);
            if (bot.LastPlay is { } play) plays.Add(play);
        }

        Assert.Equal(2, plays.Count);
        Assert.Equal(last, LevelLoadController.loadedLevelNum);
        Assert.False(bot.isRunning);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_play_that_hangs_is_reported()
    {
        using var board = new TestBoard(level: 1);
        board.Start();
        var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
        bot.Work();
        // Holding this lock keeps the session busy for good, so no move can be made. The bot has
        // to give up within the 62 seconds and name the lock in its one error.
        using var busy = TestBoard.Session.animate.Take(TestBoard.Session);
        board.Play(62);
        Assert.False(bot.isRunning);
        Assert.Equal(0, bot.LastPlay!.passed);
        Assert.Contains("animate 1", Assert.Single(board.Errors));
    }

    /// <summary>However long the bot takes, a move costs three seconds.</summary>
    [Fact]
    public void A_timed_level_gives_one_move_for_every_three_seconds()
    {
        using var board = new TestBoard(level: 7);
        var logic = board.Start();
        Assert.True(logic.IsTimerSession);
        // Set before Work, which turns the clock into moves: 90 seconds at 3 each give 30.
        logic.TimeLeft = 90;
        var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
        bot.Work();
        // No goal can be reached now, so the moves run out and the play counts as a failure.
        foreach (var task in logic.TaskList) task.Need = 1_000_000;
        for (var i = 0; i < 600 && bot.LastPlay is null; i++) board.Play(1);
        Assert.Equal((30, 30, 0), (bot.LastPlay!.movesLimit, bot.LastPlay.moves, bot.LastPlay.passed));
        Assert.Equal(1, logic.FailsCount);
    }

    /// <summary>The clock runs while the board falls and while the player thinks, so that far fewer moves fit in.</summary>
    [Fact]
    public void On_the_real_clock_a_timed_level_lasts_as_long_as_for_a_player()
    {
        using var board = new TestBoard(level: 7);
        var logic = board.Start();
        logic.TimeLeft = 30;
        var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
        (bot.OnRealClock, bot.MovesDelay) = (true, 2);
        bot.Work();
        foreach (var task in logic.TaskList) task.Need = 1_000_000;
        var seconds = 0;
        while (bot.LastPlay is null && seconds++ < 100) board.Play(1);
        Assert.InRange(seconds, 30, 40);
        // On the real clock these two fields count seconds, not moves: all 30 were used, though
        // the bot waited for a move no more than 12 times.
        Assert.Equal((30, 30, 0), (bot.LastPlay!.movesLimit, bot.LastPlay.moves, bot.LastPlay.passed));
        Assert.InRange(bot.Waits.Count, 5, 12);
        Assert.All(bot.Waits, wait => Assert.InRange(wait, 0.3f, 10));
    }

    [Fact]
    public void Stopped_it_leaves_a_timed_level_its_clock()
    {
        using var board = TestBoard.OfSample("mix-timed");
        var bot = TestBoard.Session.Host.Add<Match3Engine.Bot>();
        bot.Work();
        board.Play(0.5f);
        bot.Stop();
        // After the stop the full 90 seconds are there, and the move count is at its maximum, so
        // moves don't limit a timed level.
        Assert.Equal((90, int.MaxValue), (SessionAssistant.logic!.TimeLeft, SessionAssistant.MovesCount));
    }
}
