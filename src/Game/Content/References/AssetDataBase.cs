namespace Brisvale.Game;

/// <summary>Art by name. An entry is loaded when it is asked for: from its bundle when that is open, else from the built-in content.</summary>
public abstract class AssetDataBase<T> : DataAsset where T : EngineObject
{
    public List<AssetBundleObject> assetDatas = [];

    /// <summary>None, and a line in the log, for a name that isn't listed.</summary>
    public T? GetAsset(string name)
    {
        if (Find(name) is { } entry) return entry.GetSource();
        Log.Error($"Not found object {name}", this);
        return null;
    }

    /// <summary>None without a word.</summary>
    public AssetBundleObject? Find(string name) => assetDatas.Find(x => x.name == name);

    public sealed class AssetBundleObject
    {
        public string name = "";
        public string bundleName = "";
        public string bundlePath = "";
        public string resourcePath = "";

        public T? GetSource() => AssetBundlesLoader.IsAssetBundleLoaded(bundleName)
            ? AssetBundlesLoader.GetBundleAsset<T>(bundleName, bundlePath)
            : ResourceManager.GetResource<T>(resourcePath);
    }
}

public sealed class SpriteDataBase : AssetDataBase<Sprite>;

public sealed class HolonDataBase : AssetDataBase<SceneObject>;
