namespace Match3Engine;

/// <summary>Makes every piece of the board from its template.</summary>
public sealed class ContentAssistant : Behaviour
{
    public static ContentAssistant main = null!;

    /// <summary>Set by the scene: reads all templates of the board at once, so that nothing is loaded while it is played.</summary>
    public bool preload;

    readonly Dictionary<string, SceneObject> content = [];

    // PERF: five plain chips come and go in each turn. Their Chip is always new, so one that is gone reads as null for good.
    readonly Dictionary<string, Spares> plainChips = [];

    /// <summary>A new object; a visible placeholder where there is no such template.</summary>
    public SceneObject GetItem(string key) => Make(key, null);

    public SceneObject GetItem(string key, Vector3 position) => Make(key, position);

    public SceneObject GetItem(string key, Vector3 position, Quaternion rotation)
    {
        var item = Make(key, position);
        item.Transform.Rotation = rotation;
        return item;
    }

    /// <summary>A new object's component of that class.</summary>
    public T GetItem<T>(string key) where T : Component => Part<T>(Make(key, null));

    public T GetItem<T>(string key, Vector3 position) where T : Component => Part<T>(Make(key, position));

    protected override void OnCreate()
    {
        main = this;
        if (!preload) return;
        foreach (var name in Templates.Names("board"))
            if (Templates.Get(name) is { } template)
                content[name] = template;
    }

    SceneObject Make(string key, Vector3? position)
    {
        if (plainChips.TryGetValue(key, out var spares)) return spares.Make(position);
        if (!content.TryGetValue(key, out var template))
        {
            if (Templates.Get(key) is not { } other) return Templates.Make(key, at: position);
            template = content[key] = other;
        }

        if (template.Get<SimpleChip>() == null) return Clone(template, at: position);
        return (plainChips[key] = new Spares(template)).Make(position);
    }

    /// <summary>A template that lacks the part gets a plain one, so that the board goes on.</summary>
    static T Part<T>(SceneObject item) where T : Component
    {
        if (item.Get<T>() is { } part) return part;
        Log.Error($"{item.Name} has no {typeof(T).Name}", item);
        return item.Add<T>();
    }
}
