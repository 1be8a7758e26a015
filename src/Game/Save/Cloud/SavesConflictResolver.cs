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

/// <summary>Has the server's client compare the saves once more. <see cref="TownChoice"/> has the rules.</summary>
public sealed class SavesConflictResolver(GameServer server)
{
    public ResolveStatus CurrentResolveStatus => server.ResolveStatus;

    public void ResolveSaveConflictOnStart(Action<ResolveResult>? callback) => ResolveSaveConflict(new OnStartResolverBehaviour(), callback);

    /// <summary>The server has refused an upload: another device has saved.</summary>
    public void ResolveSaveConflictOnMismatch(Action<ResolveResult>? callback) => ResolveSaveConflict(new OnMismatchResolverBehaviour(), callback);

    /// <param name="occasion">Decides between two equal saves, and words the question.</param>
    /// <param name="callback">Hears what came of it. After a failure, the local save stays.</param>
    public void ResolveSaveConflict(BaseResolverBehaviour occasion, Action<ResolveResult>? callback)
    {
        var storage = GlobalStorageController.Instance.LocalStorage;
        var local = storage.GetLocalSaves();
        server.CompareSaves(occasion, () => callback?.Invoke(storage.GetLocalSaves() == local ? ResolveResult.KeepLocalSaves : ResolveResult.GetServerSaves));
    }
}
