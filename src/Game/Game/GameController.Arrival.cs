namespace Brisvale.Game;

/// <summary>
/// What opens by itself whenever the player arrives: at the start, on the way back from a level, and when a night has passed in the town.
/// What a win brings comes first, then what is given, all of it. Beyond two windows there is neither news nor a prompt: the rest stands behind
/// its button or is due again another time, so nothing here may be used up before it is shown. One follows right upon the other: whoever has
/// begun to do something meanwhile isn't called back from it.
/// </summary>
public sealed partial class GameController
{
    const int MostUnasked = 2;

    /// <summary>Seconds for which a server may look for a prize before the other gifts come: a press on Play would outrun them.</summary>
    const float PrizeHaste = 0.3f;

    /// <summary>Seconds for which a server may look for a prize before the news comes.</summary>
    const float PrizePatience = 3;

    Routine? arrival;

    /// <summary>Has had its turn, or is having it.</summary>
    bool isWelcomed;

    /// <summary>The local day on which the player is; 0 before the first one of a run.</summary>
    int today;

    /// <summary>Windows that came by themselves since the day began, or since the last level.</summary>
    int unasked;

    /// <summary>The count of all windows when the player came into the town.</summary>
    int openedBefore;

    /// <summary>The player has come out of a lost level, and no day has begun since.</summary>
    bool hasJustLost;

    Routine? together;

    /// <summary>Windows that belong together are one thing to look at. The next ones have a routine of their own.</summary>
    public Routine? Together => together is { Running: true } ? together : null;

    public bool IsShowingTogether => Together is not null;

    /// <summary>Its windows are still to come.</summary>
    public bool IsArriving => !isWelcomed || arrival is { Running: true };

    /// <summary>Gifts, in the order in which they come. Each opens its window if the record says that it is due.</summary>
    Action[] Given => [OfferReturnGift, OfferVideoGift, OfferDailyGift];

    /// <summary>News and prompts, in the order in which they come. Each opens its window if the record says that it is due.</summary>
    Action[] Unasked =>
    [
        CheckBagUnlock,
        OfferLives,
        OfferHelp,
        AnnounceStreak,
        static () => ResourceManager.GetFireworkSettings().TryAnnounce(),
        FUE.TryShowScheduledFUE,
        () => RepairSaveManager?.RepairFUE(),
        CheckForLevelCompletedReminders,
    ];

    /// <summary>The one door for what opens by itself in a free town. It stays closed when the player has had enough of that, or has opened something.</summary>
    /// <param name="open">May find that nothing is due. A scene doesn't count.</param>
    public void OpenUnasked(Action open) => OpenUnasked(open, MostUnasked);

    /// <summary>For what was given already, or can't wait: it opens in any case, and leaves less room for the rest.</summary>
    public void OpenOwed(Action open)
    {
        open();
        unasked++;
    }

    /// <summary>The player has chosen something that takes a moment to open. The rest is due another time.</summary>
    public void StopUnasked() => unasked = MostUnasked;

    /// <summary>Opens the first one, in its turn. The other belongs to it if it leads on to that.</summary>
    public void OpenTogether(string first, string other) => CalmTown.Do(() => ShowTogether(OpenBoth(first, other)));

    /// <summary>A contest has ended under the player's eyes.</summary>
    public void AwaitPrize() => CalmTown.Follow(() =>
    {
        ResourceManager.GetFireworkSettings().Check();
        arrival = Run(LookForPrize(PrizePatience));
    });

    void OpenUnasked(Action open, int most)
    {
        if (unasked >= most || !UIMainController.Instance.IsScreenFree()) return;
        var before = unasked;
        open();
        if (unasked == before && !CalmTown.IsFree && !ActionManager.IsPlaying) unasked++;
    }

    void WatchArrival()
    {
        // Also under a window, so that what comes before the greeting counts.
        if (today != DailyBonusController.Today) (today, isWelcomed, unasked, hasJustLost) = (DailyBonusController.Today, false, 0, false);
        // Time stands still while the window is minimised: the day begins when the player is back.
        if (isWelcomed || IsShowingWin || Clock.Delta <= 0 || !CalmTown.IsFree) return;
        isWelcomed = true;
        arrival?.Stop();
        arrival = Run(Greet());
    }

    /// <summary>What hasn't been shown doesn't follow the player into a level, or out of it.</summary>
    void EndArrival()
    {
        arrival?.Stop();
        (isWelcomed, unasked) = (false, 0);
    }

    Steps Greet()
    {
        isInHurry = false;
        EventController.FollowDay();
        ResourceManager.GetFireworkSettings().Check();
        yield return Run(LookForPrize(PrizeHaste));
        // The game may have ended before the player saw it.
        if (HasNewDebris)
        {
            unasked++;
            yield return Run(ShowDebris());
        }

        // Two windows are enough for who comes daily. After days away nothing is held back.
        var mostGiven = Progress.ReturnGiftDay > 0 ? int.MaxValue : MostUnasked;
        foreach (var give in Given)
        {
            // Not until the gift before has landed: a press on Play would outrun this one.
            while (unasked > 0 && !CalmTown.IsFree) yield return Wait.Frame;
            if (CalmTown.IsFree) OpenUnasked(give, mostGiven);
        }

        // The next contest begins only when the last one is paid.
        yield return Run(LookForPrize(PrizePatience));
        foreach (var open in Unasked)
        {
            while (unasked > 0 && !CalmTown.IsFree) yield return Wait.Frame;
            // What the window gave is seen to land.
            while (CalmTown.IsFree && GainsOnTheirWay.Count > 0) yield return Wait.Frame;
            if (!CalmTown.IsFree)
            {
                unasked = MostUnasked;
                isInHurry = isLevelWon == true;
                yield break;
            }

            OpenUnasked(open);
        }
    }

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

    /// <summary>Of a contest that is over.</summary>
    static Steps LookForPrize(float patience)
    {
        for (; patience > 0 && ResourceManager.GetFireworkSettings().IsLookingForPrize; patience -= Clock.Delta) yield return Wait.Frame;
    }

    /// <summary>It stays in the record on a morning that has other gifts, so that there is room for the day's one.</summary>
    void OfferVideoGift()
    {
        if (unasked == 0) AdvertisementManager.OfferGift();
    }

    static void OfferDailyGift()
    {
        if (ResourceManager.GetDailyBonusSettings().newDailyBonus) DailyBonusController.Instance?.RefreshBonusSystem();
    }

    /// <summary>Luck is no news to somebody who has just lost. It is told after a win, or on another day.</summary>
    void AnnounceStreak()
    {
        if (!hasJustLost) ResourceManager.GetWinningStreakAwardSettings().TryAnnounce();
    }

    void OfferLives()
    {
        if (GetHearts() == 0 && !IsInfiniteLives) UIMainController.Instance.GetWindow(UIConstants.POPUP_MORE_LIVES)?.OpenWindow();
    }

    /// <summary>To who has just lost the last life.</summary>
    void OfferHelp()
    {
        if (isLevelWon == false) SpecialOffers?.OfferHelp();
    }
}
