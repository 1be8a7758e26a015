/*
 * Looks up a flower's sprite by its place in the list; an id outside it throws.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>The whole flowers, by colour.</summary>
public sealed class ColoredItemResource : DataAsset
{
    [Entries(DynChipsetForRound.Colors)] public List<Sprite> m_Sprites = [];

    public Sprite GetSpriteByID(int id) => m_Sprites[id];
}
