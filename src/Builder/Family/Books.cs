namespace Brisvale.Builder.Households;

/// <summary>
/// What was done for whom, and which town went on in place of which. An owner is somebody's name, or "" for a computer itself. The books ask
/// nothing of the game's own history.
/// </summary>
sealed class Books
{
    readonly List<(string Owner, Figures After, Computer On)> deeds = [];

    readonly Dictionary<(int Level, int Coins), Deeds> seen = [];

    readonly HashSet<(string Owner, Deeds Town)> copies = [];

    readonly List<Choice> replaced = [];

    public int Count => deeds.Count;

    /// <returns>The town after that.</returns>
    public Deeds Play(Deeds town, string owner, Figures after, Computer on)
    {
        deeds.Add((owner, after, on));
        var next = town.With(deeds.Count);
        See(next, after);
        return next;
    }

    /// <summary>The game itself gives something now and then.</summary>
    public void See(Deeds town, Figures now)
    {
        seen[(now.Level, now.Coins)] = town;
        if (!town.AreNone) deeds[town.Last - 1] = deeds[town.Last - 1] with { After = now };
    }

    public bool IsTaken(int level, int coins) => seen.ContainsKey((level, coins));

    /// <summary>No two states have the same level and coins, so these name one. A town at the first level is unplayed.</summary>
    public Deeds Find(Figures figures) => seen.GetValueOrDefault((figures.Level, figures.Coins), Deeds.None);

    /// <summary>They begin with a copy of it. It stays its owner's, too.</summary>
    public void Copy(Deeds town, string to) => copies.Add((to, town));

    /// <summary>Whose it is, the last deed tells. What nobody has played is anybody's.</summary>
    public bool IsOf(string owner, Deeds town) => town.AreNone || deeds[town.Last - 1].Owner == owner || copies.Contains((owner, town));

    /// <summary>All that was done in the other one is in this one, or was given up for it.</summary>
    public bool GoesOnFrom(Deeds town, Deeds other) => town.Contain(other) || IsGivenUp(other, town, except: null);

    /// <summary>The same, as far as its history must tell that. What was played before or elsewhere may not have heard of it.</summary>
    public bool KnowsOf(Deeds town, Deeds other, Computer on) => town.Contain(other) || replaced.Exists(x => x.Gone.Contain(other) && town.Contain(x.By)
        && (town.FirstAfter(x.By) is var next and > 0 ? next > x.Since && deeds[next - 1].On == x.NotedOn : on == x.NotedOn));

    /// <param name="town">Another one has taken its place.</param>
    /// <param name="by">That one, or what became of it.</param>
    /// <param name="except">What was decided there doesn't count.</param>
    public bool IsGivenUp(Deeds town, Deeds by, Computer? except) => replaced.Exists(x => (except is null || x.On != except) && x.Gone.Contain(town) && by.Contain(x.By));

    /// <summary>At the first level, for a town that nobody has played.</summary>
    public Figures FiguresOf(Deeds town) => town.AreNone ? default : deeds[town.Last - 1].After;

    /// <summary>Its player has chosen so, or it was ahead. With the other one goes what that had replaced before.</summary>
    public void Replace(Deeds town, Deeds by, Computer on) =>
        replaced.AddRange([new(town, by, on, on, deeds.Count), .. replaced.FindAll(x => town.Contain(x.By)).ConvertAll(x => x with { By = by, NotedOn = on, Since = deeds.Count })]);

    /// <summary>The power has failed there: what was decided after that deed may be forgotten.</summary>
    public void Doubt(Computer on, int since) => Change(x => x.NotedOn == on && x.Since >= since ? x with { NotedOn = null } : x);

    /// <summary>Another folder is there, without what was put aside.</summary>
    public void LoseFolder(Computer of) => Change(x => x.On == of ? x with { On = null, NotedOn = null } : x);

    public string Describe(Deeds town) => town.AreNone ? "an unplayed town" : $"{Name(deeds[town.Last - 1].Owner)} town ({FiguresOf(town)}, deeds {town.Text})";

    public static string Name(string owner) => owner == "" ? "the computer's" : $"{owner}'s";

    void Change(Func<Choice, Choice> change)
    {
        for (var i = 0; i < replaced.Count; i++) replaced[i] = change(replaced[i]);
    }

    /// <summary>`On` is where that was decided, and the other one was put aside. What was played on `NotedOn` after the deed `Since` knows of it.</summary>
    readonly record struct Choice(Deeds Gone, Deeds By, Computer? On, Computer? NotedOn, int Since);
}
