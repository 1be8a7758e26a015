using System.IO;
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>What happens between the visits: to servers, to folders, to clocks. And how it all ends.</summary>
sealed partial class Story
{
    readonly Dictionary<HomeServer, Dictionary<long, string>> saves = [];

    /// <summary>The towns that are on two computers by hand, by their first deeds, and so in two accounts. Neither knows what was said in the other.</summary>
    readonly HashSet<int> brought = [];

    /// <summary>All that somebody could still have, and who.</summary>
    List<(Deeds Town, IReadOnlySet<string> For)> Places =>
    [
        .. machines.SelectMany(static each => each.Folder.Towns.Select(town => (town, (IReadOnlySet<string>)each.Users))),
        .. servers.SelectMany(each => people.Where(person => each.SaveOf(person.Name) is not null)
            .Select(person => (new Deeds(each.SaveOf(person.Name)!), (IReadOnlySet<string>)new HashSet<string> { person.Name }))),
    ];

    void MeetFate()
    {
        var (where, on) = (servers[0], machines[chance.Next(machines.Length)]);
        switch (chance.Next(11))
        {
            case 0:
                var isNewPassword = chance.Next(3) == 0;
                Lose($"the server is emptied{(isNewPassword ? ", and everybody chooses another password" : "")}", () => where.Empty(isNewPassword));
                break;
            case 1:
                Lose("the server has a new address", where.Move);
                break;
            case 2 when where.HasBackup:
                Lose("the server goes back to its backup", where.Restore);
                break;
            case 2 or 3:
                where.BackUp();
                Say("the server is backed up");
                break;
            case 4:
                on.ClockError = chance.Next(2) == 0 ? TimeSpan.Zero : TimeSpan.FromDays(chance.Next(-400, 400));
                Say($"the clock of the {on.Name} is {on.ClockError.TotalDays} days ahead");
                break;
            case 5 or 6 when on.Copy is { } copy:
                // Mostly on the device from which it comes.
                var to = chance.Next(3) > 0 ? on : Array.FindLast(machines, x => x.Owner == on.Owner)!;
                // Who begins anew in it plays in the town of the same name, as far as the game knows.
                if (copy.Here.AreNone) books.GiveUp(to.Here, Deeds.None);
                Lose($"{on.Owner.Name} puts the copy of the {on.Name}'s folder on the {to.Name}", () => to.Folder = copy.Copy());
                break;
            case 7:
                Say($"the preferences of the {on.Name} are lost");
                on.Folder.IsQuiet = false;
                foreach (var file in on.Folder.Disk.FilesIn(on.Folder.Disk.Persistent))
                    if (Files.NameBehind(Path.GetFileName(file)) == "prefs.json") on.Folder.Disk.Delete(file);
                break;
            case 8 when !on.Here.AreNone && !on.Folder.IsVisited && on.Folder.Disk.Has(RecordOf(on)) && Array.Find(machines, x => x != on && MayBringTo(x, on.Owner)) is { } other:
                BringRecord(on, other);
                break;
            case 9 when !where.IsOver && chance.Next(2) == 0:
                Lose("the family gives up its server", () => where.IsOver = true);
                break;
            default:
                CopyFolder(on);
                break;
        }
    }

    /// <summary>Somebody else's town would make room for it without a question, since nobody has signed in.</summary>
    static bool MayBringTo(Machine to, Person who) => !to.Folder.IsVisited && (to.Owner == who || to.Here.AreNone);

    static string RecordOf(Machine each) => $"{each.Folder.Disk.Persistent}/{PlayerFiles.Record}";

    /// <summary>The one file, without logins and what else lies beside it.</summary>
    void BringRecord(Machine from, Machine to) => Lose($"{from.Owner.Name} brings only the record of the {from.Name} to the {to.Name}", () =>
    {
        // What somebody else has played there has to give way to it.
        if (!books.Owns(from.Owner.Name, to.Here)) books.GiveUp(to.Here, Deeds.None);
        to.Folder.Disk.Write(RecordOf(to), from.Folder.Disk.Read(RecordOf(from)));
        (to.Folder.Here, to.Folder.IsBrought) = (from.Here, true);
        to.Users.Add(from.Owner.Name);
        brought.Add(from.Here.First);
        // They take it for theirs.
        books.Share(from.Here, from.Owner.Name);
    });

    /// <summary>The files of those that wait on the device, during a visit. The server may have them, too.</summary>
    void SpoilTowns()
    {
        Files.FinishWriting();
        expectedErrors.Add("town-");
        var (folder, isGone) = (machine.Folder, chance.Next(2) == 0);
        Lose($"the towns that wait on the {machine.Name} are {(isGone ? "gone" : "damaged")}", () =>
        {
            foreach (var file in folder.TownFiles)
                if (isGone) folder.Disk.Delete(file);
                else folder.Disk.Write(file, [1, 2, 3]);
            folder.HasDamagedTown |= !isGone;
            folder.Before = Deeds.None;
            folder.Waiting.Clear();
        });
    }

    void CopyFolder(Machine of)
    {
        of.Copy = of.Folder.Copy();
        Say($"{of.Owner.Name} copies the folder of the {of.Name}: {books.Describe(of.Here)}");
    }

    /// <summary>And who was asked before may be asked again.</summary>
    void Lose(string what, Action act)
    {
        WriteOff(act);
        Say(what);
        saves.Clear();
        asked.Clear();
    }

    /// <summary>What lay nowhere else is gone by that, and by no fault of the game.</summary>
    void WriteOff(Action act)
    {
        var before = Places;
        act();
        var after = Places;
        foreach (var town in books.Owed.Where(town => before.Exists(x => IsHad(town, x)) && !after.Exists(x => IsHad(town, x))).ToList())
        {
            books.Owed.Remove(town);
            if (after.Where(x => x.For.Contains(books.PlayerOf(town))).Select(static x => x.Town).Where(x => !x.AreNone && town.Contain(x)).MaxBy(x => x.Numbers.Length) is { } rest) books.Owed.Add(rest);
        }

        // Its player has to get at it.
        bool IsHad(Deeds town, (Deeds Town, IReadOnlySet<string> For) place) => place.Town.Contain(town) && place.For.Contains(books.PlayerOf(town));
    }

    /// <summary>Notes which towns are where now.</summary>
    void Look()
    {
        var record = Storage.GetLocalSaves();
        var here = Deeds.Of(record);
        books.See(here, Figures.Of(record));
        if (game.IsInTown) begun.Add(here);
        var folder = machine.Folder;
        if (here.IsSameTown(folder.Before)) folder.IsVisited = false;
        // What the computer's own login brings back has come without anybody.
        var isOfMachine = new Deeds(server.SaveWith(folder.LoginTo(server)) ?? "").IsSameTown(here);
        if (leaving is null && (folder.IsChanging || folder.Here.AreNone) && !folder.IsVisited && !here.AreNone && !folder.Here.IsSameTown(here) && SignedIn is not null && !isOfMachine
            && !here.IsSameTown(folder.Before))
        {
            (folder.IsVisited, folder.WasEmpty, folder.LoginsBefore) = (true, folder.Here.AreNone, new(folder.Logins));
            folder.IsAtHome = folder.WasEmpty && folder.Begun.Contains(here.First);
        }

        if (!folder.IsChanging || folder.Here.IsSameTown(here)) books.Replace(folder.Here, here);
        else if (!here.Contain(folder.Here) && folder.Before.AreNone) folder.Before = folder.Here;
        if (!folder.Here.AreNone && !folder.Here.IsSameTown(here)) folder.Waiting[folder.Here.First] = folder.Here;
        if (!here.AreNone && folder.Waiting.Remove(here.First, out var waiting)) books.Replace(waiting, here);
        folder.Here = here;
        if (Client.GetAccount().Token is { Length: > 0 } token) folder.Logins[server] = (server.Address, token);
        else folder.Logins.Remove(server);
        machine.Found.Add(here);
        foreach (var each in servers)
        {
            var now = each.Saves;
            foreach (var (account, save) in saves.GetValueOrDefault(each, []))
                if (now.TryGetValue(account, out var next))
                    books.Replace(new Deeds(save), new Deeds(next));
            saves[each] = now;
        }
    }

    /// <summary>Everybody comes home once more, with a sound line and a right clock, and looks for what is theirs.</summary>
    void EndWell()
    {
        Say("in the end");
        server = servers[0];
        foreach (var each in machines)
        {
            each.ClockError = TimeSpan.Zero;
            each.Found.Clear();
        }

        foreach (var each in machines)
        {
            (machine, player) = (each, each.Owner);
            Start(Roaming.Trouble.None);
            ComeIn();
            game.Close();
        }

        // What they find on the last device may show them the way on the first.
        for (var left = 2; left > 0 && books.Owed.Exists(IsMissing); left--) Search();
        foreach (var found in machines.SelectMany(static each => each.Found).Where(static x => !x.AreNone))
            foreach (var town in books.Owed.FindAll(x => x.IsSameTown(found) || books.Owns(books.PlayerOf(x), found))) books.Outdo(town, found);
        if (books.Owed.Find(IsMissing) is { } gone) throw new Wrong($"nowhere to be had any more: {books.Describe(gone)}");
    }

    /// <summary>On each device that its players use, and on each server: without a login, and with theirs.</summary>
    void Search()
    {
        foreach (var (person, where) in people.SelectMany(person => servers.Select(where => (person, where))))
        {
            server = where;
            foreach (var each in machines.Where(x => x.Users.Contains(person.Name)))
            {
                if (!books.Owed.Exists(town => books.MayFetch(person.Name, town) && IsMissing(town))) break;
                (machine, player) = (each, person);
                Start(Roaming.Trouble.None);
                SignOut();
                LogIn();
                foreach (var way in person.SignsIn ? WaysIn(person.Name) : [])
                {
                    SignIn(person.Name, way);
                    LogIn();
                    SignOut();
                }

                game.Close();
            }
        }
    }

    /// <summary>Its player finds it with their password.</summary>
    bool IsUnderName(Deeds town) => servers.Any(x => x.SaveOf(books.PlayerOf(town)) is { } save && new Deeds(save).Contain(town));

    bool IsMissing(Deeds town) => !people.Any(person => books.MayFetch(person.Name, town)
        && (servers.Any(x => person.SignsIn && x.SaveOf(person.Name) is { } save && new Deeds(save).Contain(town))
            || machines.Any(x => x.Users.Contains(person.Name) && x.Found.Exists(found => found.Contain(town)))));
}
