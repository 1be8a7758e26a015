namespace Match3Engine;

/// <summary>Fills the board with chips of its colour once it is full.</summary>
public sealed class Well : Block
{
    public Transform[] chipSlots = [];
}
