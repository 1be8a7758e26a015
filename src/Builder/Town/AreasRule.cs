/*
 * Reports what an area of the town map lacks, one error for each missing text, photo or level
 * background, all placed at the area's name in the map file.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Each area of the valley has its names, its photo and the background of its levels.</summary>
sealed class AreasRule : Rule
{
    /// <summary>
    /// If the map doesn't load, there are no areas and so no errors from here.
    /// </summary>
    public override IEnumerable<ContentError> Check() =>
        from area in Assets.Load<TownMap>("Town/map")?.areas ?? []
        from lack in Lacks(area.name)
        select new ContentError(MapFile.Copy, LineOf(MapFile.Copy, $"{area.name}"), $"{area.name} has no {lack}");

    /// <summary>
    /// It goes on after the first lack, so an area without both texts gives two errors.
    /// </summary>
    static IEnumerable<string> Lacks(AreaType area)
    {
        foreach (var key in new[] { $"Area.{area}", $"Area.{area}.Line" })
            if (!Language.Has(key, Constants.LOCALIZATION_SHEET_MATCH3))
                yield return $"text \"{key}\" in the sheet \"{Constants.LOCALIZATION_SHEET_MATCH3}\"";
        if (StoryPictures.AreaPhoto($"{area}") == null) yield return $"photo \"{Constants.PATH_TO_AREAS_PHOTO}/{Constants.PHOTO_FILE_PREFIX}{area}\"";
        if (ResourceManager.GetLevelBackground(area) == null) yield return $"background \"{new AreaPacks(area).LevelBackground}\" for its levels";
    }
}
