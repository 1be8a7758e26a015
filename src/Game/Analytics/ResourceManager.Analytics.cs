/*
 * Gives ResourceManager a lookup of the analytics settings by asset name.
 */
namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AnalyticsSettings GetAnalyticsSettings() => Essential<AnalyticsSettings>("AnalyticsSettings");
}
