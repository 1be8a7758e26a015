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

    /// <summary>Whether they have signed in to the town on this device before; null when nobody ever has.</summary>
    public bool? isTheirs;

    /// <summary>Nothing lies in their account, or the town that is here: it goes on in that account, and nothing is linked anew.</summary>
    public bool GoesOnThere { get; private set; }

    public override GameServerAccount GetSyncAccount() => conflictAccount;

    /// <summary>A town that may have to give way needs an account of its own first, without that person's name.</summary>
    public override void Fetch(GameServer server, Action<bool> done) => base.Fetch(server, isTold =>
    {
        if (isTold) Compare();
        if (!isTold || GoesOnThere || LocalStorage.GetLocalSaves().IsUnplayed())
        {
            done(isTold);
            return;
        }

        // The server may have given them the login that was the town's, or have forgotten it.
        server.LogInNameless(account.Token == conflictAccount.Token ? "" : account.Token, own =>
        {
            if (IsDropped) return;
            if (own is not null)
            {
                own.Unlink();
                server.ChangeAccount(account = own);
                Logins.Keep(LocalStorage.GiveName(), own, person: []);
            }

            done(own is not null);
        });
    });

    public override ResolveResult? Decide()
    {
        var local = LocalStorage.GetLocalSaves();
        if (GoesOnThere) return base.Decide();
        if (serverSave!.state is { } theirs)
            return isTheirs == false ? ResolveResult.GetServerSaves : FurtherSave.FindForGuest(local, theirs, serverSave.date);
        serverSave.state = new SaveUserData(init: true);
        return local.IsUnplayed() ? ResolveResult.GetServerSaves : null;
    }

    /// <summary>They have played it on this device, and the server may lack it, or have lost it.</summary>
    public SaveUserData? FindTownLeftHere() =>
        LocalStorage.FindTown(Logins.TownOf(conflictAccount.Id, person, LocalStorage.GetLocalSaves().progressData.town));

    void Compare()
    {
        var (save, local) = (serverSave!, LocalStorage.GetLocalSaves());
        // What they have chosen or played on their last visit may not have reached the server.
        if (save.state?.progressData is { } there && there.town != local.progressData.town && LocalStorage.FindTown(there.town) is { } kept && kept.progressData.Contains(there))
            save.state = kept;
        // They had this town before anybody played in it, or the server has taken it for nobody's.
        if (isTheirs == false && save.state?.progressData.town == local.progressData.town && (save.state.IsUnplayed() || Logins.AreForgotten(local.progressData.town)))
            save.state = null;
        if (isTheirs != true) save.state ??= FindTownLeftHere();
        GoesOnThere = save.state is { } theirs ? local.progressData.town != "" && theirs.progressData.town == local.progressData.town : isTheirs != false;
        // Two people who begin on the same device mustn't have the same town.
        if (GoesOnThere && save.state is null && local.IsUnplayed()) local.progressData.BecomeNewTown();
        behaviour = save.state is null ? new OnNewcomerResolverBehaviour() : new OnSignInResolverBehaviour();
    }
}
