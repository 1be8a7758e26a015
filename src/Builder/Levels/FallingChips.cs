using Match3Level;

namespace Brisvale.Builder.Levels;

/// <summary>From where chips come into a cell by themselves: by falling, by sliding from the side, and through portals.</summary>
/// <param name="cells">Those that exist, and the passable ones; x from the left, y from the bottom.</param>
/// <param name="hasBlocks">Whatever doesn't fall still lies on the board.</param>
sealed class FallingChips(Dictionary<(int X, int Y), CellData> cells, bool hasBlocks)
{
    /// <summary>The cell itself, and all from which a chip can get there.</summary>
    public List<(int X, int Y)> SourcesOf((int X, int Y) place)
    {
        var found = new List<(int X, int Y)> { place };
        for (var i = 0; i < found.Count; i++)
            foreach (var source in Before(found[i]))
                if (!IsShut(cells[source]) && !found.Contains(source))
                    found.Add(source);
        return found;
    }

    /// <summary>The cells from which the next chip can come into that one. What falls from above is faster than a portal or a slide.</summary>
    public IEnumerable<(int X, int Y)> Before((int X, int Y) place)
    {
        var cell = cells[place];
        if (Above(place) is { } above)
        {
            yield return above;
            if (cell.portal > 0 ? !IsShut(cells[above]) : IsFedFromAbove(place)) yield break;
        }

        if (cell.portal > 0)
            foreach (var (other, data) in cells)
                if (data.portal == -cell.portal)
                    yield return other;

        // Nothing slides into a way out.
        if (!cell.exists || cell.birth || cell.portal > 0) yield break;
        foreach (var side in (int[])[-1, 1])
        {
            var (from, below) = ((place.X + side, place.Y + 1), cells.GetValueOrDefault((place.X + side, place.Y)));
            if (cells.TryGetValue(from, out var start) && start is { exists: true, portal: >= 0 } && below is not { exists: false } && !IsCorner(place, side)) yield return from;
        }
    }

    bool IsFedFromAbove((int X, int Y) place)
    {
        while (Above(place) is { } above)
        {
            if (IsShut(cells[above])) return false;
            if (cells[above] is { birth: true } or { portal: > 0 }) return true;
            place = above;
        }

        return false;
    }

    (int X, int Y)? Above((int X, int Y) place)
    {
        var above = (place.X, place.Y + 1);
        return cells.ContainsKey(above) && !HasWallAbove(place) ? above : null;
    }

    /// <summary>Two walls around the corner stop a chip that would slide past it.</summary>
    bool IsCorner((int X, int Y) place, int side)
    {
        var (beside, higher) = (HasWall(place, side), HasWall((place.X, place.Y + 1), side));
        return beside && higher || beside && HasWallAbove(place) || higher && HasWallAbove((place.X + side, place.Y));
    }

    // A wall counts from either side.
    bool HasWallAbove((int X, int Y) place) =>
        cells.GetValueOrDefault(place) is { wallUpper: true } || cells.GetValueOrDefault((place.X, place.Y + 1)) is { wallDown: true };

    bool HasWall((int X, int Y) place, int side)
    {
        var (left, right) = side < 0 ? ((place.X - 1, place.Y), place) : (place, (place.X + 1, place.Y));
        return cells.GetValueOrDefault(left) is { wallRight: true } || cells.GetValueOrDefault(right) is { wallLeft: true };
    }

    bool IsShut(CellData cell) => hasBlocks && LevelCellsRule.IsFixed(cell);
}
