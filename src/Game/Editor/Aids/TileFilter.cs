// Nothing in the game has it: an aid for scenes that are put together by hand.
namespace Brisvale.Game;

/// <summary>Tells whether two coloured tiles meet.</summary>
public static class TileFilter
{
    public const int COLOR_RED_TILE = 1;
    public const int COLOR_GREEN_TILE = 2;
    public const int COLOR_BLUE_TILE = 4;
    public const int MASK_COLOR_TILES = COLOR_RED_TILE | COLOR_GREEN_TILE | COLOR_BLUE_TILE;

    /// <summary>Within a group they always meet, or never when its number is negative. Else each has to be in the other's mask.</summary>
    public static bool Match(Filter filterA, Filter filterB) => filterA.GroupIndex != 0 && filterA.GroupIndex == filterB.GroupIndex
        ? filterA.GroupIndex > 0
        : (filterA.MaskBits & filterB.CategoryBits) != 0 && (filterA.CategoryBits & filterB.MaskBits) != 0;
}
