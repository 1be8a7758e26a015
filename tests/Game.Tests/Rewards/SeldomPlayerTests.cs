/*
 * Plays weeks of a player who comes only on chosen weekdays, and checks which popups the rewards
 * bring. Visits is a lazy iterator: it closes the game, moves the clock to the next chosen day,
 * enters the town and plays until enough levels are won. The test bodies run while it is paused at
 * its yield, so they read the state and the inherited list of seen windows of just that visit. Use
 * answers the gift windows met on the way.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Comes on some days of the week, and presses Play as soon as the town has been free for so long.</summary>
public sealed class SeldomPlayerTests : HurryStage
{
    const int Weeks = 10;
    const int LastPlace = 50;
    const string Daily = "Mon Tue Wed Thu Fri Sat Sun";

    /// <summary>
    /// Keeps 18 of 24 combinations: all eight for Sat, but for Mon and Mon Thu all four patiences
    /// only with 2 wins, and patience 1 alone with more.
    /// </summary>
    public static readonly TheoryData<string, int, float> Habits = new(
        from days in (string[])["Sat", "Mon", "Mon Thu"]
        from wins in days == "Mon Thu" ? (int[])[2, 5] : [2, 6]
        from patience in (float[])[0.5f, 1, 2, 3]
        where wins == 2 || days == "Sat" || patience == 1
        select (days, wins, patience));

    public SeldomPlayerTests() => game = new() { FrameTime = 1 / 20f };

    [Theory]
    [MemberData(nameof(Habits))]
    public void All_that_is_given_comes_and_what_runs_for_days_is_presented(string days, int wins, float patience)
    {
        int visits = 0, welcomes = 0, daysGifts = 0, contests = 0, streaks = 0;
        foreach (var _ in Visits(days, Weeks, wins, patience, rest: patience))
        {
            visits++;
            Assert.Equal(0, game.Progress.ReturnGiftDay);
            if (Came(UIConstants.POPUP_MISSING_N_DAYS)) welcomes++;
            if (!DailyBonusController.Instance!.IsDue) daysGifts++;
            if (Came(UIShowGuyFawkesNightActPopup.WindowName)) contests++;
            if (Came(UIShowWinningStreakActPopup.WindowName)) streaks++;
        }

        // One chosen weekday gives 11 visits in ten weeks (see Visits), so a single one may pass
        // without a welcome.
        Assert.InRange(welcomes, Weeks, visits);
        Assert.InRange(daysGifts, visits - 1, visits);
        // Integer division: 10 / 3 is 3, so at least four contests are needed.
        Assert.True(contests > Weeks / 3, $"{contests} contests were presented");
        if (days.Contains("Mon")) Assert.True(streaks >= Weeks - 1, $"{streaks} winning streaks were announced");
        AssertNoErrors();
    }

    [Theory]
    [InlineData(Daily, 3, 4, 0.4f)]
    [InlineData(Daily, 3, 3, 4)]
    [InlineData("Sat", 8, 6, 0.4f)]
    public void The_climb_in_the_contest_is_seen_after_a_win_that_brings_nothing_else_and_the_row_of_wins_by_who_goes_on_at_once(
        string days, int weeks, int wins, float patience)
    {
        // Half a second is a handful of frames for a slow machine.
        game.Dispose();
        // At the constructor's 20 frames a second, a patience of 0.4 is only 8 frames; this game
        // leaves FrameTime unset.
        game = new()
        {
            // A better prize would be shown in any case.
            OnStart = static () => ResourceManager.GetFireworkSettings().awardSettings =
                [.. ResourceManager.GetFireworkSettings().awardSettings.Where(static x => x.Condition(x.division, LastPlace))],
        };
        List<string[]> came = [];
        foreach (var level in Visits(days, weeks, wins, patience, rest: 4))
        {
            // Windows with a Win below the visit's first level came before its wins and don't
            // count.
            var ofWins = seen.FindAll(x => x.Win >= level && x.Window != UIConstants.WINDOW_TASK_FOR_LEVEL);
            // One array for each win, so its length tells how many windows that win brought.
            came.AddRange(ofWins.GroupBy(static x => x.Win, static x => x.Window).Select(static x => x.ToArray()));
        }

        // It counts from Monday to Wednesday, and its help grows with the first three wins.
        if (days == Daily) Assert.True(came.Count(static x => x.Contains(UIShowWinningStreakAwardPopup.WindowName)) >= weeks, "the row of wins stays unseen");
        var climbs = came.FindAll(static x => x.Contains(UIGuyFawkesNightPopup.WindowName));
        Assert.All(climbs, static x => Assert.Single(x));
        // Daily for 3 weeks allows 6 to 22 climbs, Saturdays for 8 weeks 6 to 9; the upper bounds
        // are the numbers of visits.
        Assert.InRange(climbs.Count, days == Daily ? 2 * weeks : weeks - 2, days == Daily ? 7 * weeks + 1 : weeks + 1);
        Assert.InRange(came.Max(static x => x.Length), 1, 3);
        AssertNoErrors();
    }

    protected override void Score(LevelTry level) => level.CountFireworks(12, Vector3.Zero);

    /// <summary>
    /// Returns true only after a press; a daily bonus that was already received gives false like
    /// any other window.
    /// </summary>
    protected override bool Use(UIBaseWindow window)
    {
        if (window is UIMissingForNDaysPopup gifts) game.Press(gifts.Gifts[0].giftButton!.Transform);
        else if (window is UIDailyBonusPopup && DailyBonusController.Instance!.Received == false) game.Press(window.nameId, "panel/button");
        else return false;
        return true;
    }

    /// <summary>Gives, after each visit, the first level that was won in it.</summary>
    /// <param name="days">Of the week.</param>
    /// <param name="weeks">So many.</param>
    /// <param name="wins">In each visit.</param>
    /// <param name="patience">Seconds before the player goes on.</param>
    /// <param name="rest">Seconds after the last win.</param>
    IEnumerable<int> Visits(string days, int weeks, int wins, float patience, float rest)
    {
        game.EnterTown();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 24;
        (game.Progress.BagUnlock, game.Progress.EverShowInputDialog) = (true, true);
        // The loop begins by closing the game, so the levels and flags set above must be in the
        // save by then.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        // The clock is checked before it moves, so the last visit falls after the end: from a
        // Monday, ten weeks of Mondays end with an eleventh on day 77.
        for (var end = game.Utc.Date.AddDays(7 * weeks + 1); game.Utc < end;)
        {
            game.Close();
            // Moves on at least one day, so no two visits share a date.
            do game.Utc = game.Utc.Date.AddDays(1).AddHours(12);
            while (!days.Contains($"{game.Utc:ddd}"));
            game.EnterTown();
            seen.Clear();
            var level = game.Progress.Match3Level;
            PlayUntil(level + wins, patience, rest);
            yield return level;
        }
    }

    bool Came(string window) => seen.Exists(x => x.Window == window);
}
