using System.Linq;
using Brisvale.Builder.Levels;
using Match3Engine;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder;

/// <summary>Every column refills, and whatever has to be brought down can get there.</summary>
sealed class LevelWaysRule : LevelRule
{
    const int Lamp = (int)ChipType.Lamp, Pendant = (int)ChipType.ChipPendant, IceMushroom = (int)ChipType.IceMushroom, Hat = (int)ChipType.SantaHat;

    internal override IEnumerable<string> Check(FieldData level)
    {
        if (level.lines.Exists(line => line.Count != level.width)) return [];
        return CheckTops(level).Concat(CheckPortals(level)).Concat(CheckRounds(level));
    }

    /// <summary>Asked by the rule that has built the board.</summary>
    internal static IEnumerable<string> CheckCarried(FieldData level, LevelBoard board)
    {
        if (level.carryChips is { total: > 0, dropsId: not (Lamp or Pendant or IceMushroom) } wrong)
            yield return $"things with the id {wrong.dropsId} can't be carried";
        var wanted = LevelLoadController.GetTasks(level).ConvertAll(task => task.Id);
        var lying = board.Carried().Where(piece => wanted.Contains(piece.Goal)).ToList();
        var starts = lying.Select(piece => (piece.X, piece.Y));
        var drops = level.carryChips?.total > lying.Count(piece => piece.Goal != Hat) ||
            wanted.Contains(Hat) && level.collectibleItems.Exists(item => item.id == Hat);
        if (drops) starts = starts.Concat(Cells(level).Where(x => x.Cell is { birth: true, exists: true }).Select(x => (x.X, x.Y)));
        var ways = FindWays(level);
        foreach (var (x, y) in starts.Distinct().Where(start => !ways.Contains(start)))
            yield return $"what begins in cell {x},{y} never reaches a collector";
    }

    /// <summary>Chips come into the uppermost cell of a column by birth, out of a portal, on a conveyor, or from higher beside.</summary>
    static IEnumerable<string> CheckTops(FieldData level)
    {
        for (var x = 0; x < level.width; x++)
        {
            var row = level.lines.FindIndex(line => line[x].exists);
            if (row >= 0 && level[x, row] is { birth: false, portal: <= 0, transporter_idx: 0 } && !Exists(x - 1, row - 1) && !Exists(x + 1, row - 1))
                yield return $"nothing drops into column {x}: its uppermost cell has no isG";
        }

        bool Exists(int x, int row) => x >= 0 && x < level.width && row >= 0 && level[x, row].exists;
    }

    static IEnumerable<string> CheckPortals(FieldData level) => Cells(level)
        .Where(end => end.Cell.portal != 0 && Cells(level).Count(other => other.Cell.portal == -end.Cell.portal) != 1)
        .Select(end => $"cell {end.X},{end.Y}: portal {end.Cell.portal} needs one other end");

    /// <summary>
    /// What comes out of a portal can fall or slide into its own entrance. If nothing else gets there first, a gap goes round for ever, and the
    /// board never rests. That may be so only as long as something lies in the way of other chips, or only once it is gone.
    /// </summary>
    static IEnumerable<string> CheckRounds(FieldData level)
    {
        var cells = Cells(level).Where(x => x.Cell.exists || x.Cell.isPassable).ToDictionary(x => (x.X, x.Y), x => x.Cell);
        return cells.Where(x => x.Value.portal < 0 && (IsRound(x.Key, hasBlocks: true) || IsRound(x.Key, hasBlocks: false)))
            .Select(x => $"cell {x.Key.X},{x.Key.Y}: portal {x.Value.portal} can lead back into itself, and then the board never comes to rest");

        bool IsRound((int, int) entrance, bool hasBlocks)
        {
            var falling = new FallingChips(cells, hasBlocks);
            return falling.SourcesOf(entrance).Exists(source => falling.Before(source).Contains(entrance));
        }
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
