/*
 * Starts something short-lived, lets it run for a while, changes the scene and then looks frame by
 * frame for leftovers on the other side. The two sweeping tests repeat this with a start 0.1
 * seconds later each round, within one running game, so every round has to clean up and return to
 * the town before the next. The last two tests cut the same quest notice short and differ in what
 * follows: it returns after a level, but not after the player's record has been reset. SeenOf
 * turns what is visible into text, so an empty string means a clean screen.
 */
using System.Linq;
using CharacterSystem;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Whatever shows for a moment, the scene is changed at each tenth of a second of it.</summary>
public sealed class SceneChangeTests : RewardsStage
{
    /// <summary>
    /// Step between two tried moments. As the bubble's duration it gives exactly one round, at
    /// moment 0, since 0.1 is no longer below 0.1.
    /// </summary>
    const float Beat = 0.1f;

    /// <summary>What it is, how long it shows, and how it is asked for.</summary>
    static readonly Dictionary<string, (float Seconds, Action Show)> OfTown = new()
    {
        ["a quest's notice"] = (1.8f, () => Hud.questNotification.ShowNotification(QuestSystem.Instance!.GetQuestByName("gate")!, 1, right: false)),
        ["a note at a counter"] = (2.6f, Note),
        ["a note that waits for a quiet town"] = (4.7f, () => CalmTown.Tell(Note)),
        ["a reward on its way"] = (1.2f, () => UIFlyToolPopup.Toss(EngineObject.Clone(Hud.sharingButton, Windows.windowsRoot), HudTargets.Lives)),
        ["a bubble"] = (Beat, () => Hud.bubbles.ShowBubble<UIDialogueBubble>(App.Find<BaseCharacter>()!, "Hello", out _)),
        ["the story's blinds"] = (0.6f, () => Hud.blackoutScreen.Show(null)),
    };

    /// <summary>
    /// Taken from the keys, so a new entry in OfTown becomes a test case by itself. Its action
    /// looks up the HUD when it is called, not when the table is built.
    /// </summary>
    public static TheoryData<string> Kinds => [.. OfTown.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Nothing_of_the_towns_HUD_comes_along_into_a_level_or_shows_there_later(string kind)
    {
        Arrive(level: 20);
        var (seconds, show) = OfTown[kind];
        for (var moment = 0f; moment < seconds; moment += Beat)
        {
            CloseAll();
            show();
            game.Play(moment);
            SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
            game.Until(() => SceneLoader.IsInLevel && !SceneLoader.IsSwitching, "no level");
            // Watched for 150 frames, because a leftover may turn up late. The moment stands on
            // both sides of the comparison only so that a failure tells which round it was.
            for (var frame = 0; frame < 150; frame++, game.Step()) Assert.Equal((moment, ""), (moment, SeenOf(Hud) + SeenOf(Windows.FindWindow(UIFlyToolPopup.WindowName))));

            game.Game.QuitMatch3Level();
            game.Until(() => game.IsInTown, "no town");
        }
    }

    /// <summary>Another record takes over, which asks nobody and ends the level at any moment.</summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 5)]
    public void Nothing_that_a_level_tells_comes_along_into_the_town(bool isWon, float seconds)
    {
        Arrive(level: 20);
        for (var moment = 0f; moment < seconds; moment += Beat)
        {
            CloseAll();
            // Dozens of levels are started in one game, so the hearts are filled up each round and
            // can't run out on the way.
            game.Game.RefillHearts();
            // Nobody talks in a level that was won before.
            (game.Progress.Match3Level, game.Progress.MaxMatch3Level) = (20, 30);
            SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
            game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
            if (isWon)
            {
                game.Until(() => SessionAssistant.main!.enableUserMoveRound, "the level doesn't begin");
                var level = (CollectLevelLogic)SessionAssistant.logic!;
                // With no moves left and each goal lowered to what is already collected, the level
                // counts as won without a move being played.
                level.MovesCount = 0;
                foreach (var task in level.GetMainTaskList()) task.Need = task.Collected;
            }

            game.Play(moment);
            // The change of scene is asked for first and the record is reset while it is under
            // way, so the level ends at whatever moment it has reached.
            SceneLoader.Instance.LoadGarden();
            game.Game.SoftReset();
            game.Until(() => !SceneLoader.IsInLevel && !SceneLoader.IsSwitching, "no town");
            for (var frame = 0; frame < 90; frame++, game.Step())
                Assert.Equal((moment, ""), (moment, string.Concat(Hud.match3WindowsToPreload.Select(x => SeenOf(Windows.FindWindow(x.nameId))))));
            SkipCutscenes();
        }
    }

    [Fact]
    public void A_notice_that_a_level_cut_short_can_be_read_after_it()
    {
        // Its announcement would come first.
        game.OnStart = static () => General.WinningStreakOpenLevel = 99;
        Arrive(level: 20);
        CloseAll();
        OfTown["a quest's notice"].Show();
        game.Play(0.5f);
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        // Far longer than the notice's 1.8 seconds: had its time run on during the level, nothing
        // would be left to show in the town.
        game.Play(5);
        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "no town");
        Assert.True(Hud.questNotification.Host.ActiveInScene);
        game.Until(() => !Hud.questNotification.Host.Active, "it stays", seconds: 5);
    }

    [Fact]
    public void A_notice_goes_with_the_record_that_it_speaks_of()
    {
        Arrive(level: 20);
        CloseAll();
        OfTown["a quest's notice"].Show();
        game.Play(0.5f);
        // Unlike a visit to a level, the reset takes away the progress that the notice is about,
        // so it must not come back.
        SceneLoader.Instance!.LoadGarden();
        game.Game.SoftReset();
        game.Until(() => game.IsInTown, "no town");
        Assert.False(Hud.questNotification.Host.Active);
    }

    static void Note() => PassingNote.Show(Hud.purse.timerUpdater, "Soon");

    /// <summary>
    /// Names of the graphics that are active in the scene, joined by commas, so a failed comparison
    /// lists what was left over. A window that doesn't exist gives an empty string, the same as one
    /// that shows nothing.
    /// </summary>
    static string SeenOf(UIBaseWindow? window)
    {
        List<Graphic> parts = [];
        if (window != null) window.Host.FindAll(parts);
        return string.Join(", ", parts.Where(x => x.Host.ActiveInScene).Select(x => x.Name));
    }
}
