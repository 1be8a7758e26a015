namespace Brisvale.Game;

/// <summary>What a level costs that had begun and wasn't won.</summary>
public sealed partial class GameController
{
    /// <summary>A word about the level that ended with the game, until it is told or another level begins.</summary>
    string? newsOfLastLevel;

    /// <summary>Takes a life for a level that had begun, once; false when no life was taken.</summary>
    public bool ChargeForLevelLeft()
    {
        if (!IsMatch3LevelWasStarted()) return false;
        Match3LevelStarted(false);
        isLevelWon = false;
        var isTaken = TrySubstractHeart();
        TryStopWinningSteak();
        return isTaken;
    }

    /// <summary>A level that was left under unlimited lives costs none, also when they have run out since.</summary>
    void ChargeForLastLevel()
    {
        // Their end has gone back with the clock.
        IsInfiniteLives = Progress.InfinityLivesFinishTime >= DateTimeUtils.GetCurrentTime() - Math.Max(0, AbsenceTimeInMinutes);
        var hadStreak = IsMatch3LevelWasStarted() && ResourceManager.GetWinningStreakAwardSettings().ActiveStreak > 0;
        // A life that has come back meanwhile isn't missed.
        var lostLife = ChargeForLevelLeft() && !IsHeartsLimitReached();
        UpdateInfinityLives();
        newsOfLastLevel = lostLife ? hadStreak ? "LifeAndStreak" : "Life" : hadStreak ? "Streak" : null;
        if (newsOfLastLevel is not null) CalmTown.Tell(TellOfLastLevel);
    }

    void TellOfLastLevel()
    {
        if (newsOfLastLevel is null) return;
        PassingNote.Show(UIGameWindow.Current!.purse.timerUpdater, Language.Get("LevelLeft." + newsOfLastLevel, Constants.LOCALIZATION_SHEET_COMMON));
        newsOfLastLevel = null;
    }
}
