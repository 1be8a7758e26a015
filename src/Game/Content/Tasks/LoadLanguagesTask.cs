namespace Brisvale.Game;

/// <summary>For the fonts of the languages whose letters don't ship with the game.</summary>
public sealed class LoadLanguagesTask(string bundleName) : LoadInitialBundleTask(bundleName)
{
    /// <summary>Adds the task when that language needs it.</summary>
    public static void CreateLanguagesTasks(LanguageCode language, List<BaseBundleAssetTask> tasks)
    {
        if (language is LanguageCode.ZH_TW or LanguageCode.ZH_CN or LanguageCode.JA or LanguageCode.KO)
            tasks.Add(new LoadLanguagesTask(Constants.ADDITIVE_LANGUAGES_BUNDLE_NAME));
    }
}
