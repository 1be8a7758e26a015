using Match3Level;

namespace Match3Engine;

/// <summary>Waits for a match of its colour beside it.</summary>
public sealed class ColorBall : Chip
{
    // Set by the template.
    public SpriteView bodyRenderer;

    /// <summary>The colour that it waits for.</summary>
    internal int targetReactionColor = -1;

    public void Initialize(CellData data) => targetReactionColor = data.colorBallColor;
}
