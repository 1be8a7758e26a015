namespace Brisvale.Game;

/// <summary>
/// The player's social identity leads to another account than this device's. The local save goes home first: whoever else plays in that
/// account finds it there, whatever becomes of this device.
/// </summary>
public class AccountsConflictCase : ConflictCase
{
    public required GameServerAccount conflictAccount;

    /// <summary>Names that identity.</summary>
    public required string reason;

    public override GameServerAccount GetSyncAccount() => conflictAccount;

    public override void Fetch(GameServer server, Action<bool> done)
    {
        if (LocalStorage.GetLocalSaves().IsUnplayed())
        {
            FetchOther(server, LocalStorage.LastWritten, done);
            return;
        }

        var home = new ConflictCase { account = account, behaviour = new OnStartResolverBehaviour(), IsInitialConflictCase = true };
        server.RenewSession(account, Then(() => home.Fetch(server, Then(() => BringHome(server, home, done), done)), done));
    }

    /// <summary>As if the owner had come back, but nobody is there to choose.</summary>
    void BringHome(GameServer server, ConflictCase home, Action<bool> done)
    {
        if (FurtherSave.FindUnasked(home, LocalStorage.GetLocalSaves()) == ResolveResult.GetServerSaves)
        {
            FetchOther(server, LocalStorage.LastWritten, done);
            return;
        }

        account.SaveDate = home.serverSave!.date;
        var state = LocalStorage.GoOnFrom(account, account.SaveDate);
        server.UploadLastSave(account, state, Then(() => FetchOther(server, state, done), done));
    }

    /// <param name="server">Tells the other account's save.</param>
    /// <param name="atHome">What lay on the disk when this account had no less.</param>
    /// <param name="done">Hears whether it did.</param>
    void FetchOther(GameServer server, byte[]? atHome, Action<bool> done) => base.Fetch(server, isTold =>
    {
        if (atHome == LocalStorage.LastWritten)
        {
            done(isTold);
            return;
        }

        // The game has saved meanwhile.
        serverSave = null;
        Fetch(server, done);
    });

    /// <summary>What follows if the last step went well; nothing if another case has taken this one's place.</summary>
    Action<bool> Then(Action next, Action<bool> done) => isWell =>
    {
        if (IsDropped) return;
        if (isWell) next();
        else done(false);
    };
}
