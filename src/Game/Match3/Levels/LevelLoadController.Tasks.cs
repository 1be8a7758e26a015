using Match3Level;

namespace Match3Engine;

public sealed partial class LevelLoadController
{
    /// <summary>What a level asks for, in the order in which it is shown; reads the level anew.</summary>
    public static List<LevelTask> GetLevelTasks(int levelNum) => GetFieldData(levelNum, cached: false) is { } data ? GetTasks(data) : [];

    public static List<LevelTask> GetTasks(FieldData data)
    {
        var tasks = new List<LevelTask>();
        if (data.hiddenFragments.Count > 0)
            tasks.Add(new(data.hiddenFragments[0].debrisID, data.hiddenFragments.Count, "CollectHiddenFragments"));
        if (data.carryChips is { total: > 0 } carried)
            switch (carried.dropsId)
            {
                case (int)Constants.ChipType.Lamp:
                    tasks.Add(new((int)Constants.ChipType.Cap, carried.total, Constants.COLLECT_JAM_LOC));
                    break;
                case (int)Constants.ChipType.IceMushroom:
                    tasks.Add(new(carried.dropsId, carried.total, Constants.COLLECT_ICE_MUSHROOM_LOC));
                    break;
                case (int)Constants.ChipType.ChipPendant:
                    tasks.Add(new(carried.dropsId, carried.total, "CollectPendant"));
                    break;
            }

        foreach (var goal in data.Goals()) tasks.Add(new(goal.colorId, goal.count, Constants.GetLocalizationString(goal.colorId)));
        if (data.slimes is { count: > 0 } honey) tasks.Add(new((int)Constants.ChipType.Honey, honey.count, Constants.CLEAR_HONEY));
        if (CollectLevelLogic.CountDiamonds(data) is > 0 and var diamonds)
        {
            const int id = (int)Constants.ChipType.Ground;
            tasks.Add(new(id, diamonds, Constants.GetLocalizationString(id)));
        }

        return tasks;
    }

    /// <param name="Id">The goal item.</param>
    /// <param name="Amount">How many.</param>
    /// <param name="TextKey">Its text in the sheet of the levels.</param>
    public readonly record struct LevelTask(int Id, int Amount, string TextKey);
}
