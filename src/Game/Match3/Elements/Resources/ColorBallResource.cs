/*
 * Looks up a ball's sprite, with the colour as index into one array.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>The balls, by colour.</summary>
public sealed class ColorBallResource : DataAsset
{
    [Entries(DynChipsetForRound.Colors)] public Sprite[] sprites = [];

    public Sprite GetSpriteByID(int id) => sprites[id];
}
