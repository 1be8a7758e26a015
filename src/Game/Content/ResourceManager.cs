using Match3Engine;

namespace Brisvale.Game;

/// <summary>
/// Where the game gets its settings and shared content, by name. What every part needs is never missing: without its
/// file it is as its class makes it. The rest is null then. Either is logged.
/// </summary>
public static partial class ResourceManager
{
    static readonly Dictionary<string, EngineObject?> _cache = [];
    static readonly Dictionary<string, string> BundledPaths = [];
    static App? cachedFor;

    /// <summary>Addresses, build numbers, the levels at which features open. Never from a download.</summary>
    public static GeneralSettings GetGeneralSettings() => Essential<GeneralSettings>("GeneralSettings");

    public static GameSettings GetGameSettings() => BundleFirst<GameSettings>("GameSettings") ?? Essential<GameSettings>("GameSettings");

    public static CurrencySettings GetCurrencySettings() => Essential<CurrencySettings>("CurrencySettings");

    public static Match3Settings GetMatch3Settings() => Essential<Match3Settings>("Match3Settings");

    /// <summary>Pictures and texts of the goals.</summary>
    public static TaskDataBase? GetTaskSettings() => GetResource<TaskDataBase>(Match3Engine.Constants.PATH_TO_TASK_SETTINGS);

    public static ChipIndexDataBase? GetChipIndexSettings() => GetResource<ChipIndexDataBase>("Match3/ChipIndexDataBase");

    /// <summary>None without a word: a language needs no picture.</summary>
    public static LanguageIconSettings? GetLanguageIconSettings() => Assets.Load<LanguageIconSettings>("LanguageIconSettings");

    /// <summary>Who speaks before and after which level.</summary>
    public static DialogueResource? GetDialogueResource() => GetResource<DialogueResource>("Match3/DialogueResource");

    public static Material? GetFontMaterials(string matName) => Named<Material>(matName, "UI/Fonts&Materials/" + matName);

    /// <summary>The texts of one language sheet.</summary>
    public static TextAsset? GetLanguageFile(string path) => AssetBundlesLoader.Find<TextAsset>(Constants.COMMON_SETTINGS_BUNDLE_NAME, path);

    /// <summary>A list of bundles that ships with the game.</summary>
    public static TextAsset? GetBundlesJsonData(string asset) => GetResource<TextAsset>($"BundlesJson/{ConstantsNetwork.GetBundleType()}", asset);

    /// <summary>Chequers where it is missing.</summary>
    public static Sprite GetBoosterIcon(BoosterType type) => GetResource<Sprite>("icons/booster-" + type) ?? Assets.NoPicture;

    /// <summary>A new copy, which the caller owns.</summary>
    public static SceneObject? GetRewardObject(string blueprintName) =>
        GetResource<SceneObject>(Constants.PATH_TO_UI_REWARD_BLUEPRINTS, blueprintName) is { } template ? EngineObject.Clone(template) : null;

    /// <summary>What a file below "AssetReferences" names.</summary>
    public static T? GetAssetByReference<T>(string reference) where T : EngineObject
    {
        if (Assets.Load<AssetReferenceSO>("AssetReferences/" + reference)?.asset is { } asset) return asset as T;
        Log.Error("asset is null " + reference);
        return null;
    }

    /// <summary>A picture or template of the story: the one of a download, else the built-in one.</summary>
    public static T? GetCommonResource<T>(string path) where T : EngineObject => AssetBundlesLoader.FindCommonResource<T>(path) ?? GetResource<T>(path);

    /// <summary>Loads each thing once; a missing one is logged every time.</summary>
    /// <param name="path">Below the built-in resources.</param>
    /// <param name="blueprintName">Added to the path when it isn't empty.</param>
    public static T? GetResource<T>(string path, string blueprintName = "") where T : EngineObject
    {
        if (!string.IsNullOrEmpty(blueprintName)) path = $"{path}/{blueprintName}";
        var key = typeof(T).FullName + path;
        if (Known(key, out var known)) return known as T;
        var found = Assets.Load<T>(path);
        if (found != null) return (T)(_cache[key] = found);
        Log.Error($"{typeof(T).Name} \"{path}\" is missing");
        return null;
    }

    /// <summary>Forgets what was loaded, and lets go of textures that nobody draws.</summary>
    public static void ClearCache()
    {
        _cache.Clear();
        Assets.FreeUnused();
    }

    /// <summary>A missing one is tried and logged once.</summary>
    static T? Named<T>(string name, string path) where T : EngineObject
    {
        if (!Known(name, out var known)) _cache[name] = known = GetResource<T>(path);
        return known as T;
    }

    /// <summary>For what a server may change: the bundle "settings" has it once that is open.</summary>
    static T? BundleFirst<T>(string path) where T : EngineObject =>
        AssetBundlesLoader.IsAssetBundleLoaded(Constants.COMMON_SETTINGS_BUNDLE_NAME)
            ? AssetBundlesLoader.GetBundleAsset<T>(Constants.COMMON_SETTINGS_BUNDLE_NAME, Bundled(path))
            : Named<T>(path, path);

    // PERF: the settings are asked for in every frame, so their paths are joined once.
    static string Bundled(string path) => BundledPaths.TryGetValue(path, out var full) ? full : BundledPaths[path] = Bundle.Resources + path;

    static T Essential<T>(string name) where T : DataAsset, new()
    {
        if (Named<T>(name, name) is { } found) return found;
        var plain = new T { Name = name };
        _cache[name] = plain;
        return plain;
    }

    static bool Known(string key, out EngineObject? asset)
    {
        if (!ReferenceEquals(cachedFor, App.Current))
        {
            _cache.Clear();
            cachedFor = App.Current;
        }

        return _cache.TryGetValue(key, out asset);
    }
}
