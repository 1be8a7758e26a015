using System.IO;
using System.Text;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The templates and data assets of one app. The game may write into them, so each app has its own.</summary>
/// <param name="found">Takes the errors of a check; without it they are logged.</param>
sealed class ContentLibrary(ICollection<ContentError>? found = null)
{
    /// <summary>Templates given as text or by a bundle; they go before those from files.</summary>
    readonly SourceIndex own = new();
    readonly Dictionary<XElement, SceneObject> templates = [];
    readonly Dictionary<string, DataAsset?> assets = new(StringComparer.OrdinalIgnoreCase);
    readonly List<ContentError> errors = [];

    /// <summary>Logged already: what many are based on is read many times.</summary>
    readonly HashSet<ContentError> told = [];
    readonly HashSet<string> missing = [];
    SourceIndex? files;
    bool hasReadBundle;

    /// <summary>Read at the first need.</summary>
    public SourceIndex Files
    {
        get => files ??= ReadFiles();
        init => files = value;
    }

    /// <summary>Of a bundle's library: its data assets refer to each other, and to the built-in ones for the rest.</summary>
    public Pack? Bundle { get; init; }

    /// <summary>What that bundle has in place of a built-in picture.</summary>
    public Func<string, Sprite?>? OwnPicture { get; init; }

    /// <summary>For a check: whether something of that class has the name that an object gives.</summary>
    public Func<object, Type, string, bool>? Knows { get; init; }

    public TemplateSource? Source(string name) => own.Template(name) ?? Files.Template(name);

    /// <summary>Several templates bear this name, so it has to be written with its path.</summary>
    public bool IsShared(string name) => own.Template(name) is null && Files.IsShared(name);

    /// <summary>Somebody needs a template that isn't there; the log names it once.</summary>
    public void TellMissing(string name)
    {
        if (missing.Add(name)) Log.Error($"unknown template \"{name}\"");
    }

    public TemplateSource? SceneSource(string name) => own.Scene(name) ?? Files.Scene(name);

    public void Add(string xml) => Add("text", Encoding.UTF8.GetBytes(xml));

    public SceneObject? Template(string name)
    {
        return Source(name) is { } source ? Build(source) : null;
    }

    SourceIndex ReadFiles()
    {
        errors.AddRange(SourceIndex.Files.Errors);
        Tell();
        return SourceIndex.Files;
    }

    SceneObject Build(TemplateSource source)
    {
        if (templates.TryGetValue(source.Xml, out var known)) return known;
        var builder = new TemplateBuilder(this, errors);
        // Known before its fields are read, because templates may refer to each other.
        var x = templates[source.Xml] = builder.Build(source.Xml, source.File);
        Finish(builder, source.Name);
        return x;
    }

    public void FillScene(Scene scene)
    {
        if (SceneSource(scene.Name) is not { } source) return;
        Life.Begin(scene, BuildRoots(source));
        App.Current.Assets.Prepare();
    }

    /// <summary>All templates and scenes, for a check.</summary>
    public void ReadObjects()
    {
        foreach (var source in Files.Templates) Build(source);
        foreach (var source in Files.Scenes) BuildRoots(source);
    }

    /// <summary>All data assets, clips and the like, for a check.</summary>
    public void ReadAssets()
    {
        foreach (var file in ContentFiles.List("resources", ".xml"))
        {
            var key = Pack.Key(file["resources/".Length..]);
            if (Data(key) is null) Template(key);
        }

        MoveFiles.ReadAll(errors);
        Tell();
    }

    /// <summary>A data asset, picture, sound and the like by its path; none when there is no such thing.</summary>
    public EngineObject? Asset(Type type, string key)
    {
        if (!Assets.Knows(type)) return null;
        if (type == typeof(Sprite) && OwnPicture?.Invoke(key) is { } picture) return picture;
        var asset = typeof(DataAsset).IsAssignableFrom(type) ? Data(key) : Assets.Load(type, key);
        return type.IsInstanceOfType(asset) ? asset : throw new FormatException($"unknown {type.Name} \"{key}\"");
    }

    public DataAsset? Data(string key)
    {
        key = Pack.Key(key);
        if (Bundle is not null) return Bundle.Find(Engine.Bundle.Resources + key) is { } name ? BundledData(name) : App.Current.Content.Data(key);
        if (assets.TryGetValue(key, out var known)) return known;
        var file = $"resources/{key}.xml";
        return ContentFiles.Read(file) is { } bytes ? ReadData(key, file, bytes) : assets[key] = null;
    }

    public DataAsset? BundledData(string file) => assets.TryGetValue(file, out var known) ? known : ReadData(file, file, Bundle!.Read(file)!);

    public SceneObject? BundledTemplate(string file)
    {
        var xml = SourceIndex.ReadXml(file, new MemoryStream(Bundle!.Read(file)!), errors);
        Tell();
        return xml is not null && SourceIndex.IsTemplate(xml) ? Build(new TemplateSource(Path.GetFileNameWithoutExtension(file), file, xml)) : null;
    }

    /// <summary>One of those in the bundle's folder of templates. They are based on each other first, and on the built-in ones for the rest.</summary>
    public SceneObject? NamedTemplate(string name)
    {
        if (!hasReadBundle) ReadBundle();
        return own.Template(name) is { } source ? Build(source) : null;
    }

    void ReadBundle()
    {
        hasReadBundle = true;
        foreach (var file in Bundle!.Names)
            if (file.StartsWith(Engine.Bundle.Root + "templates/", StringComparison.OrdinalIgnoreCase))
                Add(file[Engine.Bundle.Root.Length..], Bundle.Read(file)!);
    }

    void Add(string file, byte[] xml)
    {
        own.Read(file, new MemoryStream(xml));
        errors.AddRange(own.Errors);
        own.Errors.Clear();
        Tell();
    }

    DataAsset? ReadData(string key, string file, byte[] bytes)
    {
        if (SourceIndex.ReadXml(file, new MemoryStream(bytes), errors) is not { } xml)
        {
            Tell();
            return assets[key] = null;
        }

        if (ContentTypes.Find(xml.Name.LocalName, typeof(DataAsset), out var error) is not { } type)
        {
            // Files of other forms begin with a lower-case name.
            if (char.IsUpper(xml.Name.LocalName[0]) && !SourceIndex.IsTemplate(xml) && !IsOtherAsset(xml)) errors.Add(ContentError.At(file, xml, error));
            Tell();
            return assets[key] = null;
        }

        var data = assets[key] = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        data.Name = Path.GetFileNameWithoutExtension(file);
        new ContentReader(this, errors).Fill(data, xml, new Scope(file));
        Tell();
        try
        {
            data.OnLoad();
        }
        catch (Exception e)
        {
            Log.Exception(e, data);
        }

        return data;
    }

    /// <summary>A material or a puppet, as packs may hold them, too.</summary>
    static bool IsOtherAsset(XElement xml) => ContentTypes.Find(xml.Name.LocalName, typeof(EngineObject), out _) is { } type && Assets.Knows(type);

    List<SceneObject> BuildRoots(TemplateSource source)
    {
        var builder = new TemplateBuilder(this, errors);
        var roots = new List<SceneObject>();
        foreach (var child in source.Xml.Elements()) roots.Add(builder.Build(child, source.File, null, new Scope(source.File, Others: roots)));
        Finish(builder, "");
        return roots;
    }

    void Finish(TemplateBuilder builder, string name)
    {
        builder.Finish();
        // What only others are based on may leave things to them.
        if (found != null && !Files.IsBase(name)) ContentCheck.FindUnset(builder, errors);
        Tell();
    }

    void Tell()
    {
        foreach (var error in errors)
        {
            if (found != null) found.Add(error);
            else if (told.Add(error)) Log.Error(error.ToString());
        }

        errors.Clear();
    }
}
