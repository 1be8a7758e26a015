namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>Seconds played before this run.</summary>
    long onlineTimeStart;

    /// <summary>When the player last pressed something, or came back to the open game.</summary>
    int lastHere;

    /// <summary>The player's data was removed: nothing is saved or sent any more in this run.</summary>
    public static bool DataRemove => Files.AreClosed;

    public NotificationsController Notifications => field ??= new(this);

    double AbsenceInDays => AbsenceTimeInMinutes / (double)DateTimeUtils.SECONDS_IN_DAY;

    /// <summary>Greets a player who was away for days, until the gift is taken.</summary>
    void OfferReturnGift()
    {
        if (Progress.ReturnGiftDay > 0) AddReturnBonus(Progress.ReturnGiftDay, AbsenceInDays);
        AbsenceTimeInMinutes = 0;
    }

    public void AddReturnBonus(int rewardDay, double absenceTotalDays)
    {
        if (UIMainController.Instance.GetWindow<UIMissingForNDaysPopup>(UIConstants.POPUP_MISSING_N_DAYS) is not { } popup) return;
        (popup.rewardDay, popup.absenceTotalDays) = (rewardDay, absenceTotalDays);
        CalmTown.Do(() => ShowTogether(WelcomeBack(popup)));
    }

    /// <summary>After the gift, one time in three, a kind word.</summary>
    Steps WelcomeBack(UIBaseWindow gifts)
    {
        gifts.OpenWindowInQueue();
        yield return UntilClosed(gifts);
        if (Progress.ReturnGiftDay > 0 || Rand.Looks.Int(0, 3) > 0) yield break;
        if (!UIMainController.Instance.IsScreenFree() || UILostConnectionPopup.Instance is not { } word) yield break;
        word.OpenPopupMissingForNDaysTooltip(null);
        yield return UntilClosed(word);
    }

    /// <summary>At a start, before the first save, which sets the time of the last visit to now.</summary>
    void NoteAbsence()
    {
        lastHere = DateTimeUtils.GetCurrentTime();
        var reached = Array.FindIndex(GameSettings.rewardDays, rewardDay => AbsenceInDays > rewardDay);
        if (reached >= 0) Progress.ReturnGiftDay = Math.Max(Progress.ReturnGiftDay, GameSettings.rewardDays[reached]);
    }

    /// <summary>The game may have stayed open for days, while the machine slept or nobody looked.</summary>
    void WatchAbsence()
    {
        var hasSlept = DateTimeUtils.GetCurrentTime() - Progress.devToDev.lastSaveTime > DateTimeUtils.SECONDS_IN_DAY;
        if (hasSlept || Pointer.Down) NoteReturn();
    }

    /// <summary>To the open game. Each absence counts once.</summary>
    void NoteReturn()
    {
        if (!GameStarted || IsResetPending) return;
        var away = DateTimeUtils.GetCurrentTime() - lastHere;
        lastHere += away;
        if (away < DateTimeUtils.SECONDS_IN_DAY) return;
        AbsenceTimeInMinutes = away;
        NoteAbsence();
        isWelcomed = false;
    }

    protected override void OnAppPause(bool paused)
    {
        if (!IsProgressLoaded())
        {
            Log.Error("paused without a loaded record", this);
            return;
        }

        GameServer.Instance.ApplicationPause(paused);
        if (paused)
        {
            SaveBeforeLeaving();
            trackAppPauseTrue();
            return;
        }

        Notifications.CancelAllLocalNotifications();
        CheckInfinityLifeTime();
        NoteReturn();
        Storage.data.userData.wakeupCount++;
        Storage.data.userData.CountAbsence();
    }

    protected override void OnAppQuit()
    {
        if (IsProgressLoaded())
        {
            if (ActionManager.IsPlaying) ActionManager.Instance!.EndIfTold();
            // It may be closed without another look at it.
            NoteReturn();
            Progress.SavePauseUITime();
            SaveBeforeLeaving();
        }

        GameServer.Instance.ApplicationPause(true);
        if (DataRemove) PlayerFiles.Wipe();
    }

    void SaveBeforeLeaving()
    {
        var user = Storage.data.userData;
        user.onlineTime = onlineTimeStart + (long)Clock.Now;
        user.lastLoginTime = DateTimeUtils.GetCurrentTime();
        Storage.SaveAll(fromMatch3: true);
        Notifications.ScheduleAllLocalNotifications();
    }
}
