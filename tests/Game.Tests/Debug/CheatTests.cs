/*
 * Plays the game headlessly with the debug tools switched on and presses their buttons as a tester
 * would, to check what they do to progress, coins, lives, tutorials, snapshots and the speed of
 * time. The tools are made in OnStart, so Tools and Popup can be read only once the game has
 * started. Tests of the popup begin with OpenCheats and go on with Press, Choose, SetLevel,
 * SetCoins or Use, which find its rows by path. Kill followed by entering the town again stands
 * for a restart, and shows what was really saved.
 */
using System.Linq;
using Match3Engine;
using Match3Engine.Builder.Resource;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CheatTests : IDisposable
{
    /// <summary>
    /// OnStart can still be replaced until the game starts, which is how one test below gets a game
    /// without tools.
    /// </summary>
    readonly HeadlessGame game = new()
    {
        OnStart = () =>
        {
            DebugTools.MakeTestBuild();
            IOSLogs.Begin();
        },
    };

    /// <summary>
    /// Looked up at each use, because the instance isn't there yet when the fields are set and a
    /// restart may bring another.
    /// </summary>
    static Transform Tools => DebugTools.Instance!.Transform;

    static TestPopup Popup => DebugTools.Instance!.popup;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_players_game_has_no_tools()
    {
        // Replaces the whole delegate from the field, so the logs begin but MakeTestBuild isn't
        // called. It has to come before EnterTown.
        game.OnStart = IOSLogs.Begin;
        game.EnterTown();
        Assert.False(DebugTools.HasInstance);
    }

    [Fact]
    public void A_level_that_was_set_opens_can_be_won_by_the_button_and_stays_after_a_restart()
    {
        OpenCheats();
        SetLevel("42");
        game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        Assert.Equal(42, LevelLoadController.CurrentLevel);
        // No level is won before the kill, so the 42 read afterwards is owed to the cheat alone.
        game.Kill();
        game.EnterTown();
        Assert.Equal((42, AreaType.Area4), (game.Progress.Match3Level, game.Progress.GetCurrentAreaType()));

        UIMainController.Instance.CloseAllWindowByEscape();
        LevelLoadController.SetCurrentLevelNum();
        SceneLoader.Instance!.LoadMatch3();
        game.OnStep = Bot.Listen;
        game.Until(() => Tools.Child("bar/level")!.Host.Active, "the level doesn't begin");
        AssertGoalsAreFree();
        game.Press(Tools.Child("bar/level/levels")!);
        // Children count from 0, so Child(6) is the seventh entry and the label must say "Level
        // 7".
        game.Press(game.Await<UISelectLevelWindow>("SelectLevel").ChildsContainer.Child(6)!);
        game.Play(1);
        Assert.Equal("Level 7", HUDController.Instance!.ProgressPanel.LevelNumLabel.Text);
        game.Press(Tools.Child("bar/level/win")!);
        // The win counts for progress although level 7 was on the board: 42 becomes 43.
        game.Until(() => game.Progress.Match3Level == 43, "the level isn't won");
        Assert.Empty(game.Errors);
    }

    static void AssertGoalsAreFree()
    {
        var labels = new List<Label>();
        App.FindAll(labels);
        var panel = HudColumns.Current!.progress;
        var lines = labels.FindAll(static x => x.Text.StartsWith("version:", StringComparison.Ordinal) || x.Text.StartsWith("UID:", StringComparison.Ordinal));
        // Without this, the loop below would pass when no line was found at all.
        Assert.NotEmpty(lines);
        Span<Vector3> corners = stackalloc Vector3[4];
        panel.Corners(corners);
        // The lines and the panel may hang on different canvases, so each goes through its own
        // canvas to the screen, where they can be compared.
        var (low, high) = (HudColumns.Current.canvas.ToScreen(corners[0]), HudColumns.Current.canvas.ToScreen(corners[2]));
        foreach (var line in lines)
        {
            var at = line.Host.FindUp<Canvas>()!.ToScreen(line.Transform.Position);
            // Only the line's position counts, not its width. With a right edge of 300 and a lower
            // edge of 500, a line at (120, 501) passes, since 501 isn't above 501, and one at
            // (120, 502) fails.
            Assert.False(at.X < high.X && at.Y > low.Y + 1, $"{line.Text} lies on the goals");
        }
    }

    [Fact]
    public void What_is_no_level_and_no_amount_is_refused_with_a_message()
    {
        OpenCheats();
        foreach (var text in new[] { "", "x", "0", "-3", "9999" })
        {
            // Cleared so that the message about the previous input can't satisfy the checks for
            // this one.
            Popup.message.Text = "";
            SetLevel(text);
            game.Play(0.5f);
            Assert.Contains(text, Popup.message.Text);
            // The check above holds for any message when the input is empty, so this one makes
            // sure that something is said.
            Assert.NotEmpty(Popup.message.Text);
            Assert.Equal(1, game.Progress.Match3Level);
        }

        SetCoins("777");
        // The refused word must leave the 777 in place, also in the save that the restart reads.
        SetCoins("many");
        game.Kill();
        game.EnterTown();
        Assert.Equal(777, game.Game.GetCurrency(SoftCurrencyType.Coins));
    }

    [Fact]
    public void Only_pictures_of_fruit_that_are_there_are_offered()
    {
        OpenCheats();
        Press("chips/plan");
        List<TestElement> rows = [];
        Popup.musicDropDown.Host.FindAll(rows);
        // The expected names come from the resource in its own order, so a plan added there needs
        // no change here.
        var plans = ResourceManager.GetResource<SimpleChipResources>("Match3/SimpleChipResources")!.chipSpriteByIdAndPlan;
        Assert.Equal(plans.Select(static x => x.plan.ToString()), rows.Select(static x => x.key.Text));
    }

    [Fact]
    public void Unlimited_lives_last_until_they_are_switched_off()
    {
        OpenCheats();
        foreach (var expected in new[] { true, false })
        {
            Press("lives/switch");
            game.Play(2);
            Assert.Equal(expected, game.Game.IsInfiniteLives);
        }
    }

    [Fact]
    public void A_tutorial_of_the_list_is_shown_and_all_can_be_forgotten()
    {
        OpenCheats();
        Tutorials.Mode = TutorialMode.On;
        var done = StorageController.Instance!.data.fueData;
        // Marked as done by hand, so that the reset has something to forget. The same object is
        // asked again afterwards, so the reset has to clear it and not merely put another in its
        // place.
        done.SaveFue("open_task");
        Press("tutorial/reset");
        Assert.False(done.IsFueCompleted("open_task"));
        Choose("tutorial/name", "first_level");
        Press("tutorial/show");
        game.Until(() => Tutorials.Expected is not null, "no tutorial waits for the player");
    }

    [Fact]
    public void Each_snapshot_replaces_the_town_and_the_save()
    {
        OpenCheats();
        // The second snapshot goes back from area 12 to area 5, which would fail if a snapshot
        // were only added to what is there.
        foreach (var (name, area, lighthouse) in new[] { ("all-areas-open", AreaType.Area12, "12"), ("mid-game", AreaType.Area5, "5") })
        {
            Use(name);
            Assert.Equal((area, lighthouse), (game.Progress.GetCurrentAreaType(), Building.Named("lighthouse")!.CurrentSkin));
            Assert.True(game.Game.GetAllCharacters().Count > 5);
            game.Play(1);
            // Only a season may have something to show.
            Assert.DoesNotContain(ActionManager.Instance!.StageQueue, static x => x.ParentQuest is { Id: not "" });
        }

        game.Kill();
        OpenCheats();
        // The pool was completed by the snapshot used last, so this shows that it reached the save
        // and not just the running town.
        Assert.True(QuestSystem.Instance!.IsComplete("pool"));
        Use("fresh");
        Assert.Equal(1, game.Progress.MaxMatch3Level);
        Assert.True(ActionManager.IsPlaying);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_overlay_shows_the_account_and_never_its_session()
    {
        game.EnterTown();
        // Only the session contains "secret", so finding that word in a label would mean that the
        // session is shown.
        GameServer.Instance.ChangeAccount(new GameServerAccount("player-7", "token", "secret-session"));
        game.Play(1);
        List<Label> labels = [];
        App.FindObject(nameof(Overlay))!.FindAll(labels);
        Assert.Contains(labels, x => x.Text == "UID:player-7");
        Assert.DoesNotContain(labels, x => x.Text.Contains("secret"));
    }

    [Fact]
    public void The_slider_sets_the_speed_of_time_and_the_counter_counts_real_frames()
    {
        game.EnterTown();
        game.Press(Tools.Child("bar/speed")!);
        game.Play(1);
        Assert.Equal(2.5f, Clock.Scale, 0.1f);
        // Time runs 2.5 times as fast here. A counter that went by scaled time would show 24 for
        // 60 real frames.
        Assert.StartsWith("FPS - 60.0", Tools.Child("bar/fps")!.Host.Get<Label>()!.Text);
        game.Press(Tools.Child("bar/usual")!);
        Assert.Equal(1, Clock.Scale);
    }

    void OpenCheats()
    {
        game.EnterTown();
        game.Step();
        game.Press(Tools.Child("bar/town")!);
        game.Step(2);
    }

    void Press(string path) => game.Press(Popup.Transform.Child("panel/rows/" + path)!);

    /// <summary>
    /// Opens the list, then searches the whole popup for the option. Single makes the test fail
    /// when no row has that text, and also when two have it.
    /// </summary>
    void Choose(string list, string option)
    {
        Press(list);
        List<TestElement> rows = [];
        Popup.Host.FindAll(rows);
        game.Press(rows.Single(x => x.key.Text == option).Transform);
    }

    void SetLevel(string text)
    {
        // Both are chosen anew each time, so the number is never read against a series left from
        // an earlier choice.
        Choose("level/series", "Default");
        Choose("level/key", "");
        Popup.match3LevelInput.Text = text;
        Press("level/set");
    }

    void SetCoins(string text)
    {
        Choose("currency/kind", "Coins");
        Popup.currencyInput.Text = text;
        Press("currency/set");
    }

    void Use(string snapshot)
    {
        // Opens the popup by itself, so snapshots can be used one after the other.
        DebugTools.Instance!.OpenCheats();
        game.Step(2);
        Choose("save/name", snapshot);
        Press("save/use");
        // The old town may still be standing right after the press, so being in town isn't enough;
        // the reset must be over too.
        game.Until(() => game.IsInTown && !game.Game.IsResetPending, "the town doesn't come back");
    }
}
