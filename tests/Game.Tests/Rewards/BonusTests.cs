/*
 * Checks when the town's gifts become due, that they pay once, and that a restart or a turned
 * clock neither repeats nor loses them. The daily gift, the wheel and the free box follow local
 * time, so several tests set LocalOffset before Arrive and then move game.Utc. Payment is read
 * from Owned or from a booster count, often right before KillAndRestart, because a gift must be
 * saved before its animation has ended. IsOffered moves the clock as a side effect. TakeAll and
 * Ready take and list five daily things together, for the tests whose clock was wrong for a while.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The bonuses of the town, from their buttons and by their clocks.</summary>
public sealed class BonusTests : RewardsStage
{
    const string Daily = UIConstants.POPUP_DAILY_BONUS;
    const string Wheel = UIConstants.WINDOW_TURNPLATE;

    static DailyBonusController Bonus => DailyBonusController.Instance!;

    [Theory]
    [InlineData(5.5)]
    [InlineData(-9)]
    public void The_daily_gift_comes_at_local_midnight_and_once(double zone)
    {
        game.LocalOffset = TimeSpan.FromHours(zone);
        Arrive();
        // Local midnight in UTC: with an offset of 5.5 hours it falls on 18:30 of the first of
        // June, with -9 on 09:00 of the second.
        var midnight = new DateTime(2026, 6, 2) - game.LocalOffset;
        Assert.False(IsOffered(midnight.AddSeconds(-5)));
        Assert.True(IsOffered(midnight));

        var before = Owned;
        game.Press(Daily, "panel/button");
        game.Press(Windows.FindWindow(Daily)!.Transform.Child("panel/button")!);
        var after = Owned;
        Assert.NotEqual(before, after);

        KillAndRestart();
        Assert.False(IsOffered(midnight.AddHours(23)));
        // A clock turned back by three days must not bring the gift again. The day is 2 by now,
        // since taking the first gift moves the circle on.
        Assert.False(IsOffered(midnight.AddDays(-3)));
        Assert.Equal((after, 2), (Owned, Bonus.day));
        AssertNoErrors();
    }

    [Fact]
    public void A_daily_gift_left_open_over_midnight_is_the_new_days_and_the_circle_goes_on()
    {
        Arrive();
        var midnight = new DateTime(2026, 6, 3);
        Assert.True(IsOffered(midnight.AddSeconds(-10)));
        game.Await<UIDailyBonusPopup>(Daily);
        var before = Owned;
        // The popup came ten seconds before midnight and the gift is taken after it, so it counts
        // for the third of June. The next one is due on the fourth, and day is then 2: the circle
        // hasn't begun anew.
        game.Utc = midnight;
        game.Press(Daily, "panel/button");
        Assert.NotEqual(before, Owned);
        Assert.False(IsOffered(midnight.AddHours(23)));
        Assert.True(IsOffered(midnight.AddDays(1)));
        Assert.Equal(2, Bonus.day);
    }

    [Fact]
    public void Who_closes_the_daily_gift_finds_the_same_one_behind_the_board_and_after_a_restart()
    {
        Arrive();
        Assert.True(IsOffered(game.Utc.AddDays(1)));
        game.Press(Daily, "panel/button");
        game.Play(1);
        Assert.True(IsOffered(game.Utc.AddDays(1)));
        var first = Look();
        // A gift drawn anew at each look would hardly be the same twelve times in a row, so this
        // shows that the choice is kept. The restarts below show that it is kept in the save as
        // well.
        for (var again = 0; again < 12; again++) Assert.Equal(first, Look());
        for (var again = 0; again < 4; again++)
        {
            KillAndRestart();
            Assert.True(IsOffered(game.Utc));
            Assert.Equal(first, Look());
        }

        (string?, int) Look()
        {
            Bonus.ShowPopup();
            // The day counts from 1 and the list from 0.
            var gift = game.Await<UIDailyBonusPopup>(Daily).Gifts[Bonus.day - 1].Origin!;
            CloseAll();
            return (gift.giftName, gift.Value);
        }
    }

    [Fact]
    public void The_daily_gift_tells_its_rules_and_waits()
    {
        Arrive();
        Assert.True(IsOffered(game.Utc.AddDays(1)));
        game.Press(Daily, "panel/help");
        game.Press(UIConstants.POPUP_SERVICE, "panel/buttons/accept");
        game.Until(() => game.IsClosed(UIConstants.POPUP_SERVICE), "the rules stay open");
        // The daily gift must still be open behind its rules and ready to be taken.
        game.Press(Daily, "panel/button");
        Assert.False(IsOffered(game.Utc));
        AssertNoErrors();
    }

    /// <summary>
    /// The server is a year ahead of the device. A turned device clock drops the server's time, as
    /// the next test shows, so within a round the offer is judged by the device and the check after
    /// HearServer by the server. Neither change may bring a second gift on the same day or break
    /// the row of days 1, 2, 3.
    /// </summary>
    [Fact]
    public void With_a_clock_far_from_the_servers_there_is_one_gift_a_day_whichever_is_heard()
    {
        Arrive();
        HearServer();
        Assert.False(IsOffered(game.Utc));
        for (var day = 1; day < 4; day++)
        {
            Assert.True(IsOffered(game.Utc.AddDays(1)));
            Assert.Equal(day, Bonus.day);
            game.Press(Daily, "panel/button");
            HearServer();
            Assert.False(IsOffered(game.Utc));
            KillAndRestart();
            Assert.False(IsOffered(game.Utc));
            HearServer();
        }

        void HearServer() => GameServer.Instance.UpdateServerTS(new DateTimeOffset(game.Utc.AddYears(1)).ToUnixTimeMilliseconds());
    }

    [Fact]
    public void The_servers_clock_holds_until_the_devices_is_turned()
    {
        Arrive();
        GameServer.Instance.UpdateServerTS(new DateTimeOffset(game.Utc.AddYears(1)).ToUnixTimeMilliseconds());
        game.Play(100);
        // Playing 100 seconds keeps the server's lead of a year. The jump of a day that follows is
        // not time that was played, so the server's clock is dropped and the device's counts.
        Assert.Equal(DateTimeUtils.DateTimeToUnixTime(game.Utc.AddYears(1)), UtilityTools.GetTrustedTime());
        game.Utc = game.Utc.AddDays(1);
        Assert.Equal(DateTimeUtils.GetCurrentTime(), UtilityTools.GetTrustedTime());
    }

    [Fact]
    public void The_notice_board_leads_to_the_gifts_once_it_stands()
    {
        Arrive();
        Assert.True(IsOffered(game.Utc.AddDays(1)));
        game.Await<UIDailyBonusPopup>(Daily);
        CloseAll();
        var board = Building.Named(DailyBonusBoardBuilding.BUILDING_NAME)!;
        // The first tap meets a board that isn't built yet and must do nothing; the same tap after
        // Build opens the gift that was closed before.
        Tap();
        Assert.True(game.IsClosed(Daily));
        board.Build();
        game.Step(2);
        Tap();
        game.Press(Daily, "panel/button");
        Assert.False(IsOffered(game.Utc));

        void Tap()
        {
            board.Object!.Host.Get<DailyBonusBoardBuilding>()!.OnClick(new PointerEvent());
            game.Play(1);
        }
    }

    [Fact]
    public void The_circle_begins_again_after_its_last_day_and_after_a_missed_one()
    {
        Arrive();
        var days = new List<int>();
        // The gaps are days between two visits, and IsOffered adds them up. The first seven fill
        // the circle and the eighth begins it again at 1. The gap of 2 leaves a day out, so the
        // last visit gives 1 instead of 3.
        foreach (var gap in (int[])[1, 1, 1, 1, 1, 1, 1, 1, 1, 2])
        {
            Assert.True(IsOffered(game.Utc.AddDays(gap)));
            days.Add(Bonus.day);
            var shown = game.Await<UIDailyBonusPopup>(Daily).Gifts.FindAll(x => x.gift != null).Count;
            // The popup holds as many gifts as days reached: three on day 3.
            Assert.Equal(Bonus.day, shown);
            game.Press(Daily, "panel/button");
            game.Play(1);
        }
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 1, 2, 1], days);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(7)]
    public void The_wheel_pays_the_segment_under_its_pointer_also_at_15_frames_a_second(int segment)
    {
        Arrive(level: 12);
        // Weights of 100 against 0 leave the draw one possible result. The wheel must then stop
        // there from wherever it is; the play time before the stop, 0, 1.6 or 2.8 seconds, varies
        // that position.
        foreach (var entry in ResourceManager.GetTurnplateSettings().Rewards) entry.probability = entry.index == segment ? 100 : 0;
        Press(Hud.turnplateBtn);
        var wheel = game.Await<UITurnplateWindow>(Wheel);
        game.Play(segment * 0.4f);
        game.Press(Wheel, "panel/stop");
        game.Escape();

        var frames = 0;
        // The limit of 300 frames is 20 seconds, so a wheel that hangs fails the range check below
        // instead of looping forever. Escape was pressed after the stop, and the spin must still
        // take its 10 to 13 seconds.
        for (; wheel.IsWindowVisible() && frames < 300; frames++) App.Current.Step(1f / 15);
        Assert.InRange(frames / 15f, 10, 13);
        // The pointer is at the top, so the highest icon belongs to the segment that was hit.
        var top = Array.ConvertAll(wheel.chunks, x => x.icon.Transform.Position.Y);
        Assert.Equal(segment, Array.IndexOf(top, System.Linq.Enumerable.Max(top)));
        Assert.Equal(segment, wheel.rewardIndex);
        // These are owned before TakeAward shows them: segment 0 brings unlimited lives, 4 brings
        // those and three TwoBombs, 7 brings one hammer.
        var expected = segment switch { 0 => (0, 0, true), 4 => (0, 3, true), _ => (1, 0, false) };
        Assert.Equal(expected, (game.Game.GetBoosterCount(BoosterType.Hammer), game.Game.GetBoosterCount(BoosterType.TwoBombs), game.Game.IsInfiniteLives));
        TakeAward();
        Assert.False(Hud.turnplateBtn.Active);
        AssertNoErrors();
    }

    [Fact]
    public void Escape_leaves_a_wheel_that_waits()
    {
        Arrive(level: 12);
        Press(Hud.turnplateBtn);
        game.Await<UITurnplateWindow>(Wheel);
        game.Escape();
        game.Until(() => game.IsClosed(Wheel), "it stays");
        // Leaving before the stop doesn't use up the day, so the button is still there.
        Assert.True(Hud.turnplateBtn.Active);
    }

    [Fact]
    public void A_click_hurries_the_wheel_to_the_same_prize()
    {
        Arrive(level: 12);
        foreach (var entry in ResourceManager.GetTurnplateSettings().Rewards) entry.probability = entry.index == 7 ? 100 : 0;
        Press(Hud.turnplateBtn);
        var wheel = game.Await<UITurnplateWindow>(Wheel);
        game.Press(Wheel, "panel/stop");
        game.Play(1);
        game.Press(Wheel, "panel/leave");
        game.Play(0.2f);
        // The click shortens the rest of the spin without cutting it off: after 0.2 seconds the
        // wheel is still there and after 2.7 it is gone, against 10 seconds or more without a
        // click.
        Assert.True(wheel.IsWindowVisible());
        game.Play(2.5f);
        Assert.False(wheel.IsWindowVisible());
        Assert.Equal((7, 1), (wheel.rewardIndex, game.Game.GetBoosterCount(BoosterType.Hammer)));
        TakeAward();
        AssertNoErrors();
    }

    [Fact]
    public void A_spin_that_is_cut_short_has_paid_and_used_up_the_day()
    {
        game.LocalOffset = TimeSpan.FromHours(-8);
        Arrive(level: 12);
        var before = Owned;
        Press(Hud.turnplateBtn);
        game.Press(Wheel, "panel/stop");

        KillAndRestart();
        Assert.NotEqual(before, Owned);
        // Eight hours behind UTC, the second of June begins at 08:00 UTC; the wheel must be ready
        // at that second and not one earlier.
        var midnight = new DateTime(2026, 6, 2, 8, 0, 0);
        game.Utc = midnight.AddSeconds(-1);
        Assert.False(TurnplateSetting.IsReady);
        game.Utc = midnight;
        Assert.True(TurnplateSetting.IsReady);
    }

    [Fact]
    public void The_free_box_comes_at_its_local_hours()
    {
        game.LocalOffset = TimeSpan.FromHours(2);
        Arrive(level: 2);
        Press(Hud.FreeBoxTimeBtn);
        Assert.StartsWith("The next one lands in 03:59", game.Await<UIBoxFreeBoxPopup>("BoxFreeBoxPopup").timeHint.Text);

        // 16:00 UTC is 18:00 local, the hour of the evening box, which fits the 03:59 shown on
        // arrival shortly after 14:00. The next box comes 14 hours later, at 08:00 local, so
        // neither 13.9 hours nor a clock turned back by 12 may give one.
        var evening = game.Utc = new DateTime(2026, 6, 1, 16, 0, 0);
        var before = Owned;
        Press(Hud.FreeBoxGetBtn);
        var after = Owned;
        Assert.NotEqual(before, after);

        KillAndRestart();
        foreach (var hours in (double[])[0, -12, 13.9])
        {
            game.Utc = evening.AddHours(hours);
            Assert.False(ResourceManager.GetFreeBoxSettings().Take());
        }
        game.Utc = evening.AddHours(14);
        Assert.True(ResourceManager.GetFreeBoxSettings().Take());
    }

    [Fact]
    public void Its_clock_is_right_from_the_first_moment_after_a_level()
    {
        Arrive(level: 2);
        StartLevel();
        game.Until(() => SceneLoader.IsAtRest, "no level");
        game.Utc = game.Utc.AddMinutes(20);
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => !SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no town");
        // From noon to the box at 18:00 it is 6 hours; 20 minutes and the few seconds played leave
        // 05:39. A clock that stood still during the level would read 05:59. The slice drops the
        // seconds, which depend on the loading time.
        Assert.Equal("05:39", Hud.FreeBoxTimeText.Text[..5]);
    }

    [Theory]
    [InlineData(5.5)]
    [InlineData(-3.5)]
    public void The_free_box_comes_on_the_hour_in_a_time_zone_of_half_hours(double zone)
    {
        game.LocalOffset = TimeSpan.FromHours(zone);
        Arrive(level: 2);
        // 08:00 local is 02:30 UTC at 5.5 hours and 11:30 UTC at -3.5. The box at 18:00 is exactly
        // 10 hours away, so hours counted in whole UTC steps would be half an hour off.
        game.Utc = new DateTime(2026, 6, 2, 8, 0, 0) - game.LocalOffset;
        Assert.True(ResourceManager.GetFreeBoxSettings().Take());
        Assert.Equal(10 * 3600, ResourceManager.GetFreeBoxSettings().GetSecondsLeft());
    }

    /// <summary>
    /// With closed the clock is put right while the game isn't running, otherwise under the running
    /// game, which has to notice it in a step. Nothing is ready right after that, but a day later
    /// the five things are, without waiting for the year to come round.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_taken_with_the_clock_a_year_ahead_comes_again_after_its_own_time(bool closed)
    {
        Arrive(level: 12);
        var today = game.Utc;
        game.Utc = today.AddYears(1);
        game.Step();
        Assert.True(IsOffered(game.Utc));
        TakeAll();
        ResourceManager.GetFireworkSettings().Check();
        StorageController.Instance!.SaveAll(fromMatch3: true);

        if (closed) game.Kill();
        game.Utc = today;
        if (closed) KillAndRestart();
        game.Step();
        Assert.Equal("", Ready());

        game.Utc = today.AddDays(1);
        game.Step();
        Assert.Equal("daily box deal wheel video", Ready());
    }

    [Fact]
    public void What_was_taken_with_the_clock_hours_ahead_comes_again_each_day()
    {
        Arrive(level: 12);
        var today = game.Utc;
        game.Play(1);
        StorageController.Instance!.SaveAll(fromMatch3: true);
        // The hours count from the first day. What is taken at 68 is ready at 72, though that is
        // four hours on, because the start at 48 has seen the clock put right and 72 lies a full
        // day after it. Nothing is taken or checked at 48 itself.
        foreach (var hours in (int[])[68, 48, 72, 96])
        {
            game.Kill();
            game.Utc = today.AddHours(hours);
            KillAndRestart();
            game.Play(1);
            if (hours == 48) continue;
            Assert.Equal("daily box deal wheel video", Ready());
            TakeAll();
            StorageController.Instance.SaveAll(fromMatch3: true);
        }
    }

    [Fact]
    public void A_life_that_came_back_during_a_level_stays_when_the_clock_goes_back_and_the_game_is_killed()
    {
        Arrive(level: 8);
        game.Game.RemoveOneHeart();
        game.Game.RemoveOneHeart();
        StartLevel();
        game.Utc = game.Utc.AddMinutes(40);
        game.Step();
        // Of five hearts two are gone, and 40 minutes bring one back. Neither the clock turned
        // back by a year nor the kill may undo that.
        Assert.Equal(4, game.Game.GetHearts());
        game.Utc = game.Utc.AddYears(-1);
        game.Step();
        KillAndRestart();
        Assert.Equal(4, game.Game.GetHearts());
    }

    [Fact]
    public void Boxes_on_the_way_open_from_the_farthest_and_each_once()
    {
        Arrive(level: 13);
        var coins = Coins;
        Press(Hud.BtnBoxGet);
        // The first box pays on the press, before its award is taken, so the kill that follows
        // can't lose it. The two presses after the restart find the two other boxes, and the list
        // keeps the order of opening.
        Assert.Equal(coins + 100, Coins);
        KillAndRestart();
        CloseAll();
        for (var i = 0; i < 2; i++)
        {
            Press(Hud.BtnBoxGet);
            TakeAward();
        }
        Assert.Equal(["12", "8", "4"], game.Progress.ListOpenedBox);
        Assert.False(Hud.BtnBoxGet.Active);
        AssertNoErrors();
    }

    [Fact]
    public void A_player_who_was_away_picks_one_gift()
    {
        Arrive();
        game.Kill();
        game.Utc = game.Utc.AddDays(4);
        KillAndRestart();
        if (Windows.IsWindowVisible(Daily)) Windows.FindWindow(Daily)!.CloseWindow();
        var popup = game.Await<UIMissingForNDaysPopup>(UIConstants.POPUP_MISSING_N_DAYS);
        // Four days away still give the pack named after three.
        Assert.Equal("MissingFor3DaysGifts", popup.PackName);

        var before = Owned;
        game.Press(popup.Gifts[1].Transform);
        var after = Owned;
        // The variable after was read between the two presses, so a payment for this second gift
        // would show as a difference below.
        game.Press(popup.Gifts[0].Transform);
        game.Until(popup.IsWindowCompletelyClosed, "it stays");
        game.Play(2);
        Assert.NotEqual(before, after);
        Assert.Equal((after, Coins), (Owned, ShownCoins));
        AssertNoErrors();
    }

    [Fact]
    public void The_daily_task_pays_once_when_it_is_full()
    {
        Arrive();
        var coins = Coins;
        var task = Windows.GetWindow<UIDailyTaskWindow>(UIDailyTaskWindow.WindowName)!;
        task.OpenWindow();
        // 49 of 50 must pay nothing. SetData then adds 5, which would make 54, but the text stops
        // at 50/50. Taking the prize sets it to 0/50, so the second call of the handler finds
        // nothing to pay.
        task.Daily.ResetData(49, DailyTaegetItem.Target);
        task.OnGetBouttonClick();
        Assert.Equal(coins, Coins);

        task.Daily.SetData(5, DailyTaegetItem.Target);
        Assert.Equal("50/50", task.Daily.currentText.Text);
        game.Press(UIDailyTaskWindow.WindowName, "panel/take");
        task.OnGetBouttonClick();
        Assert.Equal((coins + 600, "0/50"), (Coins, task.Daily.currentText.Text));
    }

    [Fact]
    public void The_bag_shows_what_the_player_has()
    {
        Arrive(level: 5);
        game.Game.AddBooster(BoosterType.TwoBombs, 3);
        game.Progress.AddDebris(ResourceManager.GetDebrisDataBase()!.GetDebrisChipId(DebrisType.DebrisTwo, AreaType.Area0));
        Press(Hud.bagButtonItem);
        var bag = game.Await<UIBagWindow>(UIConstants.WINDOW_BAG);
        // Slots of boosters that the player doesn't own are hidden, so exactly one may be active.
        // Debris follows the same rule: of the two kinds, the one just added shows.
        var item = Assert.Single(bag.boosters, x => x.Host.Active);
        Assert.Equal((BoosterType.TwoBombs, "×3"), (item.boosterType, item.count.Text));
        Assert.Equal((false, true), (bag.debrisOne.Host.Active, bag.debrisTwo.Host.Active));
        game.Press("BackPack", "panel/boosters/row/rocket");
        game.Play(0.4f);
        Assert.Equal(Language.Get("GiftText.TwoBombs", Constants.LOCALIZATION_SHEET_MATCH3), Assert.IsType<UIDescriptPopup>(Windows.FindWindow(Windows.GetTopActiveWindowNameId())).text.Text);
        AssertNoErrors();
    }

    /// <summary>
    /// Takes today's share of the five things that Ready lists, past their windows. The asserts
    /// stop a test early if the box or the deal wasn't there to take.
    /// </summary>
    static void TakeAll()
    {
        Bonus.ApplyReward(0);
        Assert.True(ResourceManager.GetFreeBoxSettings().Take());
        Assert.True(DailyDeals.TryTake(ResourceManager.GetDailyDealsShopSettings().freeItem));
        TurnplateSetting.UseUpDay();
        StorageController.Instance!.data.adsData.NoteWatched(PlayType.OnScene);
    }

    /// <summary>
    /// Names what can be had now in a fixed order, such as "box wheel", so one comparison covers
    /// the five. Empty entries are dropped, as they would leave extra spaces. IsOffered gets the
    /// present time here and so leaves the clock where it is.
    /// </summary>
    string Ready() => string.Join(' ', new[]
    {
        IsOffered(game.Utc) ? "daily" : "",
        ResourceManager.GetFreeBoxSettings().GetLastAward() ? "" : "box",
        DailyDeals.IsGiftTaken ? "" : "deal",
        TurnplateSetting.IsReady ? "wheel" : "",
        AdvertisementManager.Instance!.IsReadyByTime(PlayType.OnScene) ? "video" : "",
    }.Where(x => x != ""));

    /// <summary>
    /// Sets the game's clock and leaves it there, so repeated calls with AddDays(1) move on day by
    /// day. The refresh makes the bonus judge itself by the new time before Received is read.
    /// </summary>
    bool IsOffered(DateTime utc)
    {
        game.Utc = utc;
        Bonus.RefreshBonusSystem();
        return Bonus.Received == false;
    }
}
