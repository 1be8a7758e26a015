namespace Match3Engine;

/// <summary>A box of boards over a cell, plain or coloured.</summary>
public sealed class WoodenBox : Block
{
    /// <summary>Four for each colour; the fourth is never shown.</summary>
    public Sprite[] colorBoxSprites = [];
}
