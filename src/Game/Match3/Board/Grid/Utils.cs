/*
 * Tells where a Side leads: X and Y read its unit step from one shared table, while turning,
 * mirroring and splitting a side into its straight parts build on the numbers of the enum.
 */
namespace Brivik.GameCore;

/// <summary>Steps and turns on the grid of cells, for the renderer of the board's background.</summary>
public static class Utils
{
    static readonly int[] Steps = [1, 1, 0, -1, -1, -1, 0, 1];

    public static readonly Side[] allSides =
    [
        Side.Right, Side.TopRight, Side.Top, Side.TopLeft, Side.Left, Side.BottomLeft, Side.Bottom, Side.BottomRight,
    ];

    public static int X(Side s) => IsSide(s) ? Steps[(int)s] : 0;

    /// <summary>
    /// The height is the X step of the side a quarter turn back, six places on in the table: Top is
    /// 2, (2 + 6) % 8 is 0, and Steps[0] gives 1.
    /// </summary>
    public static int Y(Side s) => IsSide(s) ? Steps[((int)s + 6) % 8] : 0;

    /// <summary>Turns counter-clockwise by so many eighths.</summary>
    public static Side RotateSide(Side side, int steps) => (Side)((((int)side + steps) % 8 + 8) % 8);

    public static Side MirrorSide(Side side) => RotateSide(side, 4);

    public static bool IsStraight(Side side) => side >= 0 && (int)side % 2 == 0;

    public static Side Horizontal(Side side) => X(side) switch
    {
        1 => Side.Right,
        -1 => Side.Left,
        _ => Side.Null,
    };

    public static Side Vertical(Side side) => Y(side) switch
    {
        1 => Side.Top,
        -1 => Side.Bottom,
        _ => Side.Null,
    };

    static bool IsSide(Side s) => s is >= Side.Right and <= Side.BottomRight;
}
