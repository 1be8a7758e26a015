using System.Buffers.Text;
using System.Globalization;
using System.Text;

namespace Brisvale.Game;

/// <summary>The player's data on this device: the enciphered save, and a few values in the preferences.</summary>
public sealed partial class LocalStorage
{
    public const string KeyChainFile = "keyChainStore.dat";

    /// <summary>A new player's record was made in this run, without a file.</summary>
    public bool isInitialSave;

    int writes;

    /// <summary>The JSON of what was written last in this run.</summary>
    public byte[]? LastWritten { get; private set; }

    /// <summary>The record in memory; null until it is read or made.</summary>
    public SaveUserData? CachedUserProgress { get; private set; }

    /// <summary>A save isn't on the disk yet, and so not on its way to the server.</summary>
    public bool IsWriting => writes > 0;

    static string SaveDateKey => ServerKeys.Of(Constants.KEYSTASH_LAST_SAVE_DATE);

    static string SavePath => $"{Files.Persistent}/{PlayerFiles.Record}";

    static string StartPath => $"{Files.Persistent}/{PlayerFiles.StartRecord}";

    public bool DontEncryptLocalSaves => ResourceManager.GetGeneralSettings().DontEncryptLocalSaves;

    public SaveUserData GetLocalSaves() => CachedUserProgress ??= ReadLocalSaves();

    /// <summary>The same, but none for a new player: nothing is made.</summary>
    public SaveUserData? FindLocalSaves() => CachedUserProgress ?? (Files.Has(SavePath) ? GetLocalSaves() : null);

    /// <summary>A copy of the record as it was saved last. The one in memory may be in the middle of a change.</summary>
    public SaveUserData GetSavedCopy() => Json.Read<SaveUserData>(Encoding.UTF8.GetString(LastWritten ?? Json.Bytes(GetLocalSaves())));

    /// <summary>The open town's record, else that of a new player.</summary>
    public SaveUserData ReadLocalSaves()
    {
        BringUpToDate();
        var record = ReadOpen(out var isOlder);
        if (record is null)
        {
            UIAcceptTermsPopup.IsDue = true;
            record = new SaveUserData(init: true);
        }

        record = Tidy(record);
        if (isOlder)
        {
            Prefs.DeleteAll(Constants.KEYSTASH_LAST_SAVE_DATE);
            Prefs.Save();
            WriteLocalSaves(record);
        }

        record.progressData.LastSaveDate = GetLastSaveDate();
        return record;
    }

    /// <summary>
    /// Makes a new player's record in memory, unless there is one. It is for a start that waits for the server's save before it writes a file;
    /// today's start reads or writes one at once.
    /// </summary>
    public SaveUserData GetNewLocalSaves()
    {
        if (CachedUserProgress is not null) return CachedUserProgress;
        CachedUserProgress = new SaveUserData(init: true);
        CachedUserProgress.adjustData.adjustStats.firstEntryTime = DateTimeUtils.GetCurrentTime();
        isInitialSave = true;
        return CachedUserProgress;
    }

    /// <param name="record">Becomes the one in memory.</param>
    /// <param name="done">Hears later whether the file was written; null means yes.</param>
    public void SaveUserProgress(SaveUserData record, Action<Exception?>? done = null)
    {
        CachedUserProgress = record;
        record.progressData.TryInitCurrency();
        record.NoteSave();
        WriteLocalSaves(record, done);
    }

    /// <summary>The record is taken as it is now; the rest is done off the frame.</summary>
    public void WriteLocalSaves(SaveUserData record, Action<Exception?>? done = null)
    {
        var json = LastWritten = Json.Bytes(record);
        var cipher = BuildCipher();
        writes++;
        Files.ReplaceLater(SavePath, () => Write(json, cipher), error =>
        {
            writes--;
            if (error is not null) Log.Error($"the save wasn't written: {error.Message}");
            done?.Invoke(error);
        });
    }

    /// <summary>The game has started well with the record in memory: it is kept once more.</summary>
    public void KeepGoodStart()
    {
        var (json, cipher) = (Json.Bytes(GetLocalSaves()), BuildCipher());
        Files.ReplaceLater(StartPath, () => Write(json, cipher), error =>
        {
            if (error is not null) Log.Warning($"the copy of the save wasn't written: {error.Message}");
        });
    }

    /// <summary>The next GetLocalSaves reads the file again.</summary>
    public void ClearSave() => (CachedUserProgress, LastWritten) = (null, null);

    /// <summary>
    /// All that this device knows of the player, also the login, so that the next start is a new player's. It is for tools that go on in the same
    /// run; "Remove my data" ends the game and leaves the work to <see cref="PlayerFiles.Wipe"/>.
    /// </summary>
    public void DeleteSave()
    {
        ClearSave();
        Files.Delete(SavePath);
        Files.Delete(StartPath);
        Files.Delete(AnalyticsController.OfflinePath);
        Vault.DeleteAll();
        Prefs.DeleteAll();
    }

    /// <summary>−1 when the server has no save of this player.</summary>
    public long GetLastSaveDate() => DateIn(SaveDateKey);

    /// <param name="value">As the server sent it.</param>
    public void SetLastSaveDate(string value) => Store(SaveDateKey, value);

    public void SetLastSaveDate(long value) => SetLastSaveDate(value.ToString(CultureInfo.InvariantCulture));

    public void SaveDailyCount(int count) => Prefs.Set("daily", count);

    public int GetDailyCount() => Prefs.Int("daily");

    public void SaveDailyTime(int time) => Prefs.Set("dailySaveTime", time);

    public int GetDailyTime() => Prefs.Int("dailySaveTime");

    public void SaveDailyFinish(int finished) => Prefs.Set("dailyFinish", finished);

    public int GetDailyFinish() => Prefs.Int("dailyFinish");

    public void ClearKeyChain() => Files.Delete($"{Files.Persistent}/{KeyChainFile}");

    static long DateIn(string key) =>
        long.TryParse(Prefs.Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var date) ? date : -1;

    /// <summary>At once: a crash must not part the record from what the server knows of it.</summary>
    static void Store(string key, string value)
    {
        Prefs.Set(key, value);
        Prefs.Save();
    }

    /// <summary>The record of the file or its backup, else that of the last good start, else the computer's town.</summary>
    static SaveUserData? ReadOpen(out bool isOlder)
    {
        var cipher = BuildCipher();
        return Files.ReadGood(SavePath, Open, out isOlder, orElse: () => Files.ReadGood(StartPath, Open) ?? Files.ReadGood(PlayerFiles.PathOf(owner: ""), Open));

        SaveUserData? Open(byte[] data) => Read(data, cipher) is { } town ? GiveToOwner(town) : null;
    }

    static SaveUserData? Read(byte[] data, (string Phrase, string Vector) cipher)
    {
        var plain = StringCipher.Decrypt(Convert.FromBase64String(Encoding.UTF8.GetString(data)), cipher.Phrase, cipher.Vector);
        return SaveUserData.Parse(Files.TextOf(plain));
    }

    static byte[] Write(byte[] json, (string Phrase, string Vector) cipher)
    {
        // Not by way of a string: one so long makes the next frames wait for a collection.
        var secret = StringCipher.EncryptToBytes(json, cipher.Phrase, cipher.Vector);
        var text = new byte[Base64.GetMaxEncodedToUtf8Length(secret.Length)];
        Base64.EncodeToUtf8(secret, text, out _, out _);
        return text;
    }

    /// <summary>Without it every good save would look broken.</summary>
    static (string Phrase, string Vector) BuildCipher() => Constants.PP.Length > 0 && StringCipher.initVector.Length == 16
        ? (Constants.PP, StringCipher.initVector)
        : throw new InvalidOperationException("the build settings have no pass phrase or vector for the save");
}
