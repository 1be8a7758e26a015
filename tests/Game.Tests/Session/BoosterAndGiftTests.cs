/*
 * Drives a running level from outside and counts what lands on the board: boosters chosen
 * beforehand, gifts of a winning streak, a forced fail, two swapped rainbows and a shuffle.
 * Booster tests raise the stock, select, then call SetBoosters to lay them at once or
 * SetBoostersStepper, which works over the following frames. A balance with a boosterStep holds
 * them back until that many moves are gone. Stock, selection and progress live on the stage, the
 * board in static assistants, so each test builds its own stage or board.
 */
using System.Linq;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What comes onto the board besides the chips that drop, and what is done to it from outside.</summary>
public sealed class BoosterAndGiftTests
{
    [Fact]
    public void Chosen_boosters_lie_on_the_board_at_once_and_are_paid_and_counted_with_the_first_move()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        BoosterType[] chosen = [BoosterType.TwoBombs, BoosterType.DynamiteAndLightning];
        foreach (var type in chosen)
        {
            // Adding one minus the present stock leaves exactly one of each type, whatever the
            // player starts with.
            stage.Game.AddBooster(type, 1 - stage.Game.GetBoosterCount(type));
            stage.Game.SelectBooster(type);
        }

        // Rainbows and bombs are compared with their number before, since the level may have some
        // already; the two rockets are expected on a board without any.
        var (rainbows, bombs) = (Count<Rainbow>(), Count<Bomb>());
        SessionAssistant.SetBoosters(stage.Level);
        Assert.Equal((2, rainbows + 1, bombs + 1), (Count<SwapRocket>(), Count<Rainbow>(), Count<Bomb>()));
        Assert.True(LevelLogic.HavePowerups());
        // Laying the boosters doesn't touch the stock, which still has one of each. Only
        // ProcessFirstMove takes them.
        Assert.Equal([1, 1], chosen.Select(stage.Game.GetBoosterCount));

        stage.Level.ProcessFirstMove();
        Assert.Equal([0, 0], chosen.Select(stage.Game.GetBoosterCount));
        // The order is that of the enum values, not of the choice, and DynamiteAndLightning is
        // booked as its two parts.
        Assert.Equal([BoosterType.Lightning, BoosterType.Dynamite, BoosterType.TwoBombs], Used(stage));

        stage.Level.ApplyGoods(new ExtraBundle { BombsCount = 1, WarheadsCount = 1 });
        Assert.Equal([BoosterType.Lightning, BoosterType.Bomb, BoosterType.Dynamite, BoosterType.Warhead, BoosterType.TwoBombs], Used(stage));
    }

    [Fact]
    public void A_streak_brings_its_gift_also_where_boosters_come_late_and_none_is_chosen()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        // Opens the streak gift from level 1, so that it is available in level 2, which is played
        // here.
        ResourceManager.GetGeneralSettings().WinningStreakOpenLevel = 1;
        stage.Player.Progress.WinningStreak = 1;
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { steps = 20, boosterStep = 2 });
        SessionAssistant.main.SetBoostersStepper(stage.Level);
        stage.AwaitMoves();
        stage.Play(5);
        var before = Count<Rainbow>();
        // Two moves fewer reach the boosterStep of 2. No booster was selected, so the one new
        // rainbow can only be the gift.
        SessionAssistant.MovesCount -= 2;
        stage.Play(5);
        Assert.Equal(before + 1, Count<Rainbow>());
        Assert.False(ControlAssistant.IsLocked);
    }

    [Fact]
    public void The_chest_of_a_row_of_wins_opens_first_and_no_chosen_booster_is_lost_where_both_want_the_last_cells()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        ResourceManager.GetGeneralSettings().WinningStreakOpenLevel = 1;
        stage.Player.Progress.WinningStreak = 3;
        foreach (var type in (BoosterType[])[BoosterType.TwoBombs, BoosterType.Lightning, BoosterType.DynamiteAndLightning])
        {
            stage.Game.AddBooster(type, 1);
            stage.Game.SelectBooster(type);
        }

        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { steps = 20 });
        // The chest brings two things, and the boosters are five.
        var plain = FieldAssistant.main.allSlots.FindAll(x => SessionAssistant.CanReplaceChip(x, true, false) && !stage.Level.CollectionItem(x.GetChip()!.id));
        foreach (var slot in FieldAssistant.main.allSlots.Except(plain.Take(7)))
            if (slot.GetChip() is { } chip) chip.LockReplace = true;
        SessionAssistant.main.SetBoostersStepper(stage.Level);
        // When the popup of the chest is up, nothing may lie on the board yet, or a booster could
        // have taken a cell the chest needs.
        stage.Await<UITresureFlyPopup>("TresureFlyPopup");
        Assert.Equal((0, 0, 0), (Count<SwapRocket>(), Count<Rainbow>(), Count<Bomb>()));

        stage.AwaitMoves();
        // TwoBombs gives 2 rockets, Lightning 1 rainbow, DynamiteAndLightning 1 rainbow and 1
        // bomb, which makes 2, 2 and 1. The chest adds a rainbow and a bomb: 2, 3 and 2, seven in
        // all.
        Assert.Equal((2, 3, 2), (Count<SwapRocket>(), Count<Rainbow>(), Count<Bomb>()));
    }

    [Fact]
    public void Boosters_that_come_late_wait_until_the_cascade_is_over()
    {
        using var stage = new TownStage(level: 2);
        BeginWithLateRockets(stage, step: 1);
        SessionAssistant.MovesCount--;
        for (var i = 0; i < 10; i++)
        {
            // Matching is held only for this statement and given back at its end. Ten rounds of
            // held and free time imitate a cascade with short gaps, and no gap may be taken for
            // its end.
            using (SessionAssistant.main.matching.Take(stage.Level)) stage.Play(0.3f);
            // So long nobody is busy while matched fruit vanishes.
            stage.Play(0.3f);
        }

        Assert.Equal(0, Count<SwapRocket>());
        stage.Play(2);
        Assert.Equal(2, Count<SwapRocket>());
    }

    [Fact]
    public void Boosters_that_come_late_are_paid_when_they_come_and_their_panel_stands_until_then()
    {
        using var stage = new TownStage(level: 2);
        BeginWithLateRockets(stage, step: 3);
        // The second call is another try in the same level. The panel must then show one booster,
        // not one for each try.
        BeginWithLateRockets(stage, step: 3);
        var (panel, slide) = (HUDController.Instance!.BoughtBoosterPanel, HUDController.Instance.BoughtBoosterPanelTrans);
        Assert.Equal(("In 3 moves", 1, true), (panel.movesLabel.Text, panel.layout.ChildCount, slide.isElementShown));
        SessionAssistant.MovesCount -= 2;
        stage.Play(1);
        LevelTry.Current!.AskToLeave();
        // Play closes the question and stays in the level, which must neither pay the booster nor
        // put the panel away.
        stage.Press(stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp"), "panel/play");
        stage.Play(1);
        Assert.Equal(("In 1 move", 1, true), (panel.movesLabel.Text, stage.Game.GetBoosterCount(BoosterType.TwoBombs), slide.isElementShown));
        SessionAssistant.MovesCount--;
        stage.Play(3);
        Assert.Equal((2, 0, false), (Count<SwapRocket>(), stage.Game.GetBoosterCount(BoosterType.TwoBombs), slide.isElementShown));
    }

    [Fact]
    public void A_timed_level_can_be_made_to_fail_before_its_first_move()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { time = 60 });
        SessionAssistant.main.SetBoostersStepper(stage.Level);
        stage.AwaitMoves();
        SessionAssistant.ForceNoMovesFail();
        stage.Await<UIBaseWindow>("TimeUp");
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Two_rainbows_above_each_other_in_the_middle_of_the_board_part_upwards_and_downwards(int from, int to)
    {
        using var board = new TestBoard("r \n g");
        // The argument order decides which rainbow is made first and which one is swapped, so both
        // directions are covered.
        var (a, b) = (Put(from), Put(to));
        board.NextStep();
        board.Settle();
        AnimationAssistant.main.SwapTwoItem(a, board[0, to]);
        board.Play(1.4f);
        Assert.Equal(a.Transform.Position.X, b.Transform.Position.X);
        Assert.True(MathF.Abs(a.Transform.Position.Y - b.Transform.Position.Y) > 1);

        Chip Put(int y)
        {
            board.Remove(0, y);
            return TestBoard.Field.GetNewRainbow(0, y, board[0, y].Transform.Position, dontSet: false, 0, 0);
        }
    }

    [Fact]
    public void A_forced_shuffle_mixes_a_board_that_has_moves_and_leaves_it_playable()
    {
        using var board = new TestBoard(level: 1);
        Assert.True(board.Settle());
        // Moves exist before the shuffle, so it is force that makes it run and not a dead board.
        Assert.NotEmpty(TestBoard.Session.FindMoves());
        var before = board.Picture();
        var shuffle = TestBoard.Session.Run(TestBoard.Session.Shuffle(force: true));
        for (var i = 0; i < 600 && shuffle.Running; i++) board.Step();
        Assert.NotEqual(before, board.Picture());
        Assert.NotEmpty(TestBoard.Session.FindMoves());
        Assert.True(SessionAssistant.IsPlaying);
    }

    /// <summary>The player enters the level, or tries it again.</summary>
    static void BeginWithLateRockets(TownStage stage, int step)
    {
        if (!SceneLoader.IsInLevel) stage.EnterLevel();
        // Brings the stock to one again, also on a second try where the first booster wasn't paid.
        stage.Game.AddBooster(BoosterType.TwoBombs, 1 - stage.Game.GetBoosterCount(BoosterType.TwoBombs));
        stage.Game.SelectBooster(BoosterType.TwoBombs);
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { steps = 20, boosterStep = step });
        SessionAssistant.main.SetBoostersStepper(stage.Level);
        stage.AwaitMoves();
        stage.Play(1);
    }

    /// <summary>
    /// Goes by slots, so an empty slot counts as nothing and a chip outside a slot isn't seen.
    /// </summary>
    static int Count<T>() where T : Behaviour => FieldAssistant.main.allSlots.Count(x => x.GetChip()?.Host.Get<T>() != null);

    /// <summary>
    /// The counter is indexed by the enum value. The result tells which types were used, not how
    /// often.
    /// </summary>
    static BoosterType[] Used(TownStage stage) =>
        [.. stage.Player.Progress.BoostsUsedCounter.Index().Where(x => x.Item != 0).Select(x => (BoosterType)x.Index)];
}
