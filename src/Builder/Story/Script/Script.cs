using System.Linq;

namespace Brisvale.Builder;

/// <summary>What the files of content/story say.</summary>
sealed class Script
{
    public Dictionary<string, Role> Cast { get; } = [];

    /// <summary>In the order of the story.</summary>
    public List<QuestRow> Quests { get; } = [];

    public List<SceneText> Scenes { get; } = [];

    public IEnumerable<QuestRow> Beside(QuestRow quest) => Quests.Where(x => x.Line == quest.Line && x.Pack == quest.Pack && x.Day == quest.Day);

    /// <summary>The quests of the same day or pack that wait for this one.</summary>
    public IEnumerable<QuestRow> After(QuestRow quest) => Beside(quest).Where(x => x.OpensAfter.Contains(quest.Id));
}
