/*
 * Keeps the sprites of one view in colour order, so GetSprite takes the colour as index and throws
 * outside the array.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>Pictures for one view, by colour.</summary>
public sealed class SpriteResourceSheet
{
    public SpriteDirection direction;
    [Entries(DynChipsetForRound.Colors)] public Sprite[] sprites = [];

    public SpriteDirection GetDirection() => direction;

    public Sprite GetSprite(int color) => sprites[color];
}
