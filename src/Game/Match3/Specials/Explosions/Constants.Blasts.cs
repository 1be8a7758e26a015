using Match3Engine.Explosions;

namespace Match3Engine;

/// <summary>Which cells a blast reaches, as offsets from its middle, in the order in which it reaches them.</summary>
public static partial class Constants
{
    /// <summary>How far the bands of two mixed bombs lead.</summary>
    const int BAND_LENGTH = 10;

    static readonly (int X, int Y)[] plus = [(0, -1), (-1, 0), (0, 0), (1, 0), (0, 1)];

    static readonly (int X, int Y)[] ring2 = [(1, 1), (1, -1), (-1, 1), (-1, -1)];
    static readonly (int X, int Y)[] ring4 = [(2, 0), (0, 2), (-2, 0), (0, -2)];
    static readonly (int X, int Y)[] ring5 = Mirrored(1, 2);
    static readonly (int X, int Y)[] ring8 = [(2, 2), (2, -2), (-2, 2), (-2, -2)];
    static readonly (int X, int Y)[] ring9 = [(3, 0), (0, 3), (0, -3), (-3, 0)];
    static readonly (int X, int Y)[] ring10 = [(3, 1), (1, 3), (-1, -3), (-3, -1), (3, -1), (-1, 3), (-3, 1), (1, -3)];
    static readonly (int X, int Y)[] ring13 = [(3, 2), (2, 3), (-2, -3), (-3, -2), (3, -2), (-2, 3), (-3, 2), (2, -3)];
    static readonly (int X, int Y)[] ring16 = [(4, 0), (0, 4), (0, -4), (-4, 0)];
    static readonly (int X, int Y)[] ring17 = Mirrored(4, 1);
    static readonly (int X, int Y)[] ring18 = [(3, 3), (3, -3), (-3, 3), (-3, -3)];
    static readonly (int X, int Y)[] ring20 = Mirrored(4, 2);

    static readonly (int X, int Y)[] ring25 =
    [
        (5, 0), (0, 5), (-5, 0), (0, -5), (4, 3), (4, -3), (-4, -3), (-4, 3), (3, 4), (3, -4), (-3, 4), (-3, -4),
    ];

    static readonly (int X, int Y)[] ring26 = Mirrored(5, 1);
    static readonly (int X, int Y)[] ring29 = Mirrored(5, 2);
    static readonly (int X, int Y)[] ring32 = [(4, 4), (4, -4), (-4, 4), (-4, -4)];
    static readonly (int X, int Y)[] ring34 = Mirrored(5, 3);
    static readonly (int X, int Y)[] ring36 = [(6, 0), (0, 6), (-6, 0), (0, -6)];
    static readonly (int X, int Y)[] ring37 = Mirrored(6, 1);
    static readonly (int X, int Y)[] ring40 = Mirrored(6, 2);
    static readonly (int X, int Y)[] ring41 = Mirrored(5, 4);
    static readonly (int X, int Y)[] ring45 = Mirrored(6, 3);

    static readonly (int X, int Y)[] square = [.. plus, .. ring2];
    static readonly (int X, int Y)[] wave2 = [.. ring4, .. ring5];
    static readonly (int X, int Y)[] wave3 = [.. ring8, .. ring9, .. ring10];

    /// <summary>By radius: the waves of cells that are hit.</summary>
    static readonly (int X, int Y)[][][] explosionMaps =
    [
        [plus],
        [square, wave2],
        [square, wave2, wave3],
        [square, wave2, wave3, [.. ring13, .. ring16, .. ring17], [.. ring18, .. ring20]],
    ];

    /// <summary>By radius: the waves of cells around the blast whose chips only shake.</summary>
    static readonly (int X, int Y)[][][] impulseMaps =
    [
        [ring2, ring4, ring5, ring8, ring9, ring10, ring13],
        [ring8, ring9, ring10, ring13, ring16, ring17, ring18, ring20],
        [ring16, ring17, ring18, ring20, ring25, ring26, ring29, ring32, ring34],
        [ring25, ring26, ring29, ring32, ring34, ring36, ring37, ring40, ring41, ring45],
    ];

    /// <summary>By radius: the cells just outside the blast.</summary>
    static readonly (int X, int Y)[][] rims =
    [
        [.. ring2, .. ring4],
        wave3,
        [.. ring13, .. ring16, .. ring17],
        [.. ring25, .. ring26, .. ring29],
    ];

    /// <summary>−10 for what isn't a bomb.</summary>
    public static int GetBombRadius(int bombChipId) =>
        bombChipId is >= (int)ChipType.Bomb_R0 and <= (int)ChipType.Bomb_R3 ? bombChipId - (int)ChipType.Bomb_R0 : -10;

    /// <summary>All cells of the blast, without its waves.</summary>
    public static HashSet<(int X, int Y)> GetExplosionMap(int radius)
    {
        var disc = new HashSet<(int X, int Y)>();
        foreach (var wave in explosionMaps[radius]) disc.UnionWith(wave);
        return disc;
    }

    /// <summary>The ring of cells just outside the blast.</summary>
    public static IReadOnlyList<(int X, int Y)> GetImpulseMap(int radius) => rims[radius];

    public static (int X, int Y)[][]? GetExplosionMap1(int radius) =>
        radius is >= 0 and <= BOMB_MAX_RADIUS ? explosionMaps[radius] : null;

    public static (int X, int Y)[][]? GetImpulseMap1(int radius) =>
        radius is >= 0 and <= BOMB_MAX_RADIUS ? impulseMaps[radius] : null;

    /// <summary>The blast of two bombs that were swapped with each other.</summary>
    /// <param name="radiusA">Of one bomb.</param>
    /// <param name="radiusB">Of the other.</param>
    /// <param name="sX">Columns between them: above 0, the bands lead sideways.</param>
    internal static MixExplosion? GetExplosion(int radiusA, int radiusB, int sX)
    {
        var (big, small) = (Math.Min(Math.Max(radiusA, radiusB), BOMB_MAX_RADIUS), Math.Min(Math.Min(radiusA, radiusB), BOMB_MAX_RADIUS));
        return small < 0 ? null : new MixExplosion(big, small, sX >= 1);
    }

    /// <summary>The disc of the greater radius with bands through its middle; rows from the bottom, each from the left.</summary>
    /// <param name="radius">Of the stronger bomb.</param>
    /// <param name="rows">Half the breadth of the band from left to right; −1 is none.</param>
    /// <param name="columns">Half the breadth of the band from bottom to top; −1 is none.</param>
    internal static (int X, int Y)[] MixedShape(int radius, int rows, int columns)
    {
        var disc = GetExplosionMap(radius);
        var shape = new List<(int X, int Y)>();
        for (var y = -BAND_LENGTH; y <= BAND_LENGTH; y++)
            for (var x = -BAND_LENGTH; x <= BAND_LENGTH; x++)
                if (Math.Abs(y) <= rows || Math.Abs(x) <= columns || disc.Contains((x, y)))
                    shape.Add((x, y));
        return [.. shape];
    }

    /// <summary>The eight cells at the same distance, those with a on the x axis first.</summary>
    static (int X, int Y)[] Mirrored(int a, int b) =>
        [(a, b), (a, -b), (-a, b), (-a, -b), (b, a), (b, -a), (-b, a), (-b, -a)];
}
