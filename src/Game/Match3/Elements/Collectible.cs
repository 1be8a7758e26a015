namespace Match3Engine;

/// <summary>A piece that goals can collect.</summary>
public abstract class Collectible : ChipBehaviour
{
    /// <summary>Under which id the goals know it.</summary>
    public int cId;
}
