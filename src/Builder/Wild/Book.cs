namespace Brisvale.Builder.Roaming;

/// <summary>What the player wrote down about one record. It goes where the record goes: to the server, and to another device.</summary>
sealed class Book
{
    /// <summary>At the last moment that counts; none for a record that hasn't been played with.</summary>
    public Goods? Stored { get; set; }

    /// <summary>What decides between two records that both went on.</summary>
    public (int Level, int Coins) Figures { get; set; }

    /// <summary>By the clock of the device.</summary>
    public DateTime StoredAt { get; set; }

    /// <summary>A new player's first file counts as none.</summary>
    public bool IsPlayed => StoredAt > DateTime.UnixEpoch;

    /// <summary>Those runs of the contest that have paid, by the time that the game notes with the prize. A clock that was turned begins others.</summary>
    public HashSet<(int Noted, int ClockTurns)> Contests { get; private init; } = [];

    /// <summary>The first days of the seasons that have begun.</summary>
    public HashSet<(string Id, DateTime Start)> Seasons { get; private init; } = [];

    /// <summary>The one that is on, or was last.</summary>
    public Dictionary<string, DateTime> SeasonNow { get; private init; } = [];

    public List<(string Season, int Level)> SeasonGifts { get; private init; } = [];

    /// <summary>How often each button has given something, by the day and the clock that it went by.</summary>
    public Dictionary<(string Button, DateTime Day, int ClockTurns), int> Taken { get; private init; } = [];

    /// <summary>As the game names it.</summary>
    public string Town { get; set; } = "";

    /// <summary>All that has come and gone, by number: a record with all of another one's has gone on from it.</summary>
    public HashSet<int> Changes { get; private init; } = [];

    /// <summary>The uploads that are earlier states of this record.</summary>
    public HashSet<int> Uploads { get; private init; } = [];

    /// <summary>An older save may hold other stars than were won in it.</summary>
    public int? StarsAtFirst { get; set; }

    /// <summary>The gift for coming back after days has to come, or it is a matter of minutes.</summary>
    public bool IsWelcomeOwed { get; set; }

    public bool MayBeWelcomed { get; set; }

    /// <summary>The coins for signing in come once.</summary>
    public bool HasSignedIn { get; set; }

    /// <summary>The tickets of friends' lives.</summary>
    public HashSet<string> Lives { get; private init; } = [];

    /// <summary>Who came by the player's code and has said thanks.</summary>
    public int Guests { get; set; }

    /// <summary>That of a friend, once.</summary>
    public bool HasEnteredCode { get; set; }

    public Book Copy() => new()
    {
        Stored = Stored,
        Figures = Figures,
        StoredAt = StoredAt,
        Contests = [.. Contests],
        Seasons = [.. Seasons],
        SeasonNow = new(SeasonNow),
        SeasonGifts = [.. SeasonGifts],
        Taken = new(Taken),
        Uploads = [.. Uploads],
        Changes = [.. Changes],
        Town = Town,
        StarsAtFirst = StarsAtFirst,
        IsWelcomeOwed = IsWelcomeOwed,
        MayBeWelcomed = MayBeWelcomed,
        HasSignedIn = HasSignedIn,
        Lives = [.. Lives],
        Guests = Guests,
        HasEnteredCode = HasEnteredCode,
    };
}
