using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>
/// Templates and scenes have names of their own, and so has whatever stands side by side in a file: whoever asks for a name that is there
/// twice only gets one of them. What tells the records of a data asset apart, their classes say: <see cref="UniqueAttribute"/>.
/// </summary>
sealed class NamesRule : Rule
{
    public override IEnumerable<ContentError> Check() =>
        from folder in new[] { "templates", "scenes", "machines", "sounds", ContentFiles.Pictures }
        from twins in ContentFiles.List(folder, ".xml")
            .SelectMany(file => XDocument.Parse(Assets.Load<TextAsset>(file)!.Text, LoadOptions.SetLineInfo).Descendants().Select(x => (File: file, Xml: x, Name: (string?)x.Attribute("name"))))
            .Where(x => x.Name is not null)
            .GroupBy(x => (OwnerOf(x.Xml), KindOf(x.Xml), x.Name!.ToLowerInvariant()))
        from twin in twins.Skip(1)
        select new ContentError(twin.File, LineOf(twin.Xml), $"the name \"{twin.Name}\" is there already, in {twins.First().File}({LineOf(twins.First().Xml)})");

    /// <summary>None for those that all files know.</summary>
    static XElement? OwnerOf(XElement x) => x.Parent is { Name.LocalName: not "Templates" } owner ? owner : null;

    static string KindOf(XElement x) => x.Name.LocalName is "Ui" or "Use" ? "Object" : x.Name.LocalName;

    static int LineOf(IXmlLineInfo place) => place.LineNumber;
}
