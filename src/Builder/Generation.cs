using System.IO;
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>
/// What generators read and write. All paths count from content/. A written file is built as if it lay there, and can be
/// looked at in out/content/generated/.
/// </summary>
sealed class Generation(string content, string to, ICollection<ContentError> faults)
{
    public GeneratedTexts Texts { get; } = new();

    public void RunAll()
    {
        var kinds = typeof(Generator).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Generator)) && !t.IsAbstract);
        foreach (var kind in kinds.OrderBy(t => t.Name, StringComparer.Ordinal)) ((Generator)Activator.CreateInstance(kind)!).Run(this);
        Texts.WriteAll(this);
    }

    public string PathOf(string name) => Path.Combine(content, name);

    public bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>The files below a folder that match the pattern, in a fixed order.</summary>
    public string[] List(string folder, string pattern) => !Directory.Exists(PathOf(folder)) ? [] :
    [
        .. Directory.GetFiles(PathOf(folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(content, file).Replace('\\', '/')).Order(StringComparer.Ordinal),
    ];

    /// <summary>None when there is no such file, or when it is no XML, which is a fault. Each element knows its line.</summary>
    public XElement? ReadXml(string name)
    {
        try
        {
            return Has(name) ? XDocument.Load(PathOf(name), LoadOptions.SetLineInfo).Root : null;
        }
        catch (XmlException e)
        {
            Fault(name, e.LineNumber, e.Message);
            return null;
        }
    }

    public void Write(string name, XElement xml) => File.WriteAllText(Place(name), xml.ToString());

    public void Write(string name, string text) => File.WriteAllText(Place(name), text);

    public void Copy(string from, string name) => File.Copy(PathOf(from), Place(name));

    /// <summary>The build goes on; the content check fails with it.</summary>
    public void Fault(string name, int line, string text)
    {
        var fault = new ContentError(PathOf(name), line, text);
        // Several generators read one source.
        if (!faults.Contains(fault)) faults.Add(fault);
    }

    public void Fault(string name, IXmlLineInfo place, string text) => Fault(name, place.LineNumber, text);

    string Place(string name)
    {
        var path = Path.Combine(to, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
