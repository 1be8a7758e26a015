using System.IO;
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Which files of resources/ go into one pack, and where they lie in it.</summary>
/// <param name="Name">Empty for those that go into none.</param>
/// <param name="Holds">Beginnings of paths; "*" is every one.</param>
/// <param name="From">Cut off a path's beginning.</param>
/// <param name="At">Put in its place.</param>
sealed record PackPlan(string Name, string[] Holds, string From, string At)
{
    public const string File = "packs.xml";

    /// <exception cref="System.Xml.XmlException">It is no XML.</exception>
    public static List<PackPlan> Read(byte[] xml) =>
    [
        .. XDocument.Load(new MemoryStream(xml)).Root!.Elements().Select(x => new PackPlan(
            (string?)x.Attribute("name") ?? "",
            ((string?)x.Attribute("holds") ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries),
            (string?)x.Attribute("from") ?? "",
            (string?)x.Attribute("at") ?? Bundle.Resources)),
    ];

    public bool Takes(string path) => Holds.Any(start => start == "*" || path.StartsWith(start, StringComparison.OrdinalIgnoreCase));

    public string Place(string path) => At + (path.StartsWith(From, StringComparison.OrdinalIgnoreCase) ? path[From.Length..] : path);
}
