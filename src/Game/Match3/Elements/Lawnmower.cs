namespace Match3Engine;

/// <summary>Drives across the board once it has got enough chips of its colour.</summary>
public sealed class Lawnmower : Block
{
    internal int targetColor;

    /// <summary>Chips that it needs.</summary>
    internal int activateCount;

    /// <summary>Cells per second.</summary>
    internal float speed;

    internal MoveDirection direction;

    /// <summary>Of the blast at the end of its way, 0 to 3.</summary>
    internal int destroyExplosionRadius;
}
