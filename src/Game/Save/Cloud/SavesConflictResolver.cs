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
/// Decides between the local save and the server's: the one that is ahead in level and coins wins, and where each is ahead in
/// one of them the player chooses. Nothing is replaced on either side before the server has told what it has. Saves of two people
/// are never compared: the local one goes to its owner's account, and whoever has signed in gets their own.
/// </summary>
public sealed class SavesConflictResolver(GameServer server)
{
    readonly BaseResolverBehaviour _onLoginResolver = new OnStartResolverBehaviour();
    readonly BaseResolverBehaviour _onMismatchResolver = new OnMismatchResolverBehaviour();
    readonly BaseResolverBehaviour newcomerResolver = new OnNewcomerResolverBehaviour();

    /// <summary>After the server has failed to tell its save.</summary>
    readonly GrowingPause silence = new();

    /// <summary>Between comparisons after the server has refused an upload.</summary>
    readonly GrowingPause refusals = new();

    ConflictCase? current;
    UISavesResolver? window;

    /// <summary>Stays at its case until a result is applied, so that the next upload takes an unfinished one up again.</summary>
    public ResolveStatus CurrentResolveStatus { get; private set; }

    /// <summary>Waits for the server or for the player.</summary>
    public bool IsBusy => current is not null && (current.serverSave is null || IsAsking);

    /// <summary>The player has to choose.</summary>
    public bool IsAsking => window != null && window.IsWindowVisible();

    /// <summary>The server didn't tell its save when it was asked last, or has refused the last upload.</summary>
    public bool HasFailed => silence.HasFailed || refusals.HasFailed;

    /// <summary>It is too early to ask for the server's save again.</summary>
    public bool IsPausing => silence.IsOn || refusals.IsOn && CurrentResolveStatus == ResolveStatus.ResolvingSavesOnMismatch;

    static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    static ProgressData Local => LocalStorage.GetLocalSaves().progressData;

    public void ResolveSaveConflictOnStart(GameServerAccount userAccount, Action<ResolveResult>? callback) =>
        ResolveSaveConflict(new ConflictCase { account = userAccount, callback = callback, behaviour = _onLoginResolver, IsInitialConflictCase = true });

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

    public void ResolveAccountConflictOnStart(
        GameServerAccount userAccount, GameServerAccount conflictAccount, string reason, bool isOfSomebodyElse, Action<ResolveResult>? callback) =>
        ResolveSaveConflict(new AccountsConflictCase
        {
            account = userAccount,
            callback = callback,
            behaviour = _onLoginResolver,
            conflictAccount = conflictAccount,
            reason = reason,
            IsOfSomebodyElse = isOfSomebodyElse,
        });

    /// <summary>A new case takes the place of one that is open, and answers its caller, too.</summary>
    public void ResolveSaveConflict(ConflictCase cc)
    {
        cc.callback = current?.callback + cc.callback;
        current = cc;
        if (IsAsking) window!.CloseWindow();
        CurrentResolveStatus = cc.behaviour.GetResolvingStatus();
        if (cc is AccountsConflictCase { IsOfSomebodyElse: true } turn) BeginReturn(turn);
        else Compare(cc);
    }

    void Compare(ConflictCase cc)
    {
        server.LoadSave(cc.GetSyncAccount(), reply =>
        {
            if (current != cc) return;
            if (cc is AccountsConflictCase { IsOfSomebodyElse: true } turn && turn.returned != LocalStorage.LastWritten)
            {
                // The game has saved meanwhile.
                BeginReturn(turn);
                return;
            }

            cc.serverSave = reply.data;
            if (cc.serverSave is null) GiveUp(cc);
            else if (Decide(cc, cc.serverSave) is { } result) OnConflictResolved(cc, result);
            else ShowResolvePopup(cc);
        });
    }

    /// <summary>The local save is compared with that of its owner's account, as if they had come back.</summary>
    void BeginReturn(AccountsConflictCase turn) => server.RenewSession(turn.account, isIn =>
    {
        if (current != turn) return;
        if (!isIn)
        {
            GiveUp(turn);
            return;
        }

        current = new ReturnCase { account = turn.account, callback = turn.callback, behaviour = turn.behaviour, IsInitialConflictCase = true, next = turn };
        Compare(current);
    });

    /// <summary>What the owner's account lacks is there before another save takes the place of the local one.</summary>
    void EndReturn(ReturnCase cc, ResolveResult result)
    {
        var turn = cc.next;
        current = turn;
        if (result == ResolveResult.GetServerSaves)
        {
            turn.returned = LocalStorage.LastWritten;
            Compare(turn);
            return;
        }

        // Not before: if this device stays as it is after all, a newer save on the server must not pass for an earlier state of the local one.
        cc.account.SaveDate = cc.serverSave!.date;
        var last = GetCopyToUpload(cc.account, cc.serverSave);
        turn.returned = LocalStorage.LastWritten;
        server.UploadLastSave(cc.account, last, isTaken =>
        {
            if (current != turn) return;
            if (isTaken) Compare(turn);
            else GiveUp(turn);
        });
    }

    /// <summary>The game goes on with the local save, which neither replaces the server's nor takes its social identity.</summary>
    void GiveUp(ConflictCase cc)
    {
        current = null;
        silence.Grow();
        cc.callback?.Invoke(ResolveResult.KeepLocalSaves);
    }

    /// <summary>None when the player has to choose.</summary>
    static ResolveResult? Decide(ConflictCase cc, SaveResponce.Data save)
    {
        var isOfSomebodyElse = cc is AccountsConflictCase { IsOfSomebodyElse: true };
        if (save.state is not { } state || state.progressData.SaveTime == 0) return isOfSomebodyElse ? null : ResolveResult.KeepLocalSaves;
        if (isOfSomebodyElse) return ResolveResult.GetServerSaves;
        // It lies on the disk after all, as when a newer one is damaged, and has a place of its own on the server.
        if (Local.account != "" && Local.account != cc.account.Id) return ResolveResult.GetServerSaves;
        // One of another account may be somebody else's, who would be tied to this one.
        if (cc is not AccountsConflictCase && state.IsUnplayed()) return ResolveResult.KeepLocalSaves;
        // Nobody has saved since the last comparison.
        if (save.date != "" && save.date == cc.GetSyncAccount().SaveDate) return ResolveResult.KeepLocalSaves;
        var theirs = state.progressData;
        // Also in the middle of a run: the reply to the last upload may have been lost.
        if ((cc.IsInitialConflictCase || cc.behaviour.IsMismatchBehaviour()) && GoesOnFrom(theirs, save.date)) return ResolveResult.KeepLocalSaves;
        if (LocalStorage.GetLocalSaves().IsUnplayed()) return ResolveResult.GetServerSaves;
        if (cc.behaviour.GetAutoMergeBehaviour() == AutoMergeBehaviour.KeepLocalSaves && IsSavesMainDataMatch(Local, theirs))
            return ResolveResult.KeepLocalSaves;
        return IsAtLeast(theirs, Local) ? ResolveResult.GetServerSaves : IsAtLeast(Local, theirs) ? ResolveResult.KeepLocalSaves : null;
    }

    /// <summary>The server's save is an earlier state of the local one: nobody else has saved since.</summary>
    static bool GoesOnFrom(ProgressData theirs, string serverDate) =>
        long.TryParse(serverDate, out var date) && (date == Local.LastSaveDate || date == Local.metSaveDate || IsSyncDataMatch(Local, theirs));

    /// <summary>This device wrote the server's save, and the local one has been compared before.</summary>
    static bool IsSyncDataMatch(ProgressData local, ProgressData theirs) => !string.IsNullOrEmpty(local.syncValue) && theirs.did == Device.Id;

    static bool IsSavesMainDataMatch(ProgressData a, ProgressData b) => IsAtLeast(a, b) && IsAtLeast(b, a);

    static bool IsAtLeast(ProgressData a, ProgressData b) => a.Match3Level >= b.Match3Level && a.SavedCoins >= b.SavedCoins;

    void ShowResolvePopup(ConflictCase cc)
    {
        window = UIMainController.Instance.GetWindow<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER);
        if (window == null)
        {
            GiveUp(cc);
            return;
        }

        if (cc is AccountsConflictCase { IsOfSomebodyElse: true })
            (cc.behaviour, cc.serverSave!.state) = (newcomerResolver, new SaveUserData(init: true));
        window.OpenWindow();
        window.Show(cc.behaviour, Local, cc.serverSave!.state!.progressData);
        window.SelectCallBack = stayCurrentSaves => OnConflictResolved(cc, stayCurrentSaves ? ResolveResult.KeepLocalSaves : ResolveResult.GetServerSaves);
    }

    void OnConflictResolved(ConflictCase cc, ResolveResult result)
    {
        if (cc is ReturnCase back)
        {
            EndReturn(back, result);
            return;
        }

        (current, CurrentResolveStatus) = (null, ResolveStatus.Resolved);
        silence.End();
        Log.Info($"the saves were compared {cc.behaviour.GetDebugName()}: {result}");
        var save = cc.serverSave!;
        cc.GetSyncAccount().SaveDate = save.date != "" ? save.date : DateTimeUtils.GetCurrentTime().ToString();
        if (result == ResolveResult.GetServerSaves)
        {
            NoteMeeting(save.state!.progressData, cc.GetSyncAccount(), save);
            TakeServerSave(cc, save.state!);
            return;
        }

        if (save.state is null) ReportRegistration();
        if (cc is AccountsConflictCase accounts) server.LinkService(accounts.reason);
        else server.UploadSave(cc.account, GetCopyToUpload(cc.account, save));
        cc.callback?.Invoke(result);
    }

    static SaveUserData GetCopyToUpload(GameServerAccount account, SaveResponce.Data server)
    {
        var saved = LocalStorage.GetSavedCopy();
        var isNew = Local.account != account.Id;
        Local.UpdateSyncValue();
        saved.progressData.syncValue = Local.syncValue;
        NoteMeeting(Local, account, server);
        NoteMeeting(saved.progressData, account, server);
        // Also its backup has to tell whose it is.
        if (isNew) LocalStorage.WriteLocalSaves(saved);
        return saved;
    }

    static void NoteMeeting(ProgressData record, GameServerAccount account, SaveResponce.Data save)
    {
        record.account = account.Id;
        if (long.TryParse(save.date, out var date)) record.metSaveDate = date;
    }

    void TakeServerSave(ConflictCase cc, SaveUserData state)
    {
        cc.account.DelayedSaveRequestBody = null;
        if (cc is not AccountsConflictCase accounts)
        {
            state.progressData.UpdateSyncValue();
            LocalStorage.SaveUserProgress(state);
        }
        else
        {
            state.progressData.OwesSignInCoins |= GameController.Loaded != null && !state.progressData.GiveFBGift;
            server.ChangeAccount(accounts.conflictAccount);
            LocalStorage.TakeOver(state, accounts.conflictAccount);
            server.LoadNewsOfFriends();
        }

        // While the game is starting, nobody has read the old record yet.
        if (GameController.Instance is not { } game || !game.IsProgressLoaded())
        {
            cc.callback?.Invoke(ResolveResult.GetServerSaves);
            return;
        }

        game.OnGardenLoaded = () => cc.callback?.Invoke(ResolveResult.GetServerSaves);
        SceneLoader.Instance?.LoadGarden();
        game.SoftReset();
    }

    static void ReportRegistration()
    {
        ref var stats = ref AppTrackerController.Stats;
        if (stats.isRegistrated || AnalyticsController.Instance is not { } analytics) return;
        analytics.TutorialStep(" first_loaded_passed");
        AppTrackerController.Instance?.TrackRegistrate();
        stats.isRegistrated = true;
    }

    /// <summary>The first half of a change of persons.</summary>
    sealed class ReturnCase : ConflictCase
    {
        public required AccountsConflictCase next;
    }
}
