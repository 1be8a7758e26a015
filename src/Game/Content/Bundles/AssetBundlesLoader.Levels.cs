using System.Text.RegularExpressions;

namespace Brisvale.Game;

public sealed partial class AssetBundlesLoader
{
    public const string EventLevelsBundle = "LevelEventsResources";

    const string LevelFolder = "leveldesign/";

    /// <summary>The pack that holds a level after the built-in ones; the first pack for earlier levels.</summary>
    public static string GetBundleResourceNameByLevel(int levelNum)
    {
        var general = ResourceManager.GetGeneralSettings();
        if (!HasLevelPacks(general)) return "";
        return general.AbBundleResourceNames[Math.Max(0, Array.FindLastIndex(general.AbLevels, threshold => threshold < levelNum))];
    }

    public static string GetBundleResourceNameByArea(AreaType areaType) =>
        GetBundleResourceNameByLevel((int)areaType * ResourceManager.GetGeneralSettings().AreaIntervalLevel + 1);

    /// <summary>Any file of the levels by its built-in path, from the pack that holds it.</summary>
    public static TextAsset? GetLevelFile(string path)
    {
        if (MainLevel().Match(path) is { Success: true } main) return GetMatch3LevelData(int.Parse(main.Groups[2].ValueSpan), main.Groups[1].Value);
        return GetMatch3TextData(null, path) ?? (path.StartsWith(LevelFolder) ? GetMatch3LevelDataForEvents(path[LevelFolder.Length..]) : null);
    }

    /// <summary>The file of a level of the main series; none when it is missing or its pack isn't there.</summary>
    public static TextAsset? GetMatch3LevelData(int levelNum, string assetName)
    {
        if (GetMatch3TextData(LevelFolder + "MainLevels", assetName) is { } early) return early;
        var pack = GetBundleResourceNameByLevel(levelNum);
        return Opened(pack.ToLowerInvariant())?.Load<TextAsset>($"Assets/{pack}/Levels/{assetName}.xml");
    }

    /// <summary>The file of a level of another series, with the series' folder in its name.</summary>
    public static TextAsset? GetMatch3LevelDataForEvents(string assetName) => Opened(EventLevelsBundle) is { } bundle
        ? bundle.Load<TextAsset>($"Assets/{EventLevelsBundle}/Levels/{assetName}.xml")
        : Assets.Load<TextAsset>(LevelFolder + assetName);

    public static TextAsset? GetMatch3TextData(string? path, string assetName) =>
        Find<TextAsset>(Constants.LEVEL_SETTINGS_BUNDLE_NAME, path is null ? assetName : $"{path}/{assetName}");

    /// <summary>False, and a line in the log, when names and thresholds don't go together.</summary>
    internal static bool HasLevelPacks(GeneralSettings general)
    {
        if (general.AbLevels.Length == general.AbBundleResourceNames.Length) return general.AbLevels.Length > 0;
        Log.Error("GeneralSettings: AbLevels and AbBundleResourceNames differ in length");
        return false;
    }

    [GeneratedRegex(@"^leveldesign/mainlevels/(st(\d{1,9}).*)$")]
    private static partial Regex MainLevel();
}
