using System.Globalization;
using System.Text;

namespace Brisvale.LocalServer;

/// <summary>What people call themselves, as others may see it: one line that nobody mistakes for another.</summary>
public static class Names
{
    const int Longest = 24;

    /// <summary>They count as letters or marks, and are drawn as nothing.</summary>
    static readonly (int First, int Last)[] Blanks =
        [(0x34F, 0x34F), (0x115F, 0x1160), (0x17B4, 0x17B5), (0x180B, 0x180F), (0x2800, 0x2800), (0x3164, 0x3164), (0xFE00, 0xFE0F), (0xFFA0, 0xFFA0), (0xE0100, 0xE01EF)];

    /// <summary>One form for letters that look alike, one space between words, nothing that can't be seen, and no more than its place holds.</summary>
    public static string Clean(string name)
    {
        var (clean, length) = (new StringBuilder(), 0);
        foreach (var letter in OneForm(name).EnumerateRunes())
        {
            var isSpace = Rune.IsWhiteSpace(letter);
            if (isSpace && (clean.Length == 0 || clean[^1] == ' ')) continue;
            if (++length > Longest) break;
            clean.Append(isSpace ? " " : letter.ToString());
        }

        return clean.ToString().TrimEnd();
    }

    /// <summary>Whether a new person may have it: all that they type is what others will see.</summary>
    public static bool IsFit(string name) => name != "" && name.EnumerateRunes().All(IsSeen) && Clean(name) == OneForm(name);

    /// <summary>
    /// One form for names that differ in no more than case, and in how a keyboard puts letters together. Turkish has two pairs of "i", and only
    /// a keyboard of its own begins "ışık" or "ibrahim" with the right one.
    /// </summary>
    public static string WithoutCase(string name) =>
        name.Normalize(NormalizationForm.FormKC).ToUpperInvariant().Replace('İ', 'I').Replace('ı', 'I').Replace('ẞ', 'ß');

    static string OneForm(string name) => string.Concat(name.EnumerateRunes().Where(letter => IsSeen(letter) || Rune.IsWhiteSpace(letter)))
        .Normalize(NormalizationForm.FormKC);

    static bool IsSeen(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)
        && !Blanks.Any(blank => letter.Value >= blank.First && letter.Value <= blank.Last);
}
