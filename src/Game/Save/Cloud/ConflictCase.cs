namespace Brisvale.Game;

/// <summary>One comparison of the local save with the server's.</summary>
public class ConflictCase
{
    public required GameServerAccount account;
    public required BaseResolverBehaviour behaviour;
    public Action<ResolveResult>? callback;

    /// <summary>None until the server has told what it has.</summary>
    public SaveResponce.Data? serverSave;

    /// <summary>A town of the player's that waits on this device, and with which the server's save can't compete: it comes in place of that one.</summary>
    public SaveUserData? Left { get; protected set; }

    /// <summary>What would take the place of the local save.</summary>
    public SaveUserData? Theirs => Left ?? serverSave?.state;

    /// <summary>Nothing is missing any more for a decision.</summary>
    public bool IsFetched { get; set; }

    /// <summary>By the player.</summary>
    public bool IsChosen { get; set; }

    /// <summary>Another case has taken its place: its answers count no more.</summary>
    public bool IsDropped { get; set; }

    protected static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>Whose save is fetched.</summary>
    public virtual GameServerAccount GetSyncAccount() => account;

    /// <param name="server">Tells what it has.</param>
    /// <param name="done">Hears whether it did.</param>
    public virtual void Fetch(GameServer server, Action<bool> done) => server.LoadSave(GetSyncAccount(), reply =>
    {
        if (IsDropped) return;
        serverSave = reply.data;
        done(serverSave is not null);
    });

    /// <summary>None when the player has to choose.</summary>
    public virtual ResolveResult? Decide() => FurtherSave.Find(this, LocalStorage.GetLocalSaves());
}
