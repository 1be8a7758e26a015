namespace Brisvale.Engine;

/// <summary>Objects described below content/templates and content/scenes, to be made by name. Names ignore case.</summary>
public static class Templates
{
    static ContentLibrary Library => App.Current.Content;

    /// <summary>The template itself: a sleeping object outside all scenes.</summary>
    /// <param name="name">Its name or, where two share one, its path below templates/.</param>
    public static SceneObject? Get(string name) => Library.Template(name);

    /// <summary>A living copy; a visible placeholder where the template is missing.</summary>
    public static SceneObject Make(string name, Transform? parent = null, Vector3? at = null)
    {
        if (Get(name) is { } template) return EngineObject.Clone(template, parent, at);
        Library.TellMissing(name);
        var placeholder = new SceneObject(name, parent);
        placeholder.Add<SpriteView>().Sprite = Assets.NoPicture;
        if (at is { } position) placeholder.Transform.Position = position;
        return placeholder;
    }

    public static bool Has(string name) => Library.Source(name) is not null;

    /// <summary>Of all templates in a folder below templates/.</summary>
    public static IEnumerable<string> Names(string folder)
    {
        foreach (var source in Library.Files.Templates)
            if (source.File.StartsWith($"templates/{folder}/", StringComparison.OrdinalIgnoreCase))
                yield return source.Name;
    }

    /// <summary>Takes in templates and scenes written as text, for this app only.</summary>
    public static void Add(string xml) => Library.Add(xml);

    internal static bool HasScene(string name) => Library.SceneSource(name) is not null;

    internal static void FillScene(Scene scene) => Library.FillScene(scene);
}
