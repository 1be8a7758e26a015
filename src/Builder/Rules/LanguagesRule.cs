/*
 * Compares the text files of each other language with the English ones, title by title. Needed
 * turns the English keys into those that the language must have, by its number of plural forms,
 * and Keys reads what is there. Each file gets at most one error, with the count and the first
 * missing key.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>A language has all texts that English has, each in the forms that its own numbers need.</summary>
sealed partial class LanguagesRule : Rule
{
    const string Folder = "resources/Languages/", English = "EN_";

    public override IEnumerable<ContentError> Check()
    {
        var files = ContentFiles.List("resources/Languages", ".xml").ToHashSet();
        var titles = files.Select(file => Path.GetFileNameWithoutExtension(file)).Where(name => name.StartsWith(English)).Select(name => name[English.Length..]).Order().ToList();
        // One file is enough for a language to count; from then on a file it lacks is reported
        // with all its texts missing.
        foreach (var language in Enum.GetValues<LanguageCode>().Where(code => code != LanguageCode.EN && titles.Exists(title => files.Contains(FileOf(code, title)))))
        {
            // One form more than there are entries between semicolons: "a;b" makes three, and a
            // missing or empty entry makes two.
            var forms = Keys(FileOf(language, Constants.LOCALIZATION_SHEET_COMMON)).GetValueOrDefault(Constants.LOCALIZATION_SERVICE_KEY_PLURAL_FORMS, "").Split(';').Length + 1;
            foreach (var title in titles)
            {
                var there = Keys(FileOf(language, title));
                var missing = Needed(Keys(FileOf(LanguageCode.EN, title)).Keys, forms).Where(key => !there.ContainsKey(key)).ToList();
                if (missing.Count > 0) yield return new ContentError(FileOf(language, title), 0, $"{missing.Count} texts are missing, the first is \"{missing[0]}\"");
            }
        }
    }

    static string FileOf(LanguageCode language, string title) => $"{Folder}{language}_{title}.xml";

    /// <summary>
    /// With three forms, X.pf0 and X.pf1 each become X.pf0 to X.pf2, and Distinct drops the
    /// repeats.
    /// </summary>
    static IEnumerable<string> Needed(IEnumerable<string> english, int forms) => english
        .SelectMany(key => Form().IsMatch(key) ? Enumerable.Range(0, forms).Select(form => Form().Replace(key, $".pf{form}")) : [key])
        .Distinct();

    /// <summary>None without the file; one that is no XML has been named by the rule on texts.</summary>
    static Dictionary<string, string> Keys(string file)
    {
        try
        {
            // The first of several equal keys is kept, as ToDictionary would throw on a second.
            return Assets.Load<TextAsset>(file) is { } sheet ? LanguageSheet.Read(sheet.Text).DistinctBy(entry => entry.Key).ToDictionary(entry => entry.Key, entry => entry.Text) : [];
        }
        catch (XmlException)
        {
            return [];
        }
    }

    [GeneratedRegex(@"\.pf\d+$")]
    private static partial Regex Form();
}
