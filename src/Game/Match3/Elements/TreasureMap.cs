namespace Match3Engine;

/// <summary>A piece of a map that lies hidden under several cells.</summary>
public sealed class TreasureMap : Collectible
{
    /// <summary>By size.</summary>
    public Sprite[] sprites = [];

    /// <summary>Counts the maps of a level from 0.</summary>
    internal int id;

    /// <summary>The cell at its bottom left corner.</summary>
    internal Slot slot = null!;

    internal int startX;
    internal int startY;
    internal int endX;
    internal int endY;
    internal int size;
    internal int type;

    /// <summary>Under which id the goals know it.</summary>
    internal int debrisID = 38;

    public override Chip? GetChip() => null;

    /// <summary>Shows its piece of the map.</summary>
    public void Initialize() { }
}
