namespace Match3Engine;

/// <summary>Directions and neighbours on the board.</summary>
public static partial class Utils
{
    public const int LEFT_TILE = 1;
    public const int TOP_TILE = 2;
    public const int RIGHT_TILE = 4;
    public const int BOTTOM_TILE = 8;
    public const int TOP_LEFT_TILE = 16;
    public const int TOP_RIGHT_TILE = 32;
    public const int BOTTOM_LEFT_TILE = 64;
    public const int BOTTOM_RIGHT_TILE = 128;
    public const int CENTER_TILE = 256;

    public static readonly Side[] allSides =
    [
        Side.Top, Side.Bottom, Side.Right, Side.Left, Side.TopLeft, Side.TopRight, Side.BottomRight, Side.BottomLeft,
    ];

    public static readonly Side[] straightSides = [Side.Top, Side.Bottom, Side.Right, Side.Left];

    public static readonly Side[] slantedSides = [Side.TopLeft, Side.TopRight, Side.BottomRight, Side.BottomLeft];

    /// <summary>Where a cell's missing neighbours (left 1, top 2, right 4, bottom 8) stand here, its picture stands in the list.</summary>
    public static readonly int[] SimpleSideMask = [0, 3, 2, 6, 4, 12, 8, 9, 1, 7, 13, 11, 14, 15, 10, 5];

    /// <summary>For each corner of a tile, the neighbours that decide its picture.</summary>
    public static readonly int[][] GroundBorderNears =
    [
        [TOP_TILE, LEFT_TILE, TOP_LEFT_TILE],
        [BOTTOM_TILE, LEFT_TILE, BOTTOM_LEFT_TILE],
        [TOP_TILE, RIGHT_TILE, TOP_RIGHT_TILE],
        [BOTTOM_TILE, RIGHT_TILE, BOTTOM_RIGHT_TILE],
    ];

    /// <summary>For each corner, the neighbours that go with each of its border pictures; others show the body.</summary>
    public static readonly int[][] GroundBorderMasks =
    [
        [19, 1, 17, 3, 2, 18],
        [73, 8, 72, 9, 1, 65],
        [38, 2, 34, 6, 4, 36],
        [140, 4, 132, 12, 8, 136],
    ];

    /// <summary>From the bit of a neighbour to its place beside the tile.</summary>
    public static readonly Dictionary<int, (int X, int Y)> DirMap = new()
    {
        [LEFT_TILE] = (-1, 0),
        [TOP_TILE] = (0, 1),
        [RIGHT_TILE] = (1, 0),
        [BOTTOM_TILE] = (0, -1),
        [TOP_LEFT_TILE] = (-1, 1),
        [TOP_RIGHT_TILE] = (1, 1),
        [BOTTOM_LEFT_TILE] = (-1, -1),
        [BOTTOM_RIGHT_TILE] = (1, -1),
    };

    /// <summary>The corners of a tile.</summary>
    public enum TileBorder
    {
        LeftTop = 0,
        LeftBottom = 1,
        RightTop = 2,
        RightBottom = 3,
    }

    public static int SideOffsetX(Side s) => s switch
    {
        Side.Right or Side.TopRight or Side.BottomRight => 1,
        Side.Left or Side.TopLeft or Side.BottomLeft => -1,
        _ => 0,
    };

    public static int SideOffsetY(Side s) => s switch
    {
        Side.Top or Side.TopRight or Side.TopLeft => 1,
        Side.Bottom or Side.BottomRight or Side.BottomLeft => -1,
        _ => 0,
    };

    /// <summary>Turned counter-clockwise in the plane of the board.</summary>
    public static Vector3 Rotate2DVec(Vector3 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector3(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos, 0);
    }

    /// <summary>The opposite side.</summary>
    public static Side MirrorSide(Side s) => s switch
    {
        Side.Top => Side.Bottom,
        Side.Bottom => Side.Top,
        Side.Right => Side.Left,
        Side.Left => Side.Right,
        Side.TopRight => Side.BottomLeft,
        Side.BottomLeft => Side.TopRight,
        Side.TopLeft => Side.BottomRight,
        Side.BottomRight => Side.TopLeft,
        _ => Side.Null,
    };

    /// <summary>Right or left, as far as the side leads there.</summary>
    public static Side SideHorizontal(Side s) => SideOffsetX(s) switch
    {
        1 => Side.Right,
        -1 => Side.Left,
        _ => Side.Null,
    };

    /// <summary>Top or bottom, as far as the side leads there.</summary>
    public static Side SideVertical(Side s) => SideOffsetY(s) switch
    {
        1 => Side.Top,
        -1 => Side.Bottom,
        _ => Side.Null,
    };
}
