using System.Text.RegularExpressions;

namespace Brisvale.Builder;

/// <summary>%name% in a text. Any other percent sign belongs to a number, and braces hold one; players would read the rest as it stands.</summary>
static partial class PlayersName
{
    const string Word = "%name%";

    /// <param name="text">Of one language.</param>
    /// <param name="isKnown">Where it is shown, the name takes its place.</param>
    /// <returns>null when nothing is wrong.</returns>
    public static string? Fault(string text, bool isKnown)
    {
        foreach (var found in Signs().EnumerateMatches(text))
            if (text.Substring(found.Index, found.Length) is var sign && !(isKnown && sign == Word))
                return $"\"{sign}\" would be read as it stands{(isKnown ? $": the player's name is {Word}" : "")}";
        return null;
    }

    [GeneratedRegex(@"(?<![\d}]\s?)%(\w*%)?|\{[^\W\d]\w*\}")]
    private static partial Regex Signs();
}
