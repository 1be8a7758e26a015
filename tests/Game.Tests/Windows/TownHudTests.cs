/*
 * Checks the town's HUD as a player meets it: which buttons and panels show, what they open, and
 * when they refuse a click. Each case gets a HeadlessGame of its own, and most begin with EnterAt,
 * which enters the town, clears away the greetings and only then sets the level. After that a test
 * presses parts by their path or calls the HUD, lets game time pass and reads the result. Time
 * matters throughout, because panels slide, fade and ignore input for a while, so the seconds
 * given to Play are part of what is tested.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class TownHudTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each case, so no progress carries
    /// over from one to another.
    /// </summary>
    readonly HeadlessGame game = new();

    /// <summary>
    /// Looked up at each use, so after a restart within a test it gives the HUD of the new game.
    /// </summary>
    static UIGameWindow Hud => UIGameWindow.Current!;

    [Theory]
    [InlineData("elements/top/settings", "Settings")]
    [InlineData("elements/books/journal", "Journal")]
    [InlineData("elements/books/bag", "BackPack")]
    [InlineData("elements/next/play", "TasksForLevel")]
    [InlineData("elements/next/area/tasks", "TaskPopup")]
    [InlineData("elements/sides/right/strongbox", "StrongboxPopup")]
    [InlineData("elements/sides/right/free/waiting", "BoxFreeBoxPopup")]
    public void A_button_opens_its_window_and_the_panels_return_when_that_closes(string button, string window)
    {
        // A new player lacks several of these buttons, such as the strongbox, so the cases run at
        // a level that has them all.
        EnterAt(level: 24);

        game.Press("GameUI", button);
        game.Await<UIBaseWindow>(window);
        // Only the bottom is checked, because the top may stay: the journal leaves it shown.
        Assert.False(Hud.IsBottomShown);

        game.Escape();
        game.Until(() => Hud is { IsTopShown: true, IsBottomShown: true }, "the panels stay away", seconds: 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_journal_has_counters_of_its_own_so_those_of_the_town_fade()
    {
        EnterAt(level: 24);
        game.Press("GameUI", "elements/books/journal");
        game.Await<UIBaseWindow>("Journal");
        game.Play(0.5f);
        // The top still counts as shown; it is the purse's group alone that has become
        // transparent.
        Assert.Equal((true, 0), (Hud.IsTopShown, Hud.purse.Host.Get<UiGroup>()!.Alpha));

        game.Escape();
        game.Play(1);
        Assert.Equal(1, Hud.purse.Host.Get<UiGroup>()!.Alpha);
    }

    [Fact]
    public void A_window_that_closes_gives_back_no_panels_that_somebody_else_has_sent_away()
    {
        EnterAt(level: 2);
        game.Press("GameUI", "elements/top/settings");
        game.Await<UISettingsWindow>("Settings");

        // The panels are sent away a second time while the window is still open. Closing it may
        // undo only its own hiding, so both must stay away.
        Hud.HideHUD();
        game.Escape();
        game.Play(1);

        Assert.False(Hud.IsTopShown || Hud.IsBottomShown);
    }

    /// <summary>
    /// An area spans ten levels. At level 14 the second area, which begins with 11, has 3 of its 10
    /// levels behind it, so the bar stands at 0.3.
    /// </summary>
    [Theory]
    [InlineData(1, "0/10", 0)]
    [InlineData(11, "0/10", 0)]
    [InlineData(14, "3/10", 0.3f)]
    public void The_bar_shows_the_way_through_the_area(int level, string text, float share)
    {
        EnterAt(level);
        // Until the next area is unlocked, level 11 still counts as the full end of the first one.
        if (level == 11) Assert.Equal("10/10 levels", Hud.LevelProgressTextElement.Text);
        AreaController.Instance!.TryUnlockArea(Match3Engine.Match3Type.Default, "", level);
        Hud.UpdateLevelMatch3();

        Assert.Equal((text + " levels", $"Level {level}"), (Hud.LevelProgressTextElement.Text, Hud.CurrentLevelTextElement.Text));
        Assert.Equal(share, Hud.MapProgress.Fill, 3);
    }

    [Fact]
    public void The_area_has_one_name_beside_the_play_button_and_in_its_window()
    {
        EnterAt(level: 14);
        game.Press("GameUI", "elements/next/area/tasks");

        Assert.Equal(game.Await<UITaskPopup>("TaskPopup").areaName.Text, Hud.areaName.Text);
    }

    /// <summary>
    /// One or two found parts are listed as 101 and 102. With three the list is empty and the whole
    /// division 3 / 3 counts one finished prop, whereas 0, 1 and 2 give 0. The last case differs
    /// only in its level, 131, by which the fruit is sorted too.
    /// </summary>
    [Theory]
    [InlineData(0, "Three parts")]
    [InlineData(1, "Two more parts")]
    [InlineData(2, "The last part")]
    [InlineData(3, "All three are found. The rest is only fruit")]
    [InlineData(3, "All three are found, and all the fruit is sorted", 131)]
    public void The_window_of_the_area_tells_how_many_parts_are_still_to_be_found(int found, string hint, int level = 7)
    {
        EnterAt(level);
        (game.Progress.ListDebris, game.Progress.PropCount) = (found is 1 or 2 ? [.. new[] { 101, 102 }.Take(found)] : [], found / 3);
        game.Press("GameUI", "elements/next/area/tasks");

        Assert.StartsWith(hint, game.Await<UITaskPopup>("TaskPopup").fragments.hint.Text);
    }

    [Fact]
    public void A_new_player_sees_nothing_of_a_locked_feature()
    {
        EnterAt(level: 1);
        Assert.False(Hud.areaName.Host.ActiveInScene);

        // The names are sorted before the comparison, so the expected list has to be in
        // alphabetical order.
        Assert.Equal(["coins", "journal", "lives", "play", "settings", "share", "stars"], Buttons().Select(x => x.Name).Order());
    }

    [Theory]
    [InlineData(1024, 768, true)]
    [InlineData(1280, 720, true)]
    [InlineData(1280, 720, false)]
    [InlineData(2520, 1080, false)]
    public void With_every_button_shown_none_covers_another_or_leaves_the_screen_and_a_new_quest_stands_beside_them(int width, int height, bool right)
    {
        EnterAt(level: 24);
        ((QuietGraphics)App.Current.Platform.Graphics).Screen = new Vector2(width, height);
        Hud.eventsTimer.StopUpdater();
        // Switches on each button whatever the level allows, since the fullest screen is the one
        // where they are most likely to collide.
        foreach (var panel in new[] { "top", "books", "sides/left", "sides/right", "purse" })
            for (var (parent, i) = (Hud.Transform.Child("elements/" + panel)!, 0); i < parent.ChildCount; i++)
                parent.Child(i)!.Host.SetActive(true);
        // Filled up to four badges. The loop ends because each new badge becomes a child of the
        // container that is being counted.
        var offers = Hud.Transform.Child("elements/sides/offers")!;
        while (offers.ChildCount < 4) Templates.Make("OfferBadge", offers);
        Hud.questNotification.ShowNotification(QuestSystem.Instance!.GetQuestByName("gate")!, 3, right);
        game.Play(1);

        // The quest's notice is added to the buttons as one more area, so it is held to the same
        // rules. The tasks button is left out of the comparison.
        var areas = Buttons().Where(x => x.Name != "tasks").Select(x => (x.Name, Area: OnScreen((UiRect)x.Transform)))
            .Append((Name: "the new quest", Area: OnScreen(Hud.questNotification.elementRectTransform))).ToList();
        foreach (var (name, area) in areas)
        {
            Assert.True(area is { X: >= 0, Y: >= 0 } && area.XMax <= width && area.YMax <= height, $"{name} leaves the screen");
            // The comparisons are strict, so areas may touch: one that ends at 100 doesn't cover
            // one that begins at 100.
            foreach (var other in areas.Where(x => x.Area != area))
                Assert.False(area.X < other.Area.XMax && other.Area.X < area.XMax && area.Y < other.Area.YMax && other.Area.Y < area.YMax,
                    $"{name} covers {other.Name}");
        }
    }

    [Fact]
    public void The_settings_keep_a_new_name_and_the_switch_of_the_reminders()
    {
        EnterAt(level: 24);
        game.Progress.EverShowInputDialog = true;
        game.Press("GameUI", "elements/top/settings");
        var settings = game.Await<UISettingsWindow>("Settings");
        // Remembered before the switch is pressed, as the test asks for the opposite after the
        // restart, whatever the default is.
        var reminders = settings._pushEnableToggle.Value;
        game.Press("Settings", "panel/push/switch");
        game.Press("Settings", "panel/player/rename");
        // The name holds an opening tag on purpose: it must come back as the characters that were
        // typed, not as formatting.
        game.Await<UIUserInputWindow>("UserInput").inputField.Text = "<b>Wren";
        game.Press("UserInput", "panel/submit");
        game.Close();

        // The game was closed and is entered again, so what is read from here on has been stored.
        // The window is fetched anew, because the old one belonged to the game that ended.
        game.EnterTown();
        ClearScreen();
        game.Press("GameUI", "elements/top/settings");
        settings = game.Await<UISettingsWindow>("Settings");

        Assert.Equal("<b>Wren", Markup.Plain(settings.nameText.Text));
        Assert.Equal(!reminders, settings._pushEnableToggle.Value);
        Assert.False(settings.helpButton.Active || settings.linkButtons.Any(x => x.Active), "a link without an address is shown");
    }

    [Fact]
    public void A_click_for_what_was_there_before_hits_no_panel_that_comes_back_and_nothing_behind_it()
    {
        EnterAt(level: 2);
        var (play, view) = (Hud.Play.Transform, CameraController.Instance!);
        Hud.HideHUD();
        game.Play(3);
        var before = view.Transform.Position;
        Hud.ShowHUD();
        // Shortly after the call the panels are still on their way back, and a press at the play
        // button must neither open its window nor reach the town behind it.
        game.Play(0.2f);
        var middle = play.Host.FindUp<Canvas>()!.ToScreen(((UiRect)play).Center);
        // A drag rather than a click, because a press that fell through to the town would move the
        // camera and so give itself away.
        game.Drag(middle, middle - new Vector2(300, 0), hold: 0.05f);
        game.Play(0.5f);
        Assert.Equal(before, view.Transform.Position);
        Assert.True(UIMainController.Instance.IsScreenFree());
        // The same button has to work once the panels have settled, or a HUD that stayed deaf
        // would pass the test.
        game.Press(play);
        game.Play(0.5f);
        Assert.False(UIMainController.Instance.IsScreenFree());
    }

    [Fact]
    public void After_a_talks_last_word_no_hand_moves_the_town_until_the_panels_answer()
    {
        EnterAt(level: 8);
        var (part, view) = ((UiRect)Hud.Transform.Child("elements/next/area/tasks")!, CameraController.Instance!);
        // Measured once, while the panels are at rest, so each round drags from the same point
        // although the button is away during the talk.
        var panel = part.Host.FindUp<Canvas>()!.ToScreen(part.Center);
        // About twelve rounds, each starting the drag 0.1 seconds later after the last word, to
        // leave no gap between the end of the talk and the answer of the panels.
        for (var seconds = 0f; seconds < 1.2f; seconds += 0.1f)
        {
            game.Game.Run(ActionManager.Instance!.StartInputDialogStageLevel8(userInput: true));
            for (var line = 0; line < 2; line++)
            {
                game.Until(() => UICharacterDialogueWindow.Current is { WaitsForAccept: true, IsTyping: false }, "nobody speaks");
                game.Escape();
            }

            game.Play(seconds);
            var before = view.GetPosition();
            game.Drag(panel, panel - new Vector2(200, 0), hold: 0.05f);
            Assert.Equal((seconds, before), (seconds, view.GetPosition()));
            // The next round starts the same talk again, so this one has to be over first.
            game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end");
        }

    }

    /// <summary>The area's button stands where the arrow was.</summary>
    [Theory]
    [InlineData("area/tasks", 0, false)]
    [InlineData("area/tasks", 1.4f, false)]
    [InlineData("area/tasks", 1.6f, true)]
    [InlineData("play", 0.05f, true)]
    public void A_click_too_many_after_a_talk_opens_nothing_and_play_works_at_once(string button, float seconds, bool opens)
    {
        EnterAt(level: 8);
        game.Game.Run(ActionManager.Instance!.StartInputDialogStageLevel8(userInput: true));
        for (var line = 0; line < 2; line++)
        {
            game.Until(() => UICharacterDialogueWindow.Current is { WaitsForAccept: true, IsTyping: false }, "nobody speaks");
            game.Escape();
        }

        // Both conditions are needed, because the bottom may count as shown while its animation
        // still runs. The seconds of each case are counted from here: the area's button ignores a
        // press at 1.4 and answers at 1.6, while play answers after 0.05.
        game.Until(() => Hud.IsBottomShown && !Hud.bottomRightElementsAnimation.IsAnimationPlaying(), "the panels don't come back");
        game.Play(seconds);
        game.Press("GameUI", "elements/next/" + button);
        Assert.Equal(!opens, UIMainController.Instance.IsScreenFree());
    }

    [Fact]
    public void A_count_lights_the_badges_above_it_until_it_is_cleared()
    {
        EnterAt(level: 1);
        var counters = UINotificationController.Current!;
        var badge = Hud.journalBadge.Badge;
        // Clears what the new game may have counted already, so the sums below start from nothing.
        counters.RemoveNotifier(UINotificationNames.Names.JournalNode);

        counters.AddNotifier(UINotificationNames.Names.JournalNode, 3);
        counters.AddNotifier(UINotificationNames.Names.AreasMenu, 1);
        counters.AddNotifier(UINotificationNames.Names.PhotosNode, 9);
        // The journal's badge adds up what lies below it: 3 and 1 make 4, and the 9 of the photos
        // isn't part of it.
        Assert.Equal("4", badge.number.Text);
        counters.RemoveNotifier(UINotificationNames.Names.JournalNode);
        // With only the areas' count of 1 left, the badge shows a mark instead of a number.
        Assert.Equal("!", badge.number.Text);
        counters.RemoveNotifier(UINotificationNames.Names.AreasMenu);
        Assert.False(badge.notifier.Active);

        // After this the badge is no longer tied to the counters, so a count that lit it before
        // leaves it dark.
        counters.ClearNotificationObjects();
        counters.AddNotifier(UINotificationNames.Names.JournalNode, 3);
        Assert.False(badge.notifier.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_seen_in_the_journal_is_no_news_after_a_restart_but_a_star_is(bool isKilled)
    {
        EnterAt(level: 2);
        QuestSystem.Instance!.GetQuestByName("gate")!.MakeAvailable(execute: false);
        game.Play(1.2f);
        Assert.True(HasNews());
        game.Press("GameUI", "elements/books/journal");
        game.Await<UIQuestJournalWindow>("Journal");
        // A killed game gets no chance to save on its way out, so what was seen must have been
        // stored when the journal opened.
        if (isKilled) game.Kill();
        else game.Close();

        game.EnterTown();
        Assert.False(HasNews());
        // A star gives the player something new to spend, so the badge must light again although
        // the quest has been seen.
        GameController.Instance!.CompleteMatch3Level(starsReward: 1, coinsReward: 0);
        game.Play(1.2f);
        Assert.True(HasNews());

        static bool HasNews() => Hud.journalBadge.Badge.notifier.Active;
    }

    [Fact]
    public void Top_and_bottom_leave_and_return_each_by_itself()
    {
        EnterAt(level: 1);
        // Hiding and showing are crossed over, so a call that touched the other half as well would
        // show up in one of the pairs.
        Hud.HideTopElements();
        Assert.Equal((false, true), (Hud.IsTopShown, Hud.IsBottomShown));

        Hud.HideBottomElements();
        Hud.ShowTopElements();
        Assert.Equal((true, false), (Hud.IsTopShown, Hud.IsBottomShown));

        Hud.ShowBottomElements();
        Assert.True(Hud.IsTopShown && Hud.IsBottomShown);
    }

    [Fact]
    public void The_play_button_glints_only_during_its_jump_each_time()
    {
        EnterAt(level: 2);
        // Done twice, because the material is taken away after the first jump and has to be set
        // again for the second.
        for (var win = 0; win < 2; win++)
        {
            Hud.DoPlayBtnTween(null);
            game.Play(0.3f);
            // After 0.3 seconds the shine is about halfway across, and at 0.8 seconds the material
            // must be gone.
            Assert.Equal(0.5f, Hud.sweepImg.Material!.Get("_ShineLocation"), 0.1f);
            game.Play(0.5f);
            Assert.Null(Hud.sweepImg.Material);
        }
    }

    [Fact]
    public void A_random_prompt_comes_whether_it_is_due_or_not()
    {
        EnterAt(level: 1);
        var prompts = ResourceManager.GetTooltipsAsset()!.tooltips;
        prompts.Clear();
        // The reminder prompt asks for level 99 while the player is at level 1, so it isn't due,
        // and yet its window is the one awaited.
        prompts.AddRange(new Tooltips.TooltipPushEnable { levelInfo = new() { match3Level = 99 } }, new Tooltips.TooltipFollowUs());

        Tooltips.TooltipsController.Instance!.ShowRandomTooltip();

        game.Await<UIBaseWindow>(UIConstants.POPUP_PUSH_ENABLE);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Buttons found below the HUD's elements, without those whose group is the map in the centre,
    /// which would otherwise count as part of the panels.
    /// </summary>
    static List<Button> Buttons()
    {
        var all = new List<Button>();
        Hud.hudElements.FindAll(all);
        return all.FindAll(x => x.Host.FindUp<UiGroup>() != Hud.centerMap);
    }

    static Rect OnScreen(UiRect rect)
    {
        // Corners 0 and 2 lie opposite each other, so these two, turned into screen points, are
        // enough to span the rectangle.
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        var canvas = UIMainController.Instance.canvasScaler;
        return Rect.Between(canvas.ToScreen(corners[0]), canvas.ToScreen(corners[2]));
    }

    /// <summary>
    /// The level is set only after the greetings are gone, and directly in the progress, so the HUD
    /// doesn't learn of it by itself. The two update calls have to follow the assignment, or the
    /// buttons and the play button's text would still show the old level.
    /// </summary>
    void EnterAt(int level)
    {
        game.EnterTown();
        ClearScreen();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
        Hud.UpdateElements();
        Hud.DoUpdatePlayBtnLevelUI();
        game.Play(0.5f);
    }

    /// <summary>Past the first scene and whatever greets the player.</summary>
    void ClearScreen()
    {
        // Asks for a row of quiet checks a quarter of a second apart, as one scene or window may
        // follow another after a pause. An undisturbed start needs six, or 1.5 seconds. After a
        // disturbance the count is set to 0 and raised to 1 by the loop, so five more are needed.
        for (var calm = 0; calm < 6; calm++)
        {
            game.Play(0.25f);
            if (!ActionManager.IsPlaying && UIMainController.Instance.IsScreenFree()) continue;
            // Keeps a window that can't be escaped from holding the test forever: it fails once
            // the game's clock reaches 120.
            Assert.True(Clock.Now < 120, "the screen never gets free");
            calm = 0;
            game.Escape();
        }
    }
}
