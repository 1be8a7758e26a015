namespace Brisvale.Game;

/// <summary>Brings the bundles that the game needs up to date, one after the other.</summary>
public sealed class BackGroundBundlesLoader
{
    const float PassTime = 0.1f;

    /// <summary>What every player needs, in the order of loading.</summary>
    public static readonly string[] InitialBundles =
    [
        Constants.AUDIO_BUNDLE_NAME, Constants.COMMON_RESOURCES_BUNDLE_NAME, Constants.COMMON_SETTINGS_BUNDLE_NAME, Constants.LEVEL_SETTINGS_BUNDLE_NAME,
    ];

    /// <summary>Asked for after a run, since the game does well with the ones that it has. The town asks for its own.</summary>
    public static readonly string[] LaterBundles =
    [
        Constants.COMMON_UI_BUNDLE_NAME, Constants.CHARACTER_BUNDLE_NAME, Constants.TEXTURES_BUNDLE_NAME, AssetBundlesLoader.EventLevelsBundle,
    ];

    /// <summary>Of the run under way.</summary>
    readonly List<BaseBundleAssetTask> tasks = [];

    bool _bundlesLoading;

    /// <summary>Does nothing during a run.</summary>
    /// <param name="maxLevel">The player's highest level; it decides which packs of levels are needed.</param>
    /// <param name="assetsStartLoadCallback">Called when something has to be downloaded.</param>
    /// <param name="assetsLoadCallback">Called at the end, with true.</param>
    public void LoadInitialBundles(int maxLevel, Action? assetsStartLoadCallback, Action<bool>? assetsLoadCallback)
    {
        if (_bundlesLoading) return;
        foreach (var name in InitialBundles)
            tasks.Add(name == Constants.COMMON_SETTINGS_BUNDLE_NAME ? new LoadSettingsBundleTask(name) : new LoadInitialBundleTask(name));
        foreach (var name in LevelPacks(maxLevel)) tasks.Add(new LoadInitialBundleTask(name));
        UpdateBundles(assetsStartLoadCallback, assetsLoadCallback);
    }

    /// <summary>A run over the tasks that are left.</summary>
    public void UpdateBundles(Action? assetsStartLoadCallback, Action<bool>? assetsLoadCallback)
    {
        if (_bundlesLoading) return;
        _bundlesLoading = true;
        if (tasks.Exists(task => task.IsLoadingScreenRequeired())) assetsStartLoadCallback?.Invoke();
        AssetBundlesLoader.Current.Run(DoTasks(assetsLoadCallback));
    }

    public bool InLoadingBundles() => _bundlesLoading;

    public bool AllBundlesLoaded() => !_bundlesLoading;

    public bool HasTasks() => tasks.Count > 0;

    /// <summary>Of the bundle under way, from 0 to 1.</summary>
    public float GetProgressValue() =>
        tasks.Find(static task => !task.IsCompleted) is { } current ? AssetBundlesLoader.GetBundleLoadingProgress(current.BundleName) : 1;

    /// <summary>Bytes, as far as the list tells them.</summary>
    public int GetBundlesTotalSize()
    {
        var size = 0;
        foreach (var task in tasks) size += AssetBundlesLoader.GetBundleSize(task.BundleName);
        return size;
    }

    public int GetBundlesTotalCount() => tasks.Count;

    public int GetBundlesCompleteCount() => tasks.FindIndex(static task => !task.IsCompleted) is >= 0 and var done ? done : tasks.Count;

    /// <summary>The packs of levels that a player has reached, or is about to.</summary>
    public static List<string> LevelPacks(int maxLevel)
    {
        var (general, packs) = (ResourceManager.GetGeneralSettings(), new List<string>());
        if (!AssetBundlesLoader.HasLevelPacks(general)) return packs;
        for (var i = 0; i < general.AbLevels.Length; i++)
            if (maxLevel >= general.AbLevels[i] - general.ABLoadForwardNum)
                packs.Add(general.AbBundleResourceNames[i].ToLowerInvariant());
        return packs;
    }

    Steps DoTasks(Action<bool>? done)
    {
        foreach (var task in tasks)
            for (task.Do(); !task.IsCompleted; task.Do())
                yield return Wait.Seconds(PassTime);

        foreach (var task in tasks) task.DoPostAction();
        foreach (var name in LaterBundles) AssetBundlesLoader.Refresh(name);
        tasks.Clear();
        _bundlesLoading = false;
        done?.Invoke(true);
    }
}
