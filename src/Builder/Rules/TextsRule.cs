/*
 * Checks texts from two sides: the language sheets themselves, and the places that name a key.
 * Check goes through the sheets first, then the templates and scenes, then fields that hold keys,
 * and last the goals of the levels. CheckKeys and the goals ask for a text in one certain sheet,
 * while CheckFields accepts a key from any English sheet. Broken XML is reported only for sheets;
 * elsewhere Parse gives null and the file is passed over.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Every language sheet can be read, its plural forms are patterns, its numbers look like the game's own, and every text that a template or a goal names is there; none is written in a template.</summary>
sealed partial class TextsRule : Rule
{
    // They speak English only.
    static readonly string[] Tools = ["/editor/", "/debug/", "/bot.xml"];

    /// <summary>The sheets in whose texts the player's name takes its place.</summary>
    static readonly string[] Personal = [Constants.LOCALIZATION_SHEET_DIALOGUES, Constants.LOCALIZATION_SHEET_PHRASES, Constants.LOCALIZATION_SHEET_MAILS];

    /// <summary>One for each form that English has.</summary>
    static readonly string[] Counts = ["1", "2"];

    public override IEnumerable<ContentError> Check()
    {
        foreach (var file in ContentFiles.List("resources/Languages", ".xml"))
            if (Path.GetFileNameWithoutExtension(file).Contains('_'))
                foreach (var error in CheckSheet(file))
                    yield return error;

        foreach (var file in ContentFiles.List("templates", ".xml").Concat(ContentFiles.List("scenes", ".xml")))
            foreach (var error in CheckKeys(file))
                yield return error;

        // Read once for all the files below, since it goes through the English sheets each time.
        var known = TextKeysInCodeRule.ReadKnown();
        foreach (var file in new[] { "templates", "scenes", "resources/UI" }.SelectMany(folder => ContentFiles.List(folder, ".xml")))
            foreach (var error in CheckFields(file, known))
                yield return error;

        // The numbers 1 and 2 pick the key of each English form. Distinct keeps a key that serves
        // both from being reported twice.
        foreach (var goal in ResourceManager.GetTaskSettings()?.taskDatas ?? [])
            foreach (var key in Counts.Select(count => Language.CurrentPf.GetPluralizedKey(goal.localizationKey, count)).Distinct())
                if (!Language.Has(key, Constants.LOCALIZATION_SHEET_MATCH3))
                    yield return new ContentError("resources/Match3/TaskDataBase.xml", 0, $"the sheet \"{Constants.LOCALIZATION_SHEET_MATCH3}\" has no text \"{key}\"");
    }

    /// <summary>A field whose name ends so holds the key of a text, or several.</summary>
    static IEnumerable<ContentError> CheckFields(string file, HashSet<string> known) =>
        from field in Parse(file)?.Descendants().Attributes() ?? []
        where field.Name.LocalName.EndsWith("TextKey") || field.Name.LocalName.EndsWith("Keys")
        from key in field.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        where !known.Contains(key)
        select new ContentError(file, ((IXmlLineInfo)field).LineNumber, $"{field.Name}: no language sheet has a text \"{key}\"");

    /// <summary>
    /// Collects into a list, because yield return can't stand in a try with a catch. What was found
    /// before an XmlException is kept.
    /// </summary>
    static List<ContentError> CheckSheet(string file)
    {
        var errors = new List<ContentError>();
        try
        {
            // The first entry with a key stands, and each further one is reported at its own line.
            foreach (var twins in XDocument.Parse(Text(file), LoadOptions.SetLineInfo).Descendants("entry").GroupBy(entry => entry.FirstAttribute?.Value))
                errors.AddRange(twins.Skip(1).Select(twin => new ContentError(file, ((IXmlLineInfo)twin).LineNumber, $"the text \"{twins.Key}\" is there already")));
            var isPersonal = Array.Exists(Personal, sheet => file.EndsWith($"_{sheet}.xml"));
            // A text gets one kind of fault at most: a wrong use of the player's name hides the
            // later checks until it is mended.
            foreach (var (key, text) in LanguageSheet.Read(Text(file)))
                if (PlayersName.Fault(text, isPersonal) is { } fault) errors.Add(new ContentError(file, LineOf(file, key), $"the text \"{key}\": {fault}"));
                else if (key == Constants.LOCALIZATION_SERVICE_KEY_PLURAL_FORMS)
                    errors.AddRange(text.Split(';')
                        .Where(p => !IsPattern(p))
                        .Select(p => new ContentError(file, 0, $"\"{p}\" is no pattern for a plural form")));
                else if (Path.GetFileName(file).StartsWith("EN_") && BareThousands().Match(text) is { Success: true } number)
                    errors.Add(new ContentError(file, LineOf(file, key), $"the text \"{key}\" has \"{number}\": thousands have a comma"));
        }
        catch (XmlException e)
        {
            errors.Add(new ContentError(file, e.LineNumber, e.Message));
        }
        return errors;
    }

    static IEnumerable<ContentError> CheckKeys(string file)
    {
        // What is no XML at all has been named when the templates were read.
        if (Parse(file) is not { } xml) yield break;
        // Only templates are held to this, not scenes. A label with "OK" is reported; "x3" has a
        // single letter and passes, as does anything that begins with #.
        if (file.StartsWith("templates/") && !Tools.Any(file.Contains))
            foreach (var text in xml.Descendants(nameof(Label)).Attributes("text").Concat(xml.Descendants(nameof(Label)).Attributes("Text")))
                if (text.Value.Count(char.IsLetter) > 1 && !text.Value.StartsWith('#'))
                    yield return new ContentError(file, ((IXmlLineInfo)text).LineNumber, $"\"{text.Value}\" belongs in a language sheet");

        foreach (var element in xml.Descendants(nameof(TMPLocalize)))
        {
            // An element without a textKey is passed over here. Without a sheetTitle the key is
            // looked for in the common sheet.
            if (element.Attribute("textKey") is not { } key) continue;
            var sheet = (string?)element.Attribute("sheetTitle") ?? Constants.LOCALIZATION_SHEET_COMMON;
            if (!Language.Has(key.Value, sheet))
                yield return new ContentError(file, ((IXmlLineInfo)key).LineNumber, $"the sheet \"{sheet}\" has no text \"{key.Value}\"");
        }
    }

    static XDocument? Parse(string file)
    {
        try
        {
            return XDocument.Parse(Text(file), LoadOptions.SetLineInfo);
        }
        catch (XmlException)
        {
            return null;
        }
    }

    static string Text(string file) => Assets.Load<TextAsset>(file)!.Text;

    /// <summary>
    /// The constructor of Regex throws an ArgumentException on a bad pattern. An empty one is
    /// valid, so a semicolon at the end of the plural forms does no harm here.
    /// </summary>
    static bool IsPattern(string text)
    {
        try
        {
            _ = new Regex(text);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    /// <summary>
    /// Finds "1000" and "10 000", but not "1,000": the comma leaves no four digits in a row and no
    /// space before three.
    /// </summary>
    [GeneratedRegex(@"\d{4,}|\d+\s\d{3}(?!\d)")]
    private static partial Regex BareThousands();
}
