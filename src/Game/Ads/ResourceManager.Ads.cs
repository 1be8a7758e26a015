/*
 * Both settings are fetched by asset name through SettingsOrEmpty, and both are allowed to stay
 * local.
 */
namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AdvertisementSettings GetAdvertisementSettings() => SettingsOrEmpty<AdvertisementSettings>("AdvertisementSettings", mayStayLocal: true);

    public static AdmobAdSettings GetAdmobSettings() => SettingsOrEmpty<AdmobAdSettings>("AdmobAdSettings", mayStayLocal: true);
}
