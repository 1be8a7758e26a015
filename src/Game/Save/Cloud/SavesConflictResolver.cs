using AppTracker;

namespace Brisvale.Game;

public enum ResolveResult
{
    KeepLocalSaves = 0,
    GetServerSaves = 1,
}

public enum ResolveStatus
{
    Resolved = 0,
    ResolvingSaves = 1,
    ResolvingSavesOnMismatch = 2,
    ResolvingSavesOnInternetBecameAvailable = 3,
}

/// <summary>
/// Brings the local save and the server's together, and carries out what comes of it. Nothing is replaced on either side before the server
/// has told what it has. <see cref="FurtherSave"/> has the rules.
/// </summary>
public sealed class SavesConflictResolver(GameServer server)
{
    readonly BaseResolverBehaviour _onLoginResolver = new OnStartResolverBehaviour();
    readonly BaseResolverBehaviour _onMismatchResolver = new OnMismatchResolverBehaviour();

    /// <summary>After the server has failed to tell its save.</summary>
    readonly GrowingPause silence = new();

    /// <summary>Between comparisons after the server has refused an upload.</summary>
    readonly GrowingPause refusals = new();

    ConflictCase? current;
    UISavesResolver? window;

    /// <summary>Stays at its case until a result is applied, so that the next upload takes an unfinished one up again.</summary>
    public ResolveStatus CurrentResolveStatus { get; private set; }

    /// <summary>Waits for the server or for the player.</summary>
    public bool IsBusy => current is not null && (!current.IsFetched || IsAsking);

    /// <summary>The player has to choose.</summary>
    public bool IsAsking => window != null && window.IsWindowVisible();

    /// <summary>The server didn't tell its save when it was asked last, or has refused the last upload.</summary>
    public bool HasFailed => silence.HasFailed || refusals.HasFailed;

    /// <summary>It is too early to ask for the server's save again.</summary>
    public bool IsPausing => silence.IsOn || refusals.IsOn && CurrentResolveStatus == ResolveStatus.ResolvingSavesOnMismatch;

    static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    public void ResolveSaveConflictOnStart(GameServerAccount userAccount, Action<ResolveResult>? callback) =>
        ResolveSaveConflict(new ConflictCase { account = userAccount, callback = callback, behaviour = _onLoginResolver });

    /// <summary>The server has refused an upload: another device has saved. If it goes on refusing, a later save takes this up again.</summary>
    public void ResolveSaveConflictOnMismatch(GameServerAccount userAccount, Action<ResolveResult>? callback)
    {
        if (refusals.IsOn)
        {
            CurrentResolveStatus = _onMismatchResolver.GetResolvingStatus();
            callback?.Invoke(ResolveResult.KeepLocalSaves);
            return;
        }

        refusals.Grow();
        ResolveSaveConflict(new ConflictCase { account = userAccount, callback = callback, behaviour = _onMismatchResolver });
    }

    public void OnUploadAccepted() => refusals.End();

    /// <summary>Somebody has signed in, and the server has named another account for them than this device's.</summary>
    public void ResolveAccountConflictOnStart(
        GameServerAccount userAccount, GameServerAccount conflictAccount, string reason, string[] person, bool? isTheirs, Action<ResolveResult>? callback) =>
        ResolveSaveConflict(new AccountsConflictCase
        {
            account = userAccount,
            callback = callback,
            behaviour = _onLoginResolver,
            conflictAccount = conflictAccount,
            reason = reason,
            person = person,
            isTheirs = isTheirs,
        });

    /// <summary>The answer would concern a town that leaves.</summary>
    public void Drop()
    {
        (CurrentResolveStatus, var open) = (ResolveStatus.Resolved, current);
        if (open is null) return;
        (current, open.IsDropped) = (null, true);
        if (IsAsking) window!.CloseWindow();
        open.callback?.Invoke(ResolveResult.KeepLocalSaves);
    }

    /// <summary>A new case takes the place of one that is open, and answers its caller, too.</summary>
    public void ResolveSaveConflict(ConflictCase cc)
    {
        if (current is { } open)
        {
            open.IsDropped = true;
            cc.callback = open.callback + cc.callback;
        }

        current = cc;
        if (IsAsking) window!.CloseWindow();
        CurrentResolveStatus = cc.behaviour.GetResolvingStatus();
        cc.Fetch(server, isTold =>
        {
            cc.IsFetched = true;
            if (!isTold) GiveUp(cc);
            else if (cc.Decide() is { } result) OnConflictResolved(cc, result);
            else ShowResolvePopup(cc);
        });
    }

    /// <summary>The game goes on with the local save, which neither replaces the server's nor takes its social identity.</summary>
    void GiveUp(ConflictCase cc)
    {
        current = null;
        silence.Grow();
        cc.callback?.Invoke(ResolveResult.KeepLocalSaves);
    }

    void ShowResolvePopup(ConflictCase cc)
    {
        window = UIMainController.Instance.GetWindow<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER);
        if (window == null)
        {
            GiveUp(cc);
            return;
        }

        window.OpenWindow();
        window.Show(cc.behaviour, LocalStorage.GetLocalSaves().progressData, cc.Theirs!.progressData);
        window.SelectCallBack = stayCurrentSaves =>
        {
            cc.IsChosen = true;
            OnConflictResolved(cc, stayCurrentSaves ? ResolveResult.KeepLocalSaves : ResolveResult.GetServerSaves);
        };
    }

    void OnConflictResolved(ConflictCase cc, ResolveResult result)
    {
        (current, CurrentResolveStatus) = (null, ResolveStatus.Resolved);
        silence.End();
        Log.Info($"the saves were compared {cc.behaviour.GetDebugName()}: {result}");
        var (save, account) = (cc.serverSave!, cc.GetSyncAccount());
        account.SaveDate = save.date != "" ? save.date : DateTimeUtils.GetCurrentTime().ToString();
        if (result == ResolveResult.GetServerSaves)
        {
            TakeServerSave(cc, account, save);
            return;
        }

        if (save.state is null) ReportRegistration();
        if (cc is AccountsConflictCase { GoesOnThere: false } guest)
        {
            // What lies in their account stays there for who else plays in it.
            LocalStorage.Stay(guest.account, save.date, cc.IsChosen ? cc.Theirs?.progressData : null);
            // The server may not hear of it now, and they aren't asked again.
            if (cc.IsChosen) Logins.Keep(LocalStorage.GetLocalSaves().progressData.town, guest.account, guest.person);
            server.LinkService(guest.reason, () => cc.callback?.Invoke(result));
            return;
        }

        server.GoOnIn(account, save);
        cc.callback?.Invoke(result);
    }

    void TakeServerSave(ConflictCase cc, GameServerAccount account, SaveResponce.Data save)
    {
        var (local, isSignIn) = (LocalStorage.GetLocalSaves().progressData, cc is AccountsConflictCase { GoesOnThere: false });
        var left = cc.Left ?? (local.IsOtherTown(save.state!.progressData) ? LocalStorage.FindLeft([save.state.progressData.town], save.state) : null);
        var coming = left ?? save.state!;
        var theirs = coming.progressData;
        var isOtherTown = isSignIn || local.IsOtherTown(theirs);
        // Who has signed in by hand has got the coins in the town that was here.
        if (isSignIn) theirs.OwesSignInCoins |= GameController.Loaded != null && local.GiveFBGift && !theirs.GiveFBGift;
        // A guest's town doesn't go on from the host's.
        theirs.Settle(account.Id, left is null ? save.date : "", !isSignIn && (cc.IsChosen || !isOtherTown) ? local : null);
        if (cc.IsChosen && cc is AccountsConflictCase guest) Logins.Refuse(local.town, guest.person);
        // Unless the player has chosen so, the present town can be had again, too.
        var isVisit = isSignIn || isOtherTown && !cc.IsChosen && !theirs.Contains(local);
        if (!server.SwitchTo(coming, account, isVisit))
        {
            account.SaveDate = null;
            GiveUp(cc);
            return;
        }

        // What lies there is older, or another town.
        var isForked = left is not null && save.state is not null;
        if (isSignIn && !isForked) server.UploadSaved();
        GameController.FollowRecord(() =>
        {
            if (isForked) ResolveSaveConflictOnStart(account, cc.callback);
            else cc.callback?.Invoke(ResolveResult.GetServerSaves);
        });
    }

    static void ReportRegistration()
    {
        ref var stats = ref AppTrackerController.Stats;
        if (stats.isRegistrated || AnalyticsController.Instance is not { } analytics) return;
        analytics.TutorialStep(" first_loaded_passed");
        AppTrackerController.Instance?.TrackRegistrate();
        stats.isRegistrated = true;
    }
}
