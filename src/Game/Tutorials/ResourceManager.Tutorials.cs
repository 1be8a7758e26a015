/*
 * Fetches the tutorial settings as assets, either of which may be null; modes other than Demos
 * share the settings for lessons.
 */
using Match3Engine;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static FUESettings? GetFUESettings() =>
        AssetBundlesLoader.GetSettings<FUESettings>(null, Tutorials.Mode == TutorialMode.Demos ? FUESettings.Demos : FUESettings.Lessons, mayStayLocal: true);

    public static FueMatch3Storage? GetGameFueStorage() => AssetBundlesLoader.GetSettings<FueMatch3Storage>(null, "GameFUESettings");
}
