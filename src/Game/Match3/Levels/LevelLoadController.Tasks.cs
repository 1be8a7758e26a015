using Match3Level;

namespace Match3Engine;

public sealed partial class LevelLoadController
{
    /// <summary>What a level asks for, in the order in which it is shown; reads the level anew.</summary>
    public static List<LevelTask> GetLevelTasks(int levelNum) => GetFieldData(levelNum, cached: false) is { } data ? GetTasks(data) : [];

    /// <summary>The goals of a level, for its windows and for its rules alike; a repeated id counts together.</summary>
    public static List<LevelTask> GetTasks(FieldData data)
    {
        var tasks = new List<LevelTask>();
        var maps = data.hiddenFragments.FindAll(x => x.type > 0);
        if (maps.Count > 0) Add(data.hiddenFragments[0].debrisID, maps.Count, "CollectHiddenFragments");
        if (data.carryChips is { total: > 0 } carried)
            switch ((Constants.ChipType)carried.dropsId)
            {
                case Constants.ChipType.Lamp: Add((int)Constants.ChipType.Cap, carried.total, Constants.COLLECT_JAM_LOC); break;
                case Constants.ChipType.IceMushroom: Add(carried.dropsId, carried.total, Constants.COLLECT_ICE_MUSHROOM_LOC); break;
                case Constants.ChipType.ChipPendant: Add(carried.dropsId, carried.total, "CollectPendant"); break;
            }

        foreach (var goal in data.Goals()) Add(goal.colorId, goal.count);
        if (data.slimes is { count: > 0 }) Add((int)Constants.ChipType.Honey, Sum(data, cell => cell.slime > 0 ? 1 : 0), Constants.CLEAR_HONEY);
        Add((int)Constants.ChipType.Ground, Sum(data, cell => Ground.DiamondsIn(cell.ground)));
        if (data.lizardSettings is { isGolem: true, maxOnField: > 0 } golems) Add((int)Constants.ChipType.StoneGolem, golems.climberLevelTarget);
        return tasks;

        void Add(int id, int amount, string? key = null)
        {
            var known = tasks.FindIndex(x => x.Id == id);
            if (known >= 0) tasks[known] = tasks[known] with { Amount = tasks[known].Amount + amount };
            else if (amount > 0) tasks.Add(new(id, amount, key ?? Constants.GetLocalizationString(id)));
        }
    }

    static int Sum(FieldData data, Func<CellData, int> worth)
    {
        var sum = 0;
        foreach (var line in data.lines)
            foreach (var cell in line.cells)
                sum += worth(cell);
        return sum;
    }

    /// <param name="Id">The goal item.</param>
    /// <param name="Amount">How many.</param>
    /// <param name="TextKey">Its text in the sheet of the levels.</param>
    public readonly record struct LevelTask(int Id, int Amount, string TextKey);
}
