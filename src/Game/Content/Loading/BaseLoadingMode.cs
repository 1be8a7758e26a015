namespace Brisvale.Game;

public enum LoadingMode
{
    Default = 0,
    Resources = 1,
    Locations = 2,
}

/// <summary>What the bar of the loading screen follows.</summary>
/// <param name="textKey">Of what it does, in the sheet "Common".</param>
public abstract class BaseLoadingMode(string textKey)
{
    public string GetLoadingStartAnimationText() => Language.Get(textKey + "...", Constants.LOCALIZATION_SHEET_COMMON);

    public string GetLoadingEndAnimationText() => Language.Get(textKey, Constants.LOCALIZATION_SHEET_COMMON);

    /// <summary>From 0 to 1.</summary>
    public abstract float GetProgressValue();

    public virtual string GetProgressText() => "";
}

/// <summary>The scene.</summary>
public sealed class DefaultLoadingMode() : BaseLoadingMode("LoadingScreen.Loading")
{
    public override float GetProgressValue() => SceneLoader.GetSceneLoadingProgressValue();
}

/// <summary>The bundles of the start.</summary>
public sealed class ResourcesLoadingMode() : BaseLoadingMode("LoadingScreen.ResourcesLoading")
{
    static BackGroundBundlesLoader Bundles => SceneLoader.Instance!.Bundles;

    public override float GetProgressValue() => Bundles.GetProgressValue();

    public override string GetProgressText() => $"({Bundles.GetBundlesCompleteCount()}/{Bundles.GetBundlesTotalCount()})";
}

/// <summary>The bundles of the town's parts.</summary>
public sealed class LocationsLoadingMode() : BaseLoadingMode("LoadingScreen.LocationsLoading")
{
    public override float GetProgressValue() => GameController.Instance?.Locations.GetLoadingProgressValue() ?? 0;

    public override string GetProgressText() => $"{GetProgressValue() * 100:0}%";
}
