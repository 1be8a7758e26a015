using AppTracker;

namespace Brisvale.Game;

/// <summary>
/// The way from a login to a town: one routine brings this device, who has signed in and the server together. Signing out, removing data and a
/// newer login stop it with all its steps, so no answer that comes later changes anything.
/// </summary>
public sealed partial class GameServer
{
    static readonly BaseResolverBehaviour AtStart = new OnStartResolverBehaviour(), AfterRefusal = new OnMismatchResolverBehaviour();

    /// <summary>After a way that has failed, until the server takes a save.</summary>
    readonly GrowingPause pause = new();

    /// <summary>Why the saves are compared next.</summary>
    BaseResolverBehaviour occasion = AtStart;

    /// <summary>They hear of the end, whichever routine reaches it; and of the first reply to a login.</summary>
    Action? waiting, listening;

    /// <summary>This record has replaced the one on this device.</summary>
    public static event Action<SaveUserData>? TownChanged;

    /// <summary>It isn't clear yet whose record the game goes on with.</summary>
    public bool IsSettlingLogin { get; private set; }

    /// <summary>The game is logged in, and its town has met what lies in the account.</summary>
    bool IsSettled => !IsSettlingLogin && _currentAccount.LinkingState == AccountLinkingState.Linked && _currentAccount.IsSynchronized() && !IsSocialLoginChanged();

    /// <summary>It lives as long as the game, and all steps run on it.</summary>
    static GameServerUpdater Helper => GameServerUpdater.CreateInstance(dontDestroyOnLoad: true);

    public ResolveStatus ResolveStatus => IsSettled ? ResolveStatus.Resolved : occasion.GetResolvingStatus();

    /// <summary>Once more, though the game knows already what lies in the account.</summary>
    public void CompareSaves(BaseResolverBehaviour because, Action done)
    {
        _currentAccount.SaveDate = null;
        waiting += done;
        Settle(because);
    }

    /// <summary>No other routine follows: whoever waits hears it now.</summary>
    public void StopSettling()
    {
        Stop();
        TellWaiting();
    }

    void Stop()
    {
        Helper.StopAll();
        IsSettlingLogin = false;
        CloseQuestion();
        var left = entering;
        entering = null;
        left?.Invoke(false);
    }

    /// <summary>From the beginning, in place of a routine that is under way.</summary>
    void Settle(BaseResolverBehaviour because)
    {
        Stop();
        FacebookActions.EndForeignLogin();
        if (IsSocialLoginChanged()) _currentAccount.Unlink();
        (IsSettlingLogin, occasion, _accountData) = (true, because, new UserAccountData(SocialLogin));
        Helper.Run(Settle());
    }

    Steps Settle()
    {
        // While another record takes over, the town's windows go.
        while (GameController.Instance is { IsResetPending: true }) yield return Wait.Frame;
        var isSettled = new Answer<bool>();
        if (HasAddress) yield return Helper.Run(MeetAccount(isSettled));
        else isSettled.Take(true);
        CloseQuestion();
        if (isSettled.Value)
        {
            occasion = AtStart;
            if (HasAddress) LoadNewsOfFriends();
        }
        // Without a network nobody was asked.
        else if (Http.Online) pause.Grow();

        // First, since those who hear of it upload what they change.
        IsSettlingLogin = false;
        TellWaiting();
        if (isSettled.Value && HasAddress) yield return Helper.Run(SendWaitingTowns());
    }

    /// <summary>A step that fails ends it, and the game goes on with the town that is here.</summary>
    Steps MeetAccount(Answer<bool> isSettled)
    {
        // 1. Which account has the town, or the one who is signed in to it?
        var account = _currentAccount;
        if (account.LinkingState != AccountLinkingState.Linked)
        {
            var login = new Answer<GameServerAccount>();
            yield return Helper.Run(LogIn(login));
            if (login.Value is null) yield break;
            account = login.Value;
        }

        if (!account.IsSynchronized())
        {
            // 2. What lies there?
            var reply = new Answer<SaveResponce>();
            LoadSave(account, reply.Take);
            yield return reply.Arrival;
            if (reply.Value!.data is not { } there) yield break;

            // 3. Which of the two goes on?
            var here = LocalStorage.GetLocalSaves();
            var choice = TownChoice.Make(here, there.state, Logins.For(here.progressData.town).Id == account.Id ? Logins.UploadedOf(here.progressData.town) : default, occasion);
            Log.Info($"the saves were compared {occasion.GetDebugName()}: {choice.Course}, since {choice.Why}");
            var stays = new Answer<bool?>();
            if (choice.Course == TownCourse.Ask) yield return Helper.Run(Ask(occasion, here, there.state!, stays));
            else stays.Take(choice.Course == TownCourse.Stay);
            if (stays.Value is not { } answer) yield break;

            // 4. That one does, whenever the game ends from here on.
            if (there.state is null) ReportRegistration();
            if (!answer) Logins.Keep(there.state!.progressData.town, account);
            if ((answer ? LocalStorage.Stay(there.state) : LocalStorage.ReplaceTown(there.state!)) is not null) yield break;
            account.SaveDate = DateOf(there);
            CloseQuestion();
            if (!answer) Follow(there.state!, account, then: null);
            while (GameController.Instance is { IsResetPending: true }) yield return Wait.Frame;
        }

        ChangeAccount(account);
        Logins.Keep(LocalStorage.GetLocalSaves().progressData.town, account);
        Upload(account, LastSaved);
        isSettled.Take(true);
    }

    static void ReportRegistration()
    {
        ref var stats = ref AppTrackerController.Stats;
        if (stats.isRegistrated || AnalyticsController.Instance is not { } analytics) return;
        analytics.TutorialStep(" first_loaded_passed");
        AppTrackerController.Instance?.TrackRegistrate();
        stats.isRegistrated = true;
    }

    void TellWaiting()
    {
        var (all, first) = (waiting, listening);
        (waiting, listening) = (null, null);
        first.Tell();
        all.Tell();
    }
}
