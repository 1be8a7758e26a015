/*
 * Checks moves, goals, time, boosters and the bonus phase on a board of four by four. Begin draws
 * Picture, sets a goal of reds, starts the level and lets the board settle; most tests then make
 * the swap at (2, 1) and let time pass. That swap brings three reds, so a goal of 3 is won by it
 * and a goal of 30 stays open. Collecting, landing, failing and paying happen over many frames, so
 * the asserts depend on how long the board has been played before them.
 */
using System.Linq;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Moves, goals, and how a level ends.</summary>
public sealed class LevelRulesTests
{
    /// <summary>
    /// Row 0 is the bottom one. Swapping (2, 1) upwards puts its red into row 2 beside the two
    /// others, r r r, and makes no second match.
    /// </summary>
    const string Picture = """
        g+ b+ y+ p+
        r  r  g  b
        b  g  r  y
        g  y  b  p
        """;

    [Fact]
    public void A_goal_counts_when_its_chip_has_landed_and_the_last_one_ends_the_level()
    {
        using var board = Begin(out var level, goal: 3);
        board.AddHud();
        board.Swap(2, 1, Side.Top);
        board.Play(0.5f);
        // After half a second the three reds are booked but still on their way: the task is
        // complete, the level isn't, and it mustn't finish yet.
        Assert.True(level.GetTask(0)!.Complete);
        Assert.False(level.IsComplete);
        Assert.False(TestBoard.Session.CanIFinish());

        board.Play(3);
        Assert.Equal(3, level.GetTask(0)!.Collected);
        Assert.True(level.IsFinished);
    }

    [Fact]
    public void Without_moves_the_level_is_lost_when_the_board_is_still()
    {
        using var board = Begin(out var level, goal: 30);
        level.MovesCount = 1;
        board.Swap(2, 1, Side.Top);
        // The last move is spent, yet the level still runs, because the fail is only declared once
        // the board is still.
        board.Play(0.8f);
        Assert.Equal(0, level.MovesCount);
        Assert.True(TestBoard.Session.isPlaying);

        board.Play(10);
        Assert.Equal(1, level.FailsCount);
        Assert.False(TestBoard.Session.isPlaying);

        // Goods bought after the fail take up the same level again with exactly 3 moves.
        // FailsCount keeps the fail.
        level.ApplyGoods(new ExtraBundle { MovesCount = 3 });
        board.Play(5);
        Assert.True(TestBoard.Session.isPlaying);
        Assert.Equal(3, level.MovesCount);
    }

    [Fact]
    public void The_last_move_wins_the_level_however_long_its_chips_fall()
    {
        // The swap at the bottom makes g g g, which isn't the goal. The reds of the first three
        // columns hang above a shaft of 40 rows and only form r r r when they have come down, long
        // after the last move is spent.
        var shaft = string.Concat(Enumerable.Repeat("~ ~ ~ #\n", 40));
        using var board = new TestBoard($"b r b #\nr ~ r #\n{shaft}g g b g", change: data => data.goal1 = new Goal1 { colorId = 0, count = 3 });
        var level = board.StartAtRest();
        level.MovesCount = 1;
        board.Swap(2, 0, Side.Right);
        board.Play(1.5f);
        Assert.Equal((0, false), (level.MovesCount, level.IsComplete));

        board.Play(5);
        Assert.Equal((0, true), (level.FailsCount, level.IsFinished));
    }

    /// <summary>
    /// A goal of 30 is out of reach, so each end comes from the order alone. The first board is
    /// disposed of before the second begins.
    /// </summary>
    [Fact]
    public void A_level_can_be_won_and_lost_by_order()
    {
        using (var board = Begin(out var level, goal: 30))
        {
            level.ForceFail();
            board.Play(3);
            Assert.Equal(1, level.FailsCount);
            Assert.False(TestBoard.Session.isPlaying);
        }

        using (var board = Begin(out var level, goal: 30))
        {
            level.ForceWin();
            board.Play(30);
            Assert.True(level.IsFinished);
            Assert.True(level.coinsFinal >= 50);
        }
    }

    [Fact]
    public void Free_moves_that_arrive_late_save_the_level()
    {
        using var board = Begin(out var level, goal: 30);
        level.MovesCount = 1;
        board.Swap(2, 1, Side.Top);
        board.Play(0.5f);
        // The moves arrive after the last one is spent but before the fail is declared, so all 8
        // are kept and no fail is counted.
        level.ApplyGoods(new ExtraMoves { Count = 8 });
        board.Play(20);
        Assert.Equal(0, level.FailsCount);
        Assert.Equal(8, level.MovesCount);
        Assert.True(TestBoard.Session.isPlaying);
    }

    [Fact]
    public void A_level_that_turns_complete_without_a_landing_still_ends()
    {
        // The carried chip is a second condition. The three reds are collected, but the level
        // stays open while this mini logic isn't complete.
        using var board = Begin(out var level, goal: 3, data => data.carryChips = new CarryChips { dropsId = 3, total = 1 });
        board.Swap(2, 1, Side.Top);
        board.Play(5);
        Assert.False(level.IsFinished);

        // With the condition gone the level is complete, though no chip lands to report it. Having
        // 0 moves as well, it must end as won and not as failed.
        level.miniLogics.Clear();
        level.MovesCount = 0;
        board.Play(5);
        Assert.True(level.IsFinished);
        Assert.Equal(0, level.FailsCount);
    }

    [Fact]
    public void A_celebration_ends_with_its_level()
    {
        using var board = Begin(out var level, goal: 3);
        GameController.CreateInstance(dontDestroyOnLoad: true);
        board.Step();
        var progress = StorageController.Instance!.Progress;
        progress.Match3Level = progress.MaxMatch3Level;
        board.Swap(2, 1, Side.Top);
        board.Play(1);
        level.ApplyGoods(new ExtraMoves { Count = 2 });
        board.Play(2);
        Assert.True(level.IsComplete);
        Assert.False(level.IsFinished);
        Assert.True(ControlAssistant.IsLocked);

        // A new level starts while the celebration of the old one still runs and holds the lock.
        // That celebration mustn't finish the new level.
        var next = board.Start();
        board.Play(5);
        Assert.False(next.IsFinished);
        Assert.True(TestBoard.Session.isPlaying);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_level_without_colours_and_with_a_goal_twice_is_played_all_the_same()
    {
        var row = string.Join(' ', Enumerable.Repeat("?+", 9));
        using var board = new TestBoard(string.Join('\n', Enumerable.Repeat(row, 6)), colors: 0, change: data =>
        {
            data.goal1 = new Goal1 { colorId = 2, count = 3 };
            data.goal2 = new Goal2 { colorId = 2, count = 4 };
        });
        var level = board.Start();
        Assert.True(board.Settle());
        Assert.Equal([0, 1, 2, 3, 4, 5], TestBoard.Field.allChips.Select(chip => chip.id).Distinct().Order());
        // Both goals ask for colour 2, so they become one task that needs 3 + 4 = 7.
        Assert.Equal((2, 7), (Assert.Single(level.TaskList).TargetId, level.TaskList[0].Need));
    }

    [Fact]
    public void Time_runs_from_the_first_move_and_again_from_the_next_one_after_it_ran_out()
    {
        using var board = Begin(out var level, goal: 30, balance: new LevelBalance { time = 5, coins = 10 });
        // A timed level has int.MaxValue as its moves. The extra moves given below must leave that
        // number alone, since adding to it would overflow.
        Assert.Equal(int.MaxValue, level.MovesCount);
        Assert.Equal(5, level.TimeLeft);
        level.ApplyGoods(new ExtraMoves { Count = 2 });
        board.Play(1);
        Assert.Equal(int.MaxValue, level.MovesCount);

        board.Swap(2, 1, Side.Top);
        board.Play(3);
        // The second before the swap doesn't count: 5 seconds less the 3 after it leave about 2.
        Assert.InRange(level.TimeLeft, 1.8f, 2.4f);
        board.Play(10);
        Assert.Equal(0, level.TimeLeft);
        Assert.Equal(1, level.FailsCount);

        level.ApplyGoods(new ExtraTime { Count = 15 });
        board.Play(3);
        // Three seconds pass and the 15 stay whole, for after a fail the clock waits for the next
        // move. Two seconds after that move about 13 are left.
        Assert.Equal(15, level.TimeLeft);
        // The board has changed since Begin, so a move must be looked for. It goes right if the
        // column grows and up otherwise.
        var move = TestBoard.Session.FindMoves()[0];
        board.Swap(move.fromX, move.fromY, move.toX > move.fromX ? Side.Right : Side.Top);
        board.Play(2);
        Assert.InRange(level.TimeLeft, 12.8f, 13.4f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(75)]
    [InlineData(144)]
    public void The_clock_of_a_level_is_right_on_every_screen(int frames)
    {
        using var board = Begin(out var level, goal: 30, balance: new LevelBalance { time = 60, coins = 10 });
        board.Swap(2, 1, Side.Top);
        // Always 30 seconds, cut into frames of a different length: 1800 at 60 a second, 4320 at
        // 144. About 30 of the 60 seconds must be left each time.
        for (var i = 0; i < 30 * frames; i++) board.Pass(1f / frames);
        Assert.InRange(level.TimeLeft, 29.8f, 30.3f);
    }

    [Fact]
    public void Moves_that_are_left_become_bombs_and_coins()
    {
        using var board = Begin(out var level, goal: 3, balance: new LevelBalance { steps = 6, coins = 50 });
        board.Swap(2, 1, Side.Top);
        board.Play(40);
        Assert.Equal(0, level.MovesCount);
        Assert.Equal(0, board.CountChips(chip => chip.powerup != Chip.PowerupType.None));
        // One of 6 moves is used for the swap. The other 5 bring at least a coin each on top of
        // the 50.
        Assert.True(level.coinsFinal >= 50 + 5, $"{level.coinsFinal} coins");
        Assert.False(TestBoard.Session.isPlaying);
    }

    [Theory]
    [InlineData(false, 60)]
    [InlineData(true, 60)]
    [InlineData(false, 10)]
    public void A_long_bonus_phase_runs_ever_faster_and_leaves_the_clock_as_it_was(bool isSkipped, int frames)
    {
        using var board = Begin(out var level, goal: 3, balance: new LevelBalance { steps = 200, coins = 50 });
        board.Swap(2, 1, Side.Top);
        List<float> speeds = [1];
        for (var i = 0; i < 10_000 && TestBoard.Session.isPlaying; i++)
        {
            board.Pass(1f / frames);
            // Only changes are noted, so the list starts with 1, rises, and ends with the 1 that
            // the clock returns to.
            if (Clock.Scale != speeds[^1]) speeds.Add(Clock.Scale);
            // The fourth entry is the tap. From there the speed must go straight back to 1, so
            // four entries come before the last. Without a tap the last one before it is 3.
            if (isSkipped && speeds.Count == 4) level.OnClickTapToSkip();
        }

        var faster = speeds[..^1];
        Assert.Equal((1f, isSkipped ? 4 : 3f), (speeds[^1], isSkipped ? faster.Count : faster[^1]));
        Assert.True(faster.Count > 3 && faster.SequenceEqual(faster.Order()), string.Join(", ", speeds));
        board.Play(10);
        Assert.Equal((false, 1), (TestBoard.Session.isPlaying, Clock.Scale));
    }

    [Fact]
    public void Who_leaves_a_level_in_its_bonus_phase_takes_the_usual_clock_along()
    {
        using var board = Begin(out _, goal: 3, balance: new LevelBalance { steps = 200, coins = 50 });
        board.Swap(2, 1, Side.Top);
        for (var i = 0; i < 10_000 && Clock.Scale == 1; i++) board.Step();
        Assert.True(Clock.Scale > 1);
        // The session is reset while the clock runs fast. One step later time must be normal, or
        // the next scene would inherit the speed.
        SessionAssistant.Reset();
        board.Step();
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Special_chips_that_are_left_pay_by_their_size()
    {
        using var board = Begin(out var level, goal: 3);
        var sums = new List<int> { Coins() };
        for (var radius = 0; radius <= Match3Engine.Constants.BOMB_MAX_RADIUS; radius++)
        {
            // Fills a cell of its own for each radius: 0 to 2 go to row 0, and 3 to (0, 1).
            TestBoard.Field.AddPowerup(radius % 3, radius / 3, radius, 0, 0);
            sums.Add(Coins());
        }

        // The bombs stay on the board, so each sum includes those before it. Pairing a sum with
        // the previous one gives the coins of a single bomb: 1, 1, 2 and 3 for radius 0 to 3.
        Assert.Equal([1, 1, 2, 3], sums.Skip(1).Zip(sums, (with, without) => with - without));

        int Coins() => level.CountRewards().Find(x => x.type == SoftCurrencyType.Coins)!.count;
    }

    [Fact]
    public void Skipping_the_bonus_phase_pays_as_much()
    {
        using var board = Begin(out var level, goal: 3, balance: new LevelBalance { steps = 20, coins = 50 });
        board.Swap(2, 1, Side.Top);
        while (!level.IsFinished) board.Step();
        board.Play(3);
        var score = HUDController.GetScore();
        level.OnClickTapToSkip();
        // The second tap mustn't pay again. One swap leaves 19 of 20 moves, and the score rises at
        // once by 19 times 300, which is 5700.
        level.OnClickTapToSkip();
        Assert.Equal(19 * 300, HUDController.GetScore() - score);
        board.Play(3);
        Assert.True(level.coinsFinal >= 50 + 19, $"{level.coinsFinal} coins");
        Assert.False(TestBoard.Session.isPlaying);
    }

    [Fact]
    public void The_full_bottle_brings_a_rainbow_and_frees_a_chip_that_moved_away()
    {
        using var board = Begin(out var level, goal: 30);
        level.CollectEnergy(30, board[0, 0].Transform);
        Chip? below = null;
        for (var i = 0; i < 600 && below == null; i++)
        {
            board.Step();
            // The chip that the rainbow is about to replace is marked as matching. The loop stops
            // at the first such frame, while there is still time to move the chip.
            below = TestBoard.Field.allChips.Find(chip => chip.matching);
        }

        Assert.True(below != null);
        // The slot is noted before the swap, as parentSlot changes with it. The rainbow belongs to
        // this slot, and the chip that left must lose its mark.
        var holder = below!.parentSlot!;
        var other = holder.slot.x == 0 ? board[1, holder.slot.y] : board[0, holder.slot.y];
        AnimationAssistant.SwapTwoItemNow(below, other.GetChip());
        Assert.True(board.Settle());
        Assert.False(below.matching);
        Assert.Equal(Chip.PowerupType.Rainbow, holder.GetChip()!.powerup);
    }

    [Fact]
    public void Bombs_fill_the_bottle_also_where_nobody_has_a_save()
    {
        using var board = Begin(out var level, goal: 30);
        // No GameController is created here, so there is no save to book the energy in, and the
        // rainbow must come all the same.
        level.CollectEnergy(30, TestBoard.Field.AddPowerup(0, 0, 0, 0, 0).Host.Get<Bomb>()!);
        board.Play(5);
        Assert.Equal(1, board.CountChips(chip => chip.powerup == Chip.PowerupType.Rainbow));
    }

    [Fact]
    public void Energy_counts_on_a_new_board_though_the_last_one_went_amid_a_rainbow()
    {
        using var board = new TestBoard("r g r", change: data => data.goal1 = new() { count = 9 });
        // Imitates a board that was left in the middle of a mix with a rainbow. Build must clear
        // this value, or the new level could miss the energy that the event reports below.
        TestBoard.Session._mixRainbowAndBombRadius = 2;
        board.Build();
        var heard = 0f;
        var level = board.Start();
        level.OnCollectEnergy += energy => heard += energy;
        level.CollectEnergy(3, TestBoard.Field.AddPowerup(0, 0, 0, 0, 0).Host.Get<Bomb>()!);
        Assert.Equal(3, heard);
    }

    [Fact]
    public void Boosters_are_placed_before_the_first_move_and_paid_with_it()
    {
        using var board = Begin(out var level, goal: 30);
        var game = GameController.CreateInstance(dontDestroyOnLoad: true);
        board.Step();
        // A hammer isn't laid, also when it is still taken up.
        foreach (var type in new[] { BoosterType.TwoBombs, BoosterType.DynamiteAndLightning, BoosterType.Hammer })
        {
            game.AddBooster(type, 2);
            game.SelectBooster(type);
        }

        TestBoard.Session.SetBoostersStepper(level);
        board.Play(4);
        // All chosen boosters but the hammer lie on the board, while the stock is untouched until
        // a move is made.
        Assert.Equal(2, TestBoard.Field.allSlots.FindAll(slot => slot.GetChip() is SwapRocket).Count);
        Assert.Equal(1, board.CountChips(chip => chip.powerup == Chip.PowerupType.Rainbow));
        Assert.Equal(1, board.CountChips(chip => chip.id == 23));
        Assert.Equal(2, game.GetBoosterCount(BoosterType.TwoBombs));
        // The level collects reds.
        Assert.Equal(2, board.CountChips(chip => chip.id == 0 && chip.parentSlot!.slot.y == 2));

        // Lowering the count stands for a move. Each laid type falls from 2 to 1 and loses its
        // selection; the hammer wasn't laid and keeps its 2.
        level.MovesCount--;
        board.Step();
        Assert.Equal(1, game.GetBoosterCount(BoosterType.TwoBombs));
        Assert.Equal(1, game.GetBoosterCount(BoosterType.DynamiteAndLightning));
        Assert.Equal(2, game.GetBoosterCount(BoosterType.Hammer));
        Assert.False(game.IsBoosterSelected(BoosterType.TwoBombs));
    }

    [Fact]
    public void A_level_won_before_its_boosters_come_stays_locked_and_gets_none()
    {
        using var board = Begin(out var level, goal: 3, balance: new LevelBalance { steps = 20, coins = 50, boosterStep = 3 });
        var game = GameController.CreateInstance(dontDestroyOnLoad: true);
        board.Step();
        game.AddBooster(BoosterType.TwoBombs, 1);
        game.SelectBooster(BoosterType.TwoBombs);
        TestBoard.Session.SetBoostersStepper(level);
        level.ForceWin();
        for (var i = 0; i < 300; i++)
        {
            board.Play(0.1f);
            // Looked at ten times a second over 30 seconds, since a lock that opens or a rocket
            // that appears only for a moment would be missed at the end.
            Assert.True(ControlAssistant.IsLocked && !TestBoard.Field.allSlots.Exists(slot => slot.GetChip() is SwapRocket));
        }
    }

    [Fact]
    public void Each_flight_of_diamonds_brings_its_own_number()
    {
        using var board = Begin(out var level, goal: 30, data => data.GetCell(0, 0).ground = "GROUND_WITH_DOUBLE_DIAMONDS");
        board.AddHud();
        var task = level.GetTask(12)!;
        // More than the 3 diamonds that arrive, so the task isn't completed in between.
        task.Need = 9;
        foreach (var diamonds in new[] { 2, 1 })
        {
            var ground = ContentAssistant.main.GetItem<Ground>("Ground");
            ground.SetDiamonds(diamonds);
            var data = new CollectItemData { id = 12, item = ground.Transform, blueprintName = "GroundDiamond" };
            Assert.True(level.Collect(data));
            // The ground goes while its diamonds still fly, so their number must have been taken
            // from it when Collect was called. The two flights overlap and must add up to 2 + 1 =
            // 3.
            EngineObject.Destroy(ground.Host);
            board.Play(0.2f);
        }

        Assert.Equal(0, task.Collected);
        board.Play(4);
        Assert.Equal(3, task.Collected);
    }

    [Fact]
    public void Lamps_drop_in_until_the_level_has_had_all_of_them()
    {
        using var board = Begin(out var level, goal: 300, data =>
            data.carryChips = new CarryChips { dropsId = 7, chance = 60, max = 2, total = 3 });
        // The list is fetched once, before any lamp exists, and follows the board from then on, so
        // its count can be read again later.
        var lamps = TestBoard.Field.ForceCachedItemsList(typeof(Lamp));
        Refill();
        // Two lamps are the most at one time, so the third waits. Hiding one makes room, and after
        // the second refill all 3 have come: the logic is complete with two still lying there, and
        // no further lamps are offered.
        Assert.Equal(2, lamps.Count);
        Assert.False(level.miniLogics[0].IsComplete);
        ((Lamp)lamps[0]).GetChip().HideChip();
        Refill();
        Assert.True(level.miniLogics[0].IsComplete);
        Assert.Equal(2, lamps.Count);
        Assert.False(ChipSet.HasChip(7));

        void Refill()
        {
            for (var i = 0; i < 40; i++)
            {
                Assert.True(board.Settle());
                // Takes only chips with an id below 6 from the top row, so lamps stay. Forty
                // rounds are ten for each column.
                if (board.Chip(i % 4, 3)!.id < 6) board.Remove(i % 4, 3);
            }
        }
    }

    [Fact]
    public void A_lamp_counts_when_it_rests_on_a_collector()
    {
        using var board = Begin(out var level, goal: 30, data =>
        {
            data.carryChips = new CarryChips { dropsId = 7, total = 1 };
            // GetCell counts rows from the top, so the lamp is at board (1, 1) and the collector
            // just below it at (1, 0).
            data.GetCell(1, 2).tile = 7;
            data.GetCell(1, 3).collector = true;
        });
        var lamp = board.Chip(1, 1)!;
        // Destroying the lamp must not count as collecting it. It only counts when the chip below
        // is gone and it comes to rest on the collector.
        lamp.DestroyChip();
        board.Play(1);
        Assert.Equal(0, level.GetTask(8)!.Collected);
        board.Remove(1, 0);
        board.Play(2);
        Assert.Equal(1, level.GetTask(8)!.Collected);
        // The variable still holds its reference; a destroyed engine object compares equal to
        // null.
        Assert.True(lamp == null);
        Assert.True(level.miniLogics[0].IsComplete);
    }

    static TestBoard Begin(out CollectLevelLogic level, int goal, Action<FieldData>? change = null, LevelBalance? balance = null)
    {
        var board = new TestBoard(Picture, balance: balance, change: data =>
        {
            LevelLoadController.currLevelBalance = balance;
            data.goal1 = new Goal1 { colorId = 0, count = goal };
            // Runs after the goal is set, so a test may replace it.
            change?.Invoke(data);
        });
        level = board.Start();
        // The balance is static and would otherwise reach a level that is started later without
        // one.
        LevelLoadController.currLevelBalance = null;
        Assert.True(board.Settle());
        return board;
    }
}
