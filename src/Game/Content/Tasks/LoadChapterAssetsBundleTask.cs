namespace Brisvale.Game;

/// <summary>For bundles of which each chapter of the story may have one.</summary>
public sealed class LoadChapterAssetsBundleTask(string bundleName) : LoadInitialBundleTask(bundleName)
{
    /// <summary>Adds a task for each listed bundle of the chapters up to the player's.</summary>
    /// <param name="bundleNamePrefix">With {0} for the chapter, as in "props_{0}".</param>
    /// <param name="chapters">In the order of the story.</param>
    /// <param name="tasks">Takes them.</param>
    public static void CreateCharacterTasks(string bundleNamePrefix, IEnumerable<string> chapters, List<BaseBundleAssetTask> tasks)
    {
        foreach (var name in ReachedBundles(bundleNamePrefix, chapters)) tasks.Add(new LoadChapterAssetsBundleTask(name));
    }

    /// <summary>By the saved record, so that it needs no town.</summary>
    internal static IEnumerable<string> ReachedBundles(string pattern, IEnumerable<string> chapters)
    {
        var current = GlobalStorageController.Instance.LocalStorage.GetLocalSaves().questData.currentChapter;
        foreach (var chapter in chapters)
        {
            var name = string.Format(pattern, chapter);
            if (AssetBundlesLoader.IsServerContainsBundle(name)) yield return name;
            if (chapter == current || current.Length == 0) yield break;
        }
    }
}
