/*
 * Adapts an IGamesService to what SocialServices calls, taking the sign-in state from LocalUser.
 */
namespace Brisvale.Game;

/// <summary>For a games service that keeps scores, but no achievements.</summary>
public class KilnNativeSocialServicesPlatform(IGamesService service) : ISocialServicePlatform
{
    protected IGamesService Service => service;

    public bool IsAuthenticated() => service.LocalUser is not null;

    public string GetLocalUserId() => service.LocalUser?.Id ?? "";

    public void ReportScore(long score, string board, Action<bool> callback) => service.ReportScore(score, board, callback);

    public virtual bool IsAchievementsSupported() => false;

    /// <summary>
    /// SocialServices asks IsAchievementsSupported first, so false there keeps it from this
    /// exception. A subclass that answers true has to override this as well.
    /// </summary>
    public virtual void ReportProgress(SocialServices.AchievementData achievementData, Action<bool> callback) =>
        throw new NotSupportedException("This games service has no achievements");

    public void ShowAchievementsUI() => service.ShowAchievementsUI();
}
