/*
 * Brings misfortunes on the story between visits: to its first server, and to the clocks, folders,
 * logins and town records of its computers. MeetFate draws what happens and to whom; the other
 * methods change the files on a computer's disk. Whoever changes a file here has to change what
 * the folder notes of it as well, such as Towns, Played, Open and Logins, and in some cases the
 * books, or the two tell different stories. Records are enciphered, so reading one takes an App
 * that exists just for that moment.
 */
using System.IO;
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>What happens between the visits: to servers, to folders, to clocks.</summary>
sealed partial class Story
{
    /// <summary>
    /// One draw from 0 to 12 decides. Where a guard fails, a later case takes over: a 2 without a
    /// backup makes one, while a 5 without a copy, or an 8 that drew the same computer twice, ends
    /// in `default` and copies a folder. A 9 needs a second draw of one in three, so about one call
    /// in 39 gives up the server.
    /// </summary>
    void MeetFate()
    {
        var (where, on, other) = (servers[0], computers[chance.Next(computers.Length)], computers[chance.Next(computers.Length)]);
        switch (chance.Next(13))
        {
            case 0:
                where.Empty();
                Say("the server is emptied");
                break;
            case 1:
                where.Move();
                Say("the server has a new address");
                break;
            case 2 when where.HasBackup:
                where.Restore();
                hadAccidents = true;
                Say("the server goes back to its backup");
                break;
            case 2 or 3:
                where.BackUp();
                Say("the server is backed up");
                break;
            case 4:
                // Half of the time the clock is put right. Otherwise it is off by -400 to 399
                // days, where a negative number means that it is behind.
                on.ClockError = chance.Next(2) == 0 ? TimeSpan.Zero : TimeSpan.FromDays(chance.Next(-400, 400));
                Say($"the clock of the {on.Name} is {on.ClockError.TotalDays} days ahead");
                break;
            case 5 or 6 when on.Copy is { } copy:
                // Mostly on the computer from which it comes.
                var to = chance.Next(3) > 0 ? on : other;
                // Copied once more, so that what is played in this folder later leaves `on.Copy`
                // as it was; it can be put back again.
                to.Folder = copy.Copy();
                books.LoseFolder(to);
                hadAccidents = true;
                Say($"the copy of the {on.Name}'s folder is put on the {to.Name}");
                break;
            case 7:
                var (what, names) = chance.Next(2) == 0 ? ("preferences", "prefs.json") : ("logins", "vault.dat");
                Spoil(on, name => name == names, isGone: true);
                hadAccidents = true;
                // The sound setting was lost with the preferences, so the folder's note of it has
                // to go back, too.
                if (what == "preferences") on.Folder.IsQuiet = false;
                else on.Folder.Logins.Clear();
                Say($"the {what} of the {on.Name} are lost");
                break;
            case 8 when other != on:
                CopyRecord(on, other);
                break;
            case 9 when chance.Next(3) == 0:
                where.IsOver = true;
                Say("the family gives up its server");
                break;
            case 10:
                SpoilTowns(on);
                break;
            case 11:
                FetchBack();
                break;
            default:
                CopyFolder(on);
                break;
        }
    }

    static string PathOf(Computer on, string name) => $"{on.Folder.Disk.Persistent}/{name}";

    void CopyFolder(Computer of)
    {
        // What the running game has yet to write must reach the disk first, or the copy would note
        // deeds that its files lack.
        if (of == computer && App.Exists) Files.FinishWriting();
        of.Copy = of.Folder.Copy();
        Say($"the folder of the {of.Name} is copied");
    }

    /// <summary>That of one town, without logins and what else lies beside it, to where the same owner's would be.</summary>
    void CopyRecord(Computer from, Computer to)
    {
        var owners = from.Folder.Towns.Keys.Where(x => from.Folder.Disk.Has(FileOf(from, x))).ToArray();
        // ReplaceOpen reads the backup of the open record, so there has to be one.
        if (owners.Length == 0 || !to.Folder.HasBackup) return;
        var owner = owners[chance.Next(owners.Length)];
        var (town, isOpen) = (from.Folder.Towns[owner], owner == from.Folder.Open);
        var record = from.Folder.Disk.Read(FileOf(from, owner))!;
        // Its own game would take the backup, and the other computer's has another one.
        if (record.AsSpan().SequenceEqual(Folder.Damage)) return;
        if (isOpen)
        {
            // Before `Open` changes: ReplaceOpen looks up the town that it pushes out by the owner
            // who is still noted there.
            ReplaceOpen(to.Folder, record);
            to.Folder.Open = owner;
        }
        else
        {
            to.Folder.Disk.Write(WaitingOf(to, owner), record);
        }

        hadAccidents = true;
        // If Ada's town is open on `to` but waited on `from`, the record now lies beside her open
        // one. Towns goes on naming the open one, and only Played learns of the other.
        if (owner == to.Folder.Open && !isOpen) to.Folder.Keep(owner, town);
        else to.Folder.Note(owner, town);
        Say($"the record of {Books.Name(owner)} town is copied from the {from.Name} to the {to.Name}, {(isOpen ? "as the open one" : "as one that waits")}");
    }

    /// <summary>What was put aside is copied over the open record.</summary>
    void FetchBack()
    {
        var (on, file) = computers.SelectMany(static x => x.Folder.Disk.FilesIn(x.Folder.Disk.Persistent), static (x, file) => (x, file))
            .FirstOrDefault(static x => x.x.Folder.HasBackup && x.file.Contains("/old-town") && x.file.EndsWith(".json"));
        if (file is null) return;
        var (owner, town) = ReadBetween(on.Folder, file);
        hasFetched = true;
        // Looked up before ReplaceOpen, which may take this owner out of Towns.
        if (on.Folder.Towns.TryGetValue(owner, out var before)) books.Replace(before, town, on);
        ReplaceOpen(on.Folder, on.Folder.Disk.Read(file)!);
        on.Folder.Open = owner;
        on.Folder.Note(owner, town);
        Say($"on the {on.Name}, somebody fetches back {books.Describe(town)}");
    }

    /// <summary>While no game runs.</summary>
    static (string Owner, Deeds Town) ReadBetween(Folder folder, string path)
    {
        // The cipher is known only while an app exists, so one is made over this folder's disk and
        // goes again after the read.
        using var app = new App(new Platform { Files = folder.Disk });
        return folder.Read(path);
    }

    static string FileOf(Computer on, string owner) => owner == on.Folder.Open ? PathOf(on, PlayerFiles.Record) : WaitingOf(on, owner);

    static string WaitingOf(Computer on, string owner) => PathOf(on, owner == "" ? "town.json" : $"town-{owner.ToUpperInvariant()}.json");

    /// <summary>What was open is found in its backup, which may lack the last deed.</summary>
    static void ReplaceOpen(Folder folder, byte[] record)
    {
        // Taken before anything is overwritten. The owner in `Open` must have an entry in Towns.
        var (town, path) = (folder.Towns[folder.Open], $"{folder.Disk.Persistent}/{PlayerFiles.Record}");
        var backup = ReadBetween(folder, path + Files.Backup).Town;
        folder.Disk.Write(path, record);
        folder.HasBackup = false;
        // This also forgets the states in Played that the town contains; what the backup still
        // holds is noted anew below. With deeds 3.7.9 open and 3.7 in the backup, 3.7 stays; with
        // deed 3 alone and an unplayed backup, nothing does.
        folder.Lose(folder.Open);
        // One that nobody has played isn't kept.
        if (!town.Before.AreNone || backup == town && !town.AreNone) folder.Note(folder.Open, backup == town ? town : town.Before);
    }

    /// <summary>The open one, whose backup is whole, or all that wait.</summary>
    void SpoilTowns(Computer on)
    {
        var (folder, isGone) = (on.Folder, chance.Next(2) == 0);
        if (chance.Next(2) == 0 && folder.HasBackup)
        {
            ReplaceOpen(folder, Folder.Damage);
            expectedErrors.Add(PlayerFiles.Record);
            Say($"the open town on the {on.Name} is damaged");
            return;
        }

        // Names that begin with "old-town" don't match, so what was put aside survives.
        Spoil(on, static name => name.StartsWith("town", StringComparison.Ordinal), isGone);
        foreach (var owner in folder.Towns.Keys.Where(x => x != folder.Open).ToList()) folder.Lose(owner);
        // A further state of the open one may have waited there, too.
        using var app = new App(new Platform { Files = folder.Disk });
        // Played keeps a state only if a record that can still be read has the same owner and
        // contains it.
        var lying = folder.ReadAll();
        folder.Played.RemoveAll(x => !Array.Exists(lying, y => y.Owner == x.Owner && y.Town.Contain(x.Town)));
        expectedErrors.Add("town");
        Say($"the towns that wait on the {on.Name} are {(isGone ? "gone" : "damaged")}");
    }

    /// <summary>With their backups.</summary>
    static void Spoil(Computer on, Predicate<string> isMeant, bool isGone)
    {
        var disk = on.Folder.Disk;
        foreach (var file in disk.FilesIn(disk.Persistent))
        {
            if (!isMeant(Files.NameBehind(Path.GetFileName(file)))) continue;
            // Damaged files keep their names but hold three bytes, which Folder.Read takes for an
            // unplayed town of nobody.
            if (isGone) disk.Delete(file);
            else disk.Write(file, Folder.Damage);
        }
    }
}
