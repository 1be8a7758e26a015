using Match3Level;

namespace Match3Engine;

/// <summary>A flower that changes its colour with each hit.</summary>
public sealed class ColoredItem : Chip
{
    // Set by the template.
    /// <summary>The petals, in the order in which they change their colour.</summary>
    public SpriteView[] parts = [];

    // For each colour, one picture a petal.
    public Sprite[] flowerRed = [];
    public Sprite[] flowerGreen = [];
    public Sprite[] flowerBlue = [];
    public Sprite[] flowerYellow = [];
    public Sprite[] flowerPurple = [];
    public Sprite[] flowerCyan = [];

    public void Initialize(CellData data) { }

    /// <summary>To its next colour; false when it can't change now.</summary>
    public bool ChangeColor() => false;
}
