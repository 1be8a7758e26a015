namespace Brisvale.Game;

/// <summary>The names of the leaderboard of levels in the games services.</summary>
public static class ConstantsSocial
{
    public const string LEADERBOARD_LEVELS_ID_ANDROID = "brisvale_levels";
    public const string LEADERBOARD_LEVELS_ID_IOS = "levels_completed";
}
