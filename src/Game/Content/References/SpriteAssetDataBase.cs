/*
 * Both searches end in Miss, which logs and returns null, so that it can stand as the last operand
 * of an expression.
 */
namespace Brisvale.Game;

/// <summary>Finds a picture in several sets. A miss is logged.</summary>
public sealed class SpriteAssetDataBase : DataAsset
{
    public List<SpriteAssetData> spriteAssetDatas = [];

    /// <summary>
    /// The first set in the list that has the name wins over later ones.
    /// </summary>
    public Sprite? FindSprite(string name) => spriteAssetDatas.Find(x => x.GetSprite(name) != null)?.GetSprite(name) ?? Miss($"Cant find sprite {name}");

    public Sprite? FindSprite(string name, string atlasName) => spriteAssetDatas.Find(x => x.Name == atlasName) is { } atlas
        ? atlas.GetSprite(name) ?? Miss($"Cant find sprite {name}")
        : Miss($"Cant find sprite data base {atlasName}");

    Sprite? Miss(string text)
    {
        Log.Error(text, this);
        return null;
    }
}
