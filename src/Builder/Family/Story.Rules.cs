using System.Linq;

namespace Brisvale.Builder.Households;

/// <summary>What has to hold whenever nothing is under way.</summary>
sealed partial class Story
{
    /// <summary>By account, on the present server.</summary>
    Dictionary<long, Deeds> saves = [];

    /// <summary>Whose town may be open at the next look. One is known as long as nobody comes or goes.</summary>
    string[] expected = [""];

    void Look()
    {
        var (record, folder) = (Storage.GetLocalSaves(), computer.Folder);
        Files.FinishWriting();
        var (here, owner) = (Deeds.Of(record), Folder.OwnerOf(record));
        books.See(here, Figures.Of(record));

        if (!expected.Contains(owner)) throw new Wrong($"{Books.Name(expected[0])} town should be open, and {Books.Name(owner)} is");
        if (!books.IsOf(owner, here)) throw new Wrong($"as {Books.Name(owner)} town, there is {books.Describe(here)}");
        Follow(folder.Towns.GetValueOrDefault(owner, Deeds.None), here, $"on the {computer.Name}");
        // Where that was decided on another computer, it is put aside there.
        folder.Played.RemoveAll(x => x.Owner == owner && !here.Contain(x.Town) && books.IsGivenUp(x.Town, here, except: computer));
        folder.Note(owner, here);
        (folder.Open, folder.HasBackup, expected) = (owner, true, [owner]);

        var lying = folder.ReadAll();
        LookAtServer(lying);
        if (folder.Played.Find(x => !Array.Exists(lying, y => y.Owner == x.Owner && y.Town.Contain(x.Town))) is (not null, var lost)) throw new Wrong($"no record on the {computer.Name} has {books.Describe(lost)}");
    }

    /// <param name="lying">The records on this computer: what the game has replaced on the server, it has put aside here.</param>
    void LookAtServer((string Owner, Deeds Town)[] lying)
    {
        var before = saves;
        saves = server.Saves;
        foreach (var (account, town) in before)
        {
            if (town.AreNone) continue;
            var next = saves.GetValueOrDefault(account, Deeds.None);
            Follow(town, next, "on the server");
            if (next.Contain(town) || books.IsGivenUp(town, next, except: computer)) continue;
            if (Array.Find(lying, x => x.Town.Contain(town)) is not (not null, _) aside) throw new Wrong($"{books.Describe(town)} was replaced on the server, and put aside nowhere");
            computer.Folder.Keep(aside.Owner, town);
        }

        foreach (var person in people)
            if (server.SaveOf(person.Name) is var town && !books.IsOf(person.Name, town)) throw new Wrong($"on the server, {person.Name} has {books.Describe(town)}");
    }

    /// <summary>Where nobody can look at what lies here: what has given way there since the last look did so here.</summary>
    void FollowServer()
    {
        foreach (var (account, town) in server.Saves)
            if (!town.AreNone) Follow(saves.GetValueOrDefault(account, Deeds.None), town, "on the server");
    }

    /// <summary>A town gives way only to a later state of itself, to what its player has chosen, and to what is ahead.</summary>
    void Follow(Deeds town, Deeds next, string where)
    {
        if (books.GoesOnFrom(next, town)) return;
        if (!books.FiguresOf(next).MayBeAheadOf(books.FiguresOf(town))) throw new Wrong($"{where}, {books.Describe(town)} has given way to {books.Describe(next)}");
        books.Replace(town, next, computer);
    }
}
