namespace Brivik.GameCore;

/// <summary>A place on the grid of cells.</summary>
public sealed record int2(int x, int y)
{
    /// <summary>One step to that side.</summary>
    public static int2 operator +(int2 from, Side side) => new(from.x + Utils.X(side), from.y + Utils.Y(side));
}
