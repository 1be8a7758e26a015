namespace Match3Engine;

/// <summary>Bores to both sides once it has got enough chips of its colour.</summary>
public sealed class BidirectionalDrill : Block
{
    public int targetColor;
    public int activateCount;
    public MoveDirection viewDirection;
}
