namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AreaUnlockSettings? GetAreaUnlockSettings() => GetResource<AreaUnlockSettings>("AreaUnlockSettings");

    /// <summary>Which level gives which piece of an area's thing.</summary>
    public static DebrisDataBase? GetDebrisDataBase() => GetResource<DebrisDataBase>("Match3/DebrisDataBase");

    /// <param name="area">One of the valley, or an animal area.</param>
    public static Sprite? GetAreaPhoto(string area) => GetResource<Sprite>(Constants.PATH_TO_AREAS_PHOTO, Constants.PHOTO_FILE_PREFIX + area);

    public static LocationBuildingsCloudSettings? GetLocationBuildingCloudSettings() =>
        GetResource<LocationBuildingsCloudSettings>("LocationBuildingCloudSettings");
}
