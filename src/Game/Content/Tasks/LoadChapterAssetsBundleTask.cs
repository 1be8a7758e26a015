namespace Brisvale.Game;

/// <summary>For bundles of which each chapter of the story may have one.</summary>
public sealed class LoadChapterAssetsBundleTask(string bundleName) : LoadInitialBundleTask(bundleName)
{
    /// <summary>Adds a task for each listed bundle of the chapters up to the player's.</summary>
    /// <param name="bundleNamePrefix">With {0} for the chapter, as in "characters_{0}".</param>
    /// <param name="chapters">In the order of the story.</param>
    /// <param name="currentChapter">The last one that counts; empty for the first.</param>
    /// <param name="tasks">Takes them.</param>
    public static void CreateCharacterTasks(string bundleNamePrefix, IEnumerable<string> chapters, string currentChapter, List<BaseBundleAssetTask> tasks)
    {
        foreach (var chapter in chapters)
        {
            var name = string.Format(bundleNamePrefix, chapter);
            if (AssetBundlesLoader.IsServerContainsBundle(name)) tasks.Add(new LoadChapterAssetsBundleTask(name));
            if (chapter == currentChapter || currentChapter.Length == 0) return;
        }
    }
}
