/*
 * Checks a level's goals in two stages. The first looks only at the level's data: doubled goals,
 * unknown colours and the chances of what drops. If the form of the level is sound, the second
 * builds a real board and asks it how much it can supply of each goal and of each colour that
 * pieces want. The same board is then handed to LevelWaysRule for the things that have to be
 * carried down.
 */
using System.Linq;
using Brisvale.Builder.Levels;
using Match3Engine;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder;

/// <summary>A level can be won: enough of all that it asks for is on the board or drops in, as the game itself counts it.</summary>
sealed class LevelGoalsRule : LevelRule
{
    /// <summary>
    /// Valid colour numbers run from 0 to 5.
    /// </summary>
    const int Colors = 6;

    /// <summary>Above this, hardly any plain chips drop.</summary>
    const int MostChance = 60;

    internal override IEnumerable<string> Check(FieldData level)
    {
        // The goals are those written in the level, and the tasks are what the game's loader makes
        // of it. Doubles are sought in the first, supply is measured for the second.
        var goals = level.Goals().ToList();
        var tasks = LevelLoadController.GetTasks(level);
        foreach (var twice in goals.GroupBy(goal => goal.colorId).Where(group => group.Count() > 1)) yield return $"goal {twice.Key} is there twice";
        if (level.lizardSettings is { isGolem: true } && goals.Exists(goal => goal.colorId == (int)ChipType.StoneGolem))
            yield return "a level with golems gets goal 11 by itself";

        foreach (var wrong in level.tRatio.Where(chip => chip.number is < 0 or >= Colors)) yield return $"there is no colour {wrong.number}";
        // A missing group of chips adds 0. Chances of 30, 20 and 15 make 65, which is over the
        // limit.
        var chance = (level.carryChips?.chance ?? 0) + (level.trashChips?.chance ?? 0) + (level.helpBonusChips?.chance ?? 0) +
            level.collectibleItems.Sum(item => item.chance);
        if (chance > MostChance) yield return $"{chance} % of the chips that drop have no colour; {MostChance} % is the most";

        foreach (var item in level.collectibleItems.Where(item => item.collectible && (item.chance < 1 || item.maxOnField < 1)))
            yield return $"the level waits for {item.total} things with the id {item.id}, and none will drop";
        // Without a goal there is still a board, which tells more.
        if (LevelForm.Faults(level).Any(fault => fault != LevelForm.NoGoal)) yield break;

        // The faults are yielded lazily, so the board is kept until the caller has gone through
        // them all or stops, and is disposed then.
        using var board = new LevelBoard(level);
        foreach (var (id, amount, _) in tasks)
            if (board.Supply(id) is var supply && supply < amount)
                yield return $"it asks for {amount} of goal {id}, and there are only {supply}";
        // A finite supply isn't enough here, even if it is above 0: the colour has to be one that
        // the board counts as endless.
        foreach (var (x, y, piece, color) in WantedColors(level))
            if (board.Supply(color) < IGoalSource.Endless)
                yield return $"cell {x},{y}: {piece} wants colour {color}, which never drops";
        foreach (var fault in LevelWaysRule.CheckCarried(level, board)) yield return fault;
    }

    /// <summary>The colours with which pieces have to be fed.</summary>
    static IEnumerable<(int X, int Y, string Piece, int Color)> WantedColors(FieldData level)
    {
        foreach (var mower in level.lawnMowers) yield return (mower.x, mower.y, "a lawnmower", mower.color);
        foreach (var (x, y, cell) in Cells(level))
        {
            // An id of -1 leaves the choice to the tile. The drill's colour comes from its
            // template, so it is the same for all drills; the other two carry theirs in the cell.
            var (piece, colors) = (ChipType)(cell.id != -1 ? cell.id : cell.tile) switch
            {
                ChipType.ColorBottle => ("a bottle", ColoredItem.ReadColors(cell.bottleTargetColors)),
                ChipType.ColoredItem => ("a flower", ColoredItem.ReadColors(cell.coloredItemTargetColors)),
                ChipType.BidirectionalDrill => ("a drill", [Templates.Get(nameof(ChipType.BidirectionalDrill))!.Get<BidirectionalDrill>()!.targetColor]),
                _ => ("", []),
            };
            foreach (var color in colors.Distinct()) yield return (x, y, piece, color);
        }
    }
}
