using System.Text.RegularExpressions;

namespace Brisvale.Game;

/// <summary>
/// Fetches the parts of the town that come in bundles. "loc2def" is location 2 before it is mended, and "loc2rep" after;
/// what the story has left behind, or is far from, is skipped.
/// </summary>
public sealed partial class LocationBundlesController
{
    readonly OrderedDictionary<string, BaseLocationBundleAssetTask> _tasksDict = [];
    Action? _assetsLoadCallback;

    public bool IsLoading { get; private set; }

    static int CurrentLocationIndex => QuestSystem.Instance?.GetCurrentChapter()?.LocationIndex ?? 0;

    /// <param name="start">Runs when the player will have to wait for a download.</param>
    /// <param name="done">Runs when all is in place; inside this call when nothing had to be fetched.</param>
    /// <param name="currentChapter">The location of a chapter that begins: only its mended look is new.</param>
    public void LoadAssetsToScene(Action start, Action done, int? currentChapter = null)
    {
        if (!IsLoading) AssetBundlesLoader.Current.OnAssetBundleLoad += OnAssetBundleLoad;
        (IsLoading, _assetsLoadCallback) = (true, done);
        CreateTasks(currentChapter);
        var tasks = new List<BaseLocationBundleAssetTask>(_tasksDict.Values);
        if (tasks.Exists(task => task.IsLoadingScreenRequeired())) start();
        foreach (var task in tasks) task.Do();
        CheckAllTasksCompleted();
    }

    /// <summary>What becomes of a bundle while the story is at that location.</summary>
    public static BaseLocationBundleAssetTask CreateTask(string bundleName, int location)
    {
        if (IndexIn(bundleName, Default()) < location || IndexIn(bundleName, Repaired()) > location + 1) return new EmptyLocationAssetTask(bundleName);
        return IndexIn(bundleName, Repaired()) == location + 1 ? new PreloadLocationAssetTask(bundleName) : new LoadLocationAssetsTask(bundleName);
    }

    public static BaseLocationBundleAssetTask CreateChapterTask(string bundleName, int location) =>
        IndexIn(bundleName, Repaired()) == location ? new LoadLocationAssetsTask(bundleName) : new EmptyLocationAssetTask(bundleName);

    /// <summary>Bundles that are there, of those that are waited for.</summary>
    public string GetProgressString() => $"{Loads().FindAll(task => task.IsCompleted).Count}/{Loads().Count}";

    /// <summary>From 0 to 1.</summary>
    public float GetProgressValue()
    {
        var (loads, sum) = (Loads(), 0f);
        foreach (var task in loads) sum += AssetBundlesLoader.GetBundleLoadingProgress(task.BundleName);
        return loads.Count == 0 ? 1 : sum / loads.Count;
    }

    public int GetBundlesTotalSize()
    {
        var sum = 0;
        foreach (var name in _tasksDict.Keys) sum += AssetBundlesLoader.GetBundleSize(name);
        return sum;
    }

    [GeneratedRegex(@"loc(\d{1,9})def")]
    private static partial Regex Default();

    [GeneratedRegex(@"loc(\d{1,9})rep")]
    private static partial Regex Repaired();

    static int? IndexIn(string bundleName, Regex pattern) => pattern.Match(bundleName) is { Success: true } match ? int.Parse(match.Groups[1].ValueSpan) : null;

    List<BaseLocationBundleAssetTask> Loads() => new List<BaseLocationBundleAssetTask>(_tasksDict.Values).FindAll(task => task is LoadLocationAssetsTask);

    void CreateTasks(int? chapter)
    {
        _tasksDict.Clear();
        foreach (var part in LocationAssetManager.Instance?.locationParts ?? [])
        {
            var (name, common) = (part.bundleName, part.bundleName + Constants.BUNDLES_POSTFIX_COMMON);
            if (AssetBundlesLoader.IsServerContainsBundle(common)) _tasksDict.TryAdd(common, CreateTask(common, CurrentLocationIndex));
            _tasksDict.TryAdd(name, chapter is { } index ? CreateChapterTask(name, index) : CreateTask(name, CurrentLocationIndex));
            _tasksDict[name].AddLocationAsset(part);
        }
    }

    void OnAssetBundleLoad(string bundleName)
    {
        if (_tasksDict.TryGetValue(bundleName, out var task) && !task.IsCompleted) task.Do();
        CheckAllTasksCompleted();
    }

    void CheckAllTasksCompleted()
    {
        var tasks = new List<BaseLocationBundleAssetTask>(_tasksDict.Values);
        if (!IsLoading || tasks.Exists(task => !task.IsCompleted)) return;
        _tasksDict.Clear();
        IsLoading = false;
        AssetBundlesLoader.Current.OnAssetBundleLoad -= OnAssetBundleLoad;
        foreach (var task in tasks) task.DoPostAction();
        _assetsLoadCallback!();
    }
}
