/*
 * Keeps downloaded bundles on disk under hashed names, with a table in memory that gives the Unix
 * second of each one's last use. Reading and adding renew that time, and adding also drops what
 * has gone stale. Whatever changes the table must call SaveTable afterwards. Writes and deletions
 * are queued, and their errors end in the log.
 */
using System.Globalization;
using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Brisvale.Engine;

/// <summary>The files of the bundle cache, with a table of when each was used last.</summary>
sealed class BundleStore(App app)
{
    Dictionary<string, string>? lastUse;

    public int KeepSeconds { get; set; }

    IFileStore Disk => app.Platform.Files;

    string Table => $"{Disk.Persistent}/bundles/used.json";

    Dictionary<string, string> LastUse => lastUse ??= Files.ReadGood(Table, TextTable.Read, out _, orElse: static () => [])!;

    static long Now => new DateTimeOffset(Clock.Utc.Ticks, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>A hash, because the address holds text from the server.</summary>
    public static string NameOf(string address, uint version) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{version} {address}")), 0, 16);

    public bool Has(string name) => LastUse.ContainsKey(name) && Files.Has(PathOf(name));

    /// <summary>A broken one is logged and deleted.</summary>
    public Bundle? Read(string name)
    {
        if (!Has(name)) return null;
        var bundle = ReadFile(name);
        // An I/O error gives null as well, so a file that merely couldn't be read is dropped too.
        if (bundle is null) Remove(name);
        else MarkUsed(name);
        SaveTable();
        return bundle;
    }

    public void Add(string name, byte[] bytes)
    {
        MarkUsed(name);
        // Goes through a copy, since Remove changes LastUse. With KeepSeconds at 60, an entry 60
        // seconds old stays and one of 61 goes; a time that is no number counts as too old.
        foreach (var (other, time) in new Dictionary<string, string>(LastUse))
            if (KeepSeconds > 0 && !(long.TryParse(time, CultureInfo.InvariantCulture, out var used) && Now - used <= KeepSeconds))
                Remove(other);
        // The table first: a file that it doesn't know would never be deleted.
        SaveTable();
        Files.ReplaceLater(PathOf(name), () => bytes, Tell);
    }

    public void Clear()
    {
        if (LastUse.Count == 0) return;
        foreach (var name in new List<string>(LastUse.Keys)) Remove(name);
        SaveTable();
    }

    string PathOf(string name) => $"{Disk.Persistent}/bundles/{Path.GetFileName(name)}{Bundle.Extension}";

    Bundle? ReadFile(string name)
    {
        try
        {
            if (Disk.Read(PathOf(name)) is { } bytes && Bundle.From(bytes) is { } bundle) return bundle;
            Log.Error($"{PathOf(name)} is no whole bundle, deleted");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Tell(e);
        }

        return null;
    }

    void MarkUsed(string name) => LastUse[name] = Now.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Changes the table in memory only, so that a caller can remove many and save once.
    /// </summary>
    void Remove(string name)
    {
        LastUse.Remove(name);
        var (disk, path) = (Disk, PathOf(name));
        app.FileQueue.Add(() => disk.Delete(path), Tell);
    }

    void SaveTable()
    {
        // Turned into data now, so later changes to LastUse can't reach the waiting write.
        var data = TextTable.Write(LastUse);
        Files.ReplaceLater(Table, () => data, Tell);
    }

    static void Tell(Exception? error)
    {
        if (error is not null) Log.Error($"the bundle cache: {error.Message}");
    }
}
