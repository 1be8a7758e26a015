namespace Brisvale.Builder;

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
