namespace Brisvale.Game;

/// <summary>The templates of the cast, by name.</summary>
public sealed class CharacterAssetDataBase : AssetDataBase<SceneObject>
{
    public const string Bundle = "characters", Folder = "Characters", AssetName = "CharacterDataBase";
}
