/*
 * Gathers generated texts by sheet and merges them into the written English sheets.
 * Generation.RunAll calls WriteAll after the last generator, as texts added later would reach no
 * file.
 */
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>What generators add to the English sheets. Such a sheet is built of its written file and these entries.</summary>
sealed class GeneratedTexts
{
    public const string Folder = "resources/Languages/";

    readonly SortedDictionary<string, OrderedDictionary<string, string>> sheets = new(StringComparer.Ordinal);

    public void Add(string sheet, string key, string text)
    {
        if (!sheets.TryGetValue(sheet, out var entries)) sheets[sheet] = entries = [];
        // A key added twice keeps its first position but takes the later text.
        entries[key] = text;
    }

    public void WriteAll(Generation work)
    {
        foreach (var (sheet, entries) in sheets)
        {
            var name = $"{Folder}EN_{sheet}.xml";
            // Null also comes from broken XML, already reported by ReadXml; the sheet then holds
            // generated entries alone.
            var written = work.ReadXml(name) ?? new XElement("entries");
            foreach (var twin in written.Elements().Where(x => entries.ContainsKey((string?)x.Attribute("name") ?? "")))
                work.Fault(name, twin, $"the text \"{twin.Attribute("name")!.Value}\" is generated too");
            written.Add(entries.Select(x => new XElement("entry", new XAttribute("name", x.Key), x.Value)));
            work.Write(name, written);
        }
    }
}
