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

/// <summary>A row of the cast. An empty portrait is none.</summary>
sealed record Role(string Id, string Name, string Portrait, string Skin, bool IsLead)
{
    public static readonly string[] AllMoods = ["calm", "happy", "wow", "sad", "think"];

    public string[] Moods => Portrait.Length == 0 ? [] : IsLead ? AllMoods : AllMoods[..1];
}

enum QuestLine
{
    Story,
    Season,
    AnimalArea,
}

/// <summary>A row of a quest table. Its pack is the id of its chapter, season or animal area.</summary>
sealed record QuestRow(Source At, QuestLine Line, string Pack, int Day, string Id, string Title, int Price, string Icon, string[] OpensAfter, int Duration)
{
    /// <summary>The number of its chapter.</summary>
    public int Location { get; init; }

    /// <summary>Only the closing quest has one, in place of a scene.</summary>
    public string? ClosingText { get; init; }

    public string StartScene => Duration > 0 ? Id + "Start" : "";

    public string FinishScene => ClosingText is null ? Id + "Finish" : "";
}

enum SceneKind
{
    Quest,
    Shop,
    Training,

    /// <summary>One that the action manager holds itself.</summary>
    Own,

    Season,
}

/// <summary>A fenced block. It belongs to the quest or item with that id, and its asset gets that name.</summary>
sealed record SceneText(Source At, SceneKind Kind, string Owner, string Asset)
{
    public List<Step> Steps { get; } = [];
}
