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
/// has told what it has. <see cref="FurtherSave"/> compares two saves of one person, and <see cref="NewcomerCase"/> keeps people apart.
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

    /// <summary>The game goes on with the server's save, which is about to replace the local one.</summary>
    public static event Action? TakesServerSave;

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
        ResolveSaveConflict(isOfSomebodyElse
            ? new NewcomerCase { account = userAccount, callback = callback, behaviour = newcomerResolver, conflictAccount = conflictAccount, reason = reason }
            : new AccountsConflictCase { account = userAccount, callback = callback, behaviour = _onLoginResolver, conflictAccount = conflictAccount, reason = reason });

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
        window.Show(cc.behaviour, LocalStorage.GetLocalSaves().progressData, cc.serverSave!.state!.progressData);
        window.SelectCallBack = stayCurrentSaves => OnConflictResolved(cc, stayCurrentSaves ? ResolveResult.KeepLocalSaves : ResolveResult.GetServerSaves);
    }

    void OnConflictResolved(ConflictCase cc, ResolveResult result)
    {
        (current, CurrentResolveStatus) = (null, ResolveStatus.Resolved);
        silence.End();
        Log.Info($"the saves were compared {cc.behaviour.GetDebugName()}: {result}");
        var save = cc.serverSave!;
        cc.GetSyncAccount().SaveDate = save.date != "" ? save.date : DateTimeUtils.GetCurrentTime().ToString();
        if (result == ResolveResult.GetServerSaves)
        {
            TakesServerSave?.Invoke();
            save.state!.progressData.Meet(cc.GetSyncAccount().Id, save.date);
            TakeServerSave(cc, save.state);
            return;
        }

        if (save.state is null) ReportRegistration();
        if (cc is AccountsConflictCase accounts) server.LinkService(accounts.reason);
        else server.UploadSave(LocalStorage.GoOnFrom(cc.account, save.date));
        cc.callback?.Invoke(result);
    }

    void TakeServerSave(ConflictCase cc, SaveUserData state)
    {
        cc.account.DelayedSaveRequestBody = null;
        if (cc is not AccountsConflictCase accounts)
        {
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
}
