/*
 * Gives the sprites for the parts of a bottle, each part from its own array.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>The parts of the bottle, by colour.</summary>
public sealed class ColorBottleResource : DataAsset
{
    /// <summary>
    /// The four arrays share one index: colour 2 takes element 2 of each, so they must keep the
    /// same order.
    /// </summary>
    [Entries(DynChipsetForRound.Colors)] public Sprite[] liquid = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] liquidTop = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] bottleTop = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] bottleLabel = [];

    public Sprite GetLiquid(int color) => liquid[color];

    public Sprite GetLiquidTop(int color) => liquidTop[color];

    public Sprite GetBottleTop(int color) => bottleTop[color];

    public Sprite GetLabel(int color) => bottleLabel[color];
}
