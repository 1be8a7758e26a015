using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>The quests of a day, an event or an animal area. "Available" takes in those that run.</summary>
public abstract class BaseQuestPack
{
    readonly List<Quest> inOrder = [];

    public string Id { get; protected set; } = "";

    public OrderedDictionary<string, Quest> Quests { get; } = [];

    public OrderedDictionary<string, QuestGroup> QuestGroups { get; } = [];

    public static T Create<T>(XElement element) where T : BaseQuestPack, new()
    {
        var pack = new T();
        pack.ReadXml(element);
        return pack;
    }

    public abstract void ReadXml(XElement element);

    /// <summary>Its heading is the text "Day." with this behind it.</summary>
    public virtual string GetTextId() => Id;

    public void AddQuest(Quest quest)
    {
        Quests.Add(quest.Id, quest);
        inOrder.Add(quest);
        if (!QuestGroups.TryGetValue(quest.GroupId, out var group)) QuestGroups[quest.GroupId] = group = new QuestGroup(quest.GroupId);
        group.AddQuest(quest);
    }

    public List<Quest> GetAvailableQuests() => inOrder.FindAll(x => x.IsOpen && !x.IsClosing);

    public int GetAvailableQuestsCount() => GetAvailableQuests().Count;

    public bool AnyAvailableQuest() => inOrder.Exists(x => x.IsOpen && !x.IsClosing);

    public bool AreAllDone => inOrder.TrueForAll(static x => x.Status == Quest.State.Complete);

    public bool AllLockedQuests() => inOrder.TrueForAll(x => x.Status == Quest.State.Locked);

    public List<Quest> GetCompletedQuests() => inOrder.FindAll(x => x.Status == Quest.State.Complete);

    public int GetCompletedQuestsCount() => GetCompletedQuests().Count;

    public int GetTotalQuestsCount() => inOrder.FindAll(x => !x.IsClosing).Count;

    public virtual List<QuestGroup> GetAvailableQuestGroups() => new List<QuestGroup>(QuestGroups.Values).FindAll(x => x.GetAvalailableQuest() != null);

    /// <summary>Those with nothing to do now.</summary>
    public List<QuestGroup> GetCompletedQuestGroups() => new List<QuestGroup>(QuestGroups.Values).FindAll(x => x.GetAvalailableQuest() == null);

    /// <summary>Starts the quests that start by themselves.</summary>
    public void RunZeroQuests()
    {
        foreach (var quest in inOrder)
            if (quest is { Status: Quest.State.Available, Autostart: true })
                quest.Start();
    }

    /// <summary>Looks at the timers.</summary>
    public void Update()
    {
        foreach (var quest in inOrder)
            if (quest.Status == Quest.State.Building)
                quest.Update();
    }

    /// <param name="elements">The elements "quest".</param>
    /// <param name="make">A quest that belongs to this pack.</param>
    protected void ReadQuests(IEnumerable<XElement> elements, Func<Quest> make)
    {
        foreach (var element in elements)
        {
            var quest = make().ReadXml(element);
            if (Quests.ContainsKey(quest.Id)) throw element.Fault($"two quests are called \"{quest.Id}\"");
            AddQuest(quest);
        }
    }
}
