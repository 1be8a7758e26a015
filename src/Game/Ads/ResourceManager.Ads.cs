namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AdvertisementSettings GetAdvertisementSettings() => RewardSettings<AdvertisementSettings>("AdvertisementSettings", mayStayLocal: true);

    public static AdmobAdSettings GetAdmobSettings() => RewardSettings<AdmobAdSettings>("AdmobAdSettings", mayStayLocal: true);
}
