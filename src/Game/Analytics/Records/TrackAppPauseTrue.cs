namespace Brisvale.Game;

/// <summary>The game goes to the background.</summary>
public sealed class TrackAppPauseTrue
{
    /// <summary>1 the start, 2 the town, 3 a level, else 0.</summary>
    public int scene_id;

    /// <summary>The top window.</summary>
    public string ui_id = "";

    public string leftTime = "";
    public int currentLevel;
    public int currentCoins;

    /// <summary>While lives are unlimited, the seconds left of that.</summary>
    public int currentLives;

    public int inboxLives;
    public int winningStreak;
    public int losingStreak;
    public int degreeOfDifficulties;
}
