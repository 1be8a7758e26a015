/*
 * Drives QuestSystem through small stories: unlocking, the passing of days, saving and restoring,
 * event packs, building timers and the repair of saves. A test reads a story with ReadXml, moves
 * quests by their ids and compares the states in the order of the file. TestPlayer supplies the
 * running game and its clock, and is disposed after each test. A quest without a duration
 * completes as soon as it starts, which is why Start alone often opens the next ones.
 */
using Xunit;
using static Brisvale.Game.Quest.State;
using static Brisvale.Game.Tests.SmallStory;

namespace Brisvale.Game.Tests;

public sealed class QuestSystemTests : IDisposable
{
    /// <summary>
    /// Training has two days, a and then b with c; grass has a single day with d and e. NEXTDAY
    /// among the quests to open moves the story on by a day instead of opening a quest.
    /// </summary>
    static readonly string TwoChapters = File(
        Chapter("training", 1, Quest("a", "b,NEXTDAY"), Quest("b", "c") + Quest("c", "d,NEXTDAY")) +
        Chapter("grass", 2, Quest("d", "e", "autostart='true'") + Quest("e", "NEXTDAY")));

    readonly TestPlayer player = new();

    /// <summary>
    /// Read from Instance at each use, because a test may destroy the system and create another.
    /// </summary>
    static QuestSystem Story => QuestSystem.Instance!;

    static (string, int) Today => (Story.CurrentChaperId, Story.GetCurrentDay()!.Id);

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_quest_waits_for_all_that_name_it_at_their_start_or_their_end()
    {
        // The quest "both" is named by the start of "slow" and by the end of "quick", so it needs
        // two unlocks. The duration holds "slow" in Building, which keeps its start apart from its
        // end, where "late" opens.
        Story.ReadXml(OneDay(Quest("slow", "late", "duration='9'", meanwhile: "both") + Quest("quick", "both") + Quest("both") + Quest("late")));

        Q("slow").Start();
        Assert.Equal([Quest.State.Building, Available, Locked, Locked], States());
        Q("quick").Start();
        Assert.Equal([Quest.State.Building, Complete, Available, Locked], States());
        Q("slow").Complete();
        Assert.Equal([Complete, Complete, Available, Available], States());
    }

    [Fact]
    public void Days_and_chapters_follow_each_other_and_only_the_present_day_starts_by_itself()
    {
        Story.ReadXml(TwoChapters);
        Q("a").Start();
        Assert.Equal(("training", 2), Today);

        // Finishing b opens c, and finishing c opens d and turns to grass. There d starts by
        // itself, completes at once and opens e, so four quests are done after two calls.
        Q("b").Start();
        Q("c").Start();
        Assert.Equal(("grass", 1), Today);
        Assert.Equal([Complete, Complete, Complete, Complete, Available], States());

        // The story has no day after this one, so NEXTDAY leaves it where it is.
        Q("e").Start();
        Assert.Equal(("grass", 1), Today);
    }

    [Fact]
    public void A_restored_story_still_counts_the_unlocks_that_had_come()
    {
        var story = OneDay(Quest("left", "both") + Quest("right", "both", "duration='9'") + Quest("both"));
        Story.ReadXml(story);
        Q("left").Start();
        Q("right").Start();
        Q("right").StartTimer();
        var saved = new QuestData();
        saved.Update();
        // A quest that the story doesn't have must not disturb the restoring of the others.
        saved.quests.Add(new QuestData.SQuest { Name = "gone", State = Complete });

        // Reading the story again discards the progress, so what follows can come only from the
        // saved data.
        Story.ReadXml(story);
        Json.Read<QuestData>(Json.Write(saved)).Apply();

        Assert.Equal([Complete, Quest.State.Building, Locked], States());
        // The state Building is restored but the timer isn't running. The unlock from "left" must
        // still count, or the end of "right" would leave "both" locked.
        Assert.False(Q("right").TimerActive);
        Q("right").Complete();
        Assert.Equal(Available, Q("both").Status);
    }

    [Theory]
    [InlineData("lost", 1)]
    [InlineData("training", 7)]
    public void A_saved_day_that_the_story_lacks_gives_way_to_the_first_with_an_open_quest(string chapter, int day)
    {
        Story.ReadXml(TwoChapters);
        // Neither chapter "lost" nor day 7 exists. With a complete, day 1 has nothing open, while
        // b has been unlocked in day 2, so the story settles there.
        var saved = new QuestData { currentChapter = chapter, currentDay = day, quests = [new() { Name = "a", State = Complete }] };

        saved.Apply();
        saved.Update();

        Assert.Equal(("training", 2), (saved.currentChapter, saved.currentDay));
    }

    [Fact]
    public void Without_a_story_the_save_keeps_what_it_has()
    {
        // The new system gets a file without quests, and ReadXml answers false. Apply followed by
        // Update must then leave the record alone, or an unreadable story would wipe the player's
        // progress.
        EngineObject.DestroyNow(Story.Host);
        Assert.False(QuestSystem.CreateInstance(dontDestroyOnLoad: true).ReadXml("<quests />"));
        var saved = new QuestData { currentChapter = "grass", currentDay = 2, quests = [new() { Name = "a", State = Complete }] };

        saved.Apply();
        saved.Update();

        Assert.Equal(("grass", 2, 1), (saved.currentChapter, saved.currentDay, saved.quests.Count));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("continueWhenAnyQuestComplete='False'", 0)]
    public void An_event_opens_with_its_conditions_and_may_outlast_them(string more, int groupsAfterwards)
    {
        Story.ReadXml(OneDay(Quest("a"), Event("winter", Quest("snow", "thaw", "autostart='true'") + Quest("thaw"), more)));
        var season = new SwitchedCondition(false);
        var pack = Story.EventPacks["winter"];
        // All conditions must hold: the first is true from the beginning, so the season alone
        // decides.
        pack.Conditions = [new SwitchedCondition(true), season];

        Story.UpdateFromLoadScene();
        // While the event is closed its first quest is Available, yet it doesn't start by itself
        // and the pack offers no group.
        Assert.Equal(Available, Q("snow").Status);
        Assert.Empty(pack.GetAvailableQuestGroups());

        season.On = true;
        Story.UpdateFromLoadScene();
        Assert.Equal(Complete, Q("snow").Status);

        // By now "snow" is complete and "thaw" is open. Without the attribute that one group stays
        // on offer after the season; with 'False' the count drops to 0.
        season.On = false;
        Assert.Equal(groupsAfterwards, pack.GetAvailableQuestGroups().Count);
    }

    [Fact]
    public void There_is_no_wind_from_one_quest_to_another()
    {
        Story.ReadXml(OneDay(Quest("anchor", "lamps") + Quest("lamps")));
        // The condition fails between the end of "anchor" and the end of "lamps", and holds before
        // and after.
        var wind = new WindConditionNode();
        Assert.True(wind.Holds());
        Q("anchor").Start();
        Assert.False(wind.Holds());
        Q("lamps").Start();
        Assert.True(wind.Holds());
    }

    [Fact]
    public void A_timer_runs_to_its_last_second_and_then_the_building_waits_for_a_tap()
    {
        var quest = BeginSite();
        // At exactly 30 seconds the timer is still active; it ends at 31. The quest then stays in
        // Building, since the tap on the building is still to come.
        player.Wait(30);
        player.Step();
        Assert.True(quest.TimerActive);

        player.Wait(1);
        player.Step();

        Assert.Equal((false, Quest.State.Building), (quest.TimerActive, quest.Status));
        Assert.Equal(Building.State.WaitingForButton, Building.Named("parlour")!.CurrentState);
    }

    [Fact]
    public void Speeding_up_needs_the_coins_and_takes_them_once()
    {
        var quest = BeginSite();
        // Skipping these 30 seconds costs 10 coins: 9 are refused, and 25 leave 15. The second
        // call finds no timer and takes nothing.
        player.Game.SetCurrency(9, SoftCurrencyType.Coins);
        Assert.False(quest.SkipTimer());
        Assert.True(quest.TimerActive);

        player.Game.SetCurrency(25, SoftCurrencyType.Coins);
        quest.SkipTimer();
        quest.SkipTimer();

        Assert.Equal((15, false), (player.Game.GetCoins(), quest.TimerActive));
    }

    [Fact]
    public void A_timer_on_a_building_that_the_town_lacks_ends_the_quest()
    {
        // Nobody could tap a building that doesn't exist, so the quest completes at the next step
        // instead of staying open for ever.
        var quest = BeginSite("nowhere");
        player.Step();
        Assert.Equal(Complete, quest.Status);
    }

    [Fact]
    public void The_repair_closes_what_the_story_has_passed_and_offers_nothing_twice()
    {
        // "never" is named only by its own end, so nothing can open it and the repair leaves it
        // Locked. "paid" is already complete when the repair closes "old", which names it, and it
        // must not become Available again.
        Story.ReadXml(File(
            Chapter("training", 1, Quest("old", "follows,paid") + Quest("follows") + Quest("never", "never")) +
            Chapter("grass", 2, Quest("yesterday"), Quest("today") + Quest("paid"))));
        Q("paid").Status = Complete;
        Story.GoTo("grass", 2);

        new RepairSaveManager().RepairSave();

        Assert.Equal([Complete, Complete, Locked, Complete, Available, Complete], States());
    }

    [Fact]
    public void A_group_that_waits_has_nothing_to_do_but_isnt_complete()
    {
        Story.ReadXml(OneDay(Quest("a", "b") + Quest("b"), Event("winter", Quest("snow", "snow"))));
        var day = Story.GetCurrentDay()!;

        // GetCompletedQuestGroups also returns groups that are still locked: first it holds b's,
        // and after a is done it holds a's, as b is then open. GroupIsCompleted tells the two
        // cases apart.
        Assert.False(Assert.Single(day.GetCompletedQuestGroups()).GroupIsCompleted());
        Q("a").Start();
        Assert.True(Assert.Single(day.GetCompletedQuestGroups()).GroupIsCompleted());
        Assert.Equal((false, true), (day.AllLockedQuests(), Assert.Single(Story.GetCurrentEventPacks()).AllLockedQuests()));
    }

    [Fact]
    public void A_timer_goes_on_from_the_end_time_that_it_had()
    {
        var end = BeginSite().GetEndTime();
        player.Wait(20);
        // The second site would have a fresh 30 seconds; restarting with the first one's end
        // leaves 30 - 20 = 10.
        var quest = BeginSite();

        quest.RestartTimer(end);

        Assert.Equal(10, quest.GetRemainingTime());
    }

    [Fact]
    public void A_building_site_takes_no_longer_when_the_clock_goes_back_a_day()
    {
        var quest = BeginSite();
        var price = quest.GetSkipPrice();
        // The remaining time is capped at the duration, otherwise it would be 86430 seconds and
        // the skip price would rise with it.
        player.Wait(-86400);
        Assert.Equal((30, price), (quest.GetRemainingTime(), quest.GetSkipPrice()));
    }

    static Quest Q(string id) => Story.GetQuestByName(id)!;

    static List<Quest.State> States() => new List<Quest>(Story.AllQuests.Values).ConvertAll(x => x.Status);

    /// <summary>
    /// The duration keeps Start from completing the quest, and the building is set before
    /// StartTimer. Each call reads the story anew, so a quest from an earlier call no longer
    /// belongs to it.
    /// </summary>
    static Quest BeginSite(string building = "parlour")
    {
        Story.ReadXml(OneDay(Quest("site", more: "duration='30'")));
        var quest = Q("site");
        quest.Start();
        quest.TimedBuilding = building;
        quest.StartTimer();
        return quest;
    }
}
