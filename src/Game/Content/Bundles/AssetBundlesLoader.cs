namespace Brisvale.Game;

/// <summary>
/// The bundles of content. Those that ship with the game are open from the start; a download only replaces one by a newer
/// version, or brings a new one. Without a loader, as in a level opened by itself, everything is the built-in content.
/// </summary>
public sealed partial class AssetBundlesLoader : TallowSingleton<AssetBundlesLoader>
{
    public enum AssetBundlesVariant
    {
        GraphicsHD = 0,
        GraphicsSD = 1,
    }

    readonly record struct AssetBundleCached(Bundle Bundle, int Version);

    readonly Dictionary<string, AssetBundleCached> _bundlesCache = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, BundleParams> _serverBundles = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A bundle is open now, or a newer version of it.</summary>
    public event Action<string>? OnAssetBundleLoad;

    /// <summary>Made at the first need.</summary>
    public static AssetBundlesLoader Current => CreateInstance(dontDestroyOnLoad: true);

    public static bool IsAssetBundleLoaded(string bundleName) => Opened(bundleName) is not null;

    /// <summary>Chosen once, by the size of the window at the start.</summary>
    public static AssetBundlesVariant GetAssetBundleVariant() =>
        Assets.Quality == PictureQuality.Low ? AssetBundlesVariant.GraphicsSD : AssetBundlesVariant.GraphicsHD;

    /// <summary>Open, and the list knows no newer one.</summary>
    public static bool IsUpToDate(string bundleName) =>
        HasInstance && Current._bundlesCache.TryGetValue(bundleName, out var open) && open.Version >= GetServerBundleParams(bundleName).fullVersion;

    /// <summary>Whether it can be had without a download.</summary>
    public static bool IsBundleCached(string bundleName) =>
        IsUpToDate(bundleName) || Current._serverBundles.TryGetValue(bundleName, out var listed) && BundleCache.Has(listed.fileName, (uint)listed.fullVersion);

    /// <summary>The first record of a name stays.</summary>
    public static void AddBundleParams(BundleParams bp) => Current._serverBundles.TryAdd(bp.name, bp);

    public static void ClearBundleParams() => Current._serverBundles.Clear();

    public static bool IsServerContainsBundle(string bundleName) => Current._serverBundles.ContainsKey(bundleName);

    /// <summary>Empty for a name that the list lacks.</summary>
    public static BundleParams GetServerBundleParams(string bundleName) => Current._serverBundles.GetValueOrDefault(bundleName);

    public static int GetBundleSize(string bundleName) => GetServerBundleParams(bundleName).filesize;

    /// <exception cref="KeyNotFoundException">The list lacks it; the same for the two versions.</exception>
    public static string GetBundleURL(string bundleName) => Current._serverBundles[bundleName].fileName;

    public static int GetBundleVersion(string bundleName) => Current._serverBundles[bundleName].version;

    public static int GetBundleFullVersion(string bundleName) => Current._serverBundles[bundleName].fullVersion;

    /// <summary>Opens what earlier runs have downloaded, so that the town is built from it and not from the older packs.</summary>
    public static void OpenDownloaded()
    {
        foreach (var listed in new List<BundleParams>(Current._serverBundles.Values))
            if (!IsUpToDate(listed.name) && BundleCache.Open(listed.fileName, (uint)listed.fullVersion) is { } bundle)
                Current.Take(listed, bundle);
    }

    /// <param name="bundleName">Nothing happens for one that isn't open.</param>
    /// <param name="unloadAllLoadedObjects">What was taken from it goes, too.</param>
    public static void UnloadAssetBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        if (!Current._bundlesCache.Remove(bundleName, out var open)) return;
        open.Bundle.Unload(unloadAllLoadedObjects);
        Current._assetsCache.Remove(bundleName);
        Assets.FreeUnused();
    }

    public static void UnloadAssetBundles()
    {
        foreach (var name in new List<string>(Current._bundlesCache.Keys)) UnloadAssetBundle(name, unloadAllLoadedObjects: false);
    }

    protected override void Init()
    {
        Scenes.Keep(Host);
        BundleCache.KeepSeconds = ResourceManager.GetGeneralSettings().cacheExpirationDelay;
        foreach (var listed in BundleList.BuiltIn() ?? [])
        {
            shipped[listed.name] = listed;
            AddBundleParams(listed);
            OpenShipped(listed.name);
        }
    }

    static Bundle? Opened(string bundleName) => HasInstance && Current._bundlesCache.TryGetValue(bundleName, out var open) ? open.Bundle : null;

    void Take(BundleParams listed, Bundle bundle)
    {
        _bundlesCache[listed.name] = new AssetBundleCached(bundle, listed.fullVersion);
        _assetsCache.Remove(listed.name);
        OnAssetBundleLoad?.Invoke(listed.name);
    }
}
