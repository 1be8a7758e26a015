using System.Linq;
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

    Outcome outcome;

    /// <summary>In an earlier round of this routine, the player has said which town goes on here.</summary>
    bool hasChosen;

    /// <summary>Who is signed in never was before in the town that was here, with whatever server.</summary>
    bool isNewcomer;

    enum Outcome
    {
        /// <summary>Nobody answered, or the disk didn't take it: the game goes on with the town that is here, and nothing was replaced.</summary>
        Failed,
        OneMoreRound,
        Settled,
    }

    /// <summary>This record has replaced the one on this device.</summary>
    public static event Action<SaveUserData>? TownChanged;

    /// <summary>It isn't clear yet whose record the game goes on with.</summary>
    public bool IsSettlingLogin { get; private set; }

    /// <summary>The game is logged in, and its town has met what lies in the account.</summary>
    bool IsSettled => !IsSettlingLogin && _currentAccount.LinkingState == AccountLinkingState.Linked && _currentAccount.IsSynchronized() && !IsSocialLoginChanged();

    /// <summary>The present town was never played here with this server, and another one was. By its login that one may be found, and nothing else.</summary>
    bool IsLoginLent => _currentAccount.Token != "" && !Logins.IsFromHere(LocalStorage.GetLocalSaves().progressData.town);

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
    }

    /// <summary>From the beginning, in place of a routine that is under way.</summary>
    void Settle(BaseResolverBehaviour because)
    {
        Stop();
        if (IsSocialLoginChanged()) _currentAccount.Unlink();
        (IsSettlingLogin, hasChosen, occasion, _accountData) = (true, false, because, new UserAccountData(SocialLogin));
        isNewcomer = SocialLogin is not null && !Logins.TownsOf(_accountData.Names).Contains(LocalStorage.GetLocalSaves().progressData.town);
        otherLife = FindOtherLife();
        Helper.Run(Settle());
    }

    Steps Settle()
    {
        do
        {
            outcome = Outcome.Failed;
            // A record that was brought here by hand meets the town from before it first, without anybody's name. A guest's has met it.
            var isBrought = IsLoginLent && LocalStorage.GetLocalSaves().progressData.host == "";
            yield return Helper.Run(HasAddress ? GoRound(isBrought ? new UserAccountData(null) : _accountData) : GoRoundAlone());
            if (outcome == Outcome.Settled)
            {
                if (FindLeftTown() is { } left) yield return Helper.Run(AskFor(left));
                else Vault.Delete(TwoLives);
            }

            CloseQuestion();
        }
        while (outcome == Outcome.OneMoreRound);

        if (outcome == Outcome.Settled)
        {
            occasion = AtStart;
            if (HasAddress) LoadNewsOfFriends();
            SendOwed();
        }
        // Without a network nobody was asked.
        else if (Http.Online) pause.Grow();
        // First, since those who hear of it upload what they change.
        IsSettlingLogin = false;
        TellWaiting();
    }

    /// <summary>A step that fails ends it.</summary>
    /// <param name="who">Logs in.</param>
    Steps GoRound(UserAccountData who)
    {
        // 1. Which account does the server name for this device, and for who has signed in?
        var cc = new ConflictCase { account = _currentAccount, behaviour = occasion };
        if (_currentAccount.LinkingState != AccountLinkingState.Linked)
        {
            var login = new Answer<ConflictCase>();
            yield return Helper.Run(LogIn(who, login));
            if (login.Value is null) yield break;
            cc = login.Value;
        }

        var guest = cc as AccountsConflictCase;
        if (guest is null && _currentAccount.IsSynchronized())
        {
            // Only the session had ended, or somebody has signed in for the first time.
            KeepLogin();
            Finish(who);
            yield break;
        }

        // 2. What lies in that account?
        var reply = new Answer<SaveResponce>();
        LoadSave(cc.GetSyncAccount(), reply.Take);
        yield return reply.Arrival;
        if (reply.Value!.data is not { } there) yield break;

        // 3. A host's town may have to give way to a guest's. First it is as far as its own account.
        if (guest is not null)
        {
            var host = new Answer<bool?>();
            yield return Helper.Run(BringHostUpToDate(guest, there.state, host));
            if (host.Value is null) yield break;
        }

        // 4. Which town goes on?
        var decision = new Answer<(TownChoice Choice, bool IsChosen)?>();
        yield return Helper.Run(Decide(cc, there, decision));
        if (decision.Value is not var (choice, isChosen)) yield break;

        // 5. That town does, whenever the game ends from here on.
        switch (choice.Course)
        {
            case TownCourse.Stay when guest is null && IsLoginLent:
                // The account is another town's, maybe also another player's. This one gets its own.
                LocalStorage.Stay(_currentAccount, there.date, there.state?.progressData);
                ChangeAccount(new GameServerAccount("", "", session: ""));
                EndQuestion();
                hasChosen |= isChosen;
                outcome = Outcome.OneMoreRound;
                yield break;
            case TownCourse.Stay or TownCourse.Begin:
                Stay(cc, isNew: choice.Course == TownCourse.Begin);
                break;
            case TownCourse.Share:
                Share(cc, isChosen ? choice.Other : null);
                EndQuestion();
                yield return Helper.Run(LinkPerson());
                yield break;
            case TownCourse.Take or TownCourse.Visit:
                // Nobody has to be told what they have just chosen.
                var isFound = !isChosen && guest is null && IsWaitingForLostTown;
                if (!Switch(cc, choice, isChosen)) yield break;
                EndQuestion();
                GameController.FollowRecord(isFound ? () => TellOfHost(choice.Other!) : null);
                yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
                break;
        }

        // Who has said that it is theirs isn't asked again when their own account follows.
        hasChosen |= isChosen;
        if (hasChosen) Logins.Keep(LocalStorage.GetLocalSaves().progressData.town, _currentAccount, _accountData.Names);

        // 6. The server hears of it. A town that has waited here has yet to meet what lies there.
        if (_currentAccount.IsSynchronized()) Finish(who);
        else outcome = Outcome.OneMoreRound;
    }

    /// <summary>Without a server no account has anything: what waits here for name and password comes, by the same rules.</summary>
    Steps GoRoundAlone()
    {
        (person, outcome) = (_accountData.FBUserId, Outcome.Settled);
        var who = _accountData.Names;
        if (who.Length == 0) yield break;
        if (!Signature.HasPassword(who[^1]))
        {
            // They are only called so here, and an earlier build may have done that in somebody else's town.
            if (!LocalStorage.FindTowns(Logins.TownsOf(who)).Any()) yield break;
            LocalStorage.GetLocalSaves().userData.ForgetPerson();
        }

        var cc = new AccountsConflictCase { account = _currentAccount, conflictAccount = new("", "", session: ""), isTheirs = IsTownOf(who), behaviour = occasion };
        if (cc.isTheirs == true)
        {
            KeepLogin();
            yield break;
        }

        var decision = new Answer<(TownChoice Choice, bool IsChosen)?>();
        yield return Helper.Run(Decide(cc, new(), decision));
        outcome = Outcome.Failed;
        if (decision.Value is not var (choice, isChosen)) yield break;
        if (choice.Course is not TownCourse.Visit)
        {
            Share(cc, isChosen ? choice.Other : null);
        }
        else
        {
            if (!Switch(cc, choice, isChosen)) yield break;
            GameController.FollowRecord(null);
        }

        outcome = Outcome.Settled;
        EndQuestion();
        yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
    }

    /// <param name="cc">Gets what else counts.</param>
    /// <param name="there">What lies in the account.</param>
    /// <param name="to">Gets no value when only the player knows, and doesn't say it.</param>
    Steps Decide(ConflictCase cc, SaveResponce.Data there, Answer<(TownChoice Choice, bool IsChosen)?> to)
    {
        Complete(cc, there);
        var choice = TownChoice.Make(cc);
        Log.Info($"the saves were compared {occasion.GetDebugName()}: {choice.Course}, since {choice.Why}");
        var isChosen = choice.Course == TownCourse.Ask;
        if (isChosen)
        {
            var stays = new Answer<bool?>();
            yield return Helper.Run(Ask(choice.TextsFor(cc), choice.Other!, isGuest: isNewcomer, stays));
            if (stays.Value is not { } answer) yield break;
            choice = choice.After(answer, cc);
        }

        to.Take((choice, isChosen));
    }

    void Finish(UserAccountData who)
    {
        Upload(_currentAccount, LastSaved);
        outcome = Outcome.Settled;
        if (!who.IsChanged(_accountData)) return;
        // Now by name.
        _currentAccount.Unlink();
        outcome = Outcome.OneMoreRound;
    }

    void Complete(ConflictCase cc, SaveResponce.Data there)
    {
        (cc.localState, cc.serverSave, cc.isChosen) = (LocalStorage.GetLocalSaves(), there, hasChosen);
        var (town, host) = (cc.localState.progressData.town, cc.localState.progressData.host);
        (cc.isOfAccount, cc.isFromElsewhere) = (Logins.IsOf(town, cc.GetSyncAccount().Id), host != "" && Logins.IsFromElsewhere(town));
        IEnumerable<string> theirs = cc is AccountsConflictCase ? Logins.TownsOf(WhoIsSignedIn) : there.state is { } save ? [save.progressData.town] : [];
        cc.waiting = [.. LocalStorage.FindTowns(theirs)];
        cc.uploaded = Logins.UploadedOf(town, cc.GetSyncAccount().Id);
    }

    /// <summary>The present town goes on in the account that the server has named.</summary>
    void Stay(ConflictCase cc, bool isNew)
    {
        var (account, there) = (cc.GetSyncAccount(), cc.serverSave);
        // Two people who begin on the same device mustn't have the same town.
        if (isNew) cc.localState.progressData.BecomeNewTown();
        if (there.state is null) ReportRegistration();
        ChangeAccount(account);
        account.SaveDate = DateOf(there);
        LocalStorage.Stay(account, there.date, there.state?.progressData);
        KeepLogin();
    }

    /// <summary>It goes on in its own account, in which a guest plays, too. Theirs is left to who else plays there.</summary>
    /// <param name="cc">The guest's.</param>
    /// <param name="gone">The town that they have given up for this one; none if they weren't asked.</param>
    void Share(ConflictCase cc, SaveUserData? gone)
    {
        LocalStorage.Stay(_currentAccount, cc.serverSave.date, gone?.progressData);
        // The server may hear of it without an answer, and the town has their name from then on.
        KeepLogin();
    }

    /// <summary>Another town takes over, with its account; false when the disk doesn't take the one that has to give way.</summary>
    bool Switch(ConflictCase cc, TownChoice choice, bool isChosen)
    {
        var (home, account, coming, local) = (_currentAccount, cc.GetSyncAccount(), LocalStorage.FindNewer(choice.Other!) ?? choice.Other!, cc.localState.progressData);
        var (theirs, hasWaited, isVisit) = (coming.progressData, cc.waiting.Contains(choice.Other!) || coming != choice.Other, choice.Course == TownCourse.Visit);
        if (!hasWaited)
        {
            theirs.Arrive();
            // If the present town has a file, it has come back from there, and is all that was in it.
            if (theirs.town != local.town) otherLife = NoteOtherLife(theirs.town);
        }

        theirs.Settle(account.Id, hasWaited ? "" : cc.serverSave.date, isVisit ? null : local);
        if (cc is AccountsConflictCase)
        {
            // Who has signed in by hand has got the coins in the town that was here.
            theirs.OwesSignInCoins |= GameController.Loaded != null && local.GiveFBGift && !theirs.GiveFBGift;
            if (isChosen) Logins.Refuse(local.town, WhoIsSignedIn);
        }

        // The login comes first: whenever the game ends, a record finds its own.
        Logins.Keep(theirs.town, account, WhoIsSignedIn, hasWaited ? null : theirs.earned);
        if (LocalStorage.Switch(coming, isVisit, out var leaving) is not null) return false;
        TownChanged?.Invoke(coming);
        home.DelayedSaveRequestBody = null;
        account.SaveDate = hasWaited ? null : DateOf(cc.serverSave);
        ChangeAccount(account);
        if (isVisit && account != home)
        {
            // One guest comes after another.
            if (leaving.progressData.host != "") Depart(leaving);
            SendHome(home, leaving);
            if (leaving.IsUnplayed() && cc is AccountsConflictCase { isTheirs: null }) GiveUp(home);
        }

        return true;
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
