namespace Match3Engine;

/// <summary>A gift to a running level.</summary>
public abstract class Goods;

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
