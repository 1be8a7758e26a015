/*
 * Fixes a number for each achievement, written out so that moving a name changes none.
 */
namespace Brisvale.Game;

public static class SocialServices
{
    public enum AchievementIds
    {
        CompleteTutorial = 0,
        Complete3LevelWithOutFail = 1,
        Complete5LevelWithOutFail = 2,
        Complete10LevelWithOutFail = 3,
        Complete15LevelWithOutFail = 4,
        UseAnyPowerOutsideTutorial = 5,
        UnlockBooster1 = 6,
        UnlockBooster2 = 7,
        UnlockBooster3 = 8,
        UnlockBooster4 = 9,
        UnlockBooster5 = 10,
        UnlockBooster6 = 11,
        RestoreLocation1 = 12,
        RestoreLocation2 = 13,
        RestoreLocation3 = 14,
        /// <summary>
        /// Takes 15, the next free number, as 6 to 11 belong to its siblings.
        /// </summary>
        UnlockBooster0 = 15,
    }
}
