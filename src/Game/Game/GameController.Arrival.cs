namespace Brisvale.Game;

/// <summary>
/// A day's play begins: what the player is owed comes first, and no more than two windows come by themselves. The rest stands behind its
/// button or is due again another time, so nothing here may be used up before it is shown. One follows right upon the other: whoever has
/// begun to do something meanwhile isn't called back from it.
/// </summary>
public sealed partial class GameController
{
    const int MostUnasked = 2;

    /// <summary>Seconds for which a server may look for a prize before the other windows come.</summary>
    const float PrizePatience = 3;

    Routine? morning;

    /// <summary>The local day on which the player is; 0 before the first one of a run.</summary>
    int today;

    /// <summary>It has had its morning, or is having it.</summary>
    bool isGreeted;

    /// <summary>The player comes from a level, and may still miss a gift that has no button.</summary>
    bool isBack;

    /// <summary>Windows that came by themselves since the day began, or since the last level.</summary>
    int unasked;

    Routine? together;

    /// <summary>Windows that belong together are one thing to look at.</summary>
    public bool IsShowingTogether => together is { Running: true };

    /// <summary>Its windows are still coming.</summary>
    public bool IsMorning => morning is { Running: true };

    /// <summary>In the order in which they come. Each opens its window if it is due.</summary>
    Action[] MorningWindows =>
    [
        OfferDailyGift,
        CheckBagUnlock,
        OfferLives,
        static () => ResourceManager.GetWinningStreakAwardSettings().TryAnnounce(),
        static () => ResourceManager.GetFireworkSettings().TryAnnounce(),
        FUE.TryShowNext,
        () => RepairSaveManager?.RepairFUE(),
        CalmTown.DoNext,
    ];

    /// <summary>The one door for what opens by itself in a free town. It stays closed when the player has had enough of that, or has opened something.</summary>
    /// <param name="open">May find that nothing is due. A scene doesn't count.</param>
    public void OpenUnasked(Action open)
    {
        if (unasked >= MostUnasked || !UIMainController.Instance.IsScreenFree()) return;
        var before = unasked;
        open();
        if (unasked == before && !IsTownFree && !ActionManager.IsPlaying) unasked++;
    }

    /// <summary>For what was given already, or can't wait: it opens in any case, and leaves less room for the rest.</summary>
    public void OpenOwed(Action open)
    {
        open();
        unasked++;
    }

    /// <summary>Opens the first one, in its turn. The other belongs to it if it leads on to that.</summary>
    public void OpenTogether(string first, string other) => CalmTown.Do(() => ShowTogether(OpenBoth(first, other)));

    static Steps OpenBoth(string first, string other)
    {
        var windows = UIMainController.Instance;
        if (windows.GetWindowSearchBundle(first) is not { } window) yield break;
        window.OpenWindowInQueue();
        yield return UntilClosed(window);
        yield return Wait.While(() => windows.IsWindowVisible(other));
    }

    void ShowTogether(Steps windows) => together = Run(windows);

    /// <summary>It may still have to wait for its turn.</summary>
    static Wait UntilClosed(UIBaseWindow window) => Wait.While(() => UIMainController.Instance.IsWaiting(window) || window.IsWindowVisible());

    /// <summary>A contest has ended under the player's eyes.</summary>
    public void AwaitPrize() => CalmTown.Follow(() => morning = Run(LookForPrize()));

    /// <summary>At the start of the game, and when a night has passed in the town.</summary>
    void WatchMorning()
    {
        // Also under a window, so that what comes before the greeting counts.
        if (today != DailyBonusController.Today) (today, isGreeted, unasked) = (DailyBonusController.Today, false, 0);
        if (isGreeted && !isBack || IsMorning || IsShowingWin || !IsTownFree) return;
        if (isGreeted)
        {
            // One at a time.
            OpenUnasked(OfferReturnGift);
            OpenUnasked(OfferDailyGift);
        }
        else morning = Run(GreetTheDay());
        (isGreeted, isBack) = (true, false);
    }

    /// <summary>What it hasn't shown doesn't follow the player into a level, or out of it.</summary>
    void EndMorning()
    {
        morning?.Stop();
        (unasked, isBack) = (0, true);
    }

    Steps GreetTheDay()
    {
        // The next contest begins only when the last one is paid.
        yield return Run(LookForPrize());
        // One of what is owed; the others stay in the record.
        if (unasked == 0) OpenUnasked(OfferReturnGift);
        if (unasked == 0) OpenUnasked(AdvertisementManager.OfferGift);
        foreach (var open in MorningWindows)
        {
            while (unasked > 0 && !IsTownFree) yield return Wait.Frame;
            // What the window gave is seen to land.
            while (IsTownFree && GainsOnTheirWay.Count > 0) yield return Wait.Frame;
            if (!IsTownFree)
            {
                unasked = MostUnasked;
                yield break;
            }

            OpenUnasked(open);
        }
    }

    /// <summary>Of a contest that is over.</summary>
    static Steps LookForPrize()
    {
        var contest = ResourceManager.GetFireworkSettings();
        contest.Check();
        for (var left = PrizePatience; left > 0 && contest.IsLookingForPrize; left -= Clock.Delta) yield return Wait.Frame;
    }

    static void OfferDailyGift()
    {
        if (ResourceManager.GetDailyBonusSettings().newDailyBonus) DailyBonusController.Instance?.RefreshBonusSystem();
    }

    void OfferLives()
    {
        if (GetHearts() == 0 && !IsInfiniteLives) UIMainController.Instance.GetWindow(UIConstants.POPUP_MORE_LIVES)?.OpenWindow();
    }
}
