using System.Linq;
using System.Text.RegularExpressions;

namespace Brisvale.Builder;

/// <summary>The game asks for every member of its JSON files; one that is misspelt would be passed over.</summary>
sealed partial class JsonMembersRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        var asked = GameCode.Read().SelectMany(code => Words().Matches(code.Text).Select(text => text.Value)).ToHashSet();
        // Snapshots of saves and lists of packs lie in folders.
        return asked.Count == 0 ? [] : ContentFiles.List("resources", ".json").Where(file => file.Count('/') == 1)
            .SelectMany(file => Find(Assets.Load<TextAsset>(file)!.Text, asked)
                .Select(member => new ContentError(file, member.Line, $"the game knows no member \"{member.Name}\"")));
    }

    /// <summary>The members of that text that aren't among the known words, and their lines.</summary>
    public static IEnumerable<(int Line, string Name)> Find(string json, HashSet<string> known) =>
        Member().Matches(json).Where(member => !known.Contains(member.Groups[1].Value))
            .Select(member => (GameCode.LineAt(json, member.Index), member.Groups[1].Value));

    [GeneratedRegex("""(?<=")[^"\n]+(?=")""")]
    private static partial Regex Words();

    // A price may have the store's name behind a dollar sign.
    [GeneratedRegex("""
        "\$?([^"\n]+)"\s*:
        """)]
    private static partial Regex Member();
}
