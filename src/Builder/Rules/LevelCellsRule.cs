/*
 * Goes through one level's board and yields a text for each setting that breaks its checks. The
 * overload for the whole level hands each cell to two cell checks and puts the coordinates in
 * front of their faults. After that come the checks that need more than one cell: values outside
 * their range, ready-made snowflake lines and the number of climbers. IsFixed is shared within the
 * assembly, and the conveyor check here relies on it.
 */
using System.Linq;
using Match3Engine;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder;

/// <summary>Values that the game would take without a word, and play wrongly. What it leaves out, it names itself.</summary>
sealed class LevelCellsRule : LevelRule
{
    const int Golem = (int)ChipType.StoneGolem;

    internal override IEnumerable<string> Check(FieldData level)
    {
        foreach (var (x, y, cell) in Cells(level))
            foreach (var fault in Check(cell).Concat(CheckClimber(level, cell)))
                yield return $"cell {x},{y}: {fault}";

        // The owner of a bad value may be a cell or some other part of the level. If no cell
        // matches, FirstOrDefault gives a tuple with a null Cell, and the fault goes out without a
        // place.
        foreach (var (owner, fault) in ContentCheck.FindOutside(level))
            yield return Cells(level).FirstOrDefault(x => x.Cell == owner) is { Cell: not null } at ? $"cell {at.X},{at.Y}: {fault}" : fault;

        var flakes = Cells(level).Where(x => x.Cell.exists && Id(x.Cell) == ChipType.Snowflake).Select(x => (x.X, x.Y)).ToHashSet();
        // Each flake is tried as the middle of a line. With flakes at x 2, 3 and 4 of one row only
        // 3 is named; a fourth at 5 would name 4 as well.
        foreach (var (x, y) in flakes)
            if (flakes.IsSupersetOf([(x - 1, y), (x + 1, y)]) || flakes.IsSupersetOf([(x, y - 1), (x, y + 1)]))
                yield return $"cell {x},{y}: three snowflakes in a line match by themselves";

        // A cell without a climber has a null colour, which doesn't pass "<= 5".
        var climbers = Cells(level).Count(x => x.Cell is { lizardColor: <= 5, lizardBirth: false });
        if (level.lizardSettings is { climberLevelTarget: > 0 and var target } && climbers > target)
            yield return $"{climbers} climbers lie on the board, and only {target} are to be caught";
    }

    /// <summary>
    /// An id of -1 means that none is set, and the tile decides.
    /// </summary>
    static ChipType Id(CellData cell) => (ChipType)(cell.id != -1 ? cell.id : cell.tile);

    static IEnumerable<string> Check(CellData cell)
    {
        if (cell.transporter_idx > 0 && IsFixed(cell)) yield return "a conveyor can't carry what is tied to its cell";
        if (cell.ground == "GROUND_WITH_LIGHTNING") yield return "there is no ground with a rainbow";
        if (cell.grass > 0 && (cell.isGemBox || cell.isWell || Id(cell) == ChipType.RiddleBox))
            yield return "what lies over the grass never goes, so neither does the grass, nor is a map found there";
        switch (Id(cell))
        {
            // A missing list counts as an empty one and passes. An item fails by its id or by a
            // weight of 0 or less.
            case ChipType.RiddleBox when (cell.riddleBoxItems ?? []).Exists(item => item.itemId is not (>= 0 and <= 6 or >= 21 and <= 25) || item.weight <= 0):
                yield return "the riddle box holds something that it can't throw";
                break;
            case ChipType.ColorBall when cell.colorBallColor is < 0 or > 5: yield return "the ball needs a colour from 0 to 5"; break;
            case ChipType.HeartBox when cell.hp is < 1 or > 3: yield return "a heart box takes 1 to 3 hits"; break;
        }
    }

    static IEnumerable<string> CheckClimber(FieldData level, CellData cell)
    {
        // null stands for no climber here, so it passes both checks.
        if (cell.lizardColor is not (null or >= -1 and <= 5 or Golem)) yield return $"there is no climber of colour {cell.lizardColor}";
        if (cell.lizardColor is not null && level.lizardSettings is null) yield return "a climber without climber options";
    }

    /// <summary>What lies there doesn't fall, or holds the chip.</summary>
    internal static bool IsFixed(CellData cell) => cell.locks != 0 || cell.boxLevel > 0 || cell.slime > 0 || cell.nugget > 0 || cell.isGemBox ||
        !string.IsNullOrEmpty(cell.stone) || FieldAssistant.IsDevice(cell)
        || Id(cell) is ChipType.ColoredItem or ChipType.RiddleBox or ChipType.Pumpkin;
}
