using System.Globalization;

namespace Brisvale.Builder.Households;

/// <summary>Who has done what in which town, and which of it they have to find again. It asks nothing of the game's own history.</summary>
sealed class Books
{
    readonly List<(Deeds Town, string By, Figures After)> deeds = [];

    readonly Dictionary<(int Level, int Coins), Deeds> seen = [];

    /// <summary>Of each town, by its first deed.</summary>
    readonly Dictionary<int, HashSet<string>> owners = [];

    /// <summary>The towns that somebody has taken along from where others played in them, too, by their first deeds: only a password brings them back.</summary>
    readonly HashSet<int> taken = [];

    /// <summary>The last states of all towns that were played. Whoever played last there has a right to them.</summary>
    public List<Deeds> Owed { get; } = [];

    /// <returns>The town after that.</returns>
    public Deeds Play(Deeds town, string by, Figures after)
    {
        var next = town.With(deeds.Count + 1);
        deeds.Add((next, by, after));
        See(next, after);
        owners.TryAdd(next.First, [by]);
        Owed.RemoveAll(x => x == town && PlayerOf(x) == by);
        Owed.Add(next);
        return next;
    }

    /// <summary>The last deed was never saved.</summary>
    /// <param name="before">The town without it.</param>
    public void Undo(Deeds before)
    {
        Owed.RemoveAt(Owed.Count - 1);
        if (!before.AreNone) Owed.Add(before);
    }

    /// <summary>The game itself gives something now and then.</summary>
    public void See(Deeds town, Figures now) => seen[(now.Level, now.Coins)] = town;

    public bool IsTaken(int level, int coins) => seen.ContainsKey((level, coins));

    /// <summary>No two states have the same level and coins, so these name one. A town at the first level is unplayed.</summary>
    public Deeds Find(string level, string coins) =>
        seen.GetValueOrDefault((int.Parse(level), int.Parse(coins, NumberStyles.AllowThousands, CultureInfo.InvariantCulture)), Deeds.None);

    /// <summary>Its player hasn't given it up for another one.</summary>
    public bool IsOwed(Deeds town) => Owed.Exists(town.IsSameTown);

    public IReadOnlySet<string> OwnersOf(Deeds town) => town.AreNone ? new HashSet<string>() : owners[town.First];

    public string PlayerOf(Deeds town) => deeds[town.Last - 1].By;

    public bool Owns(string? person, Deeds town) => person is not null && OwnersOf(town).Contains(person);

    /// <summary>Whoever plays next there is told with whom it has gone, and can ask them to sign in.</summary>
    public void TakeAlong(Deeds town) => taken.Add(town.First);

    public bool MayFetch(string person, Deeds town) => PlayerOf(town) == person || taken.Contains(town.First);

    public void Share(Deeds town, string with) => owners[town.First].Add(with);

    public Figures FiguresOf(Deeds town) => deeds[town.Last - 1].After;

    /// <summary>Its player doesn't want it back, except for what lives on in the other one. With a whole town goes what was played in it elsewhere.</summary>
    public void GiveUp(Deeds town, Deeds other) =>
        Owed.RemoveAll(x => (town.Contain(x) || x.Contain(town) && !other.IsSameTown(town)) && !other.Contain(x));

    /// <summary>One state took the place of another one, and nobody was asked. That is right where it is ahead; another town never is.</summary>
    public void Replace(Deeds town, Deeds by)
    {
        if (by.IsSameTown(town)) Outdo(town, by);
    }

    /// <summary>The same for a town that waited on a device, and met another one of its player when they came back.</summary>
    public void Outdo(Deeds town, Deeds by)
    {
        if (!by.Contain(town) && FiguresOf(by).AreAheadOf(FiguresOf(town))) GiveUp(town, by);
    }

    public string Describe(Deeds town) => town.AreNone
        ? "an unplayed town"
        : $"the town of {string.Join(" and ", OwnersOf(town))} ({FiguresOf(town)}, deeds {town.Text})";
}
