/*
 * Turns achievements on and reports each under its IosId as 100 percent done; sign-in state,
 * scores and the achievements screen come from the base class.
 */
namespace Brisvale.Game;

/// <summary>For a games service that also keeps achievements.</summary>
public sealed class IOSGameCenterSocialServicesPlatform(IGamesService service) : KilnNativeSocialServicesPlatform(service)
{
    const double Complete = 100;

    public override bool IsAchievementsSupported() => true;

    public override void ReportProgress(SocialServices.AchievementData achievementData, Action<bool> callback) =>
        Service.ReportProgress(achievementData.IosId, Complete, callback);
}
