namespace Match3Engine;

/// <summary>Flies to a place that helps, and blows up there.</summary>
public sealed class DragonRocket : Chip
{
    public void Initialize(int color) => id = color;
}
