using System.Linq;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>Every column refills, and whatever has to be brought down can get there.</summary>
sealed class LevelWaysRule : LevelRule
{
    const int Lamp = 7, Pendant = 50, IceMushroom = 1003;

    protected override IEnumerable<string> Check(FieldData level)
    {
        if (level.lines.Exists(line => line.Count != level.width)) return ["its rows differ in length"];
        return CheckTops(level).Concat(CheckCarried(level));
    }

    static IEnumerable<string> CheckTops(FieldData level)
    {
        for (int x = 0; x < level.width; x++)
            if (level.lines.Select(line => line[x]).FirstOrDefault(cell => cell.exists) is { birth: false, portal: >= 0 })
                yield return $"nothing drops into column {x}: its uppermost cell has no isG";
    }

    static IEnumerable<string> CheckCarried(FieldData level)
    {
        var lying = Cells(level).Where(x => x.Cell.tile is Lamp or Pendant or IceMushroom || x.Cell.id is Lamp or Pendant or IceMushroom).ToList();
        if (level.carryChips is not { total: > 0 } carried) yield break;
        if (carried.dropsId is not (Lamp or Pendant or IceMushroom))
        {
            yield return $"things with the id {carried.dropsId} can't be carried";
            yield break;
        }

        bool drops = lying.Count < carried.total;
        if (drops && (carried.chance <= 0 || carried.max <= 0)) yield return $"{carried.total} things are to be carried, and only {lying.Count} will ever come";
        // Ice mushrooms break where they lie.
        if (carried.dropsId == IceMushroom) yield break;
        var ways = FindWays(level);
        foreach (var (x, y, cell) in drops ? lying.Concat(Cells(level).Where(x => x.Cell.birth)) : lying)
            if (cell.exists && !ways.Contains((x, y)))
                yield return $"what begins in cell {x},{y} never reaches a collector";
    }

    /// <summary>The cells from which something can fall or be swapped to a collector.</summary>
    static HashSet<(int X, int Y)> FindWays(FieldData level)
    {
        var cells = Cells(level).ToDictionary(x => (x.X, x.Y), x => x.Cell);
        CellData? At(int x, int y) => cells.TryGetValue((x, y), out var cell) && (cell.exists || cell.isPassable) ? cell : null;
        var found = new HashSet<(int X, int Y)>();
        var open = new Queue<(int X, int Y)>(cells.Where(x => x.Value is { exists: true, collector: true }).Select(x => x.Key));
        while (open.TryDequeue(out var place))
        {
            if (!found.Add(place) || At(place.X, place.Y) is not { } cell) continue;
            var (x, y) = place;
            if (At(x, y + 1) is { wallDown: false } && !cell.wallUpper) open.Enqueue((x, y + 1));
            if (At(x - 1, y) is { wallRight: false } && !cell.wallLeft) open.Enqueue((x - 1, y));
            if (At(x + 1, y) is { wallLeft: false } && !cell.wallRight) open.Enqueue((x + 1, y));
            if (At(x, y - 1) is { wallUpper: false } && !cell.wallDown) open.Enqueue((x, y - 1));
            foreach (var (other, data) in cells)
                if (cell.portal != 0 && data.portal == -cell.portal) open.Enqueue(other);
        }
        return found;
    }
}
