/*
 * Looks up a rocket's sprite by colour, which must be a valid index.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>The rockets, by colour.</summary>
public sealed class DragonRocketResource : DataAsset
{
    [Entries(DynChipsetForRound.Colors)] public Sprite[] sprites = [];

    public Sprite GetSpriteByID(int id) => sprites[id];
}
