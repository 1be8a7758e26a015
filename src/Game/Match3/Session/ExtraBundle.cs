namespace Match3Engine;

public sealed class ExtraBundle : Goods
{
    public int MovesCount;

    /// <summary>Seconds, for a level that time limits.</summary>
    public float TimeAdd;

    /// <summary>Bombs of radius 1.</summary>
    public int BombsCount;

    /// <summary>Bombs of radius 2.</summary>
    public int DynamiteCount;

    /// <summary>Bombs of radius 3.</summary>
    public int WarheadsCount;

    /// <summary>Rainbows.</summary>
    public int LightningCount;

    /// <summary>Hammers for the player's stock.</summary>
    public int HammerCount;
}
