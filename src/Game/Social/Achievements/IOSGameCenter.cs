/*
 * Implements IGameCenter on top of an IGamesService. Init starts the sign-in, whose result arrives
 * in HandleAuthenticated; uploads and screens are passed on only while the service has a user, and
 * otherwise do nothing.
 */
namespace Brisvale.Game;

public sealed class IOSGameCenter(IGamesService service) : IGameCenter
{
    const string LevelBoard = "LevelRank";

    /// <summary>The last sign-in went well.</summary>
    public bool GameCenterState { get; private set; }

    /// <summary>Describes who signed in, so it stays out of the log.</summary>
    public string userInfo { get; private set; } = "";

    /// <summary>
    /// Asked of the service at every call, as GameCenterState holds only the outcome of the last
    /// sign-in.
    /// </summary>
    bool IsSignedIn => service.LocalUser is not null;

    public void Init() => service.Authenticate(HandleAuthenticated);

    public void UploadLevel(int level)
    {
        if (IsSignedIn) service.ReportScore(level, LevelBoard, success => Log.Info($"level {level} reported: {success}"));
    }

    public void CompleteAchieve(string achieveId, double progress)
    {
        if (IsSignedIn) service.ReportProgress(achieveId, progress, success => Log.Info($"{achieveId} reported: {success}"));
    }

    public void ShowAchievementsUI()
    {
        if (IsSignedIn) service.ShowAchievementsUI();
    }

    public void ShowLeaderboardUI()
    {
        if (IsSignedIn) service.ShowLeaderboardUI();
    }

    void HandleAuthenticated(bool success)
    {
        GameCenterState = success;
        // LocalUser can be null, so success alone is not enough to read the name.
        if (success && service.LocalUser is { } user) userInfo = $"Username: {user.UserName}\nUser ID: {user.Id}\nIsUnderage: {user.IsUnderage}";
    }
}
