/*
 * Checks the contest, the row of wins and the strongbox by moving the clock over their beginnings
 * and ends. Many contest tests go through Join, add a score, set game.Utc to AfterEnd or later,
 * and then follow the prize, the final ranking and the next division. A score of 1000 means first
 * place and 300 coins here, a score of 1 the last place and, in C1, 30 coins. Prize and division
 * must be booked once, even when the game is killed, the clock goes back or another record takes
 * over.
 */
using System.Linq;
using System.Text;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Contest, winning streak and strongbox, in the town and inside a level.</summary>
public sealed class ContestTests : RewardsStage
{
    const string Ranking = UIGuyFawkesNightPopup.WindowName;

    /// <summary>A Wednesday: the contest that runs on the first of June has ended.</summary>
    static readonly DateTime AfterEnd = new(2026, 6, 3, 12, 0, 0);

    static FireworkSettings Contest => ResourceManager.GetFireworkSettings();

    [Fact]
    public void The_contest_runs_against_the_robots_pays_once_and_comes_again()
    {
        Join();
        Contest.AddScore(1000);
        game.Game.ShowContestRankChange();
        Assert.False(Windows.IsWindowVisible(Ranking), "it comes before the contest is announced");
        Contest.TryAnnounce();
        CloseAll();
        game.Game.ShowContestRankChange();
        var ranking = game.Await<UIGuyFawkesNightPopup>(Ranking);
        game.Play(3);
        Assert.Equal(("1", 1f), (ranking.MyRankItem.textRank.Text, ranking.itemRect.Vertical));
        // 49 robots and the player.
        Assert.Equal(50, GameController.listGuyFawkesNightRankUserInfo.Count);
        game.Press(Ranking, "panel/help");
        game.Await<UIIntroFawkesNightActPopup>("IntroFawkesNightActPopup");
        game.Escape();
        Assert.True(ranking.IsWindowVisible(), "its help doesn't lead back to the ranking");
        CloseAll();

        // The next morning finds the end.
        var (coins, during) = (Coins, game.Utc);
        game.Utc = AfterEnd;
        TakeAward();
        Assert.Equal(coins + 300, Coins);
        game.Press(UIShowGuyFawkesNightNextSignPopup.WindowName, "panel/button");
        CloseAll();

        // The prize is paid, so neither a clock turned back into the contest nor its end may open
        // it again. A second payment would show in the coins compared below.
        foreach (var time in (DateTime[])[during, AfterEnd])
        {
            game.Utc = time;
            Contest.Check();
            game.Play(0.2f);
            Assert.False(Contest.ActIsOpen());
        }
        CloseAll();
        // Thursday noon, when the next contest runs. Its score starts at 0, and first place has
        // led from C to B.
        game.Utc = AfterEnd.AddDays(1);
        game.Until(() => Contest.IsJoined && GameController.GetMyGuyFakesNightRank(reverse: false) > 0, "no new contest");
        Assert.Equal((coins + 300, 0, EM_Division.B), (Coins, game.Progress.FireBoostersScore, GameController.GetMyGuyFakesNightDivision()));
        AssertNoErrors();
    }

    [Fact]
    public void The_others_have_the_same_scores_from_the_first_day_to_the_last_and_new_names_next_time()
    {
        Join();
        // The contest ends as AfterEnd's day begins, so these moments lie 5.9, 3 and 0.1 days
        // before the end. The rivals' scores must equal the first 49 of the settings at the three
        // of them, so they don't grow with time.
        foreach (var daysLeft in (double[])[5.9, 3, 0.1])
        {
            game.Utc = AfterEnd.Date.AddDays(-daysLeft);
            Assert.Equal(ResourceManager.GetRobotGuyFawkesNightScoreSettings().listRobotGuyFawkesNightScore.Take(49).Select(x => x.score), Robots().Select(static x => x.score));
        }

        var names = Names();
        Assert.Equal(names, Names());
        // Moving the stored time on by a week stands for the next contest, which draws new names.
        // Up to 10 of the 49 may by chance stay in their place.
        game.Progress.LastShowGuyFawkesNightPopTime += 7 * DateTimeUtils.SECONDS_IN_DAY;
        Assert.InRange(Names().Zip(names).Count(static x => x.First == x.Second), 0, 10);

        string[] Names() => [.. Robots().Select(static x => x.friendInfo.GameName)];

        List<GuyFawkesNightRankUserInfo> Robots()
        {
            List<GuyFawkesNightRankUserInfo>? robots = null;
            // The ranking comes by callback, so the game is stepped until the list is set.
            GameServer.Instance.GuyFawkesNightRank(rows => robots = rows.FindAll(static x => x.IsRobot));
            game.Until(() => robots is not null, "no ranking");
            return robots!;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_contest_ends_with_its_final_ranking_which_goes_by_itself_or_by_a_click(bool isClicked)
    {
        Join();
        Contest.AddScore(1000);
        var coins = Coins;
        // The next contest runs, and begins with a score of its own.
        game.Utc = AfterEnd.AddDays(2);
        var ranking = game.Await<UIGuyFawkesNightPopup>(Ranking);
        Assert.Equal(coins + 300, Coins);
        game.Until(ranking.IsWindowCompletelyOpen, "it doesn't open");
        game.Play(0.5f);
        // That was meant for the town.
        game.Press(Ranking, "panel/ranking");
        // The press half a second after opening came too early to count. After 1.5 seconds the
        // ranking still stands, and within the next second it goes by a click or by itself.
        game.Play(1);
        Assert.Equal((true, 0), (Contest.IsJoined, game.Progress.FireBoostersScore));
        // The new contest has set the score to 0, yet the window must go on showing the 1,000
        // points and first place of the one that ended.
        Assert.Equal(("1", "1,000", true), (ranking.MyRankItem.textRank.Text, ranking.MyRankItem.textScore.Text, ranking.IsWindowVisible()));
        if (isClicked) game.Press(Ranking, "panel/ranking");
        else game.Play(1);
        Assert.False(ranking.IsWindowVisible());
        TakeAward();
        game.Await<UIShowGuyFawkesNightNextSignPopup>(UIShowGuyFawkesNightNextSignPopup.WindowName);
        CloseAll();

        // Opened from its button it stays.
        Press(Hud.FireworkBtn);
        game.Play(5);
        Assert.True(ranking.IsWindowVisible());
    }

    [Fact]
    public void A_climb_that_brings_no_better_prize_is_shown_once_a_day_also_after_a_restart()
    {
        Join();
        // Added to the hook that Join has set, so that it holds after the restarts in the loop
        // too. The row of wins is out of reach, no rank has a prize and the daily gift stays away,
        // which leaves the climb as the thing to show.
        game.OnStart += static () =>
        {
            (General.WinningStreakOpenLevel, ResourceManager.GetFireworkSettings().awardSettings) = (99, []);
            ResourceManager.GetDailyBonusSettings().newDailyBonus = false;
        };
        // Nobody asks for a name or a sign-in after a level, or speaks before it.
        (game.Progress.EverShowInputDialog, game.Progress.FacebookReminderAttemtsCount) = (true, 99);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        // Days to move on, and whether the ranking is expected: after the first win, not after a
        // restart on the same day, and again a day later.
        foreach (var (days, isShown) in ((int, bool)[])[(0, true), (0, false), (1, true)])
        {
            game.Utc = game.Utc.AddDays(days);
            KillAndRestart();
            game.Play(3);
            CloseAll();
            // Its win brings nothing else.
            game.Progress.Match3Level = game.Progress.MaxMatch3Level = game.Progress.HeardLevel = 24;
            SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
            game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
            LevelTry.Current!.CountFireworks(12, Vector3.Zero);
            LevelTry.Current.End(LevelOutcome.Won);
            game.Game.QuitMatch3Level();
            game.Until(() => game.IsInTown, "no town");
            game.Play(8);
            // The days stand on both sides so that a failure tells which round it was.
            Assert.Equal((days, isShown), (days, Windows.IsWindowVisible(Ranking)));
        }
    }

    /// <summary>
    /// The last level still counts and the first one past it doesn't. The buttons in the town and
    /// the rows in the area's window must agree on that.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Contest_and_streak_show_while_there_are_levels_to_take_part_with(int levelsAfterLast, bool areShown)
    {
        Arrive();
        CloseAll();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = General.MaxLevelLimit + levelsAfterLast;
        game.Play(2);
        CloseAll();
        Assert.Equal((areShown, areShown), (Hud.FireworkBtn.Active, Hud.WinningStreakBtn.Active));

        Hud.OnTaskBtnClick();
        var area = game.Await<UITaskPopup>(UIConstants.POPUP_TASK);
        Assert.Equal((areShown, areShown), (area.guyFawkesNight.root.Active, area.winningStreak.root.Active));
    }

    /// <summary>
    /// From 48 hours on the time is given in whole days, rounded down, and below that in hours,
    /// minutes and seconds, with hours going past 24. The contest that ends as the tenth of June
    /// begins thus reads 2 days with exactly 48 hours left and 47:59:59 a second later. The row of
    /// wins ends as the fifth begins, hence 35:58:12 in the first case.
    /// </summary>
    [Theory]
    // The row of wins runs from Monday to Thursday, the contest from Thursday to Tuesday.
    [InlineData("2026-06-03T12:01:48", "35:58:12", "Begins in 11:58:12")]
    [InlineData("2026-06-05T12:00:00", "Begins in 2 days", "4 days")]
    [InlineData("2026-06-07T23:59:59", "Begins in 00:00:01", "2 days")]
    [InlineData("2026-06-08T00:00:00", "4 days", "2 days")]
    [InlineData("2026-06-08T00:00:01", "3 days", "47:59:59")]
    public void The_areas_window_tells_how_long_each_of_them_runs_or_when_it_begins_again(string now, string streak, string contest)
    {
        game.Utc = DateTime.Parse(now);
        Arrive(level: 40);
        CloseAll();
        Hud.OnTaskBtnClick();
        var area = game.Await<UITaskPopup>(UIConstants.POPUP_TASK);
        // Time has passed in Arrive, so the clock is set again and CheckActTime makes the texts
        // anew for the exact second.
        game.Utc = DateTime.Parse(now);
        area.CheckActTime();
        Assert.Equal((true, true, true), (area.winningStreak.root.Active, area.guyFawkesNight.root.Active, area.ObjMoreEventHint.Active));
        Assert.Equal((streak, contest), (area.winningStreak.time.Text, area.guyFawkesNight.time.Text));

        // Without repeats the contest leaves the window in the five cases alike, also where a
        // running one was just counted down.
        Contest.repeatDays = 0;
        area.CheckActTime();
        Assert.False(area.guyFawkesNight.root.Active, "it won't come again");
    }

    /// <summary>
    /// A day that the month doesn't have falls back to its last one: 31 April becomes the 30th, and
    /// 30 February the 29th in the leap year 2028.
    /// </summary>
    [Theory]
    [InlineData("year='2026' month='1' day='31'", "2026-01-31")]
    [InlineData("year='2026' month='4' day='31'", "2026-04-30")]
    [InlineData("year='2026' month='2' day='29'", "2026-02-28")]
    [InlineData("year='2028' month='2' day='30'", "2028-02-29")]
    public void A_contest_can_begin_on_every_day_of_a_month(string date, string start)
    {
        using var app = App.Headless();
        // The attributes go into a bundle made in memory and are loaded from it, so the settings'
        // own reading of the date is tested and not a value set by hand.
        var settings = Bundle.From(Bundle.Make([("Assets/Contest.xml", Encoding.UTF8.GetBytes($"<FireworkSettings {date} />"))]))!;
        Assert.Equal(DateTimeUtils.ParceDateString(start), settings.Load<FireworkSettings>("Contest")!.GetStartUnixTime());
    }

    [Fact]
    public void The_last_ones_go_down_a_division()
    {
        Join(division: "B1");
        Contest.AddScore(1);
        // One point leaves the player behind the 49 robots: 50th from the top and first from the
        // bottom. In B1 that place leads down to C1.
        Assert.Equal((50, 1), (GameController.GetMyGuyFakesNightRank(reverse: false), GameController.GetMyGuyFakesNightRank(reverse: true)));
        game.Utc = AfterEnd;
        TakeAward();
        Assert.Equal("C1", game.Progress.ContestDivision);
    }

    /// <summary>
    /// Both cases show rank 50. Without points the player is idle and keeps B1; with one point the
    /// row carries the sign for going down, and the end brings C1.
    /// </summary>
    [Theory]
    [InlineData(0, "B1")]
    [InlineData(1, "C1")]
    public void The_players_row_promises_what_the_end_brings(int fireworks, string nextDivision)
    {
        Join(division: "B1");
        if (fireworks > 0) Contest.AddScore(fireworks);
        Windows.GetWindow(Ranking)!.OpenWindow();
        var row = game.Await<UIGuyFawkesNightPopup>(Ranking).MyRankItem;
        game.Until(() => row.Host.Active, "no row");
        Assert.Equal(("50", fireworks > 0, false, fireworks > 0), (row.textRank.Text, row.SignDown.Active, row.SignNow.Active, row.nextDivision.shield!.Host.Active));
        Assert.Equal(fireworks == 0, row.idle.Active);
        CloseAll();

        game.Utc = AfterEnd.AddDays(2);
        game.Until(() => Contest.IsJoined && game.Progress.FireBoostersScore == 0, "no new contest");
        Assert.Equal(nextDivision, game.Progress.ContestDivision);
    }

    [Theory]
    [InlineData("C1", 20)]
    [InlineData("B1", 15)]
    [InlineData("A1", 15)]
    public void A_row_shows_its_prize_wherever_that_is_more_than_the_last_ones_win(string division, int prizes)
    {
        Join(division);
        var ranking = (UIGuyFawkesNightPopup)Windows.GetWindow(Ranking)!;
        ranking.OpenWindow();
        game.Until(() => ranking.MyRankItem.Host.Active, "no ranking");
        List<UIGuyFawkesNightRankItem> rows = [];
        ranking.itemRect.Content.Host.FindAll(rows);
        // A prize shows as the normal box or as one of listBox. The rows are compared one by one
        // from the top, so a gap among the winners fails too: in C1 rows 1 to 20 must have a prize
        // and rows 21 to 50 none.
        Assert.Equal(Enumerable.Range(0, 50).Select(i => i < prizes), rows.Select(static x => x.objBoxNormal.Active || x.listBox.Exists(static box => box.Active)));
    }

    /// <summary>The copy of the player's row slides up the list, which has no other one of them, and all rivals.</summary>
    [Fact]
    public void Who_climbs_stands_in_one_row_and_nobody_is_gone()
    {
        Join();
        Contest.AddScore(1000);
        var ranking = (UIGuyFawkesNightPopup)Windows.GetWindow(Ranking)!;
        // Set before the window opens. The value counts from 0, so 20 makes the slide begin at
        // rank 21, the first one noted below.
        ranking.SetSliderBeforeValue(20);
        ranking.OpenWindow();
        var rivals = GameController.listGuyFawkesNightRankUserInfo.FindAll(static x => !x.IsMine).ConvertAll(static x => x.friendInfo.GameName);
        List<UIGuyFawkesNightRankItem> rows = [];
        ranking.itemRect.Content.Host.FindAll(rows);
        List<string> ranks = [];
        for (var time = 0f; time < 3; time += 0.1f)
        {
            game.Play(0.1f);
            // Rows with an alpha of 0 don't count as seen, so what is left must be the 49 rivals
            // in their order. Their ranks and the sliding copy's must be 50 different ones at each
            // sample, so a rival that is passed has to change its number in the same moment.
            var seen = rows.FindAll(static x => x.look.Alpha > 0);
            Assert.Equal(rivals, seen.ConvertAll(static x => x.textName.Text));
            Assert.Equal(50, seen.Select(static x => x.textRank.Text).Append(ranking.MyRankItem.textRank.Text).Distinct().Count());
            ranks.Add(ranking.MyRankItem.textRank.Text);
        }

        Assert.Equal(("21", "1"), (ranks[0], ranks[^1]));
    }

    [Fact]
    public void The_next_division_is_saved_with_the_prize()
    {
        Join();
        Contest.AddScore(1000);
        game.Utc = AfterEnd;
        game.Until(() => !game.IsClosed(AwardPopup), "no prize");
        game.Kill();
        // Of the two files that the game writes, only the record is there.
        game.Disk.Delete(game.Disk.Persistent + "/prefs.json");
        game.EnterTown();
        // No callback is needed, since the division is read from GameController afterwards.
        GameServer.Instance.GuyFawkesNightRank(null);
        game.Play(1);
        Assert.Equal(EM_Division.B, GameController.GetMyGuyFakesNightDivision());
    }

    [Fact]
    public void A_new_contest_first_pays_the_last_one_and_a_kill_does_not_repeat_that()
    {
        Join();
        Contest.AddScore(1);
        var coins = Coins;
        // This is the twelfth of June, in the contest after next, so a whole one has passed in
        // between. The old score of 1 must still bring its 30 coins, while the new contest starts
        // from 0.
        game.Utc = AfterEnd.AddDays(9);
        game.Await<UIShowGetAwardPopup>(AwardPopup);
        game.Until(() => Contest.IsScoring, "the new one doesn't begin");
        Assert.True(Hud.IsFirework());

        KillAndRestart();
        game.Play(1);
        Assert.Equal((coins + 30, 0, true), (Coins, game.Progress.FireBoostersScore, Contest.IsJoined));
    }

    [Fact]
    public void Without_a_ranking_the_award_waits()
    {
        Join();
        Contest.AddScore(1000);
        var coins = Coins;
        // The lookup gets no ranking from here, so the prize must stay owed. The array is static,
        // so the entry keeps this value until it is put back below.
        General.serverBaseUrls[(int)General.environment] = "http://localhost/";
        game.Utc = AfterEnd;
        Assert.True(Contest.CheckAward());
        game.Play(4);
        // RankAwardIndex is still 1 while the prize is open; the next Check that can get a ranking
        // pays it.
        Assert.Equal((coins, 1), (Coins, game.Progress.RankAwardIndex));
        Assert.True(game.IsClosed(AwardPopup));

        General.serverBaseUrls[(int)General.environment] = "";
        Contest.Check();
        game.Play(1);
        Assert.Equal(coins + 300, Coins);
    }

    [Fact]
    public void When_another_record_takes_over_while_the_prize_is_looked_up_that_one_gets_its_own()
    {
        Join();
        Contest.AddScore(1000);
        var coins = Coins;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        game.Utc = AfterEnd;
        // This starts a lookup whose answer comes later. Before that, the saved copy, in which
        // nothing is paid yet, takes the place of the record. The old lookup must not add to the
        // new record's own prize, so the gain is 300 and not 600.
        Assert.True(Contest.CheckAward());
        var storage = GlobalStorageController.Instance.LocalStorage;
        storage.SaveUserProgress(storage.GetSavedCopy());
        SceneLoader.Instance!.LoadGarden();
        game.Game.SoftReset();
        game.Until(() => Coins > coins, "no prize comes");
        Assert.Equal(coins + 300, Coins);
    }

    [Fact]
    public void A_row_of_wins_goes_on_when_a_clock_that_was_ahead_is_put_right()
    {
        Arrive(level: 20);
        var streak = ResourceManager.GetWinningStreakAwardSettings();
        var today = game.Utc;
        // The row is announced two weeks ahead of the true time. Back at today, that must not cost
        // the 3 wins. A week on, though still before the wrong date, a new row begins and sets
        // them to 0.
        game.Utc = today.AddDays(14);
        streak.TryAnnounce();
        game.Progress.WinningStreak = 3;
        game.Utc = today;
        Assert.Equal((false, 3), (streak.TryAnnounce(), game.Progress.WinningStreak));
        game.Utc = today.AddDays(7);
        Assert.Equal((true, 0), (streak.TryAnnounce(), game.Progress.WinningStreak));
    }

    [Fact]
    public void A_level_brings_the_streak_onto_the_board_and_books_fireworks_and_strongbox()
    {
        Join();
        General.WinningStreakOpenLevel = General.StrongBoxOpenLevel = 1;
        var streak = ResourceManager.GetWinningStreakAwardSettings();
        Assert.True(streak.TryAnnounce());
        // The second call is false because this row is already announced. The wins are set
        // afterwards, since an announcement puts them to 0.
        Assert.False(streak.TryAnnounce());
        CloseAll();
        game.Progress.WinningStreak = 3;
        game.Progress.StrongBoxCoinCount = 100;

        StartLevel();
        var moves = SessionAssistant.logic!.MovesCount;
        game.Await<UITresureFlyPopup>("TresureFlyPopup", seconds: 30);
        game.Until(() => game.IsClosed("TresureFlyPopup"), "the chest stays");
        game.Play(1);
        // Three wins in a row bring a chest with two more moves and a Bomb for the board.
        Assert.Equal(moves + 2, SessionAssistant.logic.MovesCount);
        Assert.True(App.Find<Bomb>() != null);

        var attempt = LevelTry.Current!;
        attempt.CountFireworks(5, Vector3.Zero);
        SessionAssistant.logic.ForceWin();
        game.Await<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName, seconds: 90);
        game.Await<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL);
        // Read before the restart ends the attempt: the strongbox gets three times the attempt's
        // coins.
        var dropped = 3 * attempt.Coins;

        KillAndRestart();
        // Booked before the kill: 5 counted fireworks give a score of 2, the strongbox adds the
        // drop to its 100, and the row goes from 3 to 4 wins.
        Assert.Equal((2, 100 + dropped, 4), (game.Progress.FireBoostersScore, Strongbox.Coins, game.Progress.WinningStreak));
        AssertNoErrors();
    }

    [Fact]
    public void A_strongbox_that_was_full_before_shows_itself_at_the_first_new_level_of_a_day()
    {
        const int Home = 13;
        game.LocalOffset = TimeSpan.FromHours(Home);
        Arrive(level: 22);
        CloseAll();
        game.Progress.StrongBoxCoinCount = General.MaxStrongBoxValue;
        StartLevel();
        SessionAssistant.logic!.ForceWin();
        var popup = game.Await<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName, seconds: 90);
        Assert.True(popup.fullImage.Active);
        game.Press(popup.nameId, "veil");
        game.Await<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL, seconds: 5);

        // The popup has been shown today, so another call is refused. That it is refused after a
        // restart too means that the day is in the save.
        Assert.False(TryShow());
        KillAndRestart();
        Assert.False(TryShow());
        // West over midnight, and home again.
        foreach (var zone in (int[])[-10, Home])
        {
            game.LocalOffset = TimeSpan.FromHours(zone);
            Assert.False(TryShow());
        }

        game.Utc += TimeSpan.FromDays(1);
        Assert.True(TryShow());

        static bool TryShow() => Windows.GetWindowSearchBundle<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName)!.TryShowDrop(Strongbox.Coins);
    }

    /// <summary>
    /// A side level drops into the same strongbox, so the button in the town has to show the new
    /// amount after the way back.
    /// </summary>
    [Fact]
    public void The_strongboxs_button_shows_what_a_side_level_has_dropped()
    {
        Arrive(level: 20);
        CloseAll();
        Hud.OnStartMatch3ButtonClick(Match3Type.Area, "zebras");
        StartLevel();
        SessionAssistant.logic!.ForceWin();
        game.Await<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL, seconds: 90);
        game.Press(UIConstants.WINDOW_COMPLETE_LEVEL, "panel/play");
        game.Press(UIConstants.WINDOW_COMPLETE_LEVEL, "anywhere");
        game.Until(() => game.IsInTown, "no way back");
        Assert.True(Strongbox.Coins > 0);
        Assert.Equal($"{Strongbox.Coins}", Hud.StrongBoxCoinCount.Text);
    }

    /// <summary>
    /// Brings the player into a running contest in the given division. The first Arrive gives a
    /// record to write the division into; the second, at level 5, meets the contest that OnStart
    /// opens from that level on. OnStart is assigned here, which replaces an earlier hook, so a
    /// test that needs more at the start adds its part after Join.
    /// </summary>
    void Join(string division = "C1")
    {
        game.OnStart = static () => General.FireworkOpenLevel = 5;
        Arrive();
        game.Progress.ContestDivision = division;
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no button");
        CloseAll();
    }
}
