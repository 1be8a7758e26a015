namespace Brisvale.Game;

/// <summary>Somebody has signed in, and their account isn't the one of the town on this device, or not for sure.</summary>
public sealed class AccountsConflictCase : ConflictCase
{
    /// <summary>That of the person.</summary>
    public required GameServerAccount conflictAccount;

    /// <summary>Names their identity.</summary>
    public required string reason;

    /// <summary>Who it is, by id and name.</summary>
    public required string[] person;

    /// <summary>Whether the town on this device is theirs, too; null when nobody has ever signed in to it.</summary>
    public bool? isTheirs;

    /// <summary>Nothing lies in their account, or the town that is here: it goes on in that account, and nothing is linked anew.</summary>
    public bool GoesOnThere { get; private set; }

    /// <summary>The town here is logged in to its account.</summary>
    bool isIn;

    /// <summary>An older server may have given them the login that was the town's.</summary>
    bool HasOwn => account.Token != "" && account.Token != conflictAccount.Token;

    public override GameServerAccount GetSyncAccount() => conflictAccount;

    /// <summary>First the town here is as far as its own account. If it may have to give way, it needs one, without that person's name.</summary>
    public override void Fetch(GameServer server, Action<bool> done) => base.Fetch(server, isTold =>
    {
        if (!isTold) done(false);
        else if (HasOwn && !account.IsSynchronized()) MeetOwnSave(server, isMet => Compare(server, isMet, done));
        else Compare(server, isMet: true, done);
    });

    public override ResolveResult? Decide()
    {
        var local = LocalStorage.GetLocalSaves();
        if (GoesOnThere) return base.Decide();
        if (Theirs is { } theirs)
            return isTheirs == false ? ResolveResult.GetServerSaves : FurtherSave.FindForGuest(local, theirs, serverSave!.date, isTheirs == true);
        // They share the town here, and their name leads to its account from now on.
        if (isTheirs != false) return ResolveResult.KeepLocalSaves;
        serverSave!.state = new SaveUserData(init: true);
        return local.IsUnplayed() ? ResolveResult.GetServerSaves : null;
    }

    void Compare(GameServer server, bool isMet, Action<bool> done)
    {
        var (save, local) = (serverSave!, LocalStorage.GetLocalSaves());
        var town = local.progressData.town;
        // What nobody has played is as good as none, unless they have chosen to begin there. They may have had the town here before anybody played in it.
        if (save.state?.IsUnplayed() == true && (isTheirs != false || save.state.progressData.town == town)) save.state = null;
        GoesOnThere = save.state is { } there ? town != "" && there.progressData.town == town : isTheirs != false && local.IsUnplayed();
        // Two people who begin on the same device mustn't have the same town.
        if (GoesOnThere && save.state is null && local.IsUnplayed()) local.progressData.BecomeNewTown();
        if (!GoesOnThere) Left = LocalStorage.FindLeft(Logins.TownsOf(person), save.state);
        behaviour = Theirs is null ? new OnNewcomerResolverBehaviour() : new OnSignInResolverBehaviour();
        if (!isMet || GoesOnThere || isIn || local.IsUnplayed()) done(isMet);
        else LogInTown(server, HasOwn ? account.Token : "", done);
    }

    /// <summary>The town may have gone on elsewhere.</summary>
    void MeetOwnSave(GameServer server, Action<bool> done) => LogInTown(server, account.Token, isThrough =>
    {
        if (!isThrough)
        {
            done(false);
            return;
        }

        server.LoadSave(account, reply =>
        {
            if (IsDropped) return;
            var own = new ConflictCase { account = account, behaviour = new OnStartResolverBehaviour(), serverSave = reply.data };
            if (reply.data is { state: { } there })
            {
                // A guest has had the town here, too, and has put another one in its place.
                if (LocalStorage.GetLocalSaves().progressData.IsOtherTown(there.progressData)) (account, isIn) = (new GameServerAccount("", "", session: ""), false);
                // Once the player is in the town, it has met its own save, or does when they are back.
                else if (GameController.Loaded == null && own.Decide() == ResolveResult.GetServerSaves) server.CatchUp(reply.data);
            }

            done(reply.data is not null);
        });
    });

    /// <summary>With a token that leads to its account, or an empty one for a new account.</summary>
    void LogInTown(GameServer server, string token, Action<bool> done) => server.LogInNameless(token, own =>
    {
        if (IsDropped) return;
        if (own is not null)
        {
            own.Unlink();
            server.ChangeAccount(account = own);
            Logins.Keep(LocalStorage.GiveName(), own, person: []);
            isIn = true;
        }

        done(own is not null);
    });
}
