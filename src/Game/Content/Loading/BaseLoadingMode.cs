namespace Brisvale.Game;

public enum LoadingMode
{
    Default = 0,
    Resources = 1,
    Locations = 2,
}

/// <summary>What the bar of the loading screen follows.</summary>
public abstract class BaseLoadingMode
{
    /// <summary>From 0 to 1.</summary>
    public abstract float GetProgressValue();

    public virtual string GetProgressText() => "";
}

/// <summary>The scene.</summary>
public sealed class DefaultLoadingMode : BaseLoadingMode
{
    public override float GetProgressValue() => SceneLoader.GetSceneLoadingProgressValue();
}

/// <summary>The bundles of the start.</summary>
public sealed class ResourcesLoadingMode : BaseLoadingMode
{
    static BackGroundBundlesLoader Bundles => SceneLoader.Instance!.Bundles;

    public override float GetProgressValue() => Bundles.GetProgressValue();

    public override string GetProgressText() => $"({Bundles.GetBundlesCompleteCount()}/{Bundles.GetBundlesTotalCount()})";
}

/// <summary>The bundles of the town's parts.</summary>
public sealed class LocationsLoadingMode : BaseLoadingMode
{
    public override float GetProgressValue() => GameController.Instance?.Locations.GetLoadingProgressValue() ?? 0;

    public override string GetProgressText() => GameController.Instance?.Locations.GetLoadingProgressString() ?? "";
}
