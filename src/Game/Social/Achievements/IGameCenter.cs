namespace Brisvale.Game;

/// <summary>Where the game shows off how far the player has come. Without a signed-in user nothing is sent or shown.</summary>
public interface IGameCenter
{
    /// <summary>Set by whoever starts the app, on a platform that has one.</summary>
    static IGameCenter? Current { get; set; }

    /// <summary>Signs in.</summary>
    void Init();

    void UploadLevel(int level);

    /// <param name="achieveId">Its name in the service.</param>
    /// <param name="progress">In percent.</param>
    void CompleteAchieve(string achieveId, double progress);

    void ShowAchievementsUI();

    void ShowLeaderboardUI();
}
