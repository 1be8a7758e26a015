namespace Brisvale.Game;

/// <summary>
/// A day's play begins: what the player is owed comes first, and no more than two windows come by themselves. The rest stands behind its
/// button or is due again another time, so nothing here may be used up before it is shown.
/// </summary>
public sealed partial class GameController
{
    const int MostMorningWindows = 2;

    /// <summary>Seconds for which a server may look for a prize before the other windows come.</summary>
    const float PrizePatience = 3;

    /// <summary>Seconds.</summary>
    const float BetweenWindows = 0.3f;

    Routine? morning;
    int morningWindows;

    /// <summary>The local day that has had its morning; 0 before the first one of a run.</summary>
    int morningDay;

    /// <summary>Its windows are still coming.</summary>
    public bool IsMorning => morning is { Running: true };

    /// <summary>In the order in which they come. Each opens its window if it is due, and says whether it did.</summary>
    Func<bool>[] MorningWindows =>
    [
        OfferDailyGift,
        OfferLives,
        ResourceManager.GetWinningStreakAwardSettings().TryAnnounce,
        ResourceManager.GetFireworkSettings().TryAnnounce,
        FUE.TryShowNext,
        () => RepairSaveManager?.RepairFUE() == true,
    ];

    /// <summary>For what else would like to open by itself: false when this morning has brought enough. After a level there is room again.</summary>
    public bool TakeMorningRoom() => morningWindows < MostMorningWindows && ++morningWindows > 0;

    /// <summary>At the start of the game, and when a night has passed in the town.</summary>
    void WatchMorning()
    {
        if (morningDay == DailyBonusController.Today || IsMorning || IsShowingWin || !IsTownFree) return;
        morningDay = DailyBonusController.Today;
        morningWindows = 0;
        morning = Run(GreetTheDay());
    }

    /// <summary>What it hasn't shown doesn't follow the player into a level, or out of it.</summary>
    void EndMorning()
    {
        morning?.Stop();
        morningWindows = 0;
    }

    Steps GreetTheDay()
    {
        if (OfferReturnGift()) morningWindows++;
        else yield return Run(LookForPrize());
        foreach (var open in MorningWindows)
        {
            if (!IsTownFree) yield return Wait.Held(static () => IsTownFree, BetweenWindows);
            if (open() && ++morningWindows == MostMorningWindows) yield break;
        }
    }

    /// <summary>Of a contest that is over.</summary>
    Steps LookForPrize()
    {
        var contest = ResourceManager.GetFireworkSettings();
        contest.Check();
        for (var left = PrizePatience; left > 0 && contest.IsLookingForPrize; left -= Clock.Delta) yield return Wait.Frame;
        if (!IsTownFree) morningWindows++;
    }

    static bool OfferDailyGift()
    {
        if (!ResourceManager.GetDailyBonusSettings().newDailyBonus || DailyBonusController.Instance is not { } bonus) return false;
        bonus.RefreshBonusSystem();
        return bonus.Received == false;
    }

    bool OfferLives()
    {
        if (GetHearts() > 0 || IsInfiniteLives || UIMainController.Instance.GetWindow(UIConstants.POPUP_MORE_LIVES) is not { } popup) return false;
        popup.OpenWindow();
        return true;
    }
}
