/*
 * Holds the analytics settings as a data asset, and lets the flags for disabling and logging take
 * effect only outside production builds.
 */
using AppTracker;

namespace Brisvale.Game;

public sealed class AnalyticsSettings : DataAsset
{
    /// <summary>
    /// The raw flag; AnalyticsController asks Disable instead.
    /// </summary>
    public bool disable;
    public CopNameBackofficeSettings copNameSettings = new();
    public AppTrackerSettings appTrackerSettings = new();

    /// <summary>What players get always reports.</summary>
    public bool Disable => disable && !ResourceManager.GetGeneralSettings().IsProductionBuild();

    public sealed class CopNameBackofficeSettings
    {
        public bool logEnable;

        public bool LogEnable => logEnable && !ResourceManager.GetGeneralSettings().IsProductionBuild();
    }
}
