using System.IO;
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Which files go into one pack, and where they lie in it.</summary>
/// <param name="Name">Empty for those that go into none.</param>
/// <param name="Holds">Beginnings of paths below resources/; "*" is every one.</param>
/// <param name="From">Cut off a path's beginning.</param>
/// <param name="At">Put in its place.</param>
/// <param name="Templates">Beginnings of paths below templates/.</param>
sealed record PackPlan(string Name, string[] Holds, string From, string At, string[] Templates)
{
    public const string File = "packs.xml";

    const string Resources = "resources/", OwnFolders = Resources + AssetBundlesLoader.PackFolders;

    /// <summary>One for each folder that is a pack by itself, and those of the file.</summary>
    /// <param name="xml">The file.</param>
    /// <param name="content">All paths below content/.</param>
    /// <exception cref="System.Xml.XmlException">It is no XML.</exception>
    public static List<PackPlan> Read(byte[] xml, IEnumerable<string> content) =>
    [
        .. content.Where(path => path.StartsWith(OwnFolders)).Select(path => path[OwnFolders.Length..].Split('/')[0]).Distinct().Select(OfFolder),
        .. XDocument.Load(new MemoryStream(xml)).Root!.Elements().Select(x => new PackPlan(
            (string?)x.Attribute("name") ?? "",
            Items(x, "holds"),
            (string?)x.Attribute("from") ?? "",
            (string?)x.Attribute("at") ?? Bundle.Resources,
            Items(x, "templates"))),
    ];

    /// <summary>Where a file of a pack's own folder lies below content/, by its path in the pack.</summary>
    public static string Source(string pack, string path) => Resources + AssetBundlesLoader.BuiltInCopy(pack, path);

    /// <param name="path">Below content/.</param>
    public bool Takes(string path) =>
        Holds.Any(start => Begins(path, Resources + start.TrimEnd('*'))) || Templates.Any(start => Begins(path, "templates/" + start));

    public string Place(string path) =>
        !Begins(path, Resources) ? Bundle.Root + path : At + path[(Resources.Length + (Begins(path, Resources + From) ? From.Length : 0))..];

    static PackPlan OfFolder(string name)
    {
        var folder = $"{AssetBundlesLoader.PackFolders}{name}/";
        return new PackPlan(name, [folder], folder, Bundle.Root, []);
    }

    static string[] Items(XElement x, string name) =>
        ((string?)x.Attribute(name) ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    static bool Begins(string path, string start) => path.StartsWith(start, StringComparison.OrdinalIgnoreCase);
}
