using System.IO;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Changes single places in files that people write too. Every other line stays as it is.</summary>
static class SettingsText
{
    const string NoRecords = "<root>\n  <LevelGroupData>\n  </LevelGroupData>\n</root>\n";
    const string Mark = "\uFEFF";

    /// <summary>Writes the record of one level over its old one, or behind the last of its series.</summary>
    public static string PutRecord(string? file, LevelSeries series, LevelBalance record)
    {
        var (mark, text) = file?.StartsWith(Mark) == true ? (Mark, file[1..]) : ("", file ?? NoRecords);
        var records = Parse(text).Descendants("LevelGroup")
            .Where(group => (string?)group.Attribute("type") == $"{series.Type}" && (string?)group.Attribute("key") == series.Key)
            .Elements("LevelData").Elements("level").ToList();
        var line = Write(record);
        if (records.Find(old => (string?)old.Attribute("file") == record.levelId) is { } known)
            return mark + text[..StartOf(known, text)] + line + text[EndOf(known, text)..];
        if (records is [.., var last]) return mark + PutBehind(last, text, line);

        var group = $"  <LevelGroup type=\"{series.Type}\" key=\"{series.Key}\">\n      <LevelData>\n        {line}\n      </LevelData>\n    </LevelGroup>\n  ";
        return mark + text.Insert(text.LastIndexOf("</LevelGroupData>", StringComparison.Ordinal), group);
    }

    /// <summary>A new last level of the main series is offered from now on.</summary>
    public static string RaiseGeneralLimits(string text, int level) =>
        Raise(Raise(text, "MaxLevelLimit=\"", level), "AbLevels=\"", level + 1);

    /// <summary>A new last level of that series is offered from now on, in the settings that count the levels of each.</summary>
    public static string RaiseSeriesLimit(string text, LevelSeries series, int level) =>
        Raise(text, $"<item type=\"{series.Type}\" key=\"{series.Key}\" level=\"", level + 1);

    /// <summary>Who keeps losing that level of the main series is offered what the others offer. Only behind the entry of the level before.</summary>
    public static string AddBoosterOffer(string text, int level)
    {
        var offers = Parse(text).Descendants("item").Where(list => (string?)list.Attribute("key") == LevelSeries.Main.Key).Elements("value").Elements("item");
        return offers.LastOrDefault() is { } last && (int?)last.Attribute("level") == level - 1 ? PutBehind(last, text, $"<item level=\"{level}\" byDefault=\"true\" />") : text;
    }

    /// <summary>Only where the number is the one before.</summary>
    static string Raise(string text, string before, int number) =>
        Regex.Replace(text, $@"({Regex.Escape(before)}){number - 1}(?=\D)", $"${{1}}{number}");

    static string Write(LevelBalance record)
    {
        using var memory = new MemoryStream();
        XmlRecords.Write(memory, record);
        memory.Position = 0;
        var element = XmlFile.Load(memory);
        element.Name = "level";
        element.Attributes().Where(x => x.IsNamespaceDeclaration).Remove();
        return element.ToString(SaveOptions.DisableFormatting);
    }

    static XElement Parse(string text) => XmlFile.Load(new MemoryStream(Encoding.UTF8.GetBytes(text)));

    /// <summary>On a line of its own that begins where the line of the other one does.</summary>
    static string PutBehind(XElement other, string text, string line)
    {
        var end = EndOf(other, text);
        var start = text.LastIndexOf('\n', StartOf(other, text));
        return text[..end] + (start < 0 ? "" : text[start..text.IndexOf('<', start)]) + line + text[end..];
    }

    static int StartOf(XElement element, string text)
    {
        var place = (IXmlLineInfo)element;
        var line = 0;
        for (var n = 1; n < place.LineNumber; n++) line = text.IndexOf('\n', line) + 1;
        // It names the first letter of the tag.
        return line + place.LinePosition - 2;
    }

    static int EndOf(XElement element, string text)
    {
        var end = element.IsEmpty ? "/>" : $"</{element.Name}>";
        return text.IndexOf(end, StartOf(element, text), StringComparison.Ordinal) + end.Length;
    }
}
