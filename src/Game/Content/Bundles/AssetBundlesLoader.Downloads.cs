namespace Brisvale.Game;

public sealed partial class AssetBundlesLoader
{
    /// <summary>The status of a request that got no answer.</summary>
    const int CACHE_DOWNLOAD_RESPONCE_CODE = 0;

    readonly Dictionary<string, BundleParams> shipped = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, BundleLoad> _bundlesLoadingWWW = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Of the bundles whose last download failed.</summary>
    readonly Dictionary<string, GrowingPause> failures = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>They wait for the player's answer to the message.</summary>
    readonly List<string> _bundlesLoadFailed = [];

    /// <summary>Does nothing while it is up to date, under way, or resting after a failure.</summary>
    /// <param name="bundleName">As the list names it.</param>
    /// <param name="necessaryLoad">The game can't go on without it: a server that refuses it is told to the player.</param>
    public static void LoadAssetBundle(string bundleName, bool necessaryLoad) => LoadAssetBundleWithCallback(bundleName, necessaryLoad, null);

    /// <summary>Calls back when it is open, at once if it is. A request that starts nothing never calls back: use the event then.</summary>
    public static void LoadAssetBundleWithCallback(string bundleName, bool necessaryLoad, Action? callback)
    {
        var loader = Current;
        if (!IsAssetBundleLoaded(bundleName)) loader.OpenShipped(bundleName);
        if (IsUpToDate(bundleName)) callback?.Invoke();
        else if (!loader._serverBundles.TryGetValue(bundleName, out var listed)) Log.Error($"the list of bundles lacks \"{bundleName}\"");
        else if (loader.MayTry(bundleName)) loader.Run(loader.LoadAssetBundleWWW(listed, necessaryLoad, callback));
    }

    /// <summary>Fetches a newer version if the list names one. Nobody waits for it, and nobody is told when it fails.</summary>
    public static void Refresh(string bundleName, Action? arrived = null)
    {
        if (GameServer.HasAddress && IsServerContainsBundle(bundleName) && !IsUpToDate(bundleName))
            LoadAssetBundleWithCallback(bundleName, necessaryLoad: false, arrived);
    }

    /// <summary>Whether the game came with a version of it.</summary>
    public static bool IsShipped(string bundleName) => Current.shipped.ContainsKey(bundleName);

    public static void AbortAssetBundle(string bundleName) => Current._bundlesLoadingWWW.GetValueOrDefault(bundleName)?.Abort();

    /// <summary>From 0 to 1.</summary>
    public static float GetBundleLoadingProgress(string bundleName) =>
        Current._bundlesLoadingWWW.TryGetValue(bundleName, out var load) ? load.Progress : IsUpToDate(bundleName) ? 1 : 0;

    /// <summary>Up to date, or there is no newer one to be had now and the game has something in its place.</summary>
    public static bool IsSettled(string bundleName) =>
        IsUpToDate(bundleName) || (Current.failures.ContainsKey(bundleName) || SceneLoader.IsStartingAlone) && Current.HasFallback(bundleName);

    /// <summary>A player may be waiting for it.</summary>
    static GrowingPause NewPause() => new(first: 1, longest: 60);

    bool HasFallback(string bundleName) => _bundlesCache.ContainsKey(bundleName) || shipped.ContainsKey(bundleName);

    void OpenShipped(string bundleName)
    {
        if (!shipped.TryGetValue(bundleName, out var listed) || failures.ContainsKey(bundleName)) return;
        if (Bundle.Shipped(bundleName) is { } bundle)
        {
            Take(listed, bundle);
            return;
        }

        Log.Error($"the pack \"{bundleName}\" is missing or broken; the built-in content is used");
        failures[bundleName] = NewPause();
    }

    bool MayTry(string bundleName)
    {
        if (_bundlesLoadingWWW.ContainsKey(bundleName)) return false;
        // Another message may have taken the place of ours; then no answer will come.
        if (_bundlesLoadFailed.Count > 0 && !UIMainController.Instance.IsWindowVisible(UIConstants.POPUP_LOST_CONNECTION)) _bundlesLoadFailed.Clear();
        return !_bundlesLoadFailed.Contains(bundleName) && failures.GetValueOrDefault(bundleName) is not { IsOn: true };
    }

    Steps LoadAssetBundleWWW(BundleParams listed, bool necessaryLoad, Action? callback)
    {
        var load = _bundlesLoadingWWW[listed.name] = BundleCache.Load(listed.fileName, (uint)listed.fullVersion);
        yield return load;
        _bundlesLoadingWWW.Remove(listed.name);
        if (load.Bundle is null)
        {
            Fail(listed.name, load, necessaryLoad);
            yield break;
        }

        failures.Remove(listed.name);
        Take(listed, load.Bundle);
        callback?.Invoke();
    }

    void Fail(string bundleName, BundleLoad load, bool necessaryLoad)
    {
        Log.Warning($"the bundle \"{bundleName}\" wasn't downloaded: {load.Error}");
        if (!failures.TryGetValue(bundleName, out var pause)) failures[bundleName] = pause = NewPause();
        pause.Grow();
        if (!necessaryLoad || load.Code == CACHE_DOWNLOAD_RESPONCE_CODE || HasFallback(bundleName)) return;
        if (UILostConnectionPopup.Instance is not { } popup) return;
        _bundlesLoadFailed.Add(bundleName);
        popup.OpenPopupCheckConnection(TryReloadFailesBundles);
    }

    void TryReloadFailesBundles(PopupCallbackParameters answer)
    {
        var general = ResourceManager.GetGeneralSettings();
        AnalyticsController.Instance?.TrackTryAgainBundlesLoading(new TrackBundlesData
        {
            buildVersion = Device.Version,
            environment = general.environment.ToString(),
            majorBundleVersion = general.majorBundleVersion.ToString(),
        });
        var names = _bundlesLoadFailed.ToArray();
        _bundlesLoadFailed.Clear();
        foreach (var name in names)
        {
            failures.GetValueOrDefault(name)?.Skip();
            LoadAssetBundle(name, necessaryLoad: true);
        }
    }
}
