namespace Brisvale.Game;

/// <summary>Cutscenes along the event's levels, one at a time.</summary>
public sealed class CutscenesPart : EventPart
{
    public List<CutSceneData> cutScenesData = [];

    /// <summary>Positions in the list above.</summary>
    SortedSet<int> viewed = [];

    public override Node Clone()
    {
        var copy = (CutscenesPart)base.Clone();
        copy.viewed = [.. viewed];
        return copy;
    }

    public override void OnInit() => TryStartCutScenes();

    public override void UpdateEvent() => TryStartCutScenes();

    public override void Load(EventData.SEvent record) => viewed = [.. record.cutscenes];

    public override void Save(EventData.SEvent record) => record.cutscenes = [.. viewed];

    void TryStartCutScenes()
    {
        // Before the start, the series still stands where the last season left it.
        if (!EventItem.Started || EventItem.IsEventEnd()) return;
        // A season that the clock brings back has said goodbye already.
        if (EventItem.GetPart<EndCutscenePart>() is not { Viewed: true } && FindDue() >= 0) CalmTown.Follow(PlayDue);
    }

    void PlayDue()
    {
        if (QuestSystem.IsLastEvening || FindDue() is not (>= 0 and var due)) return;
        if (ActionManager.Instance?.PlayQuestObject(cutScenesData[due].cutScene, new Quest(), clear: false) == true)
            ActionManager.AddOnFinishCallback(() => viewed.Add(due));
    }

    int FindDue()
    {
        var won = EventItem.GetPart<LevelEventPart>()?.LevelsWon ?? 0;
        for (var i = 0; i < cutScenesData.Count; i++)
            if (cutScenesData[i].level < won && !viewed.Contains(i))
                return i;
        return -1;
    }

    public sealed class CutSceneData
    {
        public QuestObject cutScene;

        /// <summary>It plays once the level after this one is won.</summary>
        [Within(0, 1000)] public int level;
    }
}
