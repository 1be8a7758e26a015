using Match3Level;

namespace Match3Engine;

/// <summary>A box with a toy inside.</summary>
public sealed class ToyBox : Chip
{
    // Set by the template.
    [Authored] internal SpriteView _boxRenderer;
    [Authored] internal SpriteView _toyRenderer;
    [Authored] internal SpriteView _lastRender;

    public void Initialize(CellData data) { }
}
