using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The elements of all templates and scenes, by name.</summary>
sealed class SourceIndex
{
    static SourceIndex? files;

    readonly Dictionary<string, TemplateSource> templates = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, TemplateSource> scenes = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Looked at already.</summary>
    readonly HashSet<string> resources = [];

    readonly HashSet<string> shared = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> bases = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What lies below content/, read once for all apps.</summary>
    public static SourceIndex Files => files ??= ReadFiles();

    /// <summary>The content lies elsewhere now.</summary>
    public static void Forget() => files = null;

    public IEnumerable<TemplateSource> Templates => new HashSet<TemplateSource>(templates.Values);

    public IEnumerable<TemplateSource> Scenes => scenes.Values;

    /// <summary>Files that are no XML, and elements that stand where they can't.</summary>
    public List<ContentError> Errors { get; } = [];

    /// <summary>Whether other templates begin as a copy of this one.</summary>
    public bool IsBase(string name) => bases.Contains(name);

    public bool IsShared(string name) => shared.Contains(name);

    public TemplateSource? Template(string name)
    {
        if (templates.TryGetValue(name, out var source)) return source;
        // Templates below resources/ are asked for by their path only, so they needn't be read before.
        return this == files && name.Contains('/') && ReadResource(name) ? templates.GetValueOrDefault(Pack.Key(name)) : null;
    }

    public TemplateSource? Scene(string name) => scenes.GetValueOrDefault(name);

    public void Read(string file, Stream data)
    {
        if (ReadXml(file, data, Errors) is { } xml) Add(file, xml);
    }

    /// <summary>None, and an error, when the file can't be read. Each element knows its line.</summary>
    public static XElement? ReadXml(string file, Stream data, List<ContentError> errors)
    {
        try
        {
            return XmlFile.Load(data);
        }
        catch (XmlException e)
        {
            errors.Add(new ContentError(file, e.LineNumber, e.Message));
            return null;
        }
    }

    static SourceIndex ReadFiles()
    {
        var index = new SourceIndex();
        foreach (var folder in new[] { "templates", "scenes" })
            foreach (var file in ContentFiles.List(folder, ".xml"))
                index.Read(file, new MemoryStream(ContentFiles.Read(file)!));
        return index;
    }

    bool ReadResource(string name)
    {
        if (ContentFiles.Find("resources/" + name) is not { } file || !file.EndsWith(".xml") || !resources.Add(file)) return false;
        if (ReadXml(file, new MemoryStream(ContentFiles.Read(file)!), Errors) is not { } xml || !IsTemplate(xml)) return false;
        Add(file, xml);
        return true;
    }

    public static bool IsTemplate(XElement xml) => xml.Name.LocalName is "Object" or "Ui";

    void Add(string file, XElement xml)
    {
        switch (xml.Name.LocalName)
        {
            case "Templates":
                foreach (var child in xml.Elements()) Add(file, child);
                break;
            case "Object" or "Ui":
                AddTemplate(file, xml);
                foreach (var x in xml.DescendantsAndSelf())
                    if ((x.Attribute("base") ?? x.Attribute("template")) is { } basis)
                        bases.Add(basis.Value);
                break;
            case "Scene":
                scenes[NameOf(file, xml)] = new TemplateSource(NameOf(file, xml), file, xml);
                break;
            default:
                Errors.Add(ContentError.At(file, xml, $"\"{xml.Name.LocalName}\" is no template"));
                break;
        }
    }

    /// <summary>Under its name, and under its path for those who share a name.</summary>
    void AddTemplate(string file, XElement xml)
    {
        var source = new TemplateSource(NameOf(file, xml), file, xml);
        var path = Pack.Key(file);
        var folder = path.LastIndexOf('/') is var slash and > 0 ? path[(path.IndexOf('/') + 1)..(slash + 1)] : "";
        if (!file.StartsWith("resources/") && !templates.TryAdd(source.Name, source)) shared.Add(source.Name);
        templates[folder + source.Name] = source;
        templates[path[(path.IndexOf('/') + 1)..] + "/" + source.Name] = source;
    }

    static string NameOf(string file, XElement xml) => (string?)xml.Attribute("name") ?? Path.GetFileNameWithoutExtension(file);
}
