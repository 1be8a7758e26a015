namespace Brisvale.Game;

/// <summary>Holds the player's record while the game runs, and decides when it is saved.</summary>
public sealed partial class StorageController : TallowSingleton<StorageController>
{
    public const string SAVE_FILENAME = PlayerFiles.Record;
    public const string BUNDLES_FILENAME = "bundles_{0}.json";

    /// <summary>The record is being handed to the game, or isn't whole: nothing is saved.</summary>
    public bool WaitForReapply;

    /// <summary>Called when the record is in place.</summary>
    public Action? OnUserProgressLoaded;

    bool hasToldOfDisk;

    /// <summary>A save is on the disk, with the goods of these purchases.</summary>
    public event Action<string[]>? PurchasesSaved;

    /// <summary>Set by ReadAll; nobody else changes which record it is.</summary>
    public SaveUserData data { get; private set; } = null!;

    public bool isReady { get; private set; }

    public ProgressData Progress => data.progressData;

    public IAPHistory IAPHistory => data.iapData.IAPHistory;

    public SessionsData SessionsHistory => data.SHBlock;

    static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    public void ReadAll()
    {
        data = LocalStorage.GetLocalSaves();
        OnUserProgressLoaded.Tell();
        isReady = true;
    }

    /// <summary>Takes the game's state over into the record and writes it to the disk, then to the server.</summary>
    /// <param name="fromMatch3">Save also inside a level.</param>
    public void SaveAll(bool fromMatch3)
    {
        if (!isReady || WaitForReapply || GameController.DataRemove) return;
        // Half a cutscene would be a quest that is paid and not built; it saves at its end.
        if (ActionManager.IsPlaying) return;
        if (!fromMatch3 && SceneLoader.IsInLevel) return;
        data.Update();
        var (record, transactions) = (data, data.iapData.deliveredTransactions.ToArray());
        LocalStorage.SaveUserProgress(record, error =>
        {
            // A record that was replaced meanwhile keeps no purchase.
            if (error is null && this != null && LocalStorage.CachedUserProgress == record) PurchasesSaved.Tell(transactions);
            OnSaved(error);
        });
    }

    /// <summary>When the player was here last; now for a new one.</summary>
    public int GetLastSessionTime() => Progress.SaveTime > 0 ? Progress.SaveTime : DateTimeUtils.GetCurrentTime();

    public bool SaveExists() => Files.Has(Files.Persistent + "/" + SAVE_FILENAME);

    protected override void Init() => Scenes.Keep(Host);

    /// <summary>Tells once of a disk that takes nothing, until it does again. The game goes on.</summary>
    void TellOfDisk(Exception error)
    {
        if (hasToldOfDisk || UILostConnectionPopup.Instance is not { } popup) return;
        hasToldOfDisk = true;
        // In a level it would lie over the board.
        if (UIGameWindow.Current == null) popup.ShowNotSaved(error);
        else CalmTown.Owe(() => popup.ShowNotSaved(error));
    }

    /// <summary>After a failure the next save writes everything again.</summary>
    void OnSaved(Exception? error)
    {
        if (error is null)
        {
            hasToldOfDisk = false;
            // Not when the server's save has taken its place meanwhile, nor when the app is over.
            if (this != null && LocalStorage.CachedUserProgress == data && LocalStorage.LastWritten is { } state) GameServer.Instance.UploadSave(state);
        }
        else
        {
            TellOfDisk(error);
        }
    }
}
