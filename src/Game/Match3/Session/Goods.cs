namespace Match3Engine;

/// <summary>A gift to a running level.</summary>
public abstract class Goods;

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

/// <summary>Moves that come one by one.</summary>
public sealed class ExtraMoves : Goods
{
    public int Count;
}

/// <summary>Pushes the lizards back so many cells.</summary>
public sealed class ReturnLizards : Goods
{
    public int Count;
}

/// <summary>Pushes the stone golems back so many cells.</summary>
public sealed class ReturnStoneGolems : Goods
{
    public int Count;
}

/// <summary>Seconds.</summary>
public sealed class ExtraTime : Goods
{
    public int Count;
}
