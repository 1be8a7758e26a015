/*
 * Builds small scenes from nodes and checks how the ActionManager plays, skips, pauses, replaces
 * and ends them, and what they leave on the screen and in the save. The constructor brings a new
 * player past the first scene; a test then hands its stages to Play, moves time on with Game.Step,
 * Game.Play or Game.Until, and reads the manager, the dialogue window or Game.Errors. The last
 * test plays nothing and asks condition nodes about the state of the town.
 */
using System.Linq;
using Xunit;
using static Brisvale.Game.Tests.Audience;

namespace Brisvale.Game.Tests;

/// <summary>Hand-made scenes in the real town, after the first scene of the story.</summary>
public sealed class CutsceneTests : IDisposable
{
    readonly Audience player = new();

    public CutsceneTests()
    {
        player.SitThrough(skip: true);
        // Set after the first scene is over. At scale 1 the durations in the nodes and the seconds
        // given to Game.Play and Game.Until are the same.
        Clock.Scale = 1;
    }

    HeadlessGame Game => player.Game;

    static int Coins => Reported.Currencies()[(int)SoftCurrencyType.Coins];

    /// <summary>
    /// The pause holds the scene until a key is pressed, so the line stays up for the test to look
    /// at.
    /// </summary>
    static ActionNode[] Line(string key) => [new ShowTextNode { CharacterName = "tansy", Text = key }, new PauseNode { WaitForAnyKey = true }];

    [Fact]
    public void A_scene_that_ends_while_a_level_loads_is_saved()
    {
        Play(Line("A"));
        Game.Game.AddCurrency(5, SoftCurrencyType.Coins);
        var coins = Coins;
        SceneLoader.Instance!.LoadMatch3();
        Game.Step();
        // One step after the call the level is still loading. The game is then killed, not closed,
        // so the 5 coins survive only if the end of the scene has saved them.
        Manager.Stop();

        Game.Kill();
        Game.EnterTown();
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void Every_kind_of_node_can_be_played_and_skipped_even_with_nothing_filled_in()
    {
        Clock.Scale = 12;
        // Found by reflection, so a new kind of node is tested without being listed here; it needs
        // a constructor without parameters. StartMatch3Node is left out because it leaves the town
        // for a level.
        var kinds = typeof(ActionNode).Assembly.GetTypes().Where(x => x.IsSubclassOf(typeof(ActionNode)) && !x.IsAbstract && x != typeof(StartMatch3Node));
        foreach (var kind in kinds)
        {
            foreach (var skip in new[] { false, true })
            {
                // The second stage clears away a dark screen or cutscene frame that the node may
                // have left, so that the next kind starts clean.
                Play([(ActionNode)Activator.CreateInstance(kind)!], [new HideBlackoutScreenNode(), new HideCutSceneNode()]);
                if (skip) Manager.NextStage();
                player.SitThrough(skip: false);
                // A node with nothing filled in may report an error, but it must neither hang nor
                // throw.
                Assert.DoesNotContain(Game.Errors, x => x.Contains("doesn't end") || x.Contains("Exception"));
            }
        }
    }

    [Fact]
    public void The_first_press_shows_the_whole_line_with_the_name_as_typed_and_the_second_goes_on()
    {
        // The name holds things that look like tags. They must come out as typed, so they are
        // still there after Markup.Plain has removed the real markup.
        Game.Game.SetUserInput("name", "<b>Al</color> >:)");
        Play([new ShowCutSceneNode(), .. Line("NameKnown.2"), new HideTextNode(), new HideCutSceneNode()]);
        Game.Until(() => Dialogue.WaitsForAccept, "no line");
        Assert.True(Dialogue.IsTyping && Dialogue.DialogueBubble!.Host.Active);

        Game.Click(new Vector2(300, 500));
        Assert.Equal("Our friend has a name. Now I can wave properly. Good morning, <b>Al</color> >:).", Markup.Plain(Dialogue.dialogueTextElement.Text));
        // No part of the line may be left in the fully transparent colour once the whole of it is
        // shown.
        Assert.DoesNotContain("#00000000", Dialogue.dialogueTextElement.Text);
        // A second later the line still waits: the first press has completed the text and not
        // moved the scene on as well.
        Game.Play(1);
        Assert.True(Dialogue.WaitsForAccept);

        Game.Escape();
        Game.Until(() => !ActionManager.IsPlaying, "the scene doesn't go on", seconds: 2);
        Assert.True(UIGameWindow.Current!.IsBottomShown);
    }

    [Fact]
    public void Skipping_twice_gives_once_and_leaves_no_dark_screen_or_frozen_camera()
    {
        var coins = Coins;
        // The blackout takes 9 seconds, so the gift and the letter behind it haven't had their
        // turn when the skip comes. Skipping must carry them out all the same, and the second skip
        // must not do so again.
        Play(
        [
            new ShowCutSceneNode(), new CameraNode { x = 9, DoNotWaitForFinish = true },
            new BlackoutScreenNode { Duration = 9 }, new HideBlackoutScreenNode(),
            new GiftActionNode { giftsName = "Coins100" }, new AddMailNode { mailName = "Welcome" }, new HideTextNode(),
        ]);
        Game.Until(() => UIGameWindow.Current!.blackoutScreen.Host.Active, "no blackout");
        Manager.SkipDialogActions();
        Manager.SkipDialogActions();
        Game.Until(() => !ActionManager.IsPlaying, "the skip is slow", seconds: 0.5f);

        Assert.Equal(coins + 100, Coins);
        Assert.Single(MailManager.Instance!.mails, "Welcome");
        Assert.False(UIGameWindow.Current!.blackoutScreen.Host.Active || CameraController.Instance!.IsFreezed);
    }

    [Fact]
    public void An_empty_stage_and_a_popup_that_closes_without_an_answer_hold_nothing_up()
    {
        var ends = 0;
        Play([], [new OpenPopupNode { NameId = UIConstants.POPUP_USER_INPUT }], []);
        ActionManager.AddOnFinishCallback(() => ends++);
        var popup = Game.Await<UIPopupWindow>(UIConstants.POPUP_USER_INPUT);
        // While the popup is open the scene has to wait; the empty stage before it must already
        // have been passed.
        Game.Play(1);
        Assert.True(ActionManager.IsPlaying);

        popup.CloseWindow();
        Game.Until(() => !ActionManager.IsPlaying, "the scene hangs", seconds: 2);
        // Stopping a scene that is already over must not run its callback a second time.
        Manager.Stop();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_scene_that_hangs_is_moved_on_but_a_reader_has_all_the_time()
    {
        Clock.Scale = 60;
        Play([new ShowCutSceneNode(), .. Line("NameKnown.2"), new HideTextNode(), new PauseNode { Duration = 1e6f }, new HideCutSceneNode()]);
        // Patience counts in scene time and Game.Play in unscaled seconds, hence the division: at
        // scale 60 one second played is a minute of the scene. Three times the patience passes
        // here, and the line still waits for its reader.
        Game.Play(3 * ActionManager.Patience / Clock.Scale);
        Assert.True(Dialogue.WaitsForAccept);

        Dialogue.AcceptButtonClick();
        Game.Until(() => !ActionManager.IsPlaying, "the scene hangs", seconds: 2 * ActionManager.Patience / Clock.Scale);
        // The pause of a million seconds is cut short and reported once, by the name of its
        // action; the long wait for the reader is not reported.
        Assert.Contains("ActionPause", Assert.Single(Game.Errors));
    }

    [Fact]
    public void Bubbles_are_used_again_and_go_with_a_scene_that_is_replaced()
    {
        List<UIBubble> Bubbles(bool hidden)
        {
            List<UIBubble> found = [];
            UIGameWindow.Current!.bubbles.Host.FindAll(found, hidden);
            return found;
        }

        // Doesn't hold up the stage, so the bubbles of one scene are on the screen together.
        ActionNode Says(string who) => new ShowBubbleTextNode { CharacterName = who, TextKey = "HelloFinish.5", Duration = 30, DoNotWaitForFinish = true };
        ActionNode[] talk = [Says("tansy"), Says("osgood"), Says("nobody"),
            new ShowBubbleIconsNode { CharacterName = "tansy", Duration = 30, icons = [ShowBubbleIconsNode.Icon.none, ShowBubbleIconsNode.Icon.house] }];
        Game.Game.DisableCharacters();
        Play(talk);
        Game.Step(9);
        // Four bubbles are asked for, and one of them doesn't appear.
        Assert.Equal(3, Bubbles(hidden: false).Count);
        // The bubble has three places for icons: none leaves the first one off, house fills the
        // second, and the third has no entry.
        Assert.Equal([false, true, false], Bubbles(hidden: false).OfType<UIIconsBubble>().Single().icons.Select(x => x.Host.Active));
        var made = Bubbles(hidden: true).Count;

        Play(talk);
        // Checked before any step is made: the old bubbles have to go at the moment of
        // replacement, not when their 30 seconds are over.
        Assert.Empty(Bubbles(hidden: false));
        Game.Step(9);
        // Counts the hidden ones too. The same number as after the first scene means that the
        // second took over existing bubbles and made no new ones.
        Assert.Equal(made, Bubbles(hidden: true).Count);
    }

    [Fact]
    public void A_scene_that_starts_a_level_takes_its_bubble_off_the_board()
    {
        Play([new ShowBubbleTextNode { CharacterName = "tansy", TextKey = "HelloFinish.5", Duration = 30, DoNotWaitForFinish = true },
            new StartMatch3Node { Level = 1 }]);
        Game.Step(2);
        var bubble = UIGameWindow.Current!.bubbles.Host.Find<UIBubble>()!;
        Game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        Assert.False(bubble.Host.ActiveInScene);
        // The scene is on hold during the level, not over.
        Assert.True(Manager.IsRunning && Manager.IsPaused);
    }

    [Fact]
    public void The_name_is_asked_for_and_kept()
    {
        InvokeHelper.Invoke(Manager.StartInputDialogStageLevel8(userInput: false));
        // Presses on until the question is there. The window is checked first, so the skip can't
        // answer the question itself; the wait also ends when there is nothing left to respond to
        // and no scene plays, and then Await reports the missing window.
        Game.Until(() => !Game.IsClosed(UIConstants.POPUP_USER_INPUT) || !player.Respond(skip: true) && !ActionManager.IsPlaying, "no question");
        var question = Game.Await<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT);
        App.Current.Input.Type("Mira");
        Game.Step();
        question.OnSubmitButtonClick();
        player.SitThrough(skip: true);

        Game.Kill();
        Game.EnterTown();
        Assert.Equal(("Mira", true), (Game.Game.GetUserInput("name"), Game.Progress.EverShowInputDialog));
    }

    [Fact]
    public void The_greeting_waits_five_seconds_for_a_profile_and_no_longer()
    {
        // A profile request whose answer never arrives, so the greeting can begin only by running
        // out of time: not yet at 4.8 seconds, but by 5.2.
        Manager.RequestProfile = () => () => false;
        InvokeHelper.Invoke(Manager.StartInputDialogStageLevel8(userInput: true));
        Game.Play(4.8f);
        Assert.False(ActionManager.IsPlaying);
        Game.Play(0.4f);
        Assert.True(ActionManager.IsPlaying);
    }

    /// <summary>
    /// Each case pairs a node with the answer expected of it. Fields left out count with their
    /// defaults: gate holds without isComplete because that quest is still open, and a streak
    /// without minValue holds at zero. An unknown building gives false even when asked whether it
    /// is not built.
    /// </summary>
    [Fact]
    public void Conditions_tell_the_state_of_the_town()
    {
        (bool Holds, ConditionNode Node)[] cases =
        [
            (true, new CompleteQuestConditionNode { QuestName = "hello", isComplete = true }),
            (true, new CompleteQuestConditionNode { QuestName = "gate" }),
            (false, new CompleteQuestConditionNode { QuestName = "unknown" }),
            (true, new BuildingCompliteNode { buildingName = "gate", isBuilded = false }),
            (false, new BuildingCompliteNode { buildingName = "unknown", isBuilded = false }),
            (true, new BuildingCurrentSkinNode { buildingName = "Board", buildingCurrentSkin = "built" }),
            (true, new HasCharacterNode { CharacterName = "osgood" }),
            (true, new HasCharacterNode { CharacterName = "quentin", IsExist = false }),
            (true, new AnimatorBoolNode { CharacterName = "osgood", Animation = "sleep" }),
            (false, new AnimatorBoolNode { CharacterName = "quentin", Animation = "sleep" }),
            (true, new CharacterSkinConditionNode { CharacterName = "osgood", SkinName = "apron", Exists = true }),
            (false, new CharacterSkinConditionNode { CharacterName = "osgood", SkinName = "apron" }),
            (true, new Match3LevelConditionNode { LevelCount = 1, CompareType = CompareType.Greater }),
            (false, new Match3LevelConditionNode { LevelCount = 1, CompareType = CompareType.Less }),
            (false, new Match3LevelConditionNode { LevelCount = 2, CompareType = CompareType.Equal }),
            (false, new TrainingCutsceneConditionNode { trainingItemKey = "unknown" }),
            (false, new AvailableEventNode { id = "unknown" }),
            (true, new CurrentChapterNode { ChapterName = "training" }),
            (true, new NextQuestNode { NextQuestName = "gate" }),
            (false, new NextQuestNode { NextQuestName = "pool" }),
            (false, new WinningStreakNode { minValue = 1 }),
            (false, new LosingStreakNode { minValue = 1 }),
            (true, new WinningStreakNode()),
            (true, new LosingStreakNode()),
            (true, new TrainingCutsceneConditionNode { trainingItemKey = "joke" }),
            (false, new TrainingCutsceneConditionNode { trainingItemKey = "joke", cutsceneState = Training.CutsceneState.Finished }),
            (true, new AbsenceTimeNode { maxAbsenceTime = 60 }),
            (false, new AbsenceTimeNode { minAbsenceTime = 60, maxAbsenceTime = 600 }),
            (true, new TimeOfDayNode { timeOfDay = TimeOfDay.Day }),
            (false, new TimeOfDayNode { timeOfDay = TimeOfDay.Night }),
        ];
        // The nodes exist already, but they look at the town only when Holds is called, so these
        // changes still count for the Board and apron cases.
        Game.Game.Locations.ProgressBuilding("Board", "built");
        Game.Game.GetCharacterByName("osgood")!.SetSkin("apron");
        // Assert.All goes through the whole list and reports all failing cases together, by their
        // index.
        Assert.All(cases, x => Assert.Equal(x.Holds, x.Node.Holds()));
    }

    public void Dispose() => player.Dispose();
}
