namespace Match3Engine;

/// <summary>Fills the board with chips of its colour once it is full.</summary>
public sealed class Well : Block
{
    // Set by the template.
    /// <summary>Pictures of the water, the lowest first.</summary>
    public SpriteView[] levelSprites = [];

    public Transform[] chipSlots = [];
}
