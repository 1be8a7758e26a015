using System.IO;
using System.Text;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The templates and data assets of one app. The game may write into them, so each app has its own.</summary>
sealed class ContentLibrary
{
    /// <summary>Templates given as text; they go before those from files.</summary>
    readonly SourceIndex own = new();
    readonly Dictionary<XElement, SceneObject> templates = [];
    readonly Dictionary<string, DataAsset?> assets = new(StringComparer.OrdinalIgnoreCase);
    readonly List<ContentError> errors = [];

    public TemplateSource? Source(string name) => own.Template(name) ?? SourceIndex.Files.Template(name);

    public TemplateSource? SceneSource(string name) => own.Scene(name) ?? SourceIndex.Files.Scene(name);

    public void Add(string xml)
    {
        own.Read("text", new MemoryStream(Encoding.UTF8.GetBytes(xml)));
        errors.AddRange(own.Errors);
        own.Errors.Clear();
        Tell();
    }

    public SceneObject? Template(string name)
    {
        if (Source(name) is not { } source) return null;
        if (templates.TryGetValue(source.Xml, out var known)) return known;
        var builder = new TemplateBuilder(this, errors);
        // Known before its fields are read, because templates may refer to each other.
        var x = templates[source.Xml] = builder.Build(source.Xml, source.File);
        builder.Finish();
        Tell();
        return x;
    }

    public void FillScene(Scene scene)
    {
        if (SceneSource(scene.Name) is not { } source) return;
        var builder = new TemplateBuilder(this, errors);
        var roots = new List<SceneObject>();
        foreach (var child in source.Xml.Elements()) roots.Add(builder.Build(child, source.File, null, new Scope(source.File, Others: roots)));
        builder.Finish();
        Tell();
        Life.Begin(scene, roots);
    }

    /// <summary>A data asset, picture, sound and the like by its path; none when there is no such thing.</summary>
    public EngineObject? Asset(Type type, string key)
    {
        if (!typeof(DataAsset).IsAssignableFrom(type)) return null;
        return Data(key) is { } data && type.IsInstanceOfType(data) ? data : throw new FormatException($"unknown {type.Name} \"{key}\"");
    }

    public DataAsset? Data(string key)
    {
        key = Pack.Key(key);
        if (assets.TryGetValue(key, out var known)) return known;
        var file = $"resources/{key}.xml";
        if (ContentFiles.Read(file) is not { } bytes || SourceIndex.ReadXml(file, new MemoryStream(bytes), errors) is not { } xml) return assets[key] = null;
        if (ContentTypes.Find(xml.Name.LocalName, typeof(DataAsset), out _) is not { } type) return assets[key] = null;

        var data = assets[key] = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        data.Name = Path.GetFileNameWithoutExtension(file);
        new ContentReader(this, errors).Fill(data, xml, new Scope(file));
        Tell();
        data.OnLoad();
        return data;
    }

    void Tell()
    {
        foreach (var error in errors) Log.Error(error.ToString());
        errors.Clear();
    }
}
