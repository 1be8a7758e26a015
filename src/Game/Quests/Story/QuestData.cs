namespace Brisvale.Game;

/// <summary>What the save keeps of the story: the day, and every quest that isn't locked.</summary>
public sealed class QuestData : BaseData
{
    public string currentChapter = Constants.DEFAULT_CHAPTER;
    public int currentDay = 1;
    public List<SQuest> quests = [];

    /// <summary>So many were done in seasons whose quests have begun anew since.</summary>
    public int doneBefore;

    /// <summary>All that the player has done so far; it never shrinks.</summary>
    public int CountDone() => doneBefore + quests.FindAll(static x => x.State == Quest.State.Complete).Count;

    /// <summary>Without a story to ask, what was saved stays.</summary>
    public override void Update()
    {
        if (QuestSystem.Instance is not { } system || system.GetCurrentChapter() is not { } chapter) return;
        currentChapter = chapter.Id;
        currentDay = chapter.CurrentDayId;
        quests.Clear();
        foreach (var quest in system.AllQuests.Values)
            if (quest.Status != Quest.State.Locked)
                quests.Add(new SQuest { Name = quest.Id, State = quest.Status });
    }

    public override void Apply()
    {
        if (QuestSystem.Instance is not { } system) return;
        system.UpdateQuestsRelations();
        foreach (var saved in quests) system.GetQuestByName(saved.Name ?? "")?.Restore(saved.State);
        system.GoTo(currentChapter ?? "", currentDay);
    }

    public struct SQuest
    {
        public string? Name;
        public Quest.State State;
    }
}
