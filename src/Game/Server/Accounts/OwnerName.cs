namespace Brisvale.Game;

/// <summary>The name with which somebody signs in, and whose town is theirs by it. Players write theirs as they like.</summary>
public static class OwnerName
{
    /// <summary>
    /// One for all ways to write a name that a server takes for the same: only a Turkish keyboard begins "ışık" or "ibrahim" with the right letter, and
    /// some put a no-break space between words.
    /// </summary>
    public static string Plain(string name) => name.ToUpperInvariant().Replace('İ', 'I').Replace('ı', 'I').Replace('ẞ', 'ß').Replace('\u00a0', ' ');

    public static bool IsSame(string one, string other) => Plain(one) == Plain(other);
}
