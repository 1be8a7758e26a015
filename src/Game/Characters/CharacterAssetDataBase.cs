namespace Brisvale.Game;

/// <summary>The templates of the cast, by name.</summary>
public sealed class CharacterAssetDataBase : AssetDataBase<SceneObject>
{
    public const string Bundle = Constants.CHARACTER_BUNDLE_NAME, Folder = "Characters", AssetName = "CharacterDataBase";
}
