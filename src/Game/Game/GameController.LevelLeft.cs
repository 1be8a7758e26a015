namespace Brisvale.Game;

/// <summary>What a level costs that had begun and wasn't won.</summary>
public sealed partial class GameController
{
    /// <summary>Names the text about a level that ended with the game, until it is told or another level begins.</summary>
    static string? NewsOfLastLevel => (Progress.LostLifeIsNews, Progress.LostStreakIsNews) switch
    {
        (true, true) => "LifeAndStreak",
        (true, false) => "Life",
        (false, true) => "Streak",
        _ => null,
    };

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
        var away = Math.Max(0, AbsenceTimeInMinutes);
        // Their end has gone back with the clock.
        IsInfiniteLives = Progress.InfinityLivesFinishTime >= DateTimeUtils.GetCurrentTime() - away;
        Progress.LostStreakIsNews |= IsMatch3LevelWasStarted() && ResourceManager.GetWinningStreakAwardSettings().ActiveStreak > 0;
        var hadAllLives = !Progress.WaitingForNextHeart;
        if (ChargeForLevelLeft())
        {
            Progress.LostLifeIsNews = true;
            // The life is on its way back since the player left, also when it is the only one that is missing.
            if (hadAllLives) Progress.NextHeartRecoveryTime -= away;
            UpdateHearts();
        }

        // A life that has come back meanwhile isn't missed.
        Progress.LostLifeIsNews &= !IsHeartsLimitReached();
        UpdateInfinityLives();
        if (NewsOfLastLevel is not null) CalmTown.Tell(TellOfLastLevel);
    }

    void TellOfLastLevel()
    {
        if (NewsOfLastLevel is not { } news) return;
        PassingNote.Show(UIGameWindow.Current!.purse.timerUpdater, Language.Get("LevelLeft." + news, Constants.LOCALIZATION_SHEET_COMMON));
        ForgetLastLevel();
        Storage.SaveAll(fromMatch3: false);
    }

    static void ForgetLastLevel() => Progress.LostLifeIsNews = Progress.LostStreakIsNews = false;
}
