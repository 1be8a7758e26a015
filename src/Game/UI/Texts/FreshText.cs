using System.Linq;

namespace Brisvale.Game;

/// <summary>Keeps a text from coming twice in a row where there are several.</summary>
public static class FreshText
{
    /// <summary>
    /// The key of a text that wasn't read yet, else of the one that was read longest ago, also before the game was closed. Of many it is one of
    /// the oldest few, else they would come in the same order for ever.
    /// </summary>
    /// <param name="keys">At least one.</param>
    /// <param name="memory">The preference that remembers what was read.</param>
    public static string Draw(string[] keys, string memory)
    {
        var read = Prefs.Text(memory).Split(' ').ToList();
        var unread = Array.FindAll(keys, x => !read.Contains(x));
        var fresh = unread.Length > 0 ? unread : keys.OrderBy(read.IndexOf).Take(Math.Max(1, keys.Length / 4)).ToArray();
        var chosen = fresh[Rand.Looks.Int(0, fresh.Length)];
        read.Remove(chosen);
        Prefs.Set(memory, string.Join(' ', [.. read, chosen]));
        return chosen;
    }
}
