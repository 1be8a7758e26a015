namespace Brisvale.Builder;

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
