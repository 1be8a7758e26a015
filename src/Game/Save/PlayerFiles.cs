using System.IO;
using System.Linq;
using System.Text;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>
/// The names of all files that the game writes directly into the player's folder. "Remove my data" deletes these and no others, since
/// more may lie there. Downloads, and levels of the player's own, have folders below it and stay.
/// </summary>
public static class PlayerFiles
{
    public const string Record = "data.json";

    /// <summary>The record of the last start that reached the town. Saving doesn't rotate it away.</summary>
    public const string StartRecord = "data-start.json";

    /// <summary>Where a guest has removed their data, the town from before: the next start goes on with it.</summary>
    public const string HostRecord = "data-host.json";

    /// <summary>What was posted last, and its text.</summary>
    public const string Post = "post.png", PostText = "post.txt";

    /// <summary>Names what was to be removed and can't be deleted, while that lies there.</summary>
    const string Removal = "removal";

    /// <summary>A record or its backup, the newest first.</summary>
    static readonly string[] Records = [Record, Record + Files.Backup, StartRecord, StartRecord + Files.Backup];

    /// <summary>What a player can't go on without, each with its copies: a new one would cost them their town or their login.</summary>
    static readonly string[][] Needed = [Records, .. Array.ConvertAll([Device.IdFile, "prefs.json", "vault.key", "vault.dat"], name => new[] { name, name + Files.Backup })];

    /// <summary>Before the name of a town that waits while another one is played.</summary>
    const string Town = "town-";

    static readonly string[] Pictures = ["my-brisvale.png", "my-level.png", Post];

    static readonly string[] Names =
    [
        Record, StartRecord, Device.IdFile, "prefs.json", "vault.dat", "vault.key", "store.json", LocalStorage.KeyChainFile,
        IOSLogs.FileName, IAnalyticsSdk.LocalFile, AnalyticsController.OfflineFile, PostText, Removal, .. Pictures,
    ];

    /// <summary>A record's first 16 bytes are the same for every player, also when they are enciphered.</summary>
    static ReadOnlySpan<byte> RecordStart => "GKnEh5c8jzJ0KasDDF8Lx"u8;

    /// <summary>Full path for a picture of that name. A download may ask for any name, and gets only those of pictures.</summary>
    public static string PicturePath(string name) => $"{Files.Persistent}/{(Array.IndexOf(Pictures, name) >= 0 ? name : Pictures[0])}";

    public static string PathOfTown(string town) => $"{Files.Persistent}/{Town}{town}.json";

    /// <summary>The names of those that wait, also where only a backup is left; some more than once.</summary>
    public static IEnumerable<string> TownsIn(IFileStore disk)
    {
        foreach (var path in disk.FilesIn(disk.Persistent))
            if (Files.NameBehind(Path.GetFileName(path)) is var name && name.StartsWith(Town, StringComparison.Ordinal) && name.EndsWith(".json", StringComparison.Ordinal))
                yield return name[Town.Length..^".json".Length];
    }

    /// <summary>
    /// Whether the game may keep its files there: nothing else lies in the folder, or a player's own files beside their record. That has
    /// to be one of this game, because other programs have a data.json, too.
    /// </summary>
    // PERF: mostly the first record decides. Listing a folder for the first time would hold up the first picture.
    public static bool IsOwnFolder(IFileStore disk)
    {
        if (Array.Exists(Records, name => Look(disk, name, out _).AsSpan().StartsWith(RecordStart))) return true;
        var names = Array.ConvertAll(disk.FilesIn(disk.Persistent), path => Path.GetFileName(path));
        // Before the first save, and when all its copies are damaged, the other files tell.
        return Array.TrueForAll(names, IsKnown) && (Array.IndexOf(names, Record) < 0 || Array.IndexOf(names, Device.IdFile) >= 0 || Array.IndexOf(names, Removal) >= 0);
    }

    /// <summary>The path of a file that the player needs and the disk doesn't give, nor a copy of it; null when the game can begin.</summary>
    public static string? FindClosed(IFileStore disk)
    {
        foreach (var copies in Needed)
        {
            string? closed = null;
            foreach (var name in copies)
            {
                var isThere = Look(disk, name, out var isClosed) is { Length: > 0 };
                if (isClosed) closed ??= $"{disk.Persistent}/{name}";
                if (!isThere) continue;
                closed = null;
                break;
            }

            if (closed is not null) return closed;
        }

        return null;
    }

    /// <summary>For good: this run writes none any more. The towns of others stay.</summary>
    /// <returns>The file that can't be deleted, or the folder if there are several; null when all are gone.</returns>
    public static string? Wipe()
    {
        // It is called again when the run ends.
        if (!Files.AreClosed) GlobalStorageController.Instance.LocalStorage.LeaveTheRest();
        Files.StopWriting();
        var disk = App.Current.Platform.Files;
        return Remove(disk, IsOfPlayer) switch
        {
            [] => null,
            [var only] => only,
            _ => disk.Persistent,
        };
    }

    /// <summary>Before a game begins: tries once more what <see cref="Wipe"/> couldn't delete. Gives a file with which no game may begin; else null.</summary>
    public static string? FinishRemoval(IFileStore disk)
    {
        if (Look(disk, Removal, out _) is not { } list) return null;
        var names = Encoding.UTF8.GetString(list).Split('\n');
        // Another town may have taken the place since, under a name that was free.
        var stayed = Array.Find(Remove(disk, name => IsOfPlayer(name) && Array.IndexOf(names, name) >= 0),
            path => Array.Exists(Needed, copies => Array.IndexOf(copies, Path.GetFileName(path)) >= 0));
        // A picture keeps nobody from playing, and the next one will have the same name.
        if (stayed is null) TryDelete(disk, $"{disk.Persistent}/{Removal}");
        return stayed;
    }

    /// <summary>That file with its backup and what was put aside, as far as the disk lets it.</summary>
    public static void Erase(string file)
    {
        var disk = App.Current.Platform.Files;
        foreach (var path in disk.FilesIn(disk.Persistent))
            if (Files.NameBehind(Path.GetFileName(path)) == file) TryDelete(disk, path);
    }

    /// <returns>The paths of those that can't be deleted.</returns>
    static string[] Remove(IFileStore disk, Predicate<string> isMeant)
    {
        // It has the host's login, and says whose the towns are that stay.
        var isVaultLeft = disk.Has($"{disk.Persistent}/{HostRecord}") || TownsIn(disk).Any();
        var stayed = Array.FindAll(disk.FilesIn(disk.Persistent), path => Path.GetFileName(path) is var name && isMeant(name)
            && !(isVaultLeft && name.StartsWith("vault.", StringComparison.Ordinal)) && !TryDelete(disk, path));
        var mark = $"{disk.Persistent}/{Removal}";
        // A folder that takes no new file lets those in it be emptied, as a rule.
        if (stayed.Length > 0) Try(() => disk.Write(mark, Encoding.UTF8.GetBytes(string.Join('\n', Array.ConvertAll(stayed, path => Path.GetFileName(path))))));
        else TryDelete(disk, mark);
        return stayed;
    }

    /// <summary>What stays is emptied at least, so that the town can't come back.</summary>
    static bool TryDelete(IFileStore disk, string path)
    {
        if (Try(() => disk.Delete(path))) return true;
        Try(() => disk.Empty(path));
        return false;
    }

    public static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static byte[]? Look(IFileStore disk, string name, out bool isClosed)
    {
        isClosed = false;
        try
        {
            return disk.Read($"{disk.Persistent}/{name}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            isClosed = true;
            return null;
        }
    }

    static bool IsKnown(string name) => IsOfPlayer(name) || name.StartsWith(HostRecord, StringComparison.Ordinal) || name.StartsWith(Town, StringComparison.Ordinal)
        || name.EndsWith(LevelStat._fileName, StringComparison.Ordinal);

    /// <summary>Each build has a list of bundles of its own.</summary>
    static bool IsOfPlayer(string name) => Files.NameBehind(name) is var own
        && (Array.IndexOf(Names, own) >= 0 || own.StartsWith("bundles_", StringComparison.Ordinal) && own.EndsWith(".json", StringComparison.Ordinal));
}
