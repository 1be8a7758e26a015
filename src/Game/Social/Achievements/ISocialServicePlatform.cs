namespace Brisvale.Game;

/// <summary>A platform's service for achievements and leaderboards.</summary>
public interface ISocialServicePlatform
{
    bool IsAuthenticated();

    void ReportScore(long score, string board, Action<bool> callback);

    bool IsAchievementsSupported();

    void ReportProgress(SocialServices.AchievementData achievementData, Action<bool> callback);

    void ShowAchievementsUI();
}
