/*
 * Looks at each hidden fragment with a positive type, and can report two things for the same map:
 * a missing goal id and a footprint that grass doesn't fill.
 */
using System.Linq;
using Match3Engine;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>Treasure maps lie under grass in each of their cells: else they are never found.</summary>
sealed class TreasureMapsRule : LevelRule
{
    internal override IEnumerable<string> Check(FieldData level)
    {
        foreach (var map in level.hiddenFragments.Where(map => map.type > 0))
        {
            if (map.debrisID < DynChipsetForRound.Colors) yield return $"cell {map.x},{map.y}: the treasure map needs the id of its goal, as <debrisID>";
            var shape = FieldAssistant.ShapeOf(map.type);
            // The footprint grows from the map's own cell towards higher x and y: a shape 2 wide
            // and 3 high at 4,1 needs x 4 to 5 and y 1 to 3, six cells. Cells off the board aren't
            // counted, so a map that sticks out fails too.
            var covered = Cells(level).Count(cell => cell.Cell is { exists: true, grass: > 0 } &&
                cell.X >= map.x && cell.X < map.x + shape.Width && cell.Y >= map.y && cell.Y < map.y + shape.Height);
            if (covered < shape.Width * shape.Height) yield return $"cell {map.x},{map.y}: the treasure map isn't all under grass";
        }
    }
}
