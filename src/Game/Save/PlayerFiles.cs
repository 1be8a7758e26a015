using System.IO;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>
/// The names of all files that the game writes directly into the player's folder. More may lie there. Downloads, and levels of the player's
/// own, have folders below it.
/// </summary>
public static partial class PlayerFiles
{
    public const string Record = "data.json";

    /// <summary>The record of the last start that reached the town. Saving doesn't rotate it away.</summary>
    public const string StartRecord = "data-start.json";

    /// <summary>What was posted last, and its text.</summary>
    public const string Post = "post.png", PostText = "post.txt";

    /// <summary>A record or its backup, the newest first.</summary>
    static readonly string[] Records = WithBackups(Record, StartRecord, ComputersTown);

    /// <summary>What a player can't go on without: a new one would cost them their town or their login.</summary>
    static readonly string[] Needed = [.. Records, .. WithBackups(Device.IdFile, "prefs.json", "vault.key", "vault.dat")];

    /// <summary>The computer's town, while somebody's is open.</summary>
    const string ComputersTown = "town.json";

    /// <summary>Before the owner's name: a town that waits, and one that gave way for good and was put aside.</summary>
    const string Town = "town", Aside = "old-town";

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

    /// <summary>Where that name's town waits. Any name is good for a file.</summary>
    /// <param name="owner">Empty for the computer's.</param>
    public static string PathOf(string owner) => $"{Files.Persistent}/{Town}{EndingOf(owner)}.json";

    public static string FindFreeAside(string owner)
    {
        for (var number = 1; ; number++)
            if ($"{Files.Persistent}/{Aside}{EndingOf(owner)}-{number}.json" is var path && !Files.Has(path)) return path;
    }

    /// <summary>The paths of the towns that wait, also where only a backup is left.</summary>
    public static HashSet<string> TownsIn(IFileStore disk)
    {
        var towns = new HashSet<string>();
        foreach (var path in disk.FilesIn(disk.Persistent))
            if (Files.NameBehind(Path.GetFileName(path)) is var name && IsTown(name)) towns.Add($"{disk.Persistent}/{name}");
        return towns;
    }

    /// <summary>
    /// Whether the game may keep its files there: nothing else lies in the folder, or a player's own files beside their record. That has
    /// to be one of this game, because other programs have a data.json, too.
    /// </summary>
    // PERF: mostly the first record decides. Listing a folder for the first time would hold up the first picture.
    public static bool IsOwnFolder(IFileStore disk)
    {
        if (Array.Exists(Records, name => IsRecord(disk, name))) return true;
        var names = Array.ConvertAll(disk.FilesIn(disk.Persistent), path => Path.GetFileName(path));
        // Who has removed their data leaves those of others.
        if (Array.Exists(names, name => IsTown(Files.NameBehind(name)) && IsRecord(disk, name))) return true;
        // Before the first save, and when all its copies are damaged, the other files tell.
        return Array.TrueForAll(names, IsKnown) && (Array.IndexOf(names, Record) < 0 || Array.IndexOf(names, Device.IdFile) >= 0 || Array.IndexOf(names, Removal) >= 0);
    }

    /// <summary>The path of a file that the player needs and the disk doesn't give, nor a good copy of it; null when the game can begin.</summary>
    public static string? FindClosed(IFileStore disk)
    {
        if (!Array.Exists(Needed, name => IsClosed(disk, name))) return null;
        // A copy may be damaged. That is only known by reading as the game does, and there it would be too late for a notice.
        using var app = new App(new Platform { Files = disk });
        try
        {
            _ = (Prefs.Has(""), Vault.Get(""), Device.Id, GlobalStorageController.Instance.LocalStorage.GetLocalSaves());
            return null;
        }
        catch (ClosedFileException closed)
        {
            return closed.Path;
        }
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

    // PERF: runs before the first picture. LINQ would have to be loaded and compiled for it.
    static string[] WithBackups(params string[] names)
    {
        var all = new string[names.Length * 2];
        for (var i = 0; i < names.Length; i++) (all[i * 2], all[i * 2 + 1]) = (names[i], names[i] + Files.Backup);
        return all;
    }

    static bool IsClosed(IFileStore disk, string name) => !Try(() => disk.Read($"{disk.Persistent}/{name}"));

    static byte[]? Look(IFileStore disk, string name)
    {
        byte[]? data = null;
        Try(() => data = disk.Read($"{disk.Persistent}/{name}"));
        return data;
    }

    static bool IsRecord(IFileStore disk, string name) => Look(disk, name).AsSpan().StartsWith(RecordStart);

    static bool IsKnown(string name) => IsOfPlayer(name) || Files.NameBehind(name) is var own
        && (IsTown(own) || own.StartsWith(Aside, StringComparison.Ordinal) || own.EndsWith(LevelStat._fileName, StringComparison.Ordinal));

    static bool IsTown(string name) => name == ComputersTown || name.StartsWith(Town + "-", StringComparison.Ordinal) && name.EndsWith(".json", StringComparison.Ordinal);

    static string EndingOf(string owner) => owner == "" ? "" : "-" + Uri.EscapeDataString(OwnerName.Plain(owner));

    /// <summary>Each build has a list of bundles of its own.</summary>
    static bool IsOfPlayer(string name) => Files.NameBehind(name) is var own
        && (Array.IndexOf(Names, own) >= 0 || own.StartsWith("bundles_", StringComparison.Ordinal) && own.EndsWith(".json", StringComparison.Ordinal));
}
