namespace Brisvale.Engine;

public enum Align
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

static class Aligns
{
    /// <summary>0 at the left, 1 at the right.</summary>
    public static float X(this Align a) => (int)a % 3 / 2f;

    /// <summary>0 at the top, 1 at the bottom.</summary>
    public static float Y(this Align a) => (int)a / 3 / 2f;
}
