/*
 * Plays the quest journal through its windows. A test sets up a StoryStage at a named quest with
 * some stars or coins, then typically opens the book, presses a row and lets the game run until a
 * scene or window comes. Animations and waiting notices move on while the stage's app is stepped,
 * so Play, Until or Await stands between a press and its check. KillAndStart restarts the game,
 * and what is read from the stage afterwards shows what was kept. SmallStory supplies the short
 * stories that some tests read in place of the real one.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Quest.State;
using static Brisvale.Game.Tests.SmallStory;
using Tabs = Brisvale.Game.UIQuestJournalWindow.Tabs;

namespace Brisvale.Game.Tests;

public sealed class JournalTests
{
    [Fact]
    public void A_quest_that_opens_marks_the_journal_until_it_is_looked_into()
    {
        using var player = new StoryStage("gate", stars: 1);
        var mark = UIGameWindow.Current!.journalBadge.Badge.notifier;
        // Opening the book counts as looking into it, so the mark is off before anything has been
        // paid.
        player.OpenJournal();
        Assert.False(mark.Active);

        player.PressRow("gate");
        player.AwaitScene();
        player.FinishScene();
        // The end of the gate's scene opens a further quest, and that one sets the mark again.
        Assert.True(mark.Active);

        player.OpenJournal();
        Assert.False(mark.Active);
    }

    [Fact]
    public void A_quest_is_paid_once_whatever_is_pressed_while_its_star_flies()
    {
        // Three stars for a quest that costs one: a second payment could go through and would
        // leave 1 instead of 2.
        using var stage = new StoryStage("gate", stars: 3);
        var journal = stage.OpenJournal();

        stage.PressRow("gate");
        stage.PressRow("gate");
        // Calls the handler directly, so that the payment has to hold against a repeated call and
        // not just against a second press on the row.
        journal.questJournal.questsContainer.GetFirstQuestElement()!.OnButtonCompleteClick();
        stage.App.Escape();
        // Escape is refused while the star is on its way. The book closes by itself before the
        // scene begins.
        Assert.True(journal.IsWindowVisible());
        stage.AwaitScene();
        Assert.False(journal.IsWindowVisible());
        stage.FinishScene();
        // The restart makes the last check read the saved state: one star gone, the quest complete
        // and the gate standing.
        stage.KillAndStart();

        Assert.Equal((2, Complete, true), (stage.Game.GetStars(), stage.StateOf("gate"), Building.Named("gate")!.IsBuilt()));
    }

    [Fact]
    public void A_notice_leads_back_to_the_page_and_a_level_takes_its_place()
    {
        using var stage = new StoryStage("gate");
        var journal = stage.OpenJournal();
        var game = stage.App;

        // Both ways of leaving the notice, Escape and its close button, must end on the journal.
        // Each round presses the row anew, so the notice also has to come a second time.
        foreach (var leave in (Action[])[game.Escape, () => game.Press(UIConstants.WINDOW_NOT_ENOUGH_KEYS, "panel/close")])
        {
            stage.PressRow("gate");
            game.Await<UINotEnoughKeysWindow>(UIConstants.WINDOW_NOT_ENOUGH_KEYS);
            leave();
            // The notice needs time to close. Asking for the top window at once could still find
            // the notice there.
            game.Until(() => game.IsClosed(UIConstants.WINDOW_NOT_ENOUGH_KEYS), "the notice stays");
            Assert.Equal(UIConstants.WINDOW_JOURNAL, UIMainController.Instance.GetTopActiveWindowNameId());
        }

        stage.PressRow("gate");
        game.Press(UIConstants.WINDOW_NOT_ENOUGH_KEYS, "panel/play");
        game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        // Going on to a level differs from leaving the notice: the journal gives way to the level
        // window.
        Assert.False(journal.IsWindowVisible());
        game.Escape();

        // After the last level there is only a notice.
        stage.Game.GetProgress().Match3Level = stage.Game.GetProgress().MaxMatch3Level = ResourceManager.GetGeneralSettings().MaxLevelLimit + 1;
        stage.OpenJournal();
        game.Press(UIConstants.WINDOW_JOURNAL, "panel/quests/play");
        game.Await<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL);
        game.Escape();
        Assert.Equal(UIConstants.WINDOW_JOURNAL, UIMainController.Instance.GetTopActiveWindowNameId());
    }

    [Fact]
    public void The_book_that_closes_for_a_scene_starts_no_level()
    {
        using var stage = new StoryStage("gate", stars: 1);
        var journal = stage.OpenJournal();
        stage.PressRow("gate");
        stage.App.Until(() => !journal.IsWindowVisible(), "the book stays");

        // The button is taken from the journal object that the test has kept, so the press can
        // still arrive after the book has stopped being visible.
        stage.App.Press(journal.questJournal.match3Buttons[0].Transform);

        Assert.False(UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL));
    }

    [Fact]
    public void From_the_press_on_no_window_can_be_laid_over_the_scene_even_if_it_takes_the_place_of_another()
    {
        using var stage = new StoryStage("gate", stars: 1);
        var journal = stage.OpenJournal();
        // A season's first scene comes while the book is open.
        ActionManager.Instance!.ReadFromDatacard("poolFinish", null, clear: true);
        // The actions have to be read before Start, which then plays them over the open book.
        ActionManager.Instance.Start();
        stage.App.Play(1);
        Assert.True(UICharacterDialogueWindow.Current.IsWindowVisible());

        // The dialogue is open at this moment, so the scene of the quest takes over from another
        // window and not from a bare game screen.
        journal.questJournal.questsContainer.GetFirstQuestElement()!.OnButtonCompleteClick();
        stage.App.Until(() => !journal.IsWindowVisible(), "the book stays");
        // Looks at each of 120 frames, because a bar that slides in for a moment between two
        // windows would be missed by a single check at the end.
        for (var frame = 0; frame < 120; frame++)
        {
            Assert.False(UIGameWindow.Current!.IsTopShown || UIGameWindow.Current.IsBottomShown);
            stage.App.Step();
        }

        stage.FinishScene();
        // The bars must come back after the scene, or the player would be left without buttons.
        Assert.True(UIGameWindow.Current!.IsTopShown && UIGameWindow.Current.IsBottomShown);
    }

    [Fact]
    public void Killed_in_the_scene_the_quest_begins_anew_by_itself_and_the_journal_tells_of_the_next_one()
    {
        using var stage = new StoryStage("gate", stars: 1);
        stage.OpenJournal();
        stage.PressRow("gate");
        stage.AwaitScene();
        stage.App.Play(2);
        // The star is spent while the scene still plays, so a kill at this point has already cost
        // the player something.
        Assert.Equal(0, stage.Game.GetStars());

        stage.KillAndStart();

        // No row is pressed after the restart and no star is left to pay with. The quest must
        // complete on the strength of the payment made before the kill.
        Assert.Equal((0, Complete, true), (stage.Game.GetStars(), stage.StateOf("gate"), Building.Named("gate")!.IsBuilt()));
        Assert.True(UIGameWindow.Current!.journalBadge.Badge.notifier.Active);
    }

    [Fact]
    public void What_is_left_of_a_past_season_is_not_counted_in_the_journal()
    {
        using var stage = new StoryStage("gate", stars: 1);
        // The 100 of the other currency make its item eligible by amount, so it can be missing
        // from the purse only because its season is over.
        stage.Game.GetProgress().SetHiddenCurrency(100, SoftCurrencyType.Hallowen);
        var shown = stage.OpenJournal().purse.items.Where(x => x.Value.Host.Active).Select(x => x.Key);
        // Order sorts by the numeric values of the enum. The expected list follows those and not
        // the places on the screen.
        Assert.Equal([SoftCurrencyType.Stars, SoftCurrencyType.Coins], shown.Order());
    }

    [Fact]
    public void Without_the_star_the_journal_leads_to_the_next_level()
    {
        using var stage = new StoryStage("gate");
        stage.OpenJournal();

        stage.PressRow("gate");
        stage.App.Press(UIConstants.WINDOW_NOT_ENOUGH_KEYS, "panel/play");

        stage.App.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        // A press without the star must leave the quest as it was, ready to be started later.
        Assert.Equal(Available, stage.StateOf("gate"));
    }

    [Fact]
    public void A_timed_quest_offers_its_speed_up_once_and_can_be_finished_after_a_restart()
    {
        // Both stars go for the quest and 10 of the 50 coins for the speed-up, which gives the 0
        // and 40 checked at the end.
        using var stage = new StoryStage("parlour", stars: 2, coins: 50);
        var row = stage.OpenJournal().questJournal.questsContainer.GetQuestElement("parlour")!;
        Assert.True(row.IsQuestWithTimer() && row.GetQuestFullTime() == row.Quest!.DurationTotal);
        stage.PressRow("parlour");
        stage.AwaitScene();
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        // The offer comes after the scene has been skipped through to its end, so it has to be
        // awaited.
        stage.App.Until(() => !stage.App.IsClosed(UIConstants.POPUP_SPEED_UP), "no offer");
        var offer = UIMainController.Instance.GetWindow<UISpeedUpPopup>(UIConstants.POPUP_SPEED_UP)!;

        // It gets cheaper with time.
        var timed = stage.Story.GetQuestByName("parlour")!;
        // A price holds while at least its timeLeft remains. With R left now, the first entry
        // starts at R - 5 and gives 50. After Play(7) about R - 7 is left, which falls through to
        // the second entry with timeLeft 0 and gives 10.
        ResourceManager.GetGameSettings().speedUpPrices = [new() { timeLeft = timed.GetRemainingTime() - 5, priceValue = 50 }, new() { priceValue = 10 }];
        Assert.Equal(50, timed.GetSkipPrice());
        stage.App.Play(7);
        // The open popup has to refresh its text by itself, as nothing reopens it in between.
        Assert.Equal("10", offer.skipPriceTextElement.Text);

        offer.OnAcceptButtonClick();
        // A second accept must not pay again: 50 - 10 - 10 would leave 30.
        offer.OnAcceptButtonClick();
        stage.KillAndStart();
        stage.OpenJournal();
        // After the speed-up the quest still needs this press to become complete, and the restart
        // must not have lost that it was ready.
        stage.PressRow("parlour");

        Assert.Equal((0, 40, Complete), (stage.Game.GetStars(), stage.Game.GetCoins(), stage.StateOf("parlour")));
    }

    [Fact]
    public void The_speed_up_waits_for_the_journal_that_was_opened_as_the_scene_ended()
    {
        using var stage = new StoryStage("newspaper", stars: 2);
        stage.OpenJournal();
        stage.PressRow("newspaper");
        var talk = stage.App.Await<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE);
        // Runs on every step until the journal is open. It sends the talk away whenever that is
        // fully open and presses the journal button as soon as the lower bar is back, which hits
        // the short gap between the end of the scene and the offer.
        stage.App.Until(() =>
        {
            if (talk.IsWindowCompletelyOpen()) talk.TryCloseWindowByEscapeButton();
            if (UIGameWindow.Current!.IsBottomShown) stage.App.Press(UIConstants.WINDOW_GAME_UI, "elements/books/journal");
            return !stage.App.IsClosed(UIConstants.WINDOW_JOURNAL);
        }, "no journal", seconds: 60);
        // Gives the offer time to come up wrongly. The journal must still be on top afterwards.
        stage.App.Play(3);
        Assert.Equal(UIConstants.WINDOW_JOURNAL, UIMainController.Instance.GetTopActiveWindowNameId());

        // Once the book is closed, the held-back offer has to appear and must not have been
        // dropped.
        stage.App.Escape();
        stage.App.Await<UISpeedUpPopup>(UIConstants.POPUP_SPEED_UP);
    }

    [Fact]
    public void Rows_show_groups_with_their_stages_and_open_events_and_finished_ones_leave()
    {
        using var stage = new StoryStage("gate");
        // Replaces the story with one day of three quests, two of them in the group "water", and
        // an event. The event's "snow" is marked as an event quest and can be listed beside the
        // day's own.
        stage.Story.ReadXml(OneDay(
            Quest("gate") + Quest("pool", "fountain", "groupId='water'") + Quest("fountain", more: "groupId='water'"),
            Event("winter", Quest("snow", more: "eventsquest='true'") + Quest("thaw"))));
        // Kept in a variable so that the season can be switched off later while the same event
        // pack stays in place.
        var season = new SwitchedCondition(true);
        stage.Story.EventPacks["winter"].Conditions = [season];
        var list = stage.OpenJournal().questJournal.questsContainer;
        Assert.Equal(["gate", "pool", "snow"], Rows(list));

        // A grouped row is pressed by its group id, although Rows reports the quest that the group
        // has reached, here "pool".
        stage.PressRow("water");
        stage.App.Until(() => stage.App.IsClosed(UIConstants.WINDOW_JOURNAL), "the journal stays");
        stage.Story.GetQuestByName("gate")!.Start();
        season.On = false;
        stage.OpenJournal();

        // The gate and the pool are done and the season is off, so the group's next stage is the
        // one row left.
        Assert.Equal(["fountain"], Rows(list));
        Assert.Equal("1/2", list.GetQuestElement("water")!.stagesTextElement.Text);
        // Two of the day's three quests are done. The event's quests don't enter this count, or
        // the total would be higher than 3.
        Assert.Equal("2/3", stage.Journal.questJournal.progressText!.Text);
        // The press on "water" closed the book for a scene. Opened again, it must take input.
        Assert.False(stage.Journal.IsInputBlocked);
    }

    [Fact]
    public void When_all_is_told_the_day_is_full_nothing_can_be_started_and_the_hint_leads_to_the_animals()
    {
        using var stage = new StoryStage("fornow");
        stage.Game.Journal.UnlockAnimalArea("zebras");
        var journal = stage.OpenJournal();

        var quests = journal.questJournal;
        // The bar is full although "fornow" is still listed: that row is a closing note and
        // doesn't count as an open task.
        Assert.Equal("3/3", quests.progressText!.Text);
        Assert.Equal(["fornow"], Rows(quests.questsContainer));
        // Without its button panel the row gives the player nothing to press.
        Assert.False(quests.questsContainer.GetQuestElement("fornow")!.buttonPanel.Host.Active);

        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/hint/buttons/areas");
        // The hint's button turns to the area unlocked above, and the hint itself must be hidden
        // there.
        Assert.Equal(("zebras", false), (journal.animalAreaContainer.currentKey, journal._questsHelpers[0].Host.Active));
    }

    [Fact]
    public void When_all_is_told_a_seasons_quest_can_still_be_started()
    {
        using var stage = new StoryStage("fornow");
        // An event without conditions is open, so its quest joins the list beside the closing row.
        stage.Story.EventPacks["winter"].Conditions = [];
        stage.OpenJournal();

        stage.PressRow("snow");
        stage.AwaitScene();

        // The state is Complete as soon as the scene has begun, which is why it can be checked
        // before FinishScene.
        Assert.Equal(Complete, stage.StateOf("snow"));
        stage.FinishScene();
    }

    [Fact]
    public void The_hint_stays_on_its_page_and_covers_neither_the_shop_nor_the_album()
    {
        using var stage = new StoryStage("fornow");
        // With the areas locked there is no animal page to show, and the hint is expected to stay
        // under that tab.
        foreach (var area in stage.Game.Journal.GetAllJournalAnimalAreas()) area.Unlocked = false;
        var journal = stage.OpenJournal("animals");
        var hint = journal._questsHelpers[0];
        List<bool> shown = [hint.Host.Active];
        foreach (var tab in (string[])["shop", "animals", "training", "quests"])
        {
            stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/tabs/" + tab);
            shown.Add(hint.Host.Active);
        }

        // In order: the state on opening, then after shop, animals, training and quests. The shop
        // and training tabs hide the hint, the other two bring it back.
        Assert.Equal([true, false, true, false, true], shown);
        // A lower index among siblings is drawn earlier, so the album covers the hint and not the
        // other way round.
        Assert.True(hint.Transform.Index < journal.album.Transform.Index);
    }

    [Fact]
    public void Locked_tabs_only_tell_when_they_open_and_the_book_opens_where_it_was_closed_or_at_the_quests_when_there_are_new_ones()
    {
        using var stage = new StoryStage("door");
        var journal = stage.OpenJournal("training");
        // Catches the lock in mid-shake. At 0.05 the picture must be turned, and after another 0.5
        // it must rest at exactly 0 again.
        stage.App.Play(0.05f);
        Assert.NotEqual(0, journal.trainingLock.picture.Transform.LocalAngles.Z);
        Assert.Equal("After the quest “Only if you want to”.", journal.trainingLock.Note);
        stage.App.Play(0.5f);
        Assert.Equal(0, journal.trainingLock.picture.Transform.LocalAngles.Z);
        // A press on a locked tab must not be remembered as the last page.
        Assert.Equal(Tabs.Quest, UIQuestJournalWindow.lastTab);

        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/tabs/shop");
        stage.FinishScene();
        UIGameWindow.Current!.ForceOpenJournal();

        // Even when forced open, the book returns to the shop, and just one of the two pages may
        // be active.
        Assert.Equal((Tabs.Shop, true, false), (UIQuestJournalWindow.lastTab, journal._shop.Active, journal._journal.Active));

        journal.CloseWindow();
        UIGameWindow.Current.OpenJournal();
        // The quests listed have been seen by now, so nothing pulls the book away from the shop.
        Assert.Equal(Tabs.Shop, UIQuestJournalWindow.lastTab);

        journal.CloseWindow();
        // As when a star is won for them.
        stage.Game.GetProgress().SeenNews.Clear();
        UIGameWindow.Current.OpenJournal();
        // With the record of seen news emptied, the same quests count as new and win over the
        // remembered shop tab.
        Assert.Equal((Tabs.Quest, false, true), (UIQuestJournalWindow.lastTab, journal._shop.Active, journal._journal.Active));
    }

    [Fact]
    public void An_animal_area_pays_its_quests_with_the_stars_of_its_own_levels()
    {
        // The five stars of the story are there to stay untouched: the area must neither accept
        // nor spend them.
        using var stage = new StoryStage("paddock", stars: 5);
        stage.Game.Journal.UnlockAnimalArea("penguins");
        var journal = stage.OpenJournal("animals");
        Assert.Equal(["penguins", "zebras"], journal.animalAreaContainer.GetAllItems().Keys);
        journal.animalAreaContainer.OnReturnFromQuestJournal();
        // Coming back from the quest page selects an area, and the quests and payments below
        // belong to the one that is active.
        Assert.Equal("penguins", stage.Game.AnimalAreaController.activeData?.key);
        stage.App.Play(1);
        stage.PressRow("drill");
        // Five stars are in hand, yet the notice comes, because the area's own purse is still
        // empty.
        stage.App.Await<UINotEnoughKeysWindow>(UIConstants.WINDOW_NOT_ENOUGH_KEYS);
        stage.FinishScene();

        // CompleteMatch3Level is not told where its level belongs. Type and key have to be set
        // first, so that the win is credited to the penguins.
        LevelLoadController.SetMatch3Type(Match3Type.Area);
        LevelLoadController.SetKey("penguins");
        Assert.True(journal.animalAreaContainer.animalJournal.playButtonPart.Active);
        for (var i = 0; i < 3; i++) stage.Game.CompleteMatch3Level([]);
        stage.OpenJournal("animals");
        stage.PressRow("drill");
        stage.AwaitScene();
        stage.FinishScene();
        stage.KillAndStart();

        var area = stage.Game.AnimalAreaController.GetData("penguins")!;
        // What the three levels brought pays for "drill" and leaves 1, "rescue" opens behind it,
        // and the story's 5 stars are unchanged.
        Assert.Equal((5, 1, Complete, Available), (stage.Game.GetStars(), area.currentCoins, stage.StateOf("drill"), stage.StateOf("rescue")));

        // After the last of its levels no button promises another one.
        LevelLoadController.SetMatch3Type(Match3Type.Area);
        LevelLoadController.SetKey("penguins");
        while (stage.Game.HasLevelIn(Match3Type.Area, "penguins")) stage.Game.CompleteMatch3Level([]);
        var page = stage.OpenJournal("animals").animalAreaContainer.animalJournal;
        // HasLevelIn has turned false for this area, so the page stays on the penguins but loses
        // its play button.
        Assert.Equal(("penguins", false), (page.AnimalArea!.key, page.playButtonPart.Active));
    }

    [Fact]
    public void The_album_shows_who_has_landed_and_escape_or_the_tab_turns_back_to_the_quests()
    {
        using var stage = new StoryStage("gate");
        stage.Game.Journal.UnlockStoryPhoto("grass");
        stage.Game.Journal.UnlockStoryPhoto("puddle");
        stage.Game.Journal.UnlockJournalFriend("etta");
        var journal = stage.OpenJournal();

        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/quests/friends");
        var friends = journal.album.friends.GetAllItems();
        Assert.Equal(("Tansy", "Not met yet"), (friends["tansy"].textElement.Text, friends["lumley"].textElement.Text));
        Assert.True(friends["etta"].Transform.Index < friends["thimble"].Transform.Index);
        // Escape turns the album page back and leaves the journal open, as the next press inside
        // it requires.
        stage.App.Escape();
        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/quests/photos");

        // Locked photos keep their place in the album with the picture switched off, so the filter
        // leaves the two unlocked ones.
        Assert.Equal(["grass", "puddle"], journal.album.photos.GetAllItems().Where(x => x.Value.photoImage.Enabled).Select(x => x.Key));
        // It opens at the newest one.
        Assert.Equal(1 - 5 / 6f, journal.album.photos.Host.Get<ScrollView>()!.Vertical, 0.01f);
        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/tabs/quests");
        Assert.False(journal.album.IsOpen);
    }

    [Fact]
    public void Old_photos_get_their_button_and_show_the_fragments_that_were_found()
    {
        using var stage = new StoryStage("gate");
        // ReadXml also accepts the section itself as the root, without a journal element around
        // it.
        stage.Game.Journal.ReadXml("""
            <historicalphotos>
              <photo id="mill"><fragment id="found" pointx="30" pointy="-20" unlocked="true" /><fragment id="lost" /></photo>
              <photo id="well"><fragment id="lost" /></photo>
            </historicalphotos>
            """);
        var photos = stage.OpenJournal().album.historicalPhotos.GetAllItems();

        stage.App.Press(UIConstants.WINDOW_JOURNAL, "panel/quests/oldPhotos");

        // The missing fragment "lost" must get no picture at all. Single fails if one was made for
        // it, too.
        var fragment = Assert.Single(photos["mill"].fragmentsContainer.GetAllItems()).Value;
        Assert.Equal(new Vector2(30, -20), ((UiRect)fragment.Transform).AnchoredPosition);
        // One found fragment is enough to take the lock off the mill, though the photo isn't
        // whole. The well has none and stays locked.
        Assert.Equal((false, true), (photos["mill"].goLock.Active, photos["well"].goLock.Active));
    }

    [Fact]
    public void The_window_of_a_home_whose_quests_are_done_says_so()
    {
        using var stage = new StoryStage("lessons");
        var window = UIMainController.Instance.GetWindow<UIAnimalAreaWindow>(UIConstants.WINDOW_ANIMAL_AREA)!;
        // The window reads its area when it opens, so this must be set before OpenWindow.
        window.AnimalArea = Building.Named("paddock")!.Object!.Host.Get<AnimalArea>();
        window.OpenWindow();
        Assert.False(window.finished.Active);

        foreach (var quest in stage.Story.GetAnimalAreaPack(window.AnimalArea!.key)!.Quests.Values) quest.Restore(Complete);
        // Restore sets the states without playing anything, and the window is already open, so the
        // test asks for the update itself.
        window.UpdateQuests();
        Assert.Equal((true, "All settled here."), (window.finished.Active, window.finishedText.Text[..17]));

        // Builds the end of the whole story: all quests complete but the one named by maxQuest,
        // which stays available. The text then has to speak of the whole story and not of this
        // home.
        foreach (var quest in stage.Story.AllQuests.Values.Concat(stage.Story.AnimalAreaPacks.Values.SelectMany(x => x.Quests.Values)))
            quest.Restore(quest.Id == ResourceManager.GetGameSettings().maxQuest ? Available : Complete);
        window.UpdateQuests();
        Assert.StartsWith("Everything has landed", window.finishedText.Text);
    }

    [Theory]
    [InlineData(UIConstants.POPUP_DAY_COMPLETE, 40)]
    [InlineData(UIConstants.POPUP_CHAPTER_COMPLETE, 125)]
    public void A_reward_of_the_story_comes_once_and_its_opener_hears_of_the_end(string name, int coins)
    {
        using var stage = new StoryStage("gate");
        var popup = UIMainController.Instance.GetWindow<UIStoryRewardPopup>(name)!;
        popup.chapter = "grass";
        // The day's popup needs a number for its text. The chapter's popup has no such field.
        if (popup is UIDayCompletedRewardPopup day) day.day = 1;
        List<PopupCallbackType> answers = [];

        popup.OpenPopup(x => answers.Add(x.CallbackType));
        popup.OpenWindow();
        if (popup is UIDayCompletedRewardPopup { text: var text }) Assert.StartsWith("Day 1 is done.", text.Text);
        stage.App.Press(name, "panel/take");
        // Closing after the gift was taken must neither pay twice nor call the opener again, hence
        // the single answer below.
        popup.CloseWindow();
        stage.App.Play(0.5f);

        Assert.Equal([PopupCallbackType.Accepted], answers);
        Assert.Equal(coins, stage.Game.GetShownCurrency(SoftCurrencyType.Coins));
        stage.KillAndStart();
        // The check before the restart reads the shown amount, this one the amount that was saved.
        Assert.Equal(coins, stage.Game.GetCoins());
    }

    [Fact]
    public void A_quest_that_has_opened_is_told_as_soon_as_its_scene_and_the_windows_after_it_are_over()
    {
        using var stage = new StoryStage("gate", stars: 1);
        var notice = UIGameWindow.Current!.questNotification;
        stage.OpenJournal();
        stage.PressRow("gate");
        stage.AwaitScene();
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        UIGameWindow.Current.ForceOpenJournal();
        stage.App.Play(5);
        // The news waits while the journal lies over the game, even long after the scene has
        // ended.
        Assert.False(notice.Host.Active);

        // Whoever goes on at once sees it, too.
        stage.Journal.CloseWindow();
        stage.App.Until(() => notice.Host.Active, "no note", seconds: 0.5f);
        Assert.Equal("Bigger than a bathtub", notice.textElement.Text);
    }

    [Theory]
    // It opens with the next day, and with the next chapter.
    [InlineData("meeting", "Three keys")]
    [InlineData("door", "Something in the grass")]
    // It waited for two.
    [InlineData("board", "A cool job")]
    [InlineData("fountain", null)]
    public void The_quest_that_the_end_of_another_one_has_opened_is_told(string questId, string? told)
    {
        using var stage = new StoryStage(questId, stars: 2);
        var notice = UIGameWindow.Current!.questNotification;
        stage.OpenJournal();
        stage.PressRow(questId);
        stage.AwaitScene();
        stage.FinishScene();
        stage.App.Play(1);
        // Null stands for no visible notice, so "fountain" passes if nothing is told. Its old text
        // is not looked at.
        Assert.Equal(told, notice.Host.Active ? notice.textElement.Text : null);
    }

    [Theory]
    [InlineData("parlour", true, false)]
    [InlineData("market", false, true)]
    [InlineData("fornow", false, false)]
    public void The_bar_of_the_day_leads_to_what_really_comes_at_its_end(string questId, bool gift, bool prize)
    {
        using var stage = new StoryStage(questId);
        var page = stage.OpenJournal().questJournal.chapterPage!;
        // Neither picture may be active for "fornow", where no further reward waits, and the two
        // are never expected together.
        Assert.Equal((gift, prize), (page.dayGift.Active, page.chapterPrize.Active));
    }

    [Fact]
    public void All_through_the_story_a_star_stands_over_each_building_that_a_listed_quest_is_about_and_nowhere_else()
    {
        using var stage = new StoryStage("fornow");
        var areas = AreaController.Instance!;
        // Opens every area up front, so that a missing star can't be put down to a locked part of
        // the map.
        foreach (var area in areas.listAreaItem) areas.TryUnlockArea(area.Match3Type, area.Key, area.Level);
        var pins = App.Find<UIQuestPinManager>()!;
        stage.Story.Initialize();
        foreach (var day in stage.Story.Chapters.Values.SelectMany(x => x.Days.Values))
        {
            stage.Story.GoTo(day.ParentChapter.Id, day.Id);
            // Goes on until the day has nothing available. Each pass completes the first quest,
            // which may open others, and without that step the loop would not end.
            while (day.GetAvailableQuests() is [var first, ..] listed)
            {
                // Lets the pins catch up with the changed list before they are compared with it.
                stage.App.Play(0.6f);
                var pinned = pins.clouds.FindAll(x => x != null && x.Host.Active);
                Assert.All(pinned, x => Assert.Contains(x.Quest, listed));
                foreach (var quest in listed)
                {
                    // SingleOrDefault also throws if two stars stand for the same quest.
                    var pin = pinned.SingleOrDefault(x => x.Quest == quest);
                    var built = BuiltBy(quest);
                    // A missing star is right only for a quest that builds nothing. If there is a
                    // star and something is built, it must point at one of those buildings.
                    if (pin == null) Assert.True(built.Count == 0, $"no star for {quest.Id}");
                    else if (built.Count > 0) Assert.Contains(UIQuestPin.PlaceOf(quest)!.buildingName, built);
                }

                first.Restore(Quest.State.Complete);
            }
        }

        stage.App.Play(0.6f);
        Assert.Empty(pins.clouds);
    }

    /// <summary>Without what only lies there for a while.</summary>
    static List<string> BuiltBy(Quest quest) =>
    [
        .. new[] { quest.ActionsOnStart, quest.ActionsOnFinish }.Where(x => x != "")
            .SelectMany(x => ((QuestObject)AssetBundlesLoader.GetDatacard(ActionManager.QuestFolder, x)!).stage)
            .SelectMany(x => x.action).OfType<BuildingBaseNode>().Select(x => x.BuildingName)
            .Where(x => Assets.Load<TownMap>("Town/map")!.buildings.Find(plot => plot.id == x)?.kind != TownMap.PlotKind.Season),
    ];

    [Fact]
    public void A_notice_stays_until_it_could_be_read()
    {
        using var stage = new StoryStage("gate");
        var notice = UIGameWindow.Current!.questNotification;

        notice.ShowNotification(stage.Story.GetQuestByName("gate")!, 2, right: false);
        var journal = stage.OpenJournal();
        stage.App.Play(5);
        // Under the journal the notice stays fully slid in, although Play(5) is more than it gets
        // once the book is closed.
        Assert.Equal(notice.leftActivePosition, notice.elementRectTransform.AnchoredPosition);

        journal.CloseWindow();
        stage.App.Play(0.5f);
        Assert.Equal(notice.leftActivePosition, notice.elementRectTransform.AnchoredPosition);
        stage.App.Play(2);
        Assert.False(notice.Host.Active);
    }

    /// <summary>
    /// Ids of the rows in the order in which they lie under the root. A group's row gives its
    /// current quest, and a row made twice shows up twice.
    /// </summary>
    static string[] Rows(UIQuestsContainer list)
    {
        List<UIQuestElement> rows = [];
        list.elementsRoot.Host.FindAll(rows);
        return [.. rows.Select(x => x.Quest!.Id)];
    }

    [Fact]
    public void A_new_quest_gets_its_row_once_and_its_notice_rests_between_two_slides()
    {
        using var stage = new StoryStage("gate");
        var (notice, day) = (UIGameWindow.Current!.questNotification, stage.Story.GetCurrentDay()!);
        notice.ShowNotification(day.Quests["gate"], 1, right: true);
        Assert.True(notice.IsTweenerPlaying());
        // Just past the slide in and still before the slide out, when the notice must be visible
        // but at rest.
        stage.App.Play(notice.animDuration + 0.5f);
        Assert.True(notice.Host.Active && !notice.IsTweenerPlaying());

        var list = stage.OpenJournal().questJournal.questsContainer;
        list.RemoveAllQuests();
        list.AddNewQuest(day.QuestGroups["gate"]);
        // The group already has a row, so adding it again must change nothing.
        list.AddNewQuest(day.QuestGroups["gate"]);

        Assert.Equal(["gate"], Rows(list));
    }
}
