using System.Linq;
using System.Text.RegularExpressions;

namespace Brisvale.Builder;

/// <summary>What a player reads lies in the language sheets: no code writes words of its own on a label, or hands a sentence on.</summary>
sealed partial class TextsInCodeRule : Rule
{
    // Nobody meets these in the game.
    static readonly string[] ForDevelopers = ["Debug", "Editor", "Bot"];

    public override IEnumerable<ContentError> Check() => GameCode.Read(except: ForDevelopers)
        .SelectMany(code => Find(code.Text).Select(fault => new ContentError(code.File, fault.Line, $"{fault.Text} belongs in a language sheet")));

    /// <summary>The texts in C# code that a player would read, and their lines.</summary>
    public static IEnumerable<(int Line, string Text)> Find(string code)
    {
        var onLabels = Shown().Matches(code).SelectMany(label => Literal().Matches(Call().Replace(label.Groups["value"].Value, "")), (label, text) => (label.Index, text.Value));
        return onLabels.Concat(Sentence().Matches(code).Select(text => (text.Index, text.Value)))
            .Where(text => Word().IsMatch(Place().Replace(text.Value, "")))
            .DistinctBy(text => text.Value)
            .Select(text => (GameCode.LineAt(code, text.Index), text.Value));
    }

    // What a label or the hint of a window is set to.
    [GeneratedRegex(@"\b(Text|Hint)\)? = (?<value>[^;]*);")]
    private static partial Regex Shown();

    // With what it is called: keys and formats.
    [GeneratedRegex(@"\w\((?>[^()]+|(?<open>\()|(?<-open>\)))*(?(open)(?!))\)")]
    private static partial Regex Call();

    [GeneratedRegex("""
        \$?"[^"\n]*"
        """)]
    private static partial Regex Literal();

    // In a line that isn't for the log.
    [GeneratedRegex("""
        (?<!(Log\.|Exception\(|//)[^\n]*)"[A-Z][^"\n]* [^"\n]* [^"\n]*[.!?]"
        """)]
    private static partial Regex Sentence();

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex("[A-Za-z]{2}")]
    private static partial Regex Word();
}
