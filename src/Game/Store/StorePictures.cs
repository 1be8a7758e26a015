namespace Brisvale.Game;

/// <summary>The pictures of products by their keys, and of daily deals by their names.</summary>
public sealed class StorePictures : DataAsset
{
    public Dictionary<string, Sprite> icons = [];

    public static Sprite? Of(string key) => ResourceManager.GetStorePictures().icons.GetValueOrDefault(key);
}
