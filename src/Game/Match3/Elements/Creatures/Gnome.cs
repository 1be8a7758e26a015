namespace Match3Engine;

/// <summary>Hidden under the board.</summary>
public sealed class Gnome : Collectible
{
    // Set by the template.
    /// <summary>By size.</summary>
    public Sprite[] sprites = [];

    internal int startX;
    internal int startY;
    internal int endX;
    internal int endY;
    internal int size;
    internal int type;

    public override Chip? GetChip() => null;
}
