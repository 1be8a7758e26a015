namespace Match3Engine;

/// <summary>A rock over a cell, perhaps with a special chip inside.</summary>
public sealed class Stone : Block
{
    // Set by the template.
    // The renderers of the chip inside.
    public SpriteView? bombBodySr;
    public SpriteView? bombLeadSr;
    public SpriteView? bombFrontSr;
    public SpriteView? bombBackSr;

    /// <summary>0 to 3 are bombs of that radius, 4 is a rainbow, −1 nothing.</summary>
    public int bombId = -1;

    /// <summary>By bombId.</summary>
    public Sprite[] bombBody = [];

    public Sprite[] bombLead = [];
    public Sprite? bombFront;
    public Sprite? bombBack;
}
