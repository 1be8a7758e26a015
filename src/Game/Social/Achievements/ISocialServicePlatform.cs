namespace Brisvale.Game;

/// <summary>A platform's service for achievements and leaderboards.</summary>
public interface ISocialServicePlatform
{
    bool IsAuthenticated();

    /// <summary>Empty while nobody is signed in.</summary>
    string GetLocalUserId();

    void ReportScore(long score, string board, Action<bool> callback);

    bool IsAchievementsSupported();

    void ReportProgress(SocialServices.AchievementData achievementData, Action<bool> callback);

    void ShowAchievementsUI();
}
