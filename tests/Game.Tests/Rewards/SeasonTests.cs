/*
 * Plays the two yearly seasons, autumn and winter, through the whole game: their dates, scenes,
 * gifts, quests, currencies and what a wrong clock does to them. Most tests call Begin, which sets
 * the clock, arrives in town and sees the first scene, then move time with PassTime or ComeBack
 * and compare coins, levels and saved flags. Prepare has to run before the arrival, since its
 * settings are applied when the game starts. Levels are won by calling the game directly, without
 * playing a board, and LevelLoadController must name the season first.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SeasonTests : RewardsStage
{
    static bool Snows => UISnowTrigger.Snow!.particleSystems[0].Emitting;

    EventController Events => game.Game.EventController;

    /// <summary>
    /// The first day belongs to the season and the end date doesn't: 31 January is still winter,
    /// with its end on 1 February. A winter that begins in December ends in the following year.
    /// </summary>
    [Theory]
    [InlineData("2026-09-30", null, null)]
    [InlineData("2026-10-01", "autumn", "2026-12-01")]
    [InlineData("2031-01-31", "winter", "2031-02-01")]
    [InlineData("2031-12-01", "winter", "2032-02-01")]
    public void Only_the_season_that_holds_today_is_listed_and_it_waits_for_the_story(string today, string? id, string? end)
    {
        game.Utc = DateTime.Parse(today);
        Arrive();
        Assert.Equal(id is null ? [] : [id], Events.Events.Keys);
        Assert.Equal(id == "winter", Events.HasEvent("winter"));
        // At level 1 the season is listed with its end date but not started.
        if (id is not null) Assert.Equal((DateTimeUtils.ParceDateString(end!), false), (Events.GetByKey(id).EndDate, Events.GetByKey(id).Started));
    }

    [Theory]
    [InlineData("autumn", "2027-11-20", SoftCurrencyType.Hallowen)]
    [InlineData("winter", "2028-01-20", SoftCurrencyType.NewYear2017)]
    public void A_season_runs_from_its_scene_to_its_end_and_comes_again_next_year(string id, string today, SoftCurrencyType currency)
    {
        var window = Begin(id, today);
        // Taken after the opening, so that what follows is counted from here and the same day can
        // be visited again later.
        var (coins, during) = (Coins, game.Utc);
        Assert.True(Hud.currencyController.GetCurrencyItem(currency).Host.Active);
        Assert.True(new AvailableEventNode { id = id }.Holds());
        game.Press(window, "panel/close");

        Win(id, levels: 2);
        // Two wins make the first gift due, and the window points at it with a mask. Escape must
        // not take the mask away; a press on the gift does.
        var mask = game.Await<UIHalloweenPopup>(window).fueMask;
        game.Escape();
        Assert.Equal((true, "gift1"), (mask.Host.Active, mask.circleRect.Name));
        game.Press(window, "panel/gift1");
        Assert.False(mask.Host.Active);
        game.Press(window, "panel/gift1");
        // The gift is pressed twice but pays 50 once. The shown number still lags behind the
        // balance here, and the kill right after proves that the payment was saved before it was
        // shown.
        Assert.Equal(coins, ShownCoins);
        KillAndRestart();
        Assert.Equal((coins + 50, 10), (Coins, game.Game.GetCurrency(currency)));
        game.Play(2);
        Assert.False(ActionManager.IsPlaying);
        Assert.Equal(id == "winter", Snows);
        Press(Hud.Host.Find<UIEventNotification>()!.Host);
        game.Press(window, "panel/close");

        // The second gift is earned, and never fetched.
        game.Game.GetMatch3Data(id, Match3Type.Event).level = 5;
        // 80 days on is 8 February for the autumn and 9 April for the winter. Both lie after the
        // winter's end too, so no other season starts and mixes in its own scene.
        PassTime(during.AddDays(80));
        // The 75 coins are in the balance as soon as the season ends, while the shown number waits
        // for the tap on the award.
        Assert.Equal((coins + 125, coins + 50), (Coins, ShownCoins));
        TakeAward();
        AwaitScene();
        // Taking the award only shows what was paid already, so the balance stays.
        Assert.Equal(coins + 125, Coins);
        Assert.False(Snows);
        Assert.False(new AvailableEventNode { id = id }.Holds());
        Assert.True(Hud.Host.Find<UIEventNotification>() == null);
        Assert.False(Hud.currencyController.GetCurrencyItem(currency).Host.Active);

        KillAndRestart();
        // A step back into last year's season and then into the one already finished must neither
        // replay a scene nor reset the level.
        foreach (var back in (DateTime[])[during.AddYears(-1), during])
        {
            PassTime(back);
            game.Play(1.5f);
            Assert.False(ActionManager.IsPlaying);
        }
        Assert.Equal(5, game.Game.GetMatch3Level(id, Match3Type.Event));

        PassTime(during.AddYears(1));
        // A year later the same season is new: its level is 1 again, and below the saved list of
        // received gifts is empty.
        Assert.Equal((1, 30), (game.Game.GetMatch3Level(id, Match3Type.Event), game.Game.GetCurrency(currency)));
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Assert.Empty(StorageController.Instance.data.eventData.GetEventSave(id)!.rewards);
        Assert.True(((SpecialEventItem)Events.GetByKey(id)).HasPart<CurrencyPart>());
        AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gifts_that_a_season_still_owed_are_seen_after_days_away_and_come_once(bool isKilled)
    {
        // Four won levels leave both gifts owed, 50 and 75 coins, and the game is killed before
        // either is fetched. The player returns more than three months later.
        Begin("autumn", "2027-11-20");
        CloseAll();
        var coins = Coins;
        game.Game.GetMatch3Data("autumn", Match3Type.Event).level = 5;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        game.Kill();
        game.Utc = DateTime.Parse("2028-03-05");
        game.EnterTown();
        if (isKilled)
        {
            // Killed while the award is on the screen, the game has paid already. The next start
            // must not pay or show it again, which the sum of 125 and the missing popup check
            // below.
            game.Await<UIShowGetAwardPopup>(AwardPopup);
            KillAndRestart();
        }
        else
        {
            // The shown number is still the old one, so the player sees the coins arrive with the
            // tap.
            Assert.Equal(coins, ShownCoins);
            TakeAward();
        }

        // What else the morning brings isn't held up.
        game.Await<UIBaseWindow>(UIConstants.POPUP_MISSING_N_DAYS).CloseWindow();
        game.Until(() => ActionManager.IsPlaying, "no goodbye");
        game.Play(1);
        Assert.Equal((coins + 125, coins + 125), (Coins, ShownCoins));
        Assert.False(Windows.IsWindowVisible(AwardPopup));
        AssertNoErrors();
    }

    [Fact]
    public void The_snow_bear_and_his_last_quest_go_with_the_winter_and_come_back_with_the_next()
    {
        game.Press(Begin("winter", "2027-12-05"), "panel/close");
        var bear = Building.Named("snowbear")!;
        // The building is put up by hand and its quests are restored as complete, which skips
        // their costs and scenes and leaves only the last quest, "thaw", open.
        bear.StepProgress("built");
        foreach (var id in (string[])["door", "snow", "snowbear"]) QuestSystem.Instance!.GetQuestByName(id)!.Restore(Quest.State.Complete);
        QuestSystem.Instance!.GetQuestByName("thaw")!.Restore(Quest.State.Available);
        // One date inside the winter, one in summer and one in the next winter. The date is part
        // of both compared tuples only so that a failure says which of them it was.
        foreach (var (today, isThere) in ((string, bool)[])[("2028-01-30", true), ("2028-06-01", false), ("2028-12-05", true)])
        {
            StorageController.Instance!.SaveAll(fromMatch3: false);
            ComeBack(today);
            Assert.Equal((today, isThere), (today, TownVisit.Pictures("snowbear").Count == 1));
            Assert.Equal((today, isThere), (today, QuestSystem.Instance!.GetListedQuests().Exists(static x => x.Id == "thaw")));
        }
    }

    [Fact]
    public void The_snow_bear_of_the_second_winter_leaves_the_freezer_free()
    {
        game.Press(Begin("winter", "2028-12-05"), "panel/close");
        Building.Named("freezer")!.StepProgress("built");
        Assert.Single(TownVisit.Pictures("freezer"));
        // The freezer stands already from an earlier winter. The quest "snowbear" puts the bear's
        // picture in place of the freezer's, and "thaw" has to give the place back: exactly one of
        // the two is drawn after each step.
        foreach (var (id, beside, inside) in ((string, int, int)[])[("snowbear", 1, 0), ("thaw", 0, 1)])
        {
            QuestSystem.Instance!.GetQuestByName(id)!.Start();
            SkipCutscenes();
            CloseAll();
            Assert.Equal((id, beside, inside), (id, TownVisit.Pictures("snowbear").Count, TownVisit.Pictures("freezer").Count));
        }
    }

    [Fact]
    public void The_snow_bear_stays_to_the_end_of_a_scene_in_which_the_winter_ends()
    {
        game.Press(Begin("winter", "2028-01-31"), "panel/close");
        CloseAll();
        Building.Named("snowbear")!.StepProgress("built");
        QuestSystem.Instance!.GetQuestByName("thaw")!.Start();
        game.Play(1);
        // Moves the clock to 1 February, when the winter is over, while the scene of "thaw" still
        // plays. The bear is in that scene, so its picture may go only afterwards.
        game.Utc = game.Utc.AddDays(1);
        game.Play(1);
        Assert.Equal((true, 1), (ActionManager.IsPlaying, TownVisit.Pictures("snowbear").Count));
    }

    [Theory]
    [InlineData("2028-01-30", 40, true)]
    [InlineData("2028-06-01", 40, false)]
    // It was begun when it still cost coins.
    [InlineData("2028-01-30", 20, false)]
    public void A_seasons_quest_that_was_cut_off_goes_on_if_the_season_does_and_it_can_be_paid_and_else_waits(string today, int snowflakes, bool goesOn)
    {
        const string Id = "snowbear";
        game.Press(Begin("winter", "2027-12-05"), "panel/close");
        CloseAll();
        foreach (var id in (string[])["door", "snow"]) QuestSystem.Instance!.GetQuestByName(id)!.Restore(Quest.State.Complete);
        game.Game.SetCurrency(snowflakes, SoftCurrencyType.NewYear2017);
        // Only promises the quest and doesn't keep the promise, which is the state a cut-off game
        // leaves behind. The next start has to finish it or let it wait.
        QuestSystem.Instance!.Promise(QuestSystem.Instance.GetQuestByName(Id)!);
        ComeBack(today);
        // With 40 snowflakes in January the quest is completed and 10 remain. In June, or with 20,
        // nothing is taken and it stays incomplete.
        Assert.Equal((goesOn ? snowflakes - 30 : snowflakes, goesOn), (game.Game.GetCurrency(SoftCurrencyType.NewYear2017), QuestSystem.Instance.IsComplete(Id)));

        ComeBack("2028-12-05");
        // What waited is offered again in the next winter, and what was completed isn't.
        Assert.Equal(!goesOn, QuestSystem.Instance.GetListedQuests().Exists(static x => x.Id == Id));
        Assert.Equal(goesOn, QuestSystem.Instance.IsComplete(Id));
        AssertNoErrors();
    }

    [Fact]
    public void A_quest_whose_season_has_ended_while_the_journal_was_open_goes_when_it_is_pressed()
    {
        game.Press(Begin("winter", "2028-01-31"), "panel/close");
        CloseAll();
        foreach (var id in (string[])["door", "snow"]) QuestSystem.Instance!.GetQuestByName(id)!.Restore(Quest.State.Complete);
        game.Game.SetCurrency(40, SoftCurrencyType.NewYear2017);
        Hud.ForceOpenJournal();
        game.Play(1);
        var journal = game.Await<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL);
        var (row, counter) = (journal.questJournal.questsContainer.GetQuestElement("snowbear")!, journal.purse.items[SoftCurrencyType.NewYear2017]);
        // No frame is played after this, so the open journal still shows the row and the counter
        // of a season that is over.
        game.Utc = game.Utc.AddDays(1);
        Assert.Equal((true, true), (row.Host.ActiveInScene, counter.Host.ActiveInScene));
        // The press has to look at the date again: it hides the row and the counter, spends
        // nothing and leaves the journal open.
        row.OnButtonCompleteClick();
        Assert.Equal((false, false), (row.Host.ActiveInScene, counter.Host.ActiveInScene));
        Assert.Equal(40, game.Game.GetCurrency(SoftCurrencyType.NewYear2017));
        Assert.True(journal.IsWindowVisible());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_season_that_began_with_the_clock_ahead_is_this_years_as_soon_as_the_clock_is_right(bool closed, bool sawItsEnd)
    {
        Begin("autumn", "2027-10-05");
        CloseAll();
        var coins = Coins;
        game.Game.GetMatch3Data("autumn", Match3Type.Event).level = 3;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        // With sawItsEnd the season is also seen to end in the wrong future before the clock goes
        // back.
        if (sawItsEnd) GoTo("2028-03-05", isOn: false, level: 3);
        // The level stays 3, so a season begun under a future date is carried over to this year's
        // instead of being started anew.
        GoTo("2026-10-05", isOn: true, level: 3);
        GoTo("2026-06-05", isOn: false, level: 3);
        // The gift that was earned has come, and once.
        Assert.Equal(coins + 50, Coins);
        // After the date in June the season has ended, so this October is a fresh one at level 1,
        // unlike the direct step back above.
        GoTo("2026-10-06", isOn: true, level: 1);

        void GoTo(string today, bool isOn, int level)
        {
            // When closed, the game is killed before the date changes, so the jump falls between
            // two runs. Otherwise the running game meets the new date itself.
            if (closed) game.Kill();
            game.Utc = DateTime.Parse(today);
            if (closed) KillAndRestart();
            game.Step();
            Events.UpdateEvents();
            SkipCutscenes();
            StorageController.Instance!.SaveAll(fromMatch3: false);
            Assert.Equal((isOn, level), (new AvailableEventNode { id = "autumn" }.Holds(), game.Game.GetMatch3Level("autumn", Match3Type.Event)));
        }
    }

    [Theory]
    [InlineData("2026-11-05")]
    [InlineData("2025-12-15")]
    public void A_clock_that_was_years_behind_and_is_put_right_doesnt_begin_the_season_anew(string behind)
    {
        var during = "2027-11-05";
        var window = Begin("autumn", during);
        game.Press(window, "panel/close");
        Win("autumn", levels: 2);
        game.Await<UIHalloweenPopup>(window);
        game.Press(window, "panel/gift1");
        game.Play(2);
        var coins = Coins;
        // First the wrong date, in last year's autumn or in a winter before it, then the right
        // one, each with a restart and a save so that a wrong reset would reach the record.
        foreach (var today in (string[])[behind, during])
        {
            PassTime(DateTime.Parse(today));
            KillAndRestart();
            Events.UpdateEvents();
            StorageController.Instance!.SaveAll(fromMatch3: false);
        }

        var gifts = ((SpecialEventItem)Events.GetByKey("autumn")).GetPart<RewardPart>()!;
        // An unchanged balance and a gift still marked as received show that the season went on
        // and didn't pay twice.
        Assert.Equal((coins, true, true), (Coins, gifts.rewards[0].Received, Events.GetByKey("autumn").Started));
    }

    [Theory]
    [InlineData("2026-10-05", "2025-10-05")]
    [InlineData("2027-10-05", "2026-10-05")]
    public void The_servers_season_is_the_one_that_was_begun_with_a_wrong_clock(string begun, string today)
    {
        // The season begins by the game's own calendar, and only then is a server set, so the list
        // below meets a record that holds the wrong year.
        Begin("autumn", begun);
        General.SetBaseURL("http://127.0.0.1:1/");
        game.Game.GetMatch3Data("autumn", Match3Type.Event).level = 3;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        game.Utc = DateTime.Parse(today);
        game.Step();
        // The answer is handed over directly, without a request. In the first case today is even
        // before the start it gives, and the season must still take its end date and keep level 3.
        Events.OnGotSpecialEvents(true, """{"data": [{"id": "autumn", "start": "2026-10-01", "end": "2026-12-01"}]}""");
        Assert.Equal((DateTimeUtils.ParceDateString("2026-12-01"), 3), (Events.GetByKey("autumn").EndDate, game.Game.GetMatch3Level("autumn", Match3Type.Event)));
    }

    [Fact]
    public void The_servers_season_comes_back_with_the_right_clock_without_a_new_start()
    {
        Begin("autumn", "2026-10-05");
        CloseAll();
        game.Kill();
        // Added after Begin, because Prepare inside it assigns OnStart and would drop a handler
        // added earlier.
        game.OnStart += static () => General.SetBaseURL("http://127.0.0.1:1/");
        game.Utc = game.Utc.AddYears(1);
        KillAndRestart();
        // With a server set, the game's own calendar no longer opens the autumn of 2027. The
        // season saved for 2026 has to count again as soon as the clock is back in that year, with
        // no restart between.
        Assert.False(new AvailableEventNode { id = "autumn" }.Holds());
        PassTime(game.Utc.AddYears(-1));
        Assert.True(new AvailableEventNode { id = "autumn" }.Holds());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_season_that_begins_while_the_game_is_open_comes_with_its_first_morning(bool hasServer)
    {
        // The server knows nothing else.
        var line = new TestLine { Instead = request => TestLine.PathOf(request) == "events.list" ? TestLine.Answer(ListOfToday()) : HttpResult.Failure("cut") };
        Prepare("2026-09-30");
        game.Http = line;
        if (hasServer) game.OnStart += static () => General.SetBaseURL("http://127.0.0.1:1/");
        Arrive(level: 13);
        game.Play(3);
        CloseAll();
        Assert.Empty(Events.Events);

        // The date changes to 1 October under a running game, and the season has to appear without
        // a restart or a new arrival.
        game.Utc = game.Utc.AddDays(1);
        game.Until(() => Events.HasEvent("autumn"), "no season");
        CloseAll();
        ComeFromLevel(LevelOutcome.Left);
        game.Play(3);
        // Two requests cover the first arrival and the new day. Returning from the level must not
        // add a third, and without a server there is none.
        Assert.Equal(hasServer ? 2 : 0, line.Paths.Count(static x => x == "events.list"));

        // Evaluated at each request, so the same line gives an empty list on 30 September and the
        // autumn on the day after.
        string ListOfToday() => game.Utc < DateTime.Parse("2026-10-01")
            ? """{"data": []}"""
            : """{"data": [{"id": "autumn", "start": "2026-10-01", "end": "2026-12-01"}]}""";
    }

    [Fact]
    public void A_server_that_was_away_in_the_morning_is_asked_for_the_seasons_at_the_next_arrival()
    {
        // The lambda reads this variable at each request, so clearing it below brings the server
        // back without a new line.
        var isAway = true;
        Prepare("2026-10-05");
        game.Http = new TestLine
        {
            Instead = request => TestLine.PathOf(request) == "events.list" && !isAway
                ? TestLine.Answer("""{"data": [{"id": "autumn", "start": "2026-10-01", "end": "2026-12-01"}]}""")
                : HttpResult.Failure("cut"),
        };
        game.OnStart += static () => General.SetBaseURL("http://127.0.0.1:1/");
        Arrive(level: 13);
        game.Play(3);
        CloseAll();
        Assert.Empty(Events.Events);

        isAway = false;
        // Coming back from a level is an arrival too. A list that failed has to be asked for again
        // there, while a list that was received isn't, as the test above counts.
        ComeFromLevel(LevelOutcome.Left);
        game.Until(() => Events.HasEvent("autumn"), "no season", seconds: 10);
    }

    [Fact]
    public void The_button_of_a_season_that_hasnt_begun_plays_its_first_scene()
    {
        Prepare("2026-10-05");
        Arrive(level: 13);
        Events.UpdateEvents();
        // Something else is still to come, so that the scene waits.
        Hud.OnSettingsButtonClick();
        game.Play(1);
        // The counter of the season's currency stays hidden until the first scene has been seen,
        // though the button is there already.
        Assert.False(Hud.currencyController.GetCurrencyItem(SoftCurrencyType.Hallowen).Host.Active);
        Hud.Host.Find<UIEventNotification>()!.OnSelect();
        Assert.True(ActionManager.IsPlaying);
        CloseAll();
        SkipCutscenes();
        game.Await<UIHalloweenPopup>("EventPopupautumn");
        Assert.True(Hud.currencyController.GetCurrencyItem(SoftCurrencyType.Hallowen).Host.Active);

        CloseAll();
        // Once the scene has been seen, the same button opens the window directly.
        Hud.Host.Find<UIEventNotification>()!.OnSelect();
        game.Await<UIHalloweenPopup>("EventPopupautumn");
        game.Play(2);
        Assert.False(ActionManager.IsPlaying);
    }

    /// <summary>It ends for everybody at once, and for this player in the afternoon.</summary>
    [Fact]
    public void The_button_of_a_season_that_has_just_ended_begins_it_no_more_and_brings_what_follows()
    {
        game.LocalOffset = TimeSpan.FromHours(-8);
        // One minute before the end in UTC, which is 15:59 for a player eight hours behind. The
        // wait below allows 90 seconds for that minute to run out.
        Prepare("2026-11-30T23:59");
        Arrive(level: 13);
        Finish("anchor");
        Finish("lamps");
        game.Until(static () => DateTimeUtils.GetCurrentTime() > DateTimeUtils.ParceDateString("2026-12-01"), "the autumn doesn't end", seconds: 90);
        // The button still belongs to the autumn, which is over by now. Pressing it has to lead to
        // the winter's first scene and leave the autumn unstarted.
        Hud.Host.Find<UIEventNotification>()!.OnSelect();
        AwaitScene();
        game.Await<UIHalloweenPopup>("EventPopupwinter");
        Assert.False(Events.All.Single(static x => x.id == "autumn").Started);
    }

    [Theory]
    [InlineData("autumn", "2027-11-20", SoftCurrencyType.Hallowen, false)]
    [InlineData("winter", "2028-01-20", SoftCurrencyType.NewYear2017, true)]
    public void A_season_that_was_opened_goes_on_while_the_wind_is_away_and_the_quests_about_the_wind_wait(string id, string today, SoftCurrencyType currency, bool hasQuests)
    {
        var window = Begin(id, today);
        game.Press(window, "panel/close");
        QuestSystem.Instance!.GetQuestByName("door")!.Restore(Quest.State.Complete);
        Assert.Equal((true, true, true), (Seen(), IsOffered(), Snows == (id == "winter")));

        // "anchor" sends the wind away and "lamps" brings it back. In between the season keeps its
        // counter, button and snow, but the autumn's quests aren't offered and the winter's are.
        Finish("anchor");
        Assert.Equal((true, hasQuests, true), (Seen(), IsOffered(), Snows == (id == "winter")));
        // All that it brings is there, also after a new start.
        KillAndRestart();
        Events.UpdateEvents();
        Assert.Equal((true, hasQuests, true), (Seen(), IsOffered(), Snows == (id == "winter")));
        var coins = Coins;
        // Wins all remaining levels first, since the gift is tried only when no level is left,
        // then takes the gifts one by one until both calls fail.
        while (WinLevel(Season(id)) || TakeGift(Season(id))) { }
        Assert.True(Coins >= coins + 225);

        Finish("lamps");
        Assert.Equal((true, true), (Seen(), IsOffered()));
        AssertNoErrors();

        bool Seen() => Hud.currencyController.GetCurrencyItem(currency).Host.Active && Hud.Host.Find<UIEventNotification>() != null;

        bool IsOffered() => QuestSystem.Instance!.GetListedQuests().Exists(x => x.ParentEventPack?.Id == id);
    }

    [Theory]
    [InlineData(false)]
    // It was due, and something else kept its scene waiting.
    [InlineData(true)]
    public void A_season_cant_begin_while_the_wind_is_away_and_begins_when_its_button_is_pressed_afterwards(bool wasDue)
    {
        Prepare("2026-10-05");
        Arrive(level: 13);
        // The two cases differ only in order: the events are updated after the wind has gone, or
        // before it, when the season is already due. Neither may play a scene or leave a button.
        if (!wasDue) Finish("anchor");
        Events.UpdateEvents();
        if (wasDue) Finish("anchor");
        game.Play(3);
        Assert.Equal((false, true), (ActionManager.IsPlaying, Hud.Host.Find<UIEventNotification>() == null));

        Finish("lamps");
        Hud.Host.Find<UIEventNotification>()!.OnSelect();
        Assert.True(ActionManager.IsPlaying);
        SkipCutscenes();
        var window = game.Await<UIHalloweenPopup>("EventPopupautumn");
        game.Press(window.nameId, "panel/play");
        game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        CloseAll();
        // Gives a second first scene time to appear, which must not happen after the button has
        // played it.
        game.Play(3);
        Assert.False(ActionManager.IsPlaying);
        AssertNoErrors();
    }

    [Fact]
    public void A_season_whose_first_scene_nobody_saw_says_no_goodbye()
    {
        Prepare("2027-01-31");
        Arrive(level: 13);
        Events.UpdateEvents();
        // The update alone marks the season as started, but it counts as opened only after its
        // first scene, which is never played here.
        Assert.True(Season("winter") is { Started: true, HasOpened: false });
        ComeBack("2027-02-03");
        Assert.False(Events.All.Single(static x => x.id == "winter").GetSaveData().viewedFinishCutscene);
    }

    [Fact]
    public void Snow_that_is_switched_off_stays_away()
    {
        game.Press(Begin("winter", "2028-01-20"), "panel/close");
        CloseAll();
        Windows.GetWindow<UISettingsWindow>("Settings")!.OpenWindow();
        game.Press("Settings", "panel/snow/switch");
        Assert.False(Snows);
        KillAndRestart();
        // The winter still runs and the events are updated again, so it is the saved setting that
        // keeps the snow away.
        Events.UpdateEvents();
        Assert.False(Snows);
    }

    [Theory]
    [InlineData("autumn", "2027-10-05")]
    [InlineData("winter", "2027-12-05")]
    public void A_seasons_own_currency_pays_for_its_quests_in_every_order_and_who_has_too_little_is_led_to_more(string id, string today)
    {
        var window = Begin(id, today);
        game.Press(window, "panel/close");
        QuestSystem.Instance!.GetQuestByName("door")!.Restore(Quest.State.Complete);
        var season = (SpecialEventItem)Events.GetByKey(id);
        var (currency, gifts) = (season.GetPart<CurrencyPart>()!.currencyType, season.GetPart<RewardPart>()!);
        Quest[] quests = [.. QuestSystem.Instance.EventPacks[id].Quests.Values];
        // Points compare by value, so a state reached by two different orders is explored once.
        // Without this the search would repeat the same states over and over.
        HashSet<Point> seen = [];

        Hud.ForceOpenJournal();
        Assert.True(Windows.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)!.purse.items[currency].Host.Active);
        CloseAll();

        GoOnFrom(new(0, 0, 0, 0));
        // Six levels, all gifts and all quests end with an empty purse, so the season pays exactly
        // what its quests cost. A change to a price or a reward has to keep that sum.
        Assert.Contains(new(6, gifts.rewards.Count, quests.Length, 0), seen);
        AssertNoErrors();

        void GoOnFrom(Point point)
        {
            // Tries a level, a gift and a quest from each state and follows whichever succeeds. A
            // state from which nothing succeeds is allowed only when all quests are done.
            if (!seen.Add(point)) return;
            var isEnd = true;
            foreach (var step in (Func<bool>[])[() => WinLevel(season), () => TakeGift(season), DoQuest])
            {
                // Each step and the search below it change the live game, so the state is set
                // again before the next one is tried.
                GoTo(point);
                if (!step()) continue;
                isEnd = false;
                GoOnFrom(new(LevelsWon(season), gifts.rewards.Count(static x => x.Received), quests.Count(static x => x.Status == Quest.State.Complete), game.Game.GetCurrency(currency)));
            }

            Assert.True(!isEnd || point.Quests == quests.Length, $"nothing goes on from {point}");
        }

        void GoTo(Point point)
        {
            game.Game.GetMatch3Data(id, Match3Type.Event).level = point.Levels + 1;
            // Gifts and quests are taken in order, so their counts are enough to restore them.
            // With two quests done, the first two are complete, the third is available and later
            // ones are locked.
            for (var i = 0; i < gifts.rewards.Count; i++) gifts.rewards[i].Received = i < point.Gifts;
            for (var i = 0; i < quests.Length; i++) quests[i].Status = i < point.Quests ? Quest.State.Complete : i == point.Quests ? Quest.State.Available : Quest.State.Locked;
            game.Game.SetCurrency(point.Purse, currency);
            // Empties the coins, so that a quest can't be paid with anything but the season's
            // currency.
            game.Game.SetCurrency(0, SoftCurrencyType.Coins);
        }

        bool IsGiftDue() => gifts.rewards.Exists(x => !x.Received && x.level <= LevelsWon(season));

        bool DoQuest()
        {
            // An offered quest that can't be paid opens the window for too little currency.
            // Otherwise DoNextQuest runs, which also returns false when no quest is offered.
            if (Array.Find(quests, static x => x.IsOffered)?.MissingCurrency() is not { } missing) return DoNextQuest(id);
            UINotEnoughKeysWindow.Open(missing);
            game.Await<UINotEnoughKeysWindow>(UIConstants.WINDOW_NOT_ENOUGH_KEYS).ButtonContinueAction();
            // The way out leads to the season's window if a gift can be fetched, else to the next
            // level. It returns false because nothing was gained and the state is the same.
            game.Await<UIBaseWindow>(IsGiftDue() ? window : UIConstants.WINDOW_TASK_FOR_LEVEL).CloseWindow();
            return false;
        }
    }

    [Theory]
    [InlineData("autumn", "10-05", 3)]
    [InlineData("winter", "12-05", 3)]
    // The first season ends in the middle of its quests.
    [InlineData("autumn", "10-05", 1)]
    [InlineData("winter", "12-05", 0)]
    public void A_season_can_be_played_every_year_with_its_own_currency_alone(string id, string day, int questsInFirstYear)
    {
        game.Press(Begin(id, $"2027-{day}"), "panel/close");
        QuestSystem.Instance!.GetQuestByName("door")!.Restore(Quest.State.Complete);
        // Counts the quests across the years. With one done in 2027, 2028 opens with one complete
        // and the second available and finishes the other two. Then the count returns to 0,
        // because 2029 has to offer all three anew.
        var done = 0;
        foreach (var (year, quests) in ((int, int)[])[(2027, questsInFirstYear), (2028, 3), (2029, 3)])
        {
            if (year > 2027) ComeBack($"{year}-{day}");
            Assert.Equal(0, LevelsWon(Season(id)));
            Assert.Equal(Enumerable.Range(0, 3).Select(x => x < done ? Quest.State.Complete : x == done ? Quest.State.Available : Quest.State.Locked), States());
            game.Game.SetCurrency(0, SoftCurrencyType.Coins);
            // Earns everything the year can pay before any quest is bought, as DoNextQuest needs a
            // purse that covers the price.
            while (WinLevel(Season(id)) || TakeGift(Season(id))) { }
            for (; done < quests; done++)
            {
                Assert.True(DoNextQuest(id), $"{year}: nothing to do after {done} quests");
                // What is still to be unlocked is counted right from the record, too.
                ComeBack($"{year}-{day}");
            }

            Assert.Equal(quests, States().Count(static x => x == Quest.State.Complete));
            if (done == 3) done = 0;
        }

        AssertNoErrors();

        IEnumerable<Quest.State> States() => QuestSystem.Instance!.EventPacks[id].Quests.Values.Select(static x => x.Status);
    }

    [Fact]
    public void What_a_quest_opens_for_good_pays_once_however_often_its_scene_is_told()
    {
        Arrive(level: 13);
        CloseAll();
        foreach (var isFirst in (bool[])[true, false])
        {
            var coins = Coins;
            // Sets the quest back by hand, so its scene runs a second time over an area that is
            // already unlocked. Only the first run may add coins.
            QuestSystem.Instance!.GetQuestByName("paddock")!.Status = Quest.State.Available;
            QuestSystem.Instance.GetQuestByName("paddock")!.Start();
            SkipCutscenes();
            CloseAll();
            Assert.Equal((isFirst, true), (Coins > coins, game.Game.Journal.GetAnimalArea("zebras")!.Unlocked));
        }
    }

    [Theory]
    [InlineData(UIConstants.POPUP_RECEIVE_CURRENCY)]
    [InlineData(UIConstants.WINDOW_NOT_ENOUGH_KEYS)]
    public void Who_wants_more_acorns_is_led_to_the_autumns_levels(string window)
    {
        game.Press(Begin("autumn", "2026-10-05"), "panel/close");
        if (window == UIConstants.POPUP_RECEIVE_CURRENCY)
        {
            Hud.OnCurrencyButtonClick(SoftCurrencyType.Hallowen);
            game.Await<UIReceiveCurrencyPopup>(window).OnContinueButtonClick();
        }
        else
        {
            UINotEnoughKeysWindow.Open(SoftCurrencyType.Hallowen);
            game.Await<UINotEnoughKeysWindow>(window).ButtonContinueAction();
        }

        game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        // Both windows must leave the loader set to the autumn's levels; with the main story still
        // set, the player would earn no acorns there.
        Assert.Equal((Match3Type.Event, "autumn"), (LevelLoadController.Match3Type, LevelLoadController.LevelKey));
        AssertNoErrors();
    }

    [Fact]
    public void An_event_may_open_its_window_at_its_start_and_change_how_people_spend_their_time_until_its_end()
    {
        Arrive(level: 13);
        var host = game.Game.MainCharacter!;
        // A third event is built from parts alone, to show that a window at the start and a change
        // of idle behaviour need no season. It is added before the list arrives, since the list
        // only names the id and its dates.
        ResourceManager.GetSpecialEventsSettings().items.Add(new SpecialEventItem
        {
            id = "fair",
            popupName = "PlainEventPopup",
            notificationName = ResourceManager.GetSpecialEventsSettings().items[0].notificationName,
            parts =
            [
                new PopupPart { shopPopupAtStartGame = true },
                new CharacterIdlePart { characterDatas = [new() { name = "nobody" }, new() { name = host.Name, idleChapter = "fair" }] },
            ],
        });

        Events.OnGotSpecialEvents(true, """{"data": [{"id": "fair", "start": "2026-06-01", "end": "2026-06-03"}]}""");
        game.Await<UISpecialEventPopup>(((SpecialEventItem)Events.GetByKey("fair")).GetSpecialEventPopup()!.nameId);
        Assert.Equal("fair", host.CharacterAI!.idleChapter);

        // Noon on 3 June, the end date, so the event is over and the character gets its empty
        // chapter back.
        PassTime(game.Utc.AddDays(2));
        Assert.Equal("", host.CharacterAI.idleChapter);
    }

    [Fact]
    public void A_save_that_is_taken_over_keeps_its_events()
    {
        Begin("autumn", "2026-10-05");
        game.Game.SoftReset();
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => !game.Game.IsResetPending && game.IsInTown, "no reset");
        Assert.True(Events.GetByKey("autumn").GetSaveData().viewedStartCutscene);
        // The kind of event record is written into the save by its type name, so renaming or
        // moving that class changes the format. The JSON may escape the plus sign, which is undone
        // before the comparison.
        Assert.Contains("EventData+SEvent", Json.Write(StorageController.Instance!.data.eventData).Replace("\\u002B", "+"));
    }

    [Fact]
    public void A_save_that_never_saw_the_season_can_be_taken_over_in_the_middle_of_it()
    {
        Begin("autumn", "2026-10-05");
        game.Game.SoftReset();
        // Has to come between the reset and the loading of the garden: the load then takes up a
        // blank save at level 8 that knows nothing of the running autumn.
        GlobalStorageController.Instance.LocalStorage.SaveUserProgress(new SaveUserData(init: true) { progressData = { Match3Level = 8, MaxMatch3Level = 8 } });
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => !game.Game.IsResetPending && game.IsInTown, "no reset");
        Assert.Equal(8, game.Progress.Match3Level);
        AssertNoErrors();
    }

    [Fact]
    public void The_servers_list_moves_dates_and_a_bad_one_changes_nothing()
    {
        Begin("autumn", "2026-10-05");
        Events.OnGotSpecialEvents(true, "<html>");
        // The unknown id and the unreadable date are passed over one by one, and the good entry
        // behind them still moves the autumn's end to 24 December.
        Events.OnGotSpecialEvents(true, """
            {"data": [{"id": "unknown", "end": "2030-01-01"}, {"id": "winter", "end": "soon"}, {"id": "autumn", "start": "2026-10-01", "end": "2026-12-24"}]}
            """);
        var autumn = Assert.Single(Events.Events.Values);
        Assert.Equal((true, DateTimeUtils.ParceDateString("2026-12-24")), (autumn.Started, autumn.EndDate));
        AssertNoErrors();
    }

    [Fact]
    public void The_plain_window_gives_one_reward_at_each_opening_and_level_scenes_play_once()
    {
        var window = Begin("autumn", "2026-10-05");
        game.Press(window, "panel/close");
        var autumn = (SpecialEventItem)Events.GetByKey("autumn");
        // The window was made under the old popup name, so it is removed before the name changes.
        Windows.RemoveWindow(Windows.FindWindow(window)!);
        autumn.popupName = "PlainEventPopup";
        var coins = Coins;

        Win("autumn", levels: 4);
        AwaitScene();
        TakeAward();
        // Four wins make both gifts due, but one opening gives only the first, 50 coins. The next
        // opening gives the other 75.
        Assert.Equal(coins + 50, Coins);
        Assert.Equal([0], autumn.GetSaveData().cutscenes);
        CloseAll();
        Press(Hud.Host.Find<UIEventNotification>()!.Host);
        TakeAward();
        Assert.Equal(coins + 125, Coins);

        KillAndRestart();
        game.Play(3);
        Assert.False(ActionManager.IsPlaying);
        AssertNoErrors();
    }

    [Fact]
    public void Levels_in_a_hurry_bring_the_seasons_window_and_scene_once()
    {
        var window = Begin("autumn", "2026-10-05");
        game.Press(window, "panel/close");
        // Sooner than anything can open by itself.
        for (var level = 0; level < 4; level++) Win("autumn", levels: 1);
        List<string> came = [];
        // Runs until five seconds pass with no scene and no window. Anything that appears is
        // noted, closed and starts the count again, so a late repeat would be in the list too.
        for (var quiet = 0f; quiet < 5; quiet += HeadlessGame.Frame)
        {
            game.Step();
            if (!ActionManager.IsPlaying && Windows.IsScreenFree()) continue;
            came.Add(ActionManager.IsPlaying ? "scene" : Windows.GetTopActiveWindowNameId());
            SkipCutscenes();
            CloseAll();
            quiet = 0;
        }

        Assert.Equal([window, "scene"], came);
    }

    [Fact]
    public void The_last_evening_of_the_story_belongs_to_no_season()
    {
        game.Press(Begin("autumn", "2027-11-20"), "panel/close");
        Hud.OpenJournal();
        // The autumn has ended by this date, so its goodbye is due, but the end of the story on
        // the same day has to hold it back until tomorrow.
        PassTime(DateTime.Parse("2027-12-02"));
        QuestSystem.EndStory();
        CloseAll();
        game.Play(2);
        Assert.False(ActionManager.IsPlaying);
        PassTime(game.Utc.AddDays(1));
        AwaitScene();
    }

    [Fact]
    public void The_autumn_says_goodbye_before_the_winter_begins_also_when_its_morning_was_full()
    {
        game.Press(Begin("autumn", "2027-11-20"), "panel/close");
        // Runs after the handler from Prepare, which switches the daily bonus off, and so wins:
        // the bonus fills this morning.
        game.OnStart += static () => ResourceManager.GetDailyBonusSettings().newDailyBonus = true;
        DailyBonusController.Instance!.RefreshBonusSystem();
        game.Close();
        game.Utc = DateTime.Parse("2027-12-02");
        game.EnterTown();
        List<string> told = [];
        // Three visits with five rounds each, because the bonus and other greetings may push a
        // scene to a later arrival. The saved flags are read in each round, and Distinct drops the
        // repeats.
        for (var level = 0; level < 3; level++)
        {
            for (var i = 0; i < 5; i++)
            {
                game.Play(2);
                SkipCutscenes();
                CloseAll();
                if (Events.All.Any(static x => x.GetSaveData().viewedFinishCutscene)) told.Add("autumn");
                if (Events.All.Any(static x => x.id == "winter" && x.GetSaveData().viewedStartCutscene)) told.Add("winter");
            }

            ComeFromLevel(LevelOutcome.Left);
        }

        Assert.Equal(["autumn", "winter"], told.Distinct());
    }

    /// <summary>How far a player is in a season.</summary>
    readonly record struct Point(int Levels, int Gifts, int Quests, int Purse);

    SpecialEventItem Season(string id) => (SpecialEventItem)Events.GetByKey(id);

    static int LevelsWon(SpecialEventItem season) => season.GetPart<LevelEventPart>()!.LevelsWon;

    void Finish(string quest)
    {
        // Completes the quest without its price or its conditions, then clears the scene and
        // windows that follow, so the next check starts on a free screen.
        QuestSystem.Instance!.GetQuestByName(quest)!.Complete();
        SkipCutscenes();
        CloseAll();
    }

    /// <summary>With what it pays; false after the last one.</summary>
    bool WinLevel(SpecialEventItem season)
    {
        // Type and key must be set before the level is completed, since they say which season the
        // win belongs to.
        LevelLoadController.SetMatch3Type(Match3Type.Event);
        LevelLoadController.SetKey(season.id);
        // The next level is the number won plus one. Past the last level there is no balance to
        // read, and that ends the loops that call this.
        if (LevelLoadController.ReadLevel(new(Match3Type.Event, season.id), LevelsWon(season) + 1)?.Balance is not { } level) return false;
        game.Game.CompleteMatch3Level(level.levelRewards!);
        return true;
    }

    static bool TakeGift(SpecialEventItem season)
    {
        var gifts = season.GetPart<RewardPart>()!;
        // A negative index means that no gift is due at this number of wins.
        if (gifts.FindDue(LevelsWon(season)) is not (>= 0 and var due)) return false;
        gifts.ApplyReward(due);
        return true;
    }

    /// <summary>Pays for it and sees its scene. False when none is offered.</summary>
    bool DoNextQuest(string season)
    {
        if (QuestSystem.Instance!.EventPacks[season].Quests.Values.FirstOrDefault(static x => x.IsOffered) is not { } quest) return false;
        // A promise alone only records the quest; keeping it is what plays the scene that the next
        // line expects.
        QuestSystem.Instance.Promise(quest);
        QuestSystem.Instance.KeepPromise();
        Assert.True(ActionManager.IsPlaying, $"{quest.Id} has no scene");
        SkipCutscenes();
        CloseAll();
        return true;
    }

    /// <summary>Past what greets the player, and the season's own scene.</summary>
    void ComeBack(string today)
    {
        // The game is closed before the date changes, so the old run doesn't see the new day.
        game.Close();
        game.Utc = DateTime.Parse(today);
        KillAndRestart();
        // Windows and scenes come one after another and each may wait for the one before, so both
        // are cleared in six rounds with time between them.
        for (var i = 0; i < 6; i++)
        {
            CloseAll();
            game.Play(1.5f);
            SkipCutscenes();
        }
    }

    /// <summary>Up to the open window, whose name it gives.</summary>
    string Begin(string id, string today)
    {
        Prepare(today);
        Arrive(level: 13);
        Events.UpdateEvents();
        // The season's quests wait for this.
        var opened = new AvailableEventNode { id = id, afterOpening = true };
        Assert.Equal((false, false), (opened.Holds(), Snows));
        AwaitScene();
        Assert.Equal((true, id == "winter"), (opened.Holds(), Snows));
        return game.Await<UIHalloweenPopup>("EventPopup" + id).nameId;
    }

    /// <summary>Nothing else comes between.</summary>
    void Prepare(string today)
    {
        game.Utc = DateTime.Parse(today);
        // Runs at each start, so the settings also hold after a restart. It assigns and doesn't
        // add, so a test that needs a handler of its own must add it after this call.
        game.OnStart = () =>
        {
            var seasons = ResourceManager.GetSpecialEventsSettings().items;
            // Others that the game may have would come between.
            seasons.RemoveAll(static x => x.id is not ("autumn" or "winter"));
            foreach (var item in seasons)
                ((SpecialEventItem)item).conditions.RemoveAll(x => x is CompleteQuestConditionNode);
            ResourceManager.GetDailyBonusSettings().newDailyBonus = false;
            // Far above the level 13 at which the tests arrive, so the streak doesn't open its own
            // window.
            General.WinningStreakOpenLevel = 99;
        };
    }

    void AwaitScene()
    {
        // The condition is asked again and again, so a popup for days away is closed whenever it
        // turns up and can't hold the scene back.
        game.Until(() =>
        {
            // After days away it comes first.
            Windows.CloseIfVisible(UIConstants.POPUP_MISSING_N_DAYS);
            return ActionManager.IsPlaying;
        }, "no scene");
        SkipCutscenes();
    }

    void Win(string id, int levels)
    {
        LevelLoadController.SetMatch3Type(Match3Type.Event);
        LevelLoadController.SetKey(id);
        // Passes no rewards for the levels, so coins change only by gifts, unlike WinLevel, which
        // pays what the level's balance gives.
        for (var i = 0; i < levels; i++) game.Game.CompleteMatch3Level([]);
        Events.UpdateEvents();
    }

    void PassTime(DateTime utc)
    {
        game.Utc = utc;
        // Updates at once, without waiting for a frame, so a test can check the new date on its
        // next line.
        Events.UpdateEvents();
    }
}
