namespace Brisvale.Game;

// Each feature has the getters of its own settings in a file of its own; they are one call of GetSettings.
public sealed partial class AssetBundlesLoader
{
    /// <summary>Each folder below this one of resources/ is a bundle of its name, and the built-in copy of that.</summary>
    public const string PackFolders = "Packs/";

    public const string LocationAtlases = "Assets/Art/Locations/Atlases";

    const string Settings = "SettingsBundles";
    const string ResourceObjects = "Blueprints/ResBundles";
    const string TexturesBundle = Constants.TEXTURES_BUNDLE_NAME;
    const string SettingsBundle = Constants.COMMON_SETTINGS_BUNDLE_NAME;

    /// <summary>By bundle; it remembers misses, too.</summary>
    readonly Dictionary<string, Dictionary<(Type, string), EngineObject?>> _assetsCache = new(StringComparer.OrdinalIgnoreCase);

    public static BoostersSettings? GetBoosterSettings(string? path, string assetName) => GetSettings<BoostersSettings>(path, assetName);

    public static DataAsset? GetDatacard(string? path, string assetName) => GetSettings<DataAsset>(path, assetName);

    /// <summary>A cutscene, or what somebody does all day.</summary>
    public static IStagesContainer? GetActionAsset(string? path, string assetName) => GetDatacard(path, assetName) as IStagesContainer;

    public static TextAsset? GetSettingsXMLAsset(string? path, string assetName) => GetSettings<TextAsset>(path, assetName);

    public static AudioContainer? GetAudioContainer(string assetName) =>
        Opened(Constants.AUDIO_BUNDLE_NAME)?.Load<AudioContainer>(assetName) ?? Assets.Load<AudioContainer>(assetName);

    /// <summary>From the bundle "settings" once that is open, else from the built-in content; a missing one is logged.</summary>
    /// <param name="path">A folder below "SettingsBundles", or null.</param>
    /// <param name="assetName">Without extension.</param>
    /// <param name="mayStayLocal">The switch UseLocalResources keeps it built-in.</param>
    public static T? GetSettings<T>(string? path, string assetName, bool mayStayLocal = false) where T : EngineObject =>
        IsAssetBundleLoaded(SettingsBundle) && !(mayStayLocal && ResourceManager.GetGeneralSettings().UseLocalResources)
            ? GetSettingsAsset<T>(SettingsBundle, path, assetName)
            : ResourceManager.GetResource<T>(Join(Settings, path, assetName));

    public static T? GetSettingsAsset<T>(string bundleName, string? path, string assetName) where T : EngineObject =>
        GetBundleAsset<T>(bundleName, Bundle.Resources + Join(Settings, path, assetName));

    /// <summary>Below "Blueprints/ResBundles": in the bundle when it is open, else built in.</summary>
    public static T? GetResourceAsset<T>(string bundleName, string? path, string assetName, bool useAssetsCache = true) where T : EngineObject =>
        IsAssetBundleLoaded(bundleName)
            ? GetBundleAsset<T>(bundleName, Bundle.Resources + Join(ResourceObjects, path, assetName), useAssetsCache)
            : ResourceManager.GetResource<T>(Join(ResourceObjects, path, assetName));

    /// <summary>None, and a line in the log, when the bundle isn't open or lacks it.</summary>
    /// <param name="bundleName">As the list names it.</param>
    /// <param name="fullPath">Or a file's name alone.</param>
    /// <param name="useAssetCache">Remembers the answer until the bundle goes, so that a miss is logged once.</param>
    public static T? GetBundleAsset<T>(string bundleName, string fullPath, bool useAssetCache = true) where T : EngineObject
    {
        if (!Current._assetsCache.TryGetValue(bundleName, out var known)) Current._assetsCache[bundleName] = known = [];
        if (known.TryGetValue((typeof(T), fullPath), out var asset)) return asset as T;
        var found = LoadAssetFromBundle<T>(bundleName, fullPath);
        if (useAssetCache) known[(typeof(T), fullPath)] = found;
        return found;
    }

    public static T? GetBundleAssetByName<T>(string bundleName, string assetName, bool useAssetCache = true) where T : EngineObject =>
        GetBundleAsset<T>(bundleName, assetName, useAssetCache);

    /// <summary>For what only a download holds.</summary>
    public static T? GetAdditionResourceAsset<T>(string bundleName, string fullpath, bool useAssetsCache = true) where T : EngineObject =>
        GetBundleAsset<T>(bundleName, fullpath, useAssetsCache);

    /// <summary>The pictures of a part of the town; in a small window their low-resolution twin, if the bundle has one.</summary>
    public static T? GetLocationAtlasAsset<T>(string bundleName, string assetName) where T : EngineObject =>
        (GetAssetBundleVariant() == AssetBundlesVariant.GraphicsSD ? Opened(bundleName)?.Load<T>($"{LocationAtlases}/SD/{assetName}.asset") : null)
        ?? GetBundleAsset<T>(bundleName, $"{LocationAtlases}/{assetName}.asset");

    /// <summary>A material of the town; in a small window its low-resolution twin, which has a bundle of its own, if that is open.</summary>
    public static Material? GetLocationAsset(string bundleName, string assetName, string assetPath) =>
        (GetAssetBundleVariant() == AssetBundlesVariant.GraphicsSD ? Opened(bundleName + "sd")?.Load<Material>($"{assetPath}/SD/{assetName}.mat") : null)
        ?? GetBundleAsset<Material>(bundleName, $"{assetPath}/{assetName}.mat");

    /// <summary>A picture or template as "commonresources" has it, in a file of its own or among its templates; none without a word.</summary>
    public static T? FindCommonResource<T>(string path) where T : EngineObject =>
        Opened(Constants.COMMON_RESOURCES_BUNDLE_NAME) is { } bundle
            ? bundle.Load<T>(Bundle.Resources + Join(ResourceObjects, null, path)) ?? bundle.Load<T>(path)
            : null;

    public static Texture? GetTextureAsset(string path) => GetBundleAsset<Texture>(TexturesBundle, path);

    public static Sprite? GetSpriteAsset(string path) => GetBundleAsset<Sprite>(TexturesBundle, path);

    /// <summary>A badge for the HUD that came with a download; none without a word while that isn't open.</summary>
    public static SceneObject? GetNotificationElementBlueprint(string assetName) =>
        IsAssetBundleLoaded(Constants.COMMON_UI_BUNDLE_NAME) ? GetBundleAssetByName<SceneObject>(Constants.COMMON_UI_BUNDLE_NAME, assetName) : null;

    /// <summary>A template of the interface as "uibundle" has it, else the built-in one; none without a word.</summary>
    public static T? GetUIBlueprint<T>(string name) where T : Component =>
        Opened(Constants.COMMON_UI_BUNDLE_NAME)?.Load<SceneObject>(name)?.Get<T>() ?? Templates.Get(name)?.Get<T>();

    /// <summary>Where a file of a bundle that is made of a folder lies below resources/.</summary>
    public static string BuiltInCopy(string bundleName, string fullPath) => $"{PackFolders}{bundleName}/{fullPath[Bundle.Root.Length..]}";

    /// <summary>From such a bundle, or from its built-in copy when it isn't open or has nothing sound; none without a word.</summary>
    public static T? FindOrCopy<T>(string bundleName, string fullPath) where T : EngineObject =>
        Opened(bundleName)?.Load<T>(fullPath) ?? Assets.Load<T>(BuiltInCopy(bundleName, fullPath));

    /// <summary>A file of resources/, as the bundle has it when it is open; none without a word.</summary>
    public static T? Find<T>(string bundleName, string path) where T : EngineObject =>
        Opened(bundleName) is { } bundle ? bundle.Load<T>(Bundle.Resources + path) : Assets.Load<T>(path);

    static T? LoadAssetFromBundle<T>(string bundleName, string path) where T : EngineObject
    {
        var bundle = Opened(bundleName);
        if (bundle?.Load<T>(path) is { } found) return found;
        Log.Error($"{typeof(T).Name} \"{path}\" is missing: the bundle \"{bundleName}\" {(bundle is null ? "isn't loaded" : "lacks it")}");
        if (bundle is null) return null;
        // A download that lacks something or has spoilt it takes nothing away from the game.
        return path.StartsWith(Bundle.Resources, StringComparison.Ordinal) ? Assets.Load<T>(path[Bundle.Resources.Length..]) : Templates.Get(path) as T;
    }

    static string Join(string root, string? folder, string name) => string.IsNullOrEmpty(folder) ? $"{root}/{name}" : $"{root}/{folder}/{name}";
}
