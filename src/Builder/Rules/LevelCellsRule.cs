using System.Linq;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>What lies in the cells of a level has all that it needs, and no value beyond its limits.</summary>
sealed class LevelCellsRule : LevelRule
{
    const int Firework = 9, ColorBottle = 39, ColoredItem = 1001, RiddleBox = 1002, Pumpkin = 1005, ColorBall = 1008, HeartBox = 1012, Golem = 11;

    protected override IEnumerable<string> Check(FieldData level)
    {
        foreach (var (x, y, cell) in Cells(level))
            foreach (string fault in Check(cell).Concat(CheckClimber(level, cell)))
                yield return $"cell {x},{y}: {fault}";

        foreach (var (x, y, _) in Cells(level).Where(cell => Id(cell.Cell) == Pumpkin && !HasRoom(level, cell.X, cell.Y, cell.Cell)))
            yield return $"cell {x},{y}: the pumpkin lacks some of its cells";
        foreach (var mower in level.lawnMowers)
            if (mower.activationCharge < 1 || mower.truckSpd <= 0 || mower.destroyExplosionRadius is < 0 or > 3 || mower.color is < 0 or > 5)
                yield return $"cell {mower.x},{mower.y}: the mower needs a colour, a charge, a speed and a radius from 0 to 3";
        int climbers = Cells(level).Count(x => x.Cell is { lizardColor: <= 5, lizardBirth: false });
        if (level.lizardSettings is { climberLevelTarget: > 0 and var target } && climbers > target) yield return $"{climbers} climbers lie on the board, and only {target} are to be caught";
    }

    static int Id(CellData cell) => cell.id != -1 ? cell.id : cell.tile;

    static IEnumerable<string> Check(CellData cell)
    {
        if (cell.locks is not (0 or 1 or 2 or -1 or -2 or 10 or 11)) yield return $"a lock has no power {cell.locks}";
        if (cell.ground == "GROUND_WITH_LIGHTNING") yield return "there is no ground with a rainbow";
        if (cell.ground is { } ground && ground.StartsWith("GROUND_WITH_") && cell.bombPower is < 1 or > 4 && !ground.Contains("DIAMONDS") && !ground.Contains("STONES"))
            yield return "the bomb in the ground needs a power from 1 to 4";
        switch (Id(cell))
        {
            case Firework when cell.helpBonusColor is null: yield return "the firework has no colour"; break;
            case RiddleBox when cell.riddleBoxItems is not { Count: > 0 }: yield return "the riddle box is empty"; break;
            case RiddleBox when cell.riddleBoxItems!.Exists(item => item.itemId is not (>= 0 and <= 6 or >= 21 and <= 25) || item.weight <= 0):
                yield return "the riddle box holds something that it can't throw";
                break;
            case ColorBottle when cell.bottleCapacity < 1 || !AreColors(cell.bottleTargetColors): yield return "the bottle needs a capacity and colours from 0 to 5"; break;
            case Pumpkin when cell.pumpkinCapacity < 1: yield return "the pumpkin needs a capacity"; break;
            case ColoredItem when !AreColors(cell.coloredItemTargetColors): yield return "the flower needs colours from 0 to 5"; break;
            case ColorBall when cell.colorBallColor is < 0 or > 5: yield return "the ball needs a colour from 0 to 5"; break;
            case HeartBox when cell.hp is < 1 or > 3: yield return "a heart box takes 1 to 3 hits"; break;
        }
    }

    static IEnumerable<string> CheckClimber(FieldData level, CellData cell)
    {
        if (cell.lizardBirth && cell.lizardColor is null) yield return "the hole of a climber has no colour";
        if (cell.lizardColor is not (null or >= -1 and <= 5 or Golem)) yield return $"there is no climber of colour {cell.lizardColor}";
        if (cell.lizardColor is not null && level.lizardSettings is null) yield return "a climber without climber options";
    }

    static bool AreColors(string? text) =>
        !string.IsNullOrEmpty(text) && text.Split(',').All(part => int.TryParse(part, out int color) && color is >= 0 and <= 5);

    /// <summary>It hangs down and to the right from its cell.</summary>
    static bool HasRoom(FieldData level, int x, int y, CellData cell) =>
        Cells(level).Count(at => at.Cell.exists && at.X >= x && at.X < x + cell.width && at.Y <= y && at.Y > y - cell.height) == cell.width * cell.height;
}
