namespace Brisvale.Game;

/// <summary>One comparison of the local save with the server's.</summary>
public class ConflictCase
{
    public required GameServerAccount account;
    public required BaseResolverBehaviour behaviour;
    public Action<ResolveResult>? callback;

    /// <summary>The first comparison of a run, where the dates can show that nobody else has saved.</summary>
    public bool IsInitialConflictCase;

    /// <summary>None until the server has told what it has.</summary>
    public SaveResponce.Data? serverSave;

    /// <summary>Whose save is fetched.</summary>
    public virtual GameServerAccount GetSyncAccount() => account;
}
