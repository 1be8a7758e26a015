using Match3Level;

namespace Match3Engine;

/// <summary>Collects chips of one colour after the other.</summary>
public sealed class ColorBottle : Block
{
    // Set by the template.
    public LiquidBottle? bottleImpl;
    public SpriteView luquidRenderer;
    public SpriteView luquidTopRenderer;

    /// <summary>From the filled share to the width of the surface.</summary>
    public Curve luquidScaleCurve;

    public SpriteView topBottleopRenderer;
    public SpriteView labelChip;

    public void Initialize(CellData data) { }
}
