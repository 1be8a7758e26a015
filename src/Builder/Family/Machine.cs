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

    /// <summary>All that could be had here at the story's end.</summary>
    public List<Deeds> Found { get; } = [];

    public Folder? Copy { get; set; }
}

/// <summary>The player's folder, and what is known of it.</summary>
sealed class Folder
{
    public QuietFiles Disk { get; private init; } = new();

    public Deeds Here { get; set; } = Deeds.None;

    /// <summary>The town that had to make room when somebody signed in.</summary>
    public Deeds Before { get; set; } = Deeds.None;

    /// <summary>The towns of guests that wait in files, by their first deeds.</summary>
    public Dictionary<int, Deeds> Waiting { get; private init; } = [];

    /// <summary>Somebody has come or gone, and the game has yet to follow: a town that makes room for theirs has to come back.</summary>
    public bool IsChanging { get; set; }

    /// <summary>With which its game gets into an account without a name, where it got them.</summary>
    public Dictionary<HomeServer, (string Address, string Token)> Logins { get; private init; } = [];

    /// <summary>All that can be had with it.</summary>
    public IEnumerable<Deeds> Towns =>
        [Here, Before, .. Waiting.Values, .. Logins.Keys.Select(server => server.SaveWith(LoginTo(server))).OfType<string>().Select(save => new Deeds(save))];

    /// <summary>None for a server that has moved since then.</summary>
    public string? LoginTo(HomeServer server) => Logins.TryGetValue(server, out var login) && login.Address == server.Address ? login.Token : null;

    public Folder Copy() => new() { Disk = Disk.Copy(), Here = Here, Before = Before, IsChanging = IsChanging, Logins = new(Logins), Waiting = new(Waiting) };
}

/// <param name="Name">Also the password.</param>
/// <param name="SignsIn">Else they play on their own devices only.</param>
sealed record Person(string Name, bool SignsIn);
