using System.Linq;
using System.Text;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Level;
using Xunit;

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
        Assert.NotEqual(0, levels);
        for (var number = 1; number <= levels; number++)
        {
            using var board = new TestBoard(number);
            // A level that is won would end.
            ((CollectLevelLogic)SessionAssistant.logic!).AddTask(new PanelCollectingTask(-1, 1));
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
                for (var x = 0; x < level.width; x++) (level[x, 0].tile, level[x, 0].birth) = (-1, true);
                (level[2, 0].tile, level[2, 0].helpBonusColor, level[2, 0].coloredItemTargetColors) = (piece, 1, "1,2");
            });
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
            using var board = new TestBoard(Draw(seed), seed, colors: 4, change: level => Scatter(level, seed), sleepless: true);
            board.Start();
            var met = new Dictionary<Chip, object[]>();
            var gone = new List<Chip>();
            for (var round = 0; round < 60; round++)
            {
                foreach (var chip in TestBoard.Field.allChips.Where(x => x.chipType == Chip.GEM_CHIP_TYPE))
                    met.TryAdd(chip, [chip.Host, chip.Transform, chip.artRoot!, chip.artRoot!.Transform, chip.animController!, chip.Host.Get<SimpleChip>()!]);
                PlayWildly(board, seed * 100 + round, 4, withAllHands: true);
                gone.AddRange(met.Keys.Where(x => x == null).Except(gone).ToList());
            }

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

    static void Scatter(FieldData level, int seed)
    {
        var luck = new RandSource(seed);
        Endless(level);
        var climbers = seed % 3 - 1;
        if (climbers >= 0) level.lizardSettings = new ClimberSettings { maxOnField = 2, climberLevelTarget = 99, isGolem = climbers == 1 };
        level.helpBonusChips = new HelpBonusChips { chance = 3, max = 2 };
        level.trashChips = new TrashChips { chance = 3, max = 2, ice = seed % 2 == 0 };
        level.collectibleItems.Add(new CollectibleItem { id = seed % 2 == 0 ? 1007 : 1010, chance = 3, maxOnField = 2, total = 9 });
        // An open conveyor: its last chip jumps back to the first cell.
        var line = level.lines[luck.Int(1, level.height)].cells.TakeWhile(IsPlain).ToArray();
        for (var i = 0; i < line.Length && line.Length > 2; i++) (line[i].transporter_idx, line[i].transporter_step) = (2, i + 1);
        // Both go around or over four cells.
        var ring = FourCells(level, luck);
        for (var i = 0; i < ring.Length; i++) (ring[i].transporter_idx, ring[i].transporter_step) = (1, i + 1);
        var pumpkin = FourCells(level, luck);
        foreach (var cell in pumpkin) cell.tile = (int)Match3Engine.Constants.ChipType.NoChip;
        if (pumpkin.Length > 0) (pumpkin[0].tile, pumpkin[0].id, pumpkin[0].width, pumpkin[0].height, pumpkin[0].pumpkinCapacity) = (-1, 1005, 2, 2, 6);
        for (var y = 0; y < level.height; y++)
            for (var x = 0; x < level.width; x++)
            {
                var cell = level.GetCell(x, level.height - 1 - y);
                if (!IsPlain(cell)) continue;
                if (luck.Int(0, 3) == 0) Elements[luck.Int(0, Elements.Length)](cell);
                else if (climbers >= 0 && luck.Int(0, 15) == 0) (cell.lizardBirth, cell.lizardColor) = (true, climbers == 1 ? 11 : -1);
                else if (luck.Int(0, 25) == 0)
                    level.lawnMowers.Add(new LawnMowers { x = x, y = y, color = 1, activationCharge = 8, truckSpd = 6, orientDegrees = luck.Int(0, 4) });
            }
    }

    static bool IsPlain(CellData cell) => cell is { exists: true, birth: false, portal: 0, tile: -1, id: -1, transporter_idx: 0 };

    /// <summary>Clockwise from the upper left one; none when there is no room.</summary>
    static CellData[] FourCells(FieldData level, RandSource luck)
    {
        for (var tries = 0; tries < 20; tries++)
        {
            int x = luck.Int(0, level.width - 1), row = luck.Int(0, level.height - 1);
            CellData[] cells = [level.GetCell(x, row), level.GetCell(x + 1, row), level.GetCell(x + 1, row + 1), level.GetCell(x, row + 1)];
            if (Array.TrueForAll(cells, IsPlain)) return cells;
        }

        return [];
    }

    static readonly Action<CellData>[] Elements =
    [
        cell => cell.locks = 2,
        cell => cell.ice = 2,
        cell => cell.grass = 2,
        cell => cell.slime = 1,
        cell => cell.nugget = 3,
        cell => cell.ground = "GROUND_DOUBLE_STONES",
        cell => (cell.ground, cell.bombPower) = ("GROUND_WITH_DYNAMITE", 3),
        cell => cell.stone = "STONE_WITH_LIGHTNING",
        cell => (cell.box, cell.boxLevel) = ("BOX_WITH_CHIP", 3),
        cell => (cell.isGemBox, cell.tile) = (true, 1),
        cell => cell.id = 6,
        cell => cell.id = 7,
        cell => (cell.id, cell.countFreeMoves) = (8, 2),
        cell => (cell.id, cell.coloredItemTargetColors) = (1001, "0,1,2,3,0,1,2,3"),
        cell =>
        {
            (cell.id, cell.riddleBoxSpawnMoves, cell.riddleBoxSpawnCount) = (1002, 2, 3);
            cell.riddleBoxItems = [new RiddleBoxItems { itemId = 6, weight = 1 }, new RiddleBoxItems { itemId = 22, weight = 1 }];
        },
        cell => cell.id = 1003,
        cell => cell.id = 1004,
        cell => cell.id = 1006,
        cell => cell.id = 1007,
        cell => (cell.id, cell.colorBallColor) = (1008, 2),
        cell => (cell.id, cell.toyBoxPowerLevel) = (1009, 2),
        cell => (cell.id, cell.hp, cell.IceBombMoveDelay) = (1011, 2, 5),
        cell => (cell.id, cell.hp) = (1012, 3),
        cell => cell.tile = 38,
        cell => (cell.tile, cell.bottleCapacity, cell.bottleTargetColors) = (39, 5, "0,1,2,3"),
        cell => cell.bombPower = 3,
        cell => cell.bombPower = 5,
        cell => cell.bombPower = 41,
        cell => cell.locks = 11,
        cell => cell.id = 20,
        cell => cell.id = 50,
        cell => cell.ground = "GROUND_WITH_DIAMONDS",
        cell => (cell.id, cell.helpBonusColor) = (9, 1),
        cell => (cell.id, cell.tile) = (1010, 2),
    ];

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

    static void PlayWildly(TestBoard board, int seed, int swaps, bool withAllHands = false)
    {
        SessionAssistant.MovesCount = 10_000;
        var luck = new RandSource(seed);
        for (var i = 0; i < swaps; i++)
        {
            var slot = TestBoard.Field.allSlots[luck.Int(0, TestBoard.Field.allSlots.Count)];
            var side = Utils.straightSides[luck.Int(0, 4)];
            if (!withAllHands) board.Swap(slot.x, slot.y, side);
            else Touch(board, slot, side, luck.Int(0, 12));
            for (var frames = luck.Int(0, withAllHands ? 24 : 8); frames > 0; frames--) board.Step();
        }
    }

    /// <summary>With the pointer, as a player does it; some swaps come past the locks.</summary>
    static void Touch(TestBoard board, Slot slot, Side side, int way)
    {
        if (way == 0 && !ControlAssistant.IsLocked) ControlAssistant.main.SetVisitor(HammerBoosterHandlerVisitor.GetInstance());
        if (way < 4) board.Tap(slot.x, slot.y);
        if (way == 1) board.Tap(slot.x, slot.y);
        if (way is >= 4 and < 8) board.Drag(slot.x, slot.y, Utils.SideOffsetX(side), Utils.SideOffsetY(side));
        if (way is 8 or 9) board.Swap(slot.x, slot.y, side);
        if (way < 10 || ControlAssistant.IsLocked || TestBoard.Session.FindMoves() is not [var move, ..]) return;
        board.Drag(move.fromX, move.fromY, move.toX - move.fromX, move.toY - move.fromY);
    }

    static void Check(TestBoard board, string name)
    {
        Assert.True(board.Settle(60), $"{name} never rests: {TestBoard.Session.Busy}\n{board.Picture()}");
        var faults = TestBoard.Field.allSlots.Select(FaultOf).Where(fault => fault is not null).ToList();
        faults.AddRange(TestBoard.Field.allChips.Where(chip => chip.parentSlot == null).Select(chip => $"{chip.Name} has no cell"));
        if (ControlAssistant.IsLocked) faults.Add("the input is locked");
        Assert.True(faults.Count == 0, $"{name}: {string.Join(", ", faults)}\n{board.Picture()}");
        Assert.True(board.Errors.Count == 0, $"{name}: {string.Join("\n", board.Errors)}");
    }

    /// <summary>Columns with holes, gaps and water, and a portal from one of them into another.</summary>
    static string Draw(int seed)
    {
        var luck = new RandSource(seed * 77);
        int width = luck.Int(6, 10), height = luck.Int(6, 10);
        var cells = new string[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                cells[x, y] = y == 0 ? "?+" : luck.Int(0, 100) switch
                {
                    < 6 => "#",
                    < 9 => "~",
                    < 11 => "w",
                    < 14 => "?|",
                    < 16 => "?_",
                    _ => "?",
                };
        // Below the entrance nothing goes on, and above the exit nothing comes.
        int from = luck.Int(0, width / 2), to = luck.Int(width / 2, width), row = luck.Int(2, height - 2);
        (cells[from, row], cells[from, row + 1]) = ("?<1", "#");
        (cells[to, row - 1], cells[to, row]) = ("#", "?>1");
        var picture = new StringBuilder();
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++) picture.Append(cells[x, y]).Append(' ');
            picture.Append('\n');
        }

        return picture.ToString();
    }

    /// <summary>A goal that nobody reaches.</summary>
    static void Endless(FieldData level) => level.goal1 = new Goal1 { colorId = 0, count = 1_000_000 };

    static string? FaultOf(Slot slot)
    {
        var place = $"{slot.x},{slot.y}";
        if (slot.waitChip || slot.locked && slot.GetBlock() == null && slot.GetChip() is not (RiddleBox or ColoredItem))
            return $"{place} is reserved for good";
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
        for (; slot.gravity && slot.GetBlock() == null && !slot.LockGravity && slot.GetChip() is not { LockGravity: true }; slot = slot.topSlot)
            if (slot.HasGenerator) return true;
            else if (slot.topSlot is null || slot.topSlot.GetPortal() != null) return false;
        return false;
    }
}
