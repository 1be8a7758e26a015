namespace Brisvale.Game;

/// <summary>
/// Whose town it is when somebody signs in on a device with another person's. That one goes home first: its owner's account gets it, unless
/// it has a further one. Then the newcomer gets their own; who has none yet begins one, or shares the one that is here.
/// </summary>
public sealed class NewcomerCase : AccountsConflictCase
{
    public override void Fetch(GameServer server, Action<bool> done)
    {
        var home = new ConflictCase { account = account, behaviour = new OnStartResolverBehaviour(), IsInitialConflictCase = true };
        server.RenewSession(account, Then(() => home.Fetch(server, Then(() => BringHome(server, home, done), done)), done));
    }

    public override ResolveResult? Decide()
    {
        if (serverSave!.state is { progressData.SaveTime: > 0 }) return ResolveResult.GetServerSaves;
        serverSave.state = new SaveUserData(init: true);
        return null;
    }

    /// <summary>As if the owner had come back, but nobody is there to choose.</summary>
    void BringHome(GameServer server, ConflictCase home, Action<bool> done)
    {
        if (FurtherSave.FindUnasked(home, LocalStorage.GetLocalSaves()) == ResolveResult.GetServerSaves)
        {
            FetchOwn(server, LocalStorage.LastWritten, done);
            return;
        }

        account.SaveDate = home.serverSave!.date;
        var state = LocalStorage.GoOnFrom(account, account.SaveDate);
        server.UploadLastSave(account, state, Then(() => FetchOwn(server, state, done), done));
    }

    /// <param name="server">Tells the newcomer's save.</param>
    /// <param name="atHome">What lay on the disk when the owner's account had no less.</param>
    /// <param name="done">Hears whether it did.</param>
    void FetchOwn(GameServer server, byte[]? atHome, Action<bool> done) => base.Fetch(server, isTold =>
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

    /// <summary>What follows if the last step went well; nothing if somebody else has signed in meanwhile.</summary>
    Action<bool> Then(Action next, Action<bool> done) => isWell =>
    {
        if (IsDropped) return;
        if (isWell) next();
        else done(false);
    };
}
