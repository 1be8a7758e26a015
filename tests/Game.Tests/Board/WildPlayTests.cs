/*
 * Plays many seeded boards without pause and then asks whether everything came to rest in its
 * place. Most tests build a TestBoard, let PlayWildly loose on it and end in Check, which settles
 * the board and gathers faults from cells, chips, input and log. Where lizards may escape,
 * CheckAfterEscapes clears them away first. Others compare the traces of two runs with the same
 * seed, or search with References for parts that are still held. The board is reached through
 * statics, so each one is disposed before the next is made.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.WildBoard;

namespace Brisvale.Game.Tests;

/// <summary>Somebody swaps chips all over the board without waiting for anything.</summary>
public sealed class WildPlayTests
{
    const int Boards = 60;
    const int Swaps = 500;

    /// <summary>A few by default; WILD_BOARDS=1000 is the long run.</summary>
    static readonly int ManyBoards = int.Parse(Environment.GetEnvironmentVariable("WILD_BOARDS") ?? "40");

    [Fact]
    public void No_chip_and_no_column_gets_stuck()
    {
        for (var seed = 1; seed <= Boards; seed++)
        {
            // Odd seeds play with four colours, even ones with three. Endless keeps the level from
            // being won, which would end the play early.
            using var board = new TestBoard(Draw(seed), seed, colors: 3 + seed % 2, change: Endless);
            board.Start();
            PlayWildly(board, seed, Swaps);
            Check(board, $"board {seed}");
        }
    }

    /// <summary>Swaps, cascades and special chips play the same whoever sleeps, and however long the game has run.</summary>
    [Fact]
    public void A_seeded_game_repeats_exactly()
    {
        for (var seed = 1; seed <= 6; seed++)
        {
            // The run without sleep or reuse is the measure for the other two. The last one starts
            // after 300,000 seconds, where neighbouring float values lie 1/32 second apart, more
            // than a frame of 1/60, so a rule that counted in absolute float time would show here.
            var awake = Record(seed, sleepless: true, 0);
            Assert.Equal(awake, Record(seed, sleepless: false, 0));
            Assert.Equal(awake, Record(seed, sleepless: false, 300_000));
        }
    }

    [Fact]
    public void Every_level_of_the_game_becomes_a_board_that_can_be_played()
    {
        using var app = App.Headless();
        var levels = Assets.List("leveldesign/mainlevels").Count();
        // With no levels found the loop would run zero times and the test would pass without
        // having checked anything.
        Assert.NotEqual(0, levels);
        for (var number = 1; number <= levels; number++)
        {
            using var board = new TestBoard(number);
            // A level that is won would end.
            ((CollectLevelLogic)SessionAssistant.logic!).AddTask(new PanelCollectingTask(-1, 1));
            // Checked once before any swap, so that a fault of the level itself isn't blamed on
            // the play.
            Check(board, $"level {number}");
            PlayWildly(board, number, 100);
            CheckAfterEscapes(board, $"level {number}");
        }
    }

    [Theory]
    [InlineData(9)]
    [InlineData(1001)]
    public void First_chips_make_no_match_with_a_firework_or_a_flower(int piece)
    {
        for (var seed = 1; seed <= 10; seed++)
        {
            using var board = new TestBoard("r g b y p", seed, colors: 3, change: level =>
            {
                // The letters of the picture only set the width: each cell becomes a chip drawn by
                // chance, and then the middle one gets the piece.
                for (var x = 0; x < level.width; x++) (level[x, 0].tile, level[x, 0].birth) = (-1, true);
                (level[2, 0].tile, level[2, 0].helpBonusColor, level[2, 0].coloredItemTargetColors) = (piece, 1, "1,2");
            });
            // These are the two neighbours of the piece, which has colour 1 in both cases. Of
            // three colours chance alone would give a 1 about every third time, so twenty chips
            // without one show that the rule works.
            Assert.All([board.Chip(1, 0), board.Chip(3, 0)], chip => Assert.NotEqual(1, chip!.id));
        }
    }

    /// <summary>Everything that can lie on a board, beside and over everything else.</summary>
    [Fact]
    public void Nothing_on_the_board_keeps_it_busy_for_good()
    {
        for (var seed = 1; seed <= ManyBoards; seed++)
        {
            using var board = new TestBoard(Draw(seed), seed, colors: 4, change: level => Scatter(level, seed), sleepless: seed % 4 == 0);
            board.Start();
            PlayWildly(board, seed, 150, withAllHands: true);
            CheckAfterEscapes(board, $"board {seed}");
        }
    }

    /// <summary>No piece forgets to wake the cells around it when it goes.</summary>
    [Fact]
    public void A_board_full_of_things_plays_the_same_whoever_sleeps()
    {
        // The default of 40 boards gives five seeds here, each played twice. The traces hold exact
        // positions and speeds, so even a small drift at the end counts as a difference.
        for (var seed = 1; seed <= ManyBoards / 8; seed++) Assert.Equal(Play(seed, sleepless: true), Play(seed, sleepless: false));

        static string Play(int seed, bool sleepless)
        {
            using var board = new TestBoard(Draw(seed), seed, colors: 4, change: level => Scatter(level, seed), sleepless: sleepless);
            board.Start();
            PlayWildly(board, seed, 150, withAllHands: true);
            return $"board {seed}\n{board.Trace()}";
        }
    }

    /// <summary>Only a Chip may be kept: the other parts of a plain one serve again.</summary>
    [Fact]
    public void Nobody_remembers_the_parts_of_a_chip_by_the_time_they_serve_again()
    {
        var looked = 0;
        for (var seed = 1; seed <= ManyBoards / 8; seed++)
        {
            // Without reuse a part belongs to one chip only, so finding it later means that
            // somebody remembers the old chip, not that a new one is using it.
            using var board = new TestBoard(Draw(seed), seed, colors: 4, change: level => Scatter(level, seed), sleepless: true);
            board.Start();
            var met = new Dictionary<Chip, object[]>();
            var gone = new List<Chip>();
            for (var round = 0; round < 60; round++)
            {
                foreach (var chip in TestBoard.Field.allChips.Where(x => x.chipType == Chip.GEM_CHIP_TYPE))
                    met.TryAdd(chip, [chip.Host, chip.Transform, chip.artRoot!, chip.artRoot!.Transform, chip.animController!, chip.Host.Get<SimpleChip>()!]);
                PlayWildly(board, seed * 100 + round, 4, withAllHands: true);
                // The keys are real references; those that equal null are destroyed chips. They
                // are added in the round that first finds them gone, which keeps the list in order
                // of age for SkipLast.
                gone.AddRange(met.Keys.Where(x => x == null).Except(gone).ToList());
            }

            // The last Spares.Rest chips gone of each id are let off, as their parts may still be
            // remembered. If ten of one id are gone and Rest were 3, the parts of the first seven
            // would be searched for.
            var due = gone.GroupBy(x => x.id).SelectMany(x => x.SkipLast(Spares.Rest)).SelectMany(x => met[x]).ToHashSet();
            looked += due.Count;
            Assert.Empty(References.To(due).Distinct());
        }

        Assert.NotEqual(0, looked);
    }

    [Theory]
    [InlineData("faulty/conveyor-line")]
    [InlineData("faulty/mix-conveyor-line")]
    [InlineData("faulty/mix-golems-pieces")]
    [InlineData("faulty/portal-exit-under-chips")]
    [InlineData("faulty/pumpkin-unmarked")]
    public void What_once_broke_a_board_is_played_soundly(string name)
    {
        for (var seed = 1; seed <= ManyBoards / 20; seed++)
        {
            using var board = TestBoard.OfSample(name, seed);
            ((CollectLevelLogic)SessionAssistant.logic!).AddTask(new PanelCollectingTask(-1, 1));
            PlayWildly(board, seed, 300, withAllHands: true);
            CheckAfterEscapes(board, $"{name}, seed {seed}");
        }
    }

    /// <summary>
    /// Gives the board up to 20 spells of ten seconds. After each one in which it doesn't settle,
    /// escaped lizards are removed and ReturnLizards is applied for each, as an escape can keep the
    /// board busy. Check then has the last word, even when all spells were used up.
    /// </summary>
    static void CheckAfterEscapes(TestBoard board, string name)
    {
        for (var i = 0; i < 20 && !board.Settle(10); i++)
            if (SessionAssistant.logic!.HasEscaped)
                foreach (var lizard in TestBoard.Field.ForceCachedItemsList(typeof(Lizard)))
                {
                    ((Lizard)lizard).GetChip().HideChip();
                    SessionAssistant.logic.ApplyGoods(new ReturnLizards());
                }

        Check(board, name);
    }

    /// <summary>
    /// The constructor has already built a board and drawn from the shared chance, and time may
    /// have passed since. Seeding again and building anew, in this order, gives every run the same
    /// start. A trace after every five swaps shows in which round two runs part.
    /// </summary>
    static List<string> Record(int seed, bool sleepless, float late)
    {
        using var board = new TestBoard(Draw(seed), seed, colors: 3 + seed % 2, change: Endless, sleepless: sleepless);
        if (late > 0) board.Pass(late);
        Rand.Seed = seed;
        board.Build();
        board.Start();
        var traces = new List<string>();
        for (var i = 0; i < 20; i++)
        {
            PlayWildly(board, seed * 100 + i, 5);
            traces.Add(board.Trace());
        }

        return traces;
    }

    static void Check(TestBoard board, string name)
    {
        // Settling has to come first: the faults below are only faults on a board at rest, since a
        // falling chip is rightly out of place.
        Assert.True(board.Settle(60), $"{name} never rests: {TestBoard.Session.Busy}\n{board.Picture()}");
        var faults = TestBoard.Field.allSlots.Select(FaultOf).Where(fault => fault is not null).ToList();
        faults.AddRange(TestBoard.Field.allChips.Where(chip => chip.parentSlot == null).Select(chip => $"{chip.Name} has no cell"));
        if (ControlAssistant.IsLocked) faults.Add("the input is locked");
        Assert.True(faults.Count == 0, $"{name}: {string.Join(", ", faults)}\n{board.Picture()}");
        Assert.True(board.Errors.Count == 0, $"{name}: {string.Join("\n", board.Errors)}");
    }

    static string? FaultOf(Slot slot)
    {
        var place = $"{slot.x},{slot.y}";
        // IsHeld is enough by itself. A locked cell counts only if neither a block nor a RiddleBox
        // or ColoredItem explains the lock.
        if (slot.IsHeld || slot.locked && slot.GetBlock() == null && slot.GetChip() is not (RiddleBox or ColoredItem))
            return $"{place} is held for good";
        // From here on only free cells are judged. An empty one is a fault if chips could fall
        // into it from straight above, and a chip is one if it's still in the middle of something
        // or off its cell.
        if (slot.GetBlock() != null || slot.GetLock() != null || slot.GetChip() is { } still && IsFixed(still)) return null;
        if (slot.GetChip() is not { } chip) return IsFed(slot) ? $"{place} stays empty" : null;
        if (chip.swappingAnim || chip.swapping || chip.collapseToPowerup || chip.destroing || chip.matching || chip.LockGravity)
            return $"the chip of {place} is frozen {chip.swappingAnim} {chip.swapping} {chip.collapseToPowerup} " +
                $"{chip.destroing} {chip.matching} {chip.LockGravity}";
        return Num.Same(chip.Transform.Position, slot.Transform.Position) ? null : $"the chip of {place} hangs in the air";
    }

    /// <summary>It stays in its cell for good, or as long as ice holds it.</summary>
    static bool IsFixed(Chip chip) =>
        chip is RiddleBox or ColoredItem || chip.chipType == Chip.EMPTY_CHIP_TYPE || chip.Host.Get<Ground>() != null || chip.GetAbility<IceAbility>() != null ||
        chip.GetAbility<Pumpkin>() != null;

    /// <summary>New chips reach that cell straight from above.</summary>
    static bool IsFed(Slot slot)
    {
        if (slot.passable) return false;
        // Climbs from the cell until it meets a generator. With one four cells up and nothing
        // between, the answer is true; a block, locked gravity or a portal on the way ends the
        // climb with false. The loop condition is tested before HasGenerator, so a blocked cell
        // with a generator feeds nobody.
        for (; slot.gravity && slot.GetBlock() == null && !slot.LockGravity && slot.GetChip() is not { LockGravity: true }; slot = slot.topSlot)
            if (slot.HasGenerator) return true;
            else if (slot.topSlot is null || slot.topSlot.GetPortal() != null) return false;
        return false;
    }
}
