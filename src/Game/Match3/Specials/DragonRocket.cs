namespace Match3Engine;

/// <summary>Flies to a place that helps, and blows up there.</summary>
public sealed class DragonRocket : Chip
{
    // Set by the template.
    [Authored] internal SpriteView _bodyRenderer;

    /// <summary>Of the blast at its target, 0 to 3.</summary>
    public int explosionRadius;

    public void Initialize(int color) => id = color;
}
