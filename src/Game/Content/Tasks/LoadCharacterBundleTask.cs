namespace Brisvale.Game;

/// <summary>For the characters that a chapter brings.</summary>
public sealed class LoadCharacterBundleTask(string bundleName) : LoadInitialBundleTask(bundleName)
{
    /// <summary>Adds a task for each listed bundle of the chapters up to the player's.</summary>
    /// <param name="chapters">In the order of the story.</param>
    /// <param name="tasks">Takes them.</param>
    public static void CreateCharacterTasks(IEnumerable<string> chapters, List<BaseBundleAssetTask> tasks)
    {
        foreach (var name in LoadChapterAssetsBundleTask.ReachedBundles("characters_{0}", chapters)) tasks.Add(new LoadCharacterBundleTask(name));
    }
}
