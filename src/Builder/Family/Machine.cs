using System.Linq;

namespace Brisvale.Builder.Households;

/// <summary>One of the family's computers.</summary>
sealed class Machine(string name, Person owner)
{
    public string Name => name;

    public Person Owner => owner;

    public Folder Folder { get; set; } = new();

    /// <summary>The town that its game shows, as it was last seen.</summary>
    public Deeds Here => Folder.Here;

    /// <summary>How far its clock is ahead.</summary>
    public TimeSpan ClockError { get; set; }

    /// <summary>Who has played here.</summary>
    public HashSet<string> Users { get; } = [owner.Name];

    /// <summary>Who has ever signed in here. What they had then may be what somebody else plays now, as far as the device knows.</summary>
    public HashSet<string> SignedIn { get; } = [];

    /// <summary>The names and passwords with which they did. Whoever comes with another one is taken for somebody else.</summary>
    public HashSet<(string Name, string Password)> Ways { get; } = [];

    /// <summary>All that could be had here at the story's end.</summary>
    public List<Deeds> Found { get; } = [];

    public Folder? Copy { get; set; }
}

/// <summary>The player's folder, and what is known of it.</summary>
sealed record Folder
{
    public QuietFiles Disk { get; private init; } = new();

    public Deeds Here { get; set; } = Deeds.None;

    /// <summary>The town that had to make room when somebody signed in.</summary>
    public Deeds Before { get; set; } = Deeds.None;

    /// <summary>The towns of guests that wait in files, by their first deeds.</summary>
    public Dictionary<int, Deeds> Waiting { get; private init; } = [];

    /// <summary>Somebody has come or gone, and the game has yet to follow: a town that makes room for theirs has to come back.</summary>
    public bool IsChanging { get; set; }

    /// <summary>The town here has come with somebody who signed in, and goes with them.</summary>
    public bool IsVisited { get; set; }

    /// <summary>Nobody had played here when they came, so they say what stays.</summary>
    public bool WasEmpty { get; set; }

    /// <summary>The towns that were begun here, by their first deeds.</summary>
    public HashSet<int> Begun { get; } = [];

    /// <summary>Who was signed in when its game got through a login last: after a lost reply, it doesn't know whose town it has.</summary>
    public string? LastIn { get; set; }

    /// <summary>Who has signed in last without a server, where everybody has the same id.</summary>
    public string? LastAlone { get; set; }

    /// <summary>The town here may have begun as the unplayed one that was here. Then it may stay without a question.</summary>
    public bool IsAtHome { get; set; }

    /// <summary>Its record was brought here alone, and hasn't met what the server has for this computer.</summary>
    public bool IsBrought { get; set; }

    /// <summary>It was put back, or comes from another device.</summary>
    public bool IsCopy { get; private init; }

    /// <summary>A town's file was damaged: whose that was can't be told, so it stays after a removal.</summary>
    public bool HasDamagedTown { get; set; }

    /// <summary>The player has switched the sound off.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>Who has closed the game at a question, on which server, and whether they are signed in after that; null where either is right.</summary>
    public (string Who, string Server, bool? IsIn)? LeftOpen { get; set; }

    /// <summary>With which its game gets into an account without a name, where it got them.</summary>
    public Dictionary<HomeServer, (string Address, string Token)> Logins { get; private init; } = [];

    /// <summary>The same for the town that had to make room.</summary>
    public Dictionary<HomeServer, (string Address, string Token)> LoginsBefore { get; set; } = [];

    /// <summary>The paths of the files in which towns wait.</summary>
    public string[] TownFiles => Array.FindAll(Disk.FilesIn(Disk.Persistent), static path => path.Contains("/town-"));

    /// <summary>Who is here is a guest in somebody's town, maybe one that only the server has.</summary>
    public bool HasHost => IsVisited && (!WasEmpty || SavesWith(LoginsBefore).Any(static x => !x.AreNone));

    /// <summary>All that can be had with it.</summary>
    public IEnumerable<Deeds> Towns => [Here, Before, .. Waiting.Values, .. SavesWith(Logins), .. SavesWith(LoginsBefore)];

    /// <summary>None for a server that has moved since then.</summary>
    public string? LoginTo(HomeServer server) => TokenFor(server, Logins);

    /// <summary>Who plays here next has what is there now.</summary>
    public void EndVisit() => (IsChanging, IsVisited, Before, LoginsBefore) = (false, false, Deeds.None, []);

    public Folder Copy() => this with { IsCopy = true, Disk = Disk.Copy(), Waiting = new(Waiting), Logins = new(Logins), LoginsBefore = new(LoginsBefore) };

    static string? TokenFor(HomeServer server, Dictionary<HomeServer, (string Address, string Token)> logins) =>
        logins.TryGetValue(server, out var login) && login.Address == server.Address ? login.Token : null;

    static IEnumerable<Deeds> SavesWith(Dictionary<HomeServer, (string Address, string Token)> logins) =>
        logins.Keys.Select(server => server.SaveWith(TokenFor(server, logins))).OfType<string>().Select(static save => new Deeds(save));
}

/// <param name="Name">What they are called at home.</param>
/// <param name="SignsIn">Else they play on their own devices only.</param>
sealed record Person(string Name, bool SignsIn);
