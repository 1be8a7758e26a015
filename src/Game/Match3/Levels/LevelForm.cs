/*
 * Lists what is wrong with a parsed level as texts for the log. Faults tests the board's size and
 * the row lengths first and returns that fault alone, because the later checks rely on a full
 * rectangle. Wholes then looks at goals, colours, treasures and mowers, and Pieces at each cell.
 * Both run lazily, so LevelLoadController.Check, which takes only the first fault, stops there.
 */
using System.Linq;
using Match3Level;

namespace Match3Engine;

/// <summary>What a level's file has to keep, so that its board can be built, played and left. Whether it can be won is for the content check.</summary>
public static class LevelForm
{
    public const string NoGoal = "it has no goal";

    const int LongestSide = 20;
    const int FewestColors = 3;
    const int HeaviestColor = 10_000;
    const int MostOfGoal = 10_000;

    /// <summary>None for a good level.</summary>
    public static IEnumerable<string> Faults(FieldData level)
    {
        // The width is that of the first row, and 0 without rows, so an empty level fails the next
        // test.
        var (width, height) = (level.width, level.height);
        if (width is < 1 or > LongestSide || height is < 1 or > LongestSide) return [$"a board can't have {width} x {height} cells"];
        if (level.lines.Exists(line => line.Count != width)) return ["its rows differ in length"];
        return Wholes(level).Concat(Pieces(level));
    }

    static IEnumerable<string> Wholes(FieldData level)
    {
        // Repeated ids are already added up here: two goals of 6000 for one id make 12000 and
        // break the limit.
        var tasks = LevelLoadController.GetTasks(level);
        if (tasks.Count == 0) yield return NoGoal;
        foreach (var task in tasks.Where(task => task.Amount is < 1 or > MostOfGoal))
            yield return $"it can't ask for {task.Amount} of goal {task.Id}";
        // Repeated and out-of-range colours don't count: 0, 0 and 1 make two.
        var colors = level.tRatio.Select(chip => chip.number).Where(number => number is >= 0 and < DynChipsetForRound.Colors).Distinct().Count();
        if (colors < FewestColors) yield return $"{colors} colours drop: with fewer than {FewestColors}, the board never rests";
        foreach (var chip in level.tRatio.Where(chip => chip.probability > HeaviestColor))
            yield return $"colour {chip.number} can't weigh {chip.probability}";
        // A negative type is reported before ShapeOf is asked; "is var" always matches and only
        // names the shape.
        foreach (var map in level.hiddenFragments)
            if (map.type < 0 || FieldAssistant.ShapeOf(map.type) is var shape && (shape.Width > level.width || shape.Height > level.height))
                yield return $"cell {map.x},{map.y}: there is no treasure of type {map.type}";
        foreach (var mower in level.lawnMowers.Where(mower => !Enum.IsDefined((MoveDirection)mower.orientDegrees)))
            yield return $"cell {mower.x},{mower.y}: a lawnmower can't face {mower.orientDegrees}";
    }

    static IEnumerable<string> Pieces(FieldData level)
    {
        // Rows run from the top, but the text counts from the bottom: with height 9, row 0 is
        // reported as 8.
        for (var row = 0; row < level.height; row++)
            for (var x = 0; x < level.width; x++)
                if (FaultOf(level[x, row]) is { } fault)
                    yield return $"cell {x},{level.height - 1 - row}: {fault}";
    }

    /// <summary>
    /// The first matching arm wins, so a cell reports one fault at most.
    /// </summary>
    static string? FaultOf(CellData cell) => cell switch
    {
        { width: < 0 or > LongestSide } or { height: < 0 or > LongestSide } => $"nothing covers {cell.width} x {cell.height} cells",
        { colorBallColor: >= DynChipsetForRound.Colors } => $"there is no ball of colour {cell.colorBallColor}",
        { locks: < 0 } => $"{cell.locks} ropes",
        _ => null,
    };
}
