namespace Brisvale.Game;

/// <summary>The picture that a chapter leaves in the journal.</summary>
public sealed class StoryPhoto
{
    public string Id { get; set; } = "";

    public bool Unlocked { get; set; }

    /// <summary>Of the caption.</summary>
    public string TextKey { get; set; } = "";

    public string SpriteName => Id;
}
