/*
 * Counts the level files of each series and compares the counts with three settings files. The
 * main series is checked against MaxLevelLimit, the start of AbLevels and the booster offers;
 * every series listed in maxMatch3Levels is checked against its own entry. Adding or removing a
 * level therefore means changing these settings too.
 */
using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder;

/// <summary>The settings know how many levels there are. The game never offers one beyond them, and stops before one that is missing.</summary>
sealed class LevelLimitsRule : LevelRule
{
    const string Offers = "resources/SettingsBundles/LevelBoostersSettingsPack.xml";

    public override IEnumerable<ContentError> Check()
    {
        var general = ResourceManager.GetGeneralSettings();
        var main = Count(LevelSeries.Main);
        if (general.MaxLevelLimit != main)
            yield return new ContentError("resources/GeneralSettings.xml", 0, $"MaxLevelLimit is {general.MaxLevelLimit}, and there are {main} levels");
        // An empty or missing list fails the pattern too, and is reported like a wrong first
        // number.
        if (general.AbLevels is not [var next, ..] || next != main + 1)
            yield return new ContentError("resources/GeneralSettings.xml", 0, $"AbLevels has to begin with {main + 1}, the first level that isn't there");
        var offers = ResourceManager.GetLevelBoosterSettings()?.GetLevels(LevelSeries.Main.Key)?.ConvertAll(offer => offer.level) ?? [];
        // The first levels have none, and 0 is the default.
        if (offers.Where(level => level > 0).DefaultIfEmpty().Min() is > 0 and var first)
            foreach (var level in Enumerable.Range(first, Math.Max(0, main + 1 - first)).Except(offers))
                yield return new ContentError(Offers, LineOf(Offers, $"{level - 1}"), $"level {level} has no entry, so who keeps losing it is offered no booster");
        foreach (var series in ResourceManager.GetGameSettings().maxMatch3Levels)
            if (Count(new LevelSeries(series.type, series.key)) is var count && series.level != count + 1)
                yield return new ContentError(
                    "resources/GameSettings.xml", 0,
                    $"maxMatch3Levels of {series.type} \"{series.key}\" is {series.level}: with {count} levels it has to be {count + 1}");
    }

    /// <summary>
    /// The closing slash keeps out a folder whose name merely begins the same way.
    /// </summary>
    static int Count(LevelSeries series) => Files().Count(file => file.StartsWith($"resources/{series.Folder}/", StringComparison.OrdinalIgnoreCase));
}
