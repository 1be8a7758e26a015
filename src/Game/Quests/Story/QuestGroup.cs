namespace Brisvale.Game;

/// <summary>Quests that share one entry of the journal, which shows them one after the other.</summary>
public sealed class QuestGroup(string groupId)
{
    readonly List<Quest> _quests = [];

    public string GroupId => groupId;

    public void AddQuest(Quest quest) => _quests.Add(quest);

    /// <summary>The first one that can be started or runs.</summary>
    public Quest? GetAvalailableQuest() => _quests.Find(x => x.IsOpen);

    /// <summary>The first open one that an event shows among the quests of the day.</summary>
    public Quest? GetAvalailableEventsQuest() => _quests.Find(x => x.EventsQuest && !x.Autostart && x.IsOpen);

    public bool IsSingleQuestGroup() => _quests.Count == 1;

    public int GetGuestsCount() => _quests.Count;

    public int GetCompletedGuestsCount() => _quests.FindAll(x => x.Status == Quest.State.Complete).Count;

    public bool GroupIsCompleted() => GetCompletedGuestsCount() == _quests.Count;
}
