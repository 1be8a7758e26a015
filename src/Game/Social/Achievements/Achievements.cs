/*
 * Turns game events into achievement reports. The event methods decide which id is due and pass it
 * to TryReportAchievement, which drops ids already on record and hands the rest to SocialServices.
 * The counters live in the stored Progress, not here.
 */
using static Brisvale.Game.SocialServices;

namespace Brisvale.Game;

/// <summary>Counts what the achievements are about, and reports those that are due to the games service, where there is one.</summary>
public sealed class Achievements : TallowSingleton<Achievements>
{
    const int LastTutorialLevel = 20;

    static ProgressData Progress => StorageController.Instance!.Progress;

    public void LoseLife() => Progress.LevelsInRowWithOutFail = 0;

    /// <summary>The same level twice in a row counts once.</summary>
    public void LevelComleted(int level)
    {
        if (level == Progress.LastLevelCompleted) return;
        if (level == LastTutorialLevel) TryReportAchievement(AchievementIds.CompleteTutorial);
        Progress.LastLevelCompleted = level;
        // Raised before it is matched: a streak of 2 becomes 3 and reports, 4 reports nothing. A
        // lost life sets it to 0.
        AchievementIds? row = ++Progress.LevelsInRowWithOutFail switch
        {
            3 => AchievementIds.Complete3LevelWithOutFail,
            5 => AchievementIds.Complete5LevelWithOutFail,
            10 => AchievementIds.Complete10LevelWithOutFail,
            15 => AchievementIds.Complete15LevelWithOutFail,
            _ => null,
        };
        if (row is { } id) TryReportAchievement(id);
    }

    public void TrackUseBooster(BoosterType type)
    {
        // The check also marks the booster as used, so call it once per use.
        if (BoostFueIsCompleted(type)) TryReportAchievement(AchievementIds.UseAnyPowerOutsideTutorial);
    }

    /// <summary>Notes a use; the first one is the tutorial's.</summary>
    public bool BoostFueIsCompleted(BoosterType type)
    {
        var wasUsed = Progress.BoostsUsedCounter[(int)type] != 0;
        Progress.BoostsUsedCounter[(int)type] = 1;
        return wasUsed;
    }

    public void BoosterUnlocked(BoosterType type)
    {
        if (type is BoosterType.Lightning or BoosterType.DynamiteAndLightning) TryReportAchievement(AchievementIds.UnlockBooster0);
        // The ids UnlockBooster1 to 6 are consecutive, so the offset from Hammer picks one: Hammer
        // gives 6, the next type 7.
        if (type is >= BoosterType.Hammer and <= BoosterType.DynamiteAndLightning)
            TryReportAchievement(AchievementIds.UnlockBooster1 + (type - BoosterType.Hammer));
    }

    public void TryReportAchievement(AchievementIds id)
    {
        // Without a platform nothing gets recorded, so the id is tried again next time.
        if (!Progress.CompletedAchievements.Exists(x => x.id == id)) CompleteAchievement(id);
    }

    /// <summary>
    /// GameController must exist by now.
    /// </summary>
    protected override void Init() => GameController.Instance!.OnLoseLife.Add(LoseLife, this);
}
