using System.IO;
using System.Linq;
using System.Text;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <param name="name">As the story calls it.</param>
/// <param name="owner">Who plays there most.</param>
sealed class Computer(string name, Person owner)
{
    public string Name => name;

    public Person Owner => owner;

    public Folder Folder { get; set; } = new();

    public Folder? Copy { get; set; }

    /// <summary>How far its clock is ahead.</summary>
    public TimeSpan ClockError { get; set; }
}

/// <param name="Name">With which they sign in.</param>
/// <param name="SignsIn">Else they play in whatever town is open.</param>
sealed record Person(string Name, bool SignsIn);

/// <summary>The player's folder on a computer, and what has to be in it.</summary>
sealed record Folder
{
    /// <summary>What is left of a damaged file.</summary>
    public static readonly byte[] Damage = [1, 2, 3];

    public QuietFiles Disk { get; private init; } = new();

    /// <summary>Whose town is open: somebody's name, or "" for the computer's.</summary>
    public string Open { get; set; } = "";

    /// <summary>Which town each owner has here.</summary>
    public Dictionary<string, Deeds> Towns { get; private init; } = [];

    /// <summary>All that was played here for each owner, whatever has taken its place since: a record of theirs has it, and can be found.</summary>
    public List<(string Owner, Deeds Town)> Played { get; private init; } = [];

    /// <summary>The lives of servers with which somebody's town has met its account from here.</summary>
    public HashSet<(string Owner, string Life)> Logins { get; private init; } = [];

    /// <summary>The game has run since somebody touched the open record: beside it lies the state before.</summary>
    public bool HasBackup { get; set; }

    /// <summary>The sound is switched off.</summary>
    public bool IsQuiet { get; set; }

    public Folder Copy() => this with { Disk = Disk.Copy(), Towns = new(Towns), Played = [.. Played], Logins = [.. Logins] };

    public void Note(string owner, Deeds town)
    {
        Towns[owner] = town;
        Keep(owner, town);
    }

    public void Keep(string owner, Deeds town)
    {
        if (town.AreNone || Played.Exists(x => x.Owner == owner && x.Town.Contain(town))) return;
        Played.RemoveAll(x => x.Owner == owner && town.Contain(x.Town));
        Played.Add((owner, town));
    }

    /// <summary>That town is no more, by no fault of the game. What was put aside of it stays.</summary>
    public void Lose(string owner)
    {
        if (Towns.Remove(owner, out var town)) Played.RemoveAll(x => x.Owner == owner && town.Contain(x.Town));
    }

    /// <summary>All records that somebody can find: the open one, those that wait, and what was put aside.</summary>
    public (string Owner, Deeds Town)[] ReadAll() =>
    [
        .. from file in Disk.FilesIn(Disk.Persistent)
           let path = $"{Disk.Persistent}/{Files.NameBehind(Path.GetFileName(file))}"
           where path.EndsWith(PlayerFiles.Record) || path.Contains("town")
           // What was copied over a waiting town comes to light when that opens; a write that was cut off leaves the backup only.
           where file == path || file == path + Files.Backup && (path.Contains("town") || !Disk.Has(path))
           select Read(file),
    ];

    /// <summary>Only while an app exists: it knows the cipher.</summary>
    public (string Owner, Deeds Town) Read(string path)
    {
        if (Disk.Read(path) is not { } data || data.Length <= Damage.Length) return ("", Deeds.None);
        var record = Json.Read<SaveUserData>(StringCipher.Decrypt(Encoding.UTF8.GetString(data), Constants.PP));
        return (OwnerOf(record), Deeds.Of(record));
    }

    /// <summary>However they have typed their name.</summary>
    public static string OwnerOf(SaveUserData record) => record.progressData.owner is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest.ToLowerInvariant() : "";
}
