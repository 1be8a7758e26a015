using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>Quests that are there while conditions hold, such as those of a season.</summary>
public sealed class EventPack : BaseQuestPack
{
    /// <summary>Who has begun may finish, whatever the conditions say then.</summary>
    public bool continueWhenAnyQuestComplete = true;

    public List<ConditionNode> Conditions { get; set; } = [];

    public override void ReadXml(XElement element)
    {
        Id = element.Text("id");
        continueWhenAnyQuestComplete = element.Flag("continueWhenAnyQuestComplete", or: true);
        ReadQuests(element.Descendants("quests").Descendants("quest"), () => new Quest(this));
    }

    public bool IsEventPackUnlocked() => continueWhenAnyQuestComplete && GetCompletedQuestsCount() > 0 || Conditions.TrueForAll(x => x.Holds());

    public override List<QuestGroup> GetAvailableQuestGroups() => IsEventPackUnlocked() ? base.GetAvailableQuestGroups() : [];

    /// <summary>Those that the journal lists under the quests of the day.</summary>
    public List<QuestGroup> GetListedGroups() => GetAvailableQuestGroups().FindAll(static x => x.GetAvalailableEventsQuest() != null);

    public void TryRunEventPack()
    {
        if (IsEventPackUnlocked()) RunZeroQuests();
    }
}
