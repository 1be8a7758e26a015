namespace Brisvale.Game;

/// <summary>Who is signed in to the games service.</summary>
public sealed record GamesUser(string Id, string UserName, bool IsUnderage);

/// <summary>What a device offers for achievements and leaderboards. The desktop offers nothing of the kind.</summary>
public interface IGamesService
{
    /// <summary>None while nobody is signed in.</summary>
    GamesUser? LocalUser { get; }

    void Authenticate(Action<bool> done);

    void ReportScore(long score, string board, Action<bool> done);

    void ReportProgress(string achievementId, double percent, Action<bool> done);

    void ShowAchievementsUI();

    void ShowLeaderboardUI();
}
