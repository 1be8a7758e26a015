using Match3Level;

namespace Match3Engine;

/// <summary>Covers several cells and fills up with each match beside it.</summary>
public sealed class Pumpkin : Ability
{
    // Set by the template.
    public ArtRootComponent artRoot;
    public View luquidRenderer;
    public ClipPlayer animationController;
    public LiquidBottle bottleImpl;

    public void Initialize(CellData data) { }

    /// <summary>Lies over the middle of its cells.</summary>
    public void SetPosition() { }
}
