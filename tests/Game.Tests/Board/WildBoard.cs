/*
 * Makes boards by chance and plays on them, the same way for the same seed. Draw writes a picture
 * in the notation of TestBoard, Scatter puts pieces into the level read from it before the board
 * is built, and PlayWildly then swaps or uses the pointer on the running board. Each of the three
 * draws from a RandSource of its own, so one more or one fewer draw changes whatever follows it
 * under the same seed.
 */
using System.Linq;
using System.Text;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Level;

namespace Brisvale.Game.Tests;

/// <summary>Boards drawn by chance, and hands that wait for nothing.</summary>
static class WildBoard
{
    /// <summary>Columns with holes, gaps and water, and a portal from one of them into another.</summary>
    public static string Draw(int seed)
    {
        var luck = new RandSource(seed * 77);
        // Both sides come out as 6 to 9, since Int leaves out its upper bound. Six rows leave room
        // for the portals: at height 6 their row is 2 or 3, so the cells above and below stay on
        // the board and clear of the top row, where chips are born.
        int width = luck.Int(6, 10), height = luck.Int(6, 10);
        var cells = new string[width, height];
        // Row 0 is the top one and takes no draw. Elsewhere the first limit above the draw wins,
        // so of 100 values 6 give a hole, 3 a gap, 2 water, 3 a wall to the right, 2 a wall below
        // and 84 a plain cell.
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
    public static void Endless(FieldData level) => level.goal1 = new Goal1 { colorId = 0, count = 1_000_000 };

    /// <summary>
    /// Has to run before the board is built, as the change given to TestBoard. The conveyors come
    /// before the single pieces: their cells get a transporter_idx, which IsPlain refuses, so
    /// nothing is put on them later.
    /// </summary>
    public static void Scatter(FieldData level, int seed)
    {
        var luck = new RandSource(seed);
        Endless(level);
        // Seed 3 gives -1 and no climbers, seed 4 gives 0 and lizards of colour -1, seed 5 gives 1
        // and golems of colour 11.
        var climbers = seed % 3 - 1;
        if (climbers >= 0) level.lizardSettings = new ClimberSettings { maxOnField = 2, climberLevelTarget = 99, isGolem = climbers == 1 };
        level.helpBonusChips = new HelpBonusChips { chance = 3, max = 2 };
        level.trashChips = new TrashChips { chance = 3, max = 2, ice = seed % 2 == 0 };
        level.collectibleItems.Add(new CollectibleItem { id = seed % 2 == 0 ? 1007 : 1010, chance = 3, maxOnField = 2, total = 9 });
        // An open conveyor: its last chip jumps back to the first cell.
        var line = level.lines[luck.Int(1, level.height)].cells.TakeWhile(IsPlain).ToArray();
        // The run starts at the left edge and ends before the first cell that isn't plain. Its
        // steps count from 1, and a run of one or two cells stays unused.
        for (var i = 0; i < line.Length && line.Length > 2; i++) (line[i].transporter_idx, line[i].transporter_step) = (2, i + 1);
        // Both go around or over four cells.
        var ring = FourCells(level, luck);
        for (var i = 0; i < ring.Length; i++) (ring[i].transporter_idx, ring[i].transporter_step) = (1, i + 1);
        var pumpkin = FourCells(level, luck);
        foreach (var cell in pumpkin) cell.tile = (int)Match3Engine.Constants.ChipType.NoChip;
        // The upper left cell carries the id and the size of the whole pumpkin, so its tile goes
        // back to -1; the other three stay marked as having no chip.
        if (pumpkin.Length > 0) (pumpkin[0].tile, pumpkin[0].id, pumpkin[0].width, pumpkin[0].height, pumpkin[0].pumpkinCapacity) = (-1, 1005, 2, 2, 6);
        for (var y = 0; y < level.height; y++)
            for (var x = 0; x < level.width; x++)
            {
                // Level data counts rows from the top, the board and the lawn mowers from the
                // bottom: at height 8, y 0 reads row 7.
                var cell = level.GetCell(x, level.height - 1 - y);
                if (!IsPlain(cell)) continue;
                // A third of the plain cells get an element. Of the rest, one in 15 gives birth to
                // climbers if the level has them, and one in 25 of what remains gets a lawn mower.
                if (luck.Int(0, 3) == 0) Elements[luck.Int(0, Elements.Length)](cell);
                else if (climbers >= 0 && luck.Int(0, 15) == 0) (cell.lizardBirth, cell.lizardColor) = (true, climbers == 1 ? 11 : -1);
                else if (luck.Int(0, 25) == 0)
                    level.lawnMowers.Add(new LawnMowers { x = x, y = y, color = 1, activationCharge = 8, truckSpd = 6, orientDegrees = luck.Int(0, 4) });
            }
    }

    /// <summary>
    /// Holes, gaps and water fail on exists, the top row on birth. Walls aren't looked at, so a
    /// walled cell can still take a piece.
    /// </summary>
    static bool IsPlain(CellData cell) => cell is { exists: true, birth: false, portal: 0, tile: -1, id: -1, transporter_idx: 0 };

    /// <summary>Clockwise from the upper left one; none when there is no room.</summary>
    static CellData[] FourCells(FieldData level, RandSource luck)
    {
        // The draws stop one short of the last column and row, so the square stays on the board.
        // Callers must cope with an empty result.
        for (var tries = 0; tries < 20; tries++)
        {
            int x = luck.Int(0, level.width - 1), row = luck.Int(0, level.height - 1);
            CellData[] cells = [level.GetCell(x, row), level.GetCell(x + 1, row), level.GetCell(x + 1, row + 1), level.GetCell(x, row + 1)];
            if (Array.TrueForAll(cells, IsPlain)) return cells;
        }

        return [];
    }

    /// <summary>
    /// Scatter picks by index, so adding, removing or moving an entry changes the boards that the
    /// seeds give.
    /// </summary>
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

    /// <summary>
    /// Waits 0 to 7 frames after each swap, or 0 to 23 with all hands, so the next one often comes
    /// while chips still move. Callers that play in rounds pass a new seed each time, or the same
    /// draws would repeat.
    /// </summary>
    public static void PlayWildly(TestBoard board, int seed, int swaps, bool withAllHands = false)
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
        // Way 0 takes the hammer and goes on to the tap below, 1 taps twice, 2 and 3 once, 4 to 7
        // drag to a neighbour, 8 and 9 swap without the pointer, and 10 and 11 drag a move that
        // FindMoves offers.
        if (way == 0 && !ControlAssistant.IsLocked) ControlAssistant.main.SetVisitor(HammerBoosterHandlerVisitor.GetInstance());
        if (way < 4) board.Tap(slot.x, slot.y);
        if (way == 1) board.Tap(slot.x, slot.y);
        if (way is >= 4 and < 8) board.Drag(slot.x, slot.y, Utils.SideOffsetX(side), Utils.SideOffsetY(side));
        if (way is 8 or 9) board.Swap(slot.x, slot.y, side);
        if (way < 10 || ControlAssistant.IsLocked || TestBoard.Session.FindMoves() is not [var move, ..]) return;
        board.Drag(move.fromX, move.fromY, move.toX - move.fromX, move.toY - move.fromY);
    }
}
