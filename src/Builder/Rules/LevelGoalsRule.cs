using System.Linq;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder;

/// <summary>A level can be won: enough of all that it asks for is on the board or drops in.</summary>
sealed class LevelGoalsRule : LevelRule
{
    const int FewestColors = 3;
    const int Colors = 6;

    /// <summary>Above this, hardly any plain chips drop.</summary>
    const int MostChance = 60;

    protected override IEnumerable<string> Check(FieldData level)
    {
        var goals = level.Goals().ToList();
        if (goals.Count == 0 && !HasOtherGoals(level)) yield return "it has no goal";
        foreach (var twice in goals.GroupBy(goal => goal.colorId).Where(group => group.Count() > 1)) yield return $"goal {twice.Key} is there twice";
        if (level.lizardSettings is { isGolem: true } && goals.Exists(goal => goal.colorId == (int)ChipType.StoneGolem)) yield return "a level with golems gets goal 11 by itself";

        foreach (var wrong in level.tRatio.Where(chip => chip.number is < 0 or >= Colors)) yield return $"there is no colour {wrong.number}";
        int colors = level.tRatio.Select(chip => chip.number).Distinct().Count();
        if (colors < FewestColors) yield return $"{colors} colours drop: with fewer than {FewestColors}, the board never rests";
        int chance = (level.carryChips?.chance ?? 0) + (level.trashChips?.chance ?? 0) + (level.helpBonusChips?.chance ?? 0);
        if (chance > MostChance) yield return $"{chance} % of the chips that drop have no colour; {MostChance} % is the most";

        foreach (var goal in goals)
            if (CountSupply(level, goal.colorId) is { } supply && supply < goal.count)
                yield return $"it asks for {goal.count} of goal {goal.colorId}, and there are only {supply}";
    }

    /// <summary>Goals that come from the rest of the level.</summary>
    static bool HasOtherGoals(FieldData level) =>
        level.carryChips is { total: > 0 } || level.slimes is { count: > 0 } || level.hiddenFragments.Count > 0 || level.lizardSettings is { climberLevelTarget: > 0 } ||
        Cells(level).Any(x => x.Cell.ground is { } ground && ground.Contains("DIAMONDS"));

    /// <summary>How many there will ever be; null when they never end.</summary>
    static int? CountSupply(FieldData level, int goal)
    {
        int Count(Func<CellData, bool> which) => Cells(level).Count(x => which(x.Cell));
        switch ((ChipType)goal)
        {
            case >= ChipType.ChipRed and <= ChipType.ChipCyan:
                return level.tRatio.Exists(chip => chip.number == goal) ? null : Count(cell => cell.tile == goal);
            case ChipType.Pebble:
                return level.trashChips is { chance: > 0, max: > 0 } ? null : Count(cell => cell.tile == goal);
            case ChipType.Bomb_R0 or ChipType.Bomb_R1 or ChipType.Bomb_R2 or ChipType.Bomb_R3 or ChipType.Rainbow:
                return null;
            case ChipType.Grass: return Count(cell => cell.grass > 0);
            case ChipType.Block: return Count(cell => !string.IsNullOrEmpty(cell.box) && cell.boxLevel > 0);
            case ChipType.Stone: return Count(cell => !string.IsNullOrEmpty(cell.stone));
            case ChipType.OneLevelLock: return Count(cell => cell.locks == 1);
            case ChipType.TwoLevelLock: return Count(cell => cell.locks > 1);
            case ChipType.Lawnmower: return level.lawnMowers.Count;
            // A bush gives as much as it is asked for.
            case ChipType.GoldFromNugget: return Count(cell => cell.nugget > 0) > 0 ? null : 0;
            case ChipType.Cap or ChipType.ColorBottle or >= ChipType.ColoredItem: return Count(cell => cell.tile == goal || cell.id == goal);
            default: return null;
        }
    }
}
