/*
 * Fills the board at the start of a level. GenerateChips turns the level's cells into two maps,
 * one with the chip a cell asks for and one with the colour it shows to its neighbours. Open cells
 * are then settled by isSlotEmpty or by a random draw, and the result goes back into the second
 * map, so that later cells judge by it. CreateChip picks a factory method by climber, then bomb
 * power, then chip id. Portals have to be laid before this runs; boxes and devices come after it.
 */
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Match3Engine;

/// <summary>Lays the first chip of every cell.</summary>
public partial class FieldAssistant
{
    /// <summary>
    /// The three codes share the maps with chip ids, so none of them may equal an id that a level
    /// or a draw can give.
    /// </summary>
    const int NoChip = Constants.FieldGeneration.IGNORE_CHIP_MAP_CONST;
    const int AnyColor = Constants.FieldGeneration.RANDOM_CHIP_MAP_CONST;
    const int EmptyAtStart = Constants.FieldGeneration.EMPTY_AT_START;
    /// <summary>
    /// Bounds the search for a free colour. If five colours came equally often and the neighbours
    /// held four of them, a draw would fail with a chance of 0.8, and 31 in a row with about 0.001.
    /// </summary>
    const int MostDraws = 31;

    /// <summary>Where first chips are made; from there they fall to their cells.</summary>
    static readonly Vector3 Birthplace = new(0, 2, 0);

    /// <summary>Row by row from the top, so that a cell knows what lies above it.</summary>
    protected virtual void GenerateChips()
    {
        var preset = GetPresetMap();
        var matchMap = GetMatchMap();
        for (var y = field.height - 1; y >= 0; y--)
            for (var x = 0; x < field.width; x++)
            {
                var id = preset[x, y];
                // A pumpkin further up or left may have taken the cell.
                if (id == NoChip || GetChip(x, y) is DummyChip) continue;
                if (id == AnyColor) id = isSlotEmpty(x, y, matchMap) ? EmptyAtStart : GetRandomChipId(x, y, matchMap);
                // Only open cells are written back; a fixed one keeps what GetChipMatchId gave it,
                // which may differ from its id. Without this step, the cells below would take an
                // empty place for one that feeds them.
                if (preset[x, y] == AnyColor) matchMap[x, y] = id;
                if (id == EmptyAtStart && Cell(x, y).bombPower > 0) Skip(x, y, "a bomb, rainbow or rocket without \"tile\" where no chip can fall in");
                field.chips[x, y] = id;
                CreateChip(id, x, y, Cell(x, y));
            }
    }

    int[,] GetPresetMap() => GetMap(GetChipId);

    int[,] GetMatchMap() => GetMap(GetChipMatchId);

    int[,] GetMap(Func<CellData, int, int, int> code)
    {
        var map = new int[field.width, field.height];
        for (var x = 0; x < field.width; x++)
            for (var y = 0; y < field.height; y++)
                map[x, y] = code(Cell(x, y), x, y);
        return map;
    }

    /// <summary>The chip that the level asks for.</summary>
    int GetChipId(CellData cell, int x, int y)
    {
        if (IgnoreCell(cell) || CellNestedByLawnmower(x, y)) return NoChip;
        // An id set on the cell wins over its tile; -1 in both leaves the choice to GenerateChips.
        if (cell.id != -1) return cell.id;
        return cell.tile == -1 ? AnyColor : cell.tile;
    }

    /// <summary>The colour that the cell shows to its neighbours while theirs are drawn.</summary>
    int GetChipMatchId(CellData cell, int x, int y)
    {
        if (IgnoreCell(cell) || CellNestedByLawnmower(x, y)) return NoChip;
        // A firework or a flower counts by its colour, not its id: with helpBonusColor 2 the map
        // holds 2, and the draw for a cell beside it avoids 2. Of several flower colours only the
        // first counts.
        return (cell.id != -1 ? cell.id : cell.tile) switch
        {
            -1 => AnyColor,
            (int)ChipType.Firework when cell.helpBonusColor is >= 0 and var color => color,
            (int)ChipType.ColoredItem when ColoredItem.ReadColors(cell.coloredItemTargetColors) is [var first, ..] => first,
            _ => cell.tile,
        };
    }

    /// <summary>It gets no chip at the start.</summary>
    internal static bool IgnoreCell(CellData cell) =>
        !cell.exists || cell.tile == (int)ChipType.NoChip || IsDevice(cell) || !string.IsNullOrEmpty(cell.stone) ||
        !string.IsNullOrEmpty(cell.ground) || cell.nugget > 0 || cell.isGemBox;

    bool CellNestedByLawnmower(int x, int y) => fieldData.lawnMowers?.Exists(m => m.x == x && m.y == y) ?? false;

    /// <summary>A colour that none of the four neighbours has.</summary>
    static int GetRandomChipId(int x, int y, int[,] matchMap)
    {
        var id = 0;
        for (var i = 0; i < MostDraws; i++)
        {
            id = ChipSet.GetRandomChipId();
            // Refusing even pairs keeps drawn colours from lining up in threes. Neighbours below
            // and to the right count too: a fixed one shows its colour already, one still to be
            // drawn holds AnyColor. Outside the board At gives -1.
            if (id != At(matchMap, x, y + 1) && id != At(matchMap, x, y - 1) && id != At(matchMap, x + 1, y) && id != At(matchMap, x - 1, y))
                return id;
        }

        // With four colours the neighbours may have them all.
        Log.Info($"cell {x},{y} gets the colour of a neighbour");
        return id;
    }

    static int At(int[,] map, int x, int y) =>
        x < 0 || y < 0 || x >= map.GetLength(0) || y >= map.GetLength(1) ? -1 : map[x, y];

    /// <summary>No chip could reach the cell from above.</summary>
    bool isSlotEmpty(int x, int y, int[,] matchMap)
    {
        var cell = Cell(x, y);
        // These tests come first, so a cell with a chip of its own or a birthplace is filled even
        // in the top row, where other cells start empty unless a portal feeds them.
        if (cell.box == "BOX_WITH_CHIP" || cell.locks > 0 || cell.ice > 0 || cell.birth) return false;
        if (cell.portal > 0 && !isPortalInBlocked(x, y)) return false;
        if (cell.box == "BOX_EMPTY" || cell.isWater || y == field.height - 1) return true;

        // The top row has returned by now, so row y + 1 exists. It is settled too, and emptiness
        // spreads downwards: under three empty cells side by side, a plain cell stays empty as
        // well.
        var upper = Cell(x, y + 1);
        if (Feeds(x, y + 1, matchMap) && !upper.wallUpper) return false;
        // A chip from the upper left has two ways round the corner, so only walls on the left of
        // both this cell and the one above shut it out. The right side works the same.
        if (x > 0 && Feeds(x - 1, y + 1, matchMap) && !(cell.wallLeft && upper.wallLeft)) return false;
        return x + 1 >= field.width || !Feeds(x + 1, y + 1, matchMap) || cell.wallRight && upper.wallRight;
    }

    /// <summary>
    /// Whether chips can come down out of this cell. A missing cell lets them through if it is
    /// passable; an existing one holds them back with a box or a lock.
    /// </summary>
    bool Feeds(int x, int y, int[,] matchMap)
    {
        var cell = Cell(x, y);
        var blocked = cell.exists ? cell.boxLevel > 0 || cell.locks > 0 : !cell.isPassable;
        return !blocked && matchMap[x, y] != EmptyAtStart;
    }

    /// <summary>The other end of the portal lies under a stone or a locked chip.</summary>
    bool isPortalInBlocked(int x, int y)
    {
        // The two ends of a portal carry opposite ids: for a cell with 3 this looks for the portal
        // with -3. If none is found the answer is no and isSlotEmpty takes the cell as fed, which
        // is why the portals must be there first.
        foreach (var item in GetCachedItems(typeof(Portal)) ?? [])
            if (item is Portal portal && portal.id == -field.portals[x, y] &&
                Cell(portal.slot.x, portal.slot.y) is var cell && (!string.IsNullOrEmpty(cell.stone) || cell.locks >= 1))
                return true;
        return false;
    }

    protected void CreateChip(int id, int x, int y, CellData cell)
    {
        if (id < 0) return;
        if (id == (int)ChipType.Empty)
        {
            GetNewEmptyChip(x, y, Birthplace);
            return;
        }

        // Slime sets the power to 0, so no lock is made. Otherwise the sign carries the flip on to
        // GetNewLock: 2 locks on a flipped cell become -2.
        var power = cell.slime > 0 ? 0 : cell.locks;
        if (cell.isLockFlipped) power = -power;
        if (!CreateClimber(x, y, cell))
            switch (cell.bombPower)
            {
                case (int)ChipType.SwapRocket: GetNewSwapRocket(x, y, Birthplace); break;
                case >= 5: GetNewRainbow(x, y, Birthplace, false, cell.ice, power); break;
                // The radius is one below the bomb power, so 4 gives 3 and 1 gives 0. The bomb is
                // made at the cell itself, not at the Birthplace.
                case >= 1: AddPowerup(x, y, cell.bombPower - 1, power, cell.ice); break;
                default: CreateChip(id, x, y, cell, power); break;
            }

        // Climbers, swap rockets and the kinds that go straight to SetChip take no lock power;
        // this check finds the ropes that were lost that way.
        if (power != 0 && GetSlot(x, y)!.GetLock() == null) Skip(x, y, $"ropes of power {cell.locks} that hold nothing");
    }

    /// <summary>Not on a cell where climbers are born later.</summary>
    bool CreateClimber(int x, int y, CellData cell)
    {
        // False sends CreateChip on to the bomb power and the id, so a cell with unusable climber
        // data still gets its other chip.
        if (cell.lizardColor is not { } color || color > 5) return false;
        if (fieldData.lizardSettings is not { } settings)
        {
            Skip(x, y, "a climber without climber options");
            return false;
        }

        if (color < -1)
        {
            Skip(x, y, $"a climber of colour {color}");
            return false;
        }

        if (settings.bornMovesCount != 0 && cell.lizardBirth) return false;
        GetNewLizard(x, y, Birthplace, color == -1 ? Rand.Int(0, 5) : color);
        return true;
    }

    /// <summary>
    /// Where a kind has several cases, the one with a condition must stand first. A kind that lacks
    /// its data is passed over, and its cell stays without a chip.
    /// </summary>
    void CreateChip(int id, int x, int y, CellData cell, int lockPower)
    {
        var slot = GetSlot(x, y)!;
        switch ((ChipType)id)
        {
            case <= ChipType.ChipCyan or ChipType.Water: GetNewSimpleChip(x, y, Birthplace, id, lockPower, cell.ice, false); break;
            case ChipType.Pebble: GetNewPebble(x, y, Birthplace, lockPower, cell.ice, true); break;
            case ChipType.Lamp: GetNewLamp(x, y, Birthplace, lockPower); break;
            case ChipType.Cap: GetNewCap(x, y, Birthplace, cell.countFreeMoves, lockPower, cell.ice, true); break;
            // With -1 the factory method draws a colour; a missing colour or one beyond the set
            // falls through to the next case.
            case ChipType.Firework when cell.helpBonusColor is >= -1 and < DynChipsetForRound.Colors and var color:
                GetNewFirework(x, y, Birthplace, id, color, lockPower, cell.ice);
                break;
            case ChipType.Firework: Skip(x, y, "a firework without a colour"); break;
            case ChipType.ChipPendant: GetNewPendant(x, y, Birthplace, lockPower); break;
            case ChipType.ColoredItem when ColoredItem.ReadColors(cell.coloredItemTargetColors).Count == 0:
                Skip(x, y, "a flower without colours");
                break;
            case ChipType.ColoredItem: Fix(slot, GetNewColoredItem(cell)); break;
            case ChipType.RiddleBox when cell.riddleBoxItems is null or []:
                Skip(x, y, "a riddle box with nothing inside");
                break;
            case ChipType.RiddleBox: Fix(slot, GetRiddleBox(cell)); break;
            case ChipType.IceMushroom: slot.SetChip(GetNewIceMushroom(Birthplace)); break;
            case ChipType.IceChestnut: slot.SetChip(GetNewIceChestnut(cell, Birthplace)); break;
            case ChipType.Pumpkin when cell is not { width: > 0, height: > 0, pumpkinCapacity: > 0 }:
                Skip(x, y, "a pumpkin without size");
                break;
            case ChipType.Pumpkin: CreatePumpkin(x, y, cell); break;
            case ChipType.SantaHat: slot.SetChip(GetNewSantaHat(Birthplace)); break;
            case ChipType.Snowflake: slot.SetChip(GetNewSnowflake(Birthplace)); break;
            case ChipType.ColorBall: slot.SetChip(GetNewColorBall(cell, Birthplace)); break;
            case ChipType.ToyBox: slot.SetChip(GetNewToyBox(cell, Birthplace)); break;
            case ChipType.DragonRocket: slot.SetChip(GetNewDragonRocket(cell.tile, Birthplace)); break;
            case ChipType.IceBomb: slot.SetChip(GetNewIceBomb(cell.hp, cell.IceBombMoveDelay, Birthplace)); break;
            case ChipType.HeartBox: slot.SetChip(GetNewHeartBox(cell.hp, Birthplace)); break;
            default: Skip(x, y, $"No chip with id: {id}"); break;
        }
    }

    /// <summary>Chips that never leave their cell.</summary>
    static void Fix(Slot slot, Chip chip)
    {
        slot.SetChip(chip);
        slot.locked = true;
        slot.gravity = false;
    }

    /// <summary>It hangs down and to the right from its cell; chips without a look hold the places under it.</summary>
    void CreatePumpkin(int x, int y, CellData cell)
    {
        // The whole rectangle is checked before anything is made, so a refused pumpkin leaves
        // nothing behind. At (3, 5) with width 2 and height 3 it spans columns 3 to 4 and rows 3
        // to 5. GenerateChips reaches these cells later, so they are still bare unless another
        // pumpkin lies there.
        for (var cx = x; cx < x + cell.width; cx++)
            for (var cy = y - cell.height + 1; cy <= y; cy++)
                if (GetSlot(cx, cy) is null || HasBlock(cx, cy) || GetChip(cx, cy) is not null)
                {
                    Skip(x, y, "a pumpkin over a missing cell or over something else");
                    return;
                }

        var pumpkin = GetNewPumpkin(cell);
        // The places share one pumpkin as their ability. The loops end at (x, y), so the level's
        // own cell is the last to join, and only then is the pumpkin positioned.
        for (var cx = x + cell.width - 1; cx >= x; cx--)
            for (var cy = y - cell.height + 1; cy <= y; cy++)
            {
                var slot = GetSlot(cx, cy)!;
                var chip = ContentAssistant.main.GetItem<Chip>(Constants.DUMMY_CHIP, slot.Transform.Position);
                chip.LockDestroy = chip.LockGravity = chip.LockMatch = chip.LockReplace = chip.LockSwap = true;
                chip.friable = true;
                chip.AddAbility(pumpkin, true);
                slot.SetChip(chip);
            }

        pumpkin.SetPosition();
    }

    /// <summary>Now or once the boxes and devices are laid, which come after the chips. Beside one of them, a chip would fall for ever.</summary>
    bool HasBlock(int x, int y) => field.blocks[x, y] >= 1 || CellNestedByLawnmower(x, y)
        || Cell(x, y) is var cell && (cell.boxLevel >= 1 || !string.IsNullOrEmpty(cell.stone) || IsDevice(cell));
}
