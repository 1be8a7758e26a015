using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>In every language, a text has places only for the values that the code gives it: {0} for the first one, {1} for the second.</summary>
sealed partial class TextValuesRule : Rule
{
    /// <summary>The assets of offers name it, so no code writes out that it gets a price.</summary>
    const string OfferButton = "Button.Price";

    public override IEnumerable<ContentError> Check()
    {
        var calls = GameCode.Read().SelectMany(code => FindCalls(code.Text)).ToList();
        if (calls.Count == 0) yield break;
        foreach (var file in ContentFiles.List("resources/Languages", ".xml").Where(file => Path.GetFileNameWithoutExtension(file).Contains('_')))
        {
            var sheet = Assets.Load<TextAsset>(file)!.Text;
            foreach (var (key, text) in LanguageSheet.Read(sheet))
                if (Fault(text, CountOf(key, calls)) is { } fault)
                    yield return new ContentError(file, LineOf(file, key), $"the text \"{key}\" {fault}");
        }
    }

    /// <summary>Where C# code puts values into texts: a pattern for their keys, and how many values.</summary>
    public static IEnumerable<(Regex Keys, int Count)> FindCalls(string code) =>
        from call in Call().Matches(code)
        let arguments = Arguments(code, call.Index + call.Length)
        // A sheet of its own is no value; "Count" and the plural forms put in the number by which they choose.
        let count = call.Groups["sheet"].Success ? arguments.Count - 2 : arguments.Count - 1
        where count > 0
        from key in Literal().Matches(arguments[0])
        select (new Regex($"^{Part().Replace(Regex.Escape(key.Groups["text"].Value), ".+")}{(key.Groups["more"].Success ? ".+" : "")}$"), count);

    /// <summary>What is wrong with a text that gets so many values; null when nothing is.</summary>
    public static string? Fault(string text, int values)
    {
        // Nobody formats it, so a brace is a brace.
        if (values == 0) return Place().IsMatch(text) ? "has a place for a value, and no call of Language.Format, RewardTexts.Get or the like writes out its key with one" : null;
        try
        {
            _ = string.Format(text, [.. Enumerable.Repeat((object)1, values)]);
            return null;
        }
        catch (FormatException)
        {
            return $"can't take its {(values == 1 ? "value: it has only {0}" : $"{values} values: they are {{0}} to {{{values - 1}}}")}";
        }
    }

    /// <summary>Who names the text itself knows better than who puts its key together.</summary>
    static int CountOf(string key, List<(Regex Keys, int Count)> calls)
    {
        // Plural forms are chosen by a number, and get it.
        if (key == OfferButton || Plural().IsMatch(key)) return 1;
        var counts = calls.Where(call => call.Keys.IsMatch(key)).OrderBy(call => call.Keys.ToString().Contains(".+")).ThenBy(call => call.Count).Select(call => call.Count);
        return counts.FirstOrDefault();
    }

    /// <summary>Those of the call whose bracket was opened there.</summary>
    static List<string> Arguments(string code, int start)
    {
        var found = new List<string>();
        var isText = false;
        for (int at = start, depth = 0; at < code.Length; at++)
        {
            if (code[at] == '"' && code[at - 1] != '\\') isText = !isText;
            if (isText) continue;
            if (code[at] is '(' or '[' or '{') depth++;
            var isEnd = code[at] is ')' or ']' or '}' && --depth < 0;
            if (!isEnd && (code[at] != ',' || depth > 0)) continue;
            found.Add(code[start..at]);
            start = at + 1;
            if (isEnd) break;
        }

        return found;
    }

    [GeneratedRegex(@"\b((?<sheet>Language\.Format)|\w+Texts\.(Get|Count))\(")]
    private static partial Regex Call();

    [GeneratedRegex("""
        "(?<text>[^"]+)"(?<more>\s*\+)?
        """)]
    private static partial Regex Literal();

    // Of an interpolated key, as it looks when it is escaped.
    [GeneratedRegex(@"\\\{[^}]*}")]
    private static partial Regex Part();

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();

    [GeneratedRegex(@"\.pf\d+$")]
    private static partial Regex Plural();
}
