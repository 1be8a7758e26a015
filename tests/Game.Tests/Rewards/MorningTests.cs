/*
 * Moves the game's clock on and checks which windows then open by themselves, in what order and
 * how many. ComeBack closes the game, moves game.Utc and enters the town again; WhatComes then
 * closes window after window until the town has been quiet for eight seconds, and returns their
 * names in order. Windows that the game shows together share one entry, so the counts are of
 * entries and not of windows. Tests that need a feature early lower its opening level in
 * game.OnStart before Arrive, and CloseAll clears away what the arrival itself brings.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What opens by itself when a day begins, with as much due as can be.</summary>
public sealed class MorningTests : RewardsStage
{
    /// <summary>After days away: the prize, the coins for signing in, the gift for coming back and the day's one.</summary>
    [Theory]
    [InlineData(2, false, 2)]
    [InlineData(1, true, 2)]
    [InlineData(2, true, 2)]
    [InlineData(10, true, 4)]
    public void No_day_begins_with_more_than_two_windows_but_for_what_an_absence_has_left(int days, bool closesAtNight, int most)
    {
        game.OnStart = static () => (General.FireworkOpenLevel, General.WinningStreakOpenLevel, General.BagOpenLevel) = (5, 5, 4);
        Arrive(level: 5);
        // A contest must be running before points can be scored in it, and the points are what
        // makes a prize due at its end.
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        ResourceManager.GetFireworkSettings().AddScore(1000);
        game.Progress.BagUnlock = !closesAtNight;
        StorageController.Instance!.SaveAll(fromMatch3: false);

        // There are two ways into the new day: the game is closed and entered again, or it stays
        // open while the clock moves on.
        if (closesAtNight) game.Close();
        game.Utc = game.Utc.AddDays(days);
        if (closesAtNight) game.EnterTown();
        var windows = WhatComes();
        // The end of a contest counts once although it has three windows, so with the day's gift
        // after it the count is 2, not 4.
        Assert.True(windows.Count <= most, string.Join(", ", windows));
        // The upper limit alone would also hold if nothing opened at all.
        Assert.NotEmpty(windows);
    }

    [Fact]
    public void The_new_division_is_news_right_after_the_prize_and_never_again_and_the_days_gift_comes_too()
    {
        game.OnStart = static () => General.FireworkOpenLevel = 5;
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        ResourceManager.GetFireworkSettings().AddScore(1000);
        // The contest ends on Wednesday; on Thursday the next one begins.
        Assert.Equal([ContestEnd, UIConstants.POPUP_DAILY_BONUS], ComeBack(days: 2));
        // The sign can be part of a longer entry, as in ContestEnd, so each entry is searched for
        // its name. Comparing whole entries would miss it there.
        for (var day = 0; day < 3; day++) Assert.DoesNotContain(ComeBack(days: 1), static x => x.Contains(UIShowGuyFawkesNightNextSignPopup.WindowName));
    }

    [Fact]
    public void After_a_week_away_all_that_is_given_comes_at_once_but_for_a_videos_gift()
    {
        game.OnStart = static () => General.FireworkOpenLevel = 5;
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        ResourceManager.GetFireworkSettings().AddScore(1000);
        // Owed on purpose, though the full day below must leave it out.
        StorageController.Instance!.data.adsData.owesGift = true;
        Assert.Equal([ContestEnd, UIConstants.POPUP_MISSING_N_DAYS, UIConstants.POPUP_DAILY_BONUS], ComeBack(days: 10));
        Assert.True(Hud.IsFirework());

        StartLevel();
        Assert.True(ResourceManager.GetFireworkSettings().IsScoring);
        game.Progress.ReturnGiftDay = 0;
        // The gift held back on the full day is still owed, and now comes before the day's own.
        Assert.Equal([UIConstants.POPUP_ADVERTISEMENT, UIConstants.POPUP_DAILY_BONUS], ComeBack(days: 1));
    }

    [Fact]
    public void A_contest_that_ends_on_a_full_day_brings_all_of_its_end_there_and_then()
    {
        game.OnStart = static () =>
        {
            General.FireworkOpenLevel = 5;
            // Until Tuesday evening.
            (ResourceManager.GetFireworkSettings().dayOfDuration, ResourceManager.GetFireworkSettings().hourOfDuration) = (5, 20);
        };
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        ResourceManager.GetFireworkSettings().AddScore(1000);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        // Two entries fill the day while the contest is still running.
        Assert.Equal(2, ComeBack(days: 1).Count);

        // The contest runs out with the town open, so there is no ComeBack here. Its end must show
        // although the day has already had its two entries.
        game.Utc = game.Utc.AddHours(9);
        Assert.Equal([ContestEnd], WhatComes());
    }

    [Fact]
    public void Each_contest_is_news_on_one_morning()
    {
        game.OnStart = static () => General.FireworkOpenLevel = 5;
        Arrive(level: 5);
        CloseAll();
        // Three days and then four times one make seven, so the second round starts on the same
        // weekday as the first.
        for (var week = 0; week < 2; week++)
        {
            // From Monday to Thursday, and on to the next Monday.
            Assert.Contains(UIShowGuyFawkesNightActPopup.WindowName, ComeBack(days: 3));
            for (var day = 0; day < 4; day++) Assert.DoesNotContain(UIShowGuyFawkesNightActPopup.WindowName, ComeBack(days: 1));
        }
    }

    [Fact]
    public void A_row_of_wins_that_began_in_a_full_morning_does_not_begin_again_the_next_day()
    {
        game.OnStart = static () => General.WinningStreakOpenLevel = 5;
        Arrive(level: 5);
        CloseAll();
        game.Progress.WinningStreak = 3;
        // A Monday: the gift for coming back and the day's gift leave no room for the news.
        Assert.DoesNotContain(UIShowWinningStreakActPopup.WindowName, ComeBack(days: 14));
        // The old row of 3 is gone although its announcement found no room.
        Assert.Equal(0, game.Progress.WinningStreak);

        // A row of 2 begun after that must last. If the reset waited for the announcement, the
        // next day would bring it down to 0.
        game.Progress.WinningStreak = 2;
        Assert.DoesNotContain(UIShowWinningStreakActPopup.WindowName, ComeBack(days: 1));
        Assert.Equal(2, game.Progress.WinningStreak);
    }

    [Fact]
    public void Luck_is_no_news_right_after_a_lost_level_but_on_the_next_day()
    {
        game.OnStart = static () => General.WinningStreakOpenLevel = 5;
        Arrive(level: 5);
        CloseAll();
        StartLevel();
        game.Until(() => SceneLoader.IsAtRest, "the level stays covered");
        // Set while the level is on, so the news is already due when the player comes back from
        // losing.
        game.Progress.StreakIsNews = true;
        game.Game.Match3LevelStarted(true);
        LevelTry.Current!.End(LevelOutcome.Lost);
        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "no town");
        Assert.DoesNotContain(WhatComes(), x => x.Contains(UIShowWinningStreakActPopup.WindowName));

        // Nothing but the date changes, so the news held back after the loss must have stayed due.
        game.Utc = game.Utc.AddDays(1);
        Assert.Contains(WhatComes(), x => x.Contains(UIShowWinningStreakActPopup.WindowName));
    }

    [Fact]
    public void The_days_gift_comes_before_the_one_for_coming_back_has_landed()
    {
        Arrive(level: 20);
        CloseAll();
        game.Close();
        game.Utc = game.Utc.AddDays(5);
        game.EnterTown();
        game.Press(game.Await<UIMissingForNDaysPopup>(UIConstants.POPUP_MISSING_N_DAYS).Gifts[0].giftButton!.Transform);
        game.Until(() => game.IsClosed(UIConstants.POPUP_MISSING_N_DAYS), "the gifts stay open");
        // A kind word may belong to them.
        if (game.Game.IsShowingTogether) Windows.FindWindow(UIConstants.POPUP_LOST_CONNECTION)!.CloseWindow();
        // Five steps are too few for the gift to land, which the one gain still on its way
        // confirms. A longer wait would no longer show that the day's gift comes without waiting
        // for it.
        game.Step(5);
        Assert.Equal((UIConstants.POPUP_DAILY_BONUS, 1), (Windows.GetTopActiveWindowNameId(), game.Game.GainsOnTheirWay.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void News_comes_once_the_days_gift_has_landed_but_not_to_a_player_who_has_opened_something(bool isBusy)
    {
        game.OnStart = static () => General.FireworkOpenLevel = 5;
        Arrive(level: 20);
        CloseAll();
        // Makes sure that there is news to come, so that an empty result for the busy player means
        // it was held back.
        game.Progress.ContestIsNews = true;
        game.Close();
        game.Utc = game.Utc.AddDays(1);
        game.EnterTown();
        game.Press(UIConstants.POPUP_DAILY_BONUS, "panel/button");
        game.Until(Windows.IsScreenFree, "the day's gift stays open");
        // The journal is opened while the day's gift is still landing and closed again before the
        // count, so what matters is that the player had opened something, not that a window is in
        // the way.
        if (isBusy) Hud.OpenJournal();
        game.Play(2);
        if (isBusy) CloseAll();
        Assert.Equal(isBusy, WhatComes().Count == 0);
    }

    [Fact]
    public void One_time_in_three_a_kind_word_follows_the_gift_for_coming_back()
    {
        Arrive(level: 20);
        CloseAll();
        var words = 0;
        for (var i = 0; i < 30; i++)
        {
            game.Game.AddReturnBonus(rewardDay: 3, absenceTotalDays: 4);
            game.Press(game.Await<UIMissingForNDaysPopup>(UIConstants.POPUP_MISSING_N_DAYS).Gifts[0].giftButton!.Transform);
            // Ends in one of two ways: the showing is over without a kind word, or the word's
            // window is open while the showing goes on.
            game.Until(() => !game.Game.IsShowingTogether || !game.IsClosed(UIConstants.POPUP_LOST_CONNECTION), "the gifts go on");
            if (!game.Game.IsShowingTogether) continue;
            words++;
            Assert.False(CalmTown.IsFree);
            game.Await<UIBaseWindow>(UIConstants.POPUP_LOST_CONNECTION).CloseWindow();
            // The next round may begin only when this showing is over, or its state would be taken
            // for that of the next gift.
            game.Until(() => !game.Game.IsShowingTogether, "there is more");
        }

        // One in three of 30 is 10, and chance may stray by 5 either way.
        Assert.InRange(words, 5, 15);
    }

    [Fact]
    public void The_announcement_of_the_winning_streak_leads_on_to_its_steps_and_nothing_comes_between()
    {
        game.OnStart = static () => General.WinningStreakOpenLevel = 5;
        Arrive(level: 5);
        CloseAll();
        game.Progress.StreakIsNews = true;
        Assert.True(ResourceManager.GetWinningStreakAwardSettings().TryAnnounce());
        // Whatever else is due takes any chance.
        game.OnStep = static () => Assert.False(CalmTown.IsFree);
        // The check in OnStep runs throughout the press and the wait, so even a single step
        // between the two windows in which the town counts as free fails the test.
        game.Press(UIShowWinningStreakActPopup.WindowName, "panel/button");
        var steps = game.Await<UIWinningStreakPopup>(UIWinningStreakPopup.WindowName);
        Assert.True(game.Game.IsShowingTogether && game.IsClosed(UIShowWinningStreakActPopup.WindowName));
        // Taken off before the steps are closed, since the town is meant to become free then.
        game.OnStep = null;
        steps.CloseWindow();
        game.Until(() => CalmTown.IsFree, "the town stays covered");
    }

    [Fact]
    public void Whoever_presses_play_in_a_morning_comes_to_the_level_and_to_nothing_else()
    {
        game.OnStart = static () => (General.FireworkOpenLevel, General.WinningStreakOpenLevel) = (5, 5);
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        // The day's gift was taken before.
        (game.Progress.StreakIsNews, game.Progress.ContestIsNews) = (true, true);
        // Both flags have to be saved to survive the closing. The clock stands still between Close
        // and EnterTown, so no new day begins.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        game.Close();
        game.EnterTown();

        game.Await<UIShowWinningStreakActPopup>(UIShowWinningStreakActPopup.WindowName);
        game.Press(UIShowWinningStreakActPopup.WindowName, "panel/button");
        game.Await<UIWinningStreakPopup>(UIWinningStreakPopup.WindowName).OnPlayClick();
        game.Until(() => Windows.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL), "no level", seconds: 2);
        // Going to the level must not use up the contest's news: it wasn't shown, so it stays due.
        Assert.True(game.Progress.ContestIsNews);
    }

    /// <summary>The windows of a contest's end are one thing to look at.</summary>
    static string ContestEnd => string.Join(" ", UIGuyFawkesNightPopup.WindowName, AwardPopup, UIShowGuyFawkesNightNextSignPopup.WindowName);

    /// <summary>So many days later; what opens by itself then.</summary>
    List<string> ComeBack(int days)
    {
        game.Close();
        // The clock moves while the game is closed, so the game finds the days gone when it is
        // entered.
        game.Utc = game.Utc.AddDays(days);
        game.EnterTown();
        return WhatComes();
    }

    /// <summary>The player looks at each window, closes it, and waits for the next.</summary>
    List<string> WhatComes()
    {
        var windows = new List<string>();
        Routine? together = null;
        // Counts the seconds without a window and starts again from 0 whenever one opens, so the
        // loop ends after about 8 quiet seconds in a row.
        for (var quiet = 0f; quiet < 8; quiet += HeadlessGame.Frame)
        {
            game.Step();
            // Checked at every step, also while the screen is free. Once the showing that the last
            // window belonged to has ended or given way to another, the next window gets an entry
            // of its own.
            if (game.Game.Together != together) together = null;
            if (Windows.IsScreenFree()) continue;
            game.Play(1);
            quiet = 0;
            var top = Windows.GetTopActiveWindowNameId();
            // Windows A, B and C of one showing give the single entry "A B C", the form in which
            // ContestEnd spells it; a window D after it starts a second entry. A window outside
            // any showing leaves together null, so the next one isn't joined to it.
            if (together is not null) windows[^1] += " " + top;
            else windows.Add(top);
            // Read before the window is closed, because closing it may end the showing or lead on
            // to the next window.
            together = game.Game.Together;
            Windows.FindWindow(top)!.CloseWindow();
        }

        return windows;
    }
}
