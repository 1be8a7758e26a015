using Brisvale.Builder.Walking;

namespace Brisvale.Builder.Roaming;

/// <summary>One of the player's computers.</summary>
sealed class Computer
{
    public QuietFiles Disk { get; set; } = new();

    /// <summary>On the record that lies there.</summary>
    public Book Book { get; set; } = new();

    /// <summary>On the towns that wait there while another one is played, by their names.</summary>
    public Dictionary<string, Book> Waiting { get; set; } = [];

    /// <summary>The tickets of lives that the server has given away to it, and that no record has yet.</summary>
    public HashSet<string> Lives { get; } = [];

    /// <summary>Since its last start: times that the game keeps may be other ones after that.</summary>
    public bool HasClockMoved { get; set; }

    /// <summary>What its game held when it ended; none before the first end.</summary>
    public Crashes.Belongings? Left { get; set; }
}
