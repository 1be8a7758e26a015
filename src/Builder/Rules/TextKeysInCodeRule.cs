using System.Linq;
using System.Text.RegularExpressions;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Where code asks for a text by a key that is written out, some sheet has it.</summary>
sealed partial class TextKeysInCodeRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        var known = ReadKnown();
        return GameCode.Read().SelectMany(code => Find(code.Text)
            .Where(text => !known.Contains(text.Key) && !known.Contains(text.Key + ".pf0"))
            .Select(text => new ContentError(code.File, text.Line, $"no language sheet has a text \"{text.Key}\"")));
    }

    /// <summary>The keys that C# code writes out, and their lines. One that is put together of several parts isn't among them.</summary>
    public static IEnumerable<(int Line, string Key)> Find(string code) =>
        from call in Call().Matches(code)
        let key = call.Groups["key"]
        where !key.Value.Contains('+') && !key.Value.Contains('$')
        from text in Literal().Matches(key.Value)
        select (GameCode.LineAt(code, key.Index + text.Index), text.Groups[1].Value);

    /// <summary>The keys of all English sheets.</summary>
    public static HashSet<string> ReadKnown() => ContentFiles.List("resources/Languages", ".xml").Where(file => file.Contains("/EN_"))
        .SelectMany(file => Entries(file).Select(entry => entry.Key)).ToHashSet();

    static IEnumerable<(string Key, string Text)> Entries(string file)
    {
        try
        {
            return [.. LanguageSheet.Read(Assets.Load<TextAsset>(file)!.Text)];
        }
        catch (System.Xml.XmlException)
        {
            // Named by the rule on texts.
            return [];
        }
    }

    // Language itself, and the classes that ask it for one sheet.
    [GeneratedRegex(@"\b(Language|\w+Texts)\.(Get|Count|Format)\((?<key>[^,()]*)")]
    private static partial Regex Call();

    [GeneratedRegex("\"([^\"]+)\"")]
    private static partial Regex Literal();
}
