namespace Brisvale.Engine;

public sealed class Scene
{
    internal readonly List<Transform> roots = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    public bool Loaded { get; internal set; }

    public IReadOnlyList<Transform> Roots => roots;
}

/// <summary>A scene on its way; routines can wait for it.</summary>
public sealed class SceneLoad : IEnding
{
    internal readonly string name;
    internal readonly bool add;
    internal readonly bool unload;
    internal long started;

    internal SceneLoad(string name, bool add, bool unload)
    {
        this.name = name;
        this.add = add;
        this.unload = unload;
    }

    public float Progress { get; internal set; }

    /// <summary>While false, the load stops at 0.9.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>The new scene's objects have had their first frame.</summary>
    public bool Done { get; internal set; }

    public static implicit operator Wait(SceneLoad load) => Wait.For(load, 0, Wait.Kind.Arrival);

    bool IEnding.HasEnded(int token) => Done;
}

/// <summary>The scenes of the current app. Loads and unloads act at the beginning of a later frame.</summary>
public static class Scenes
{
    /// <summary>The old and the new active scene.</summary>
    public static event Action<Scene?, Scene> ActiveChanged
    {
        add => List.ActiveChanged += value;
        remove => List.ActiveChanged -= value;
    }

    public static Scene Active => List.Active;

    /// <summary>The one loaded last, also when it was added beside the active one.</summary>
    public static Scene Newest => List.Newest;

    static SceneList List => App.Current.SceneList;

    public static Scene? Get(string name) => List.Get(name);

    public static bool IsLoaded(string name) => List.Get(name) is not null;

    public static void Load(string name, bool add = false) => LoadAsync(name, add);

    public static SceneLoad LoadAsync(string name, bool add = false) => List.Start(new SceneLoad(name, add, unload: false));

    public static SceneLoad Unload(string name) => List.Start(new SceneLoad(name, add: false, unload: true));

    /// <summary>Moves the object's root out of all scenes; it lives to the end of the app.</summary>
    public static void Keep(SceneObject x) => List.Keep(x);
}

sealed class SceneList
{
    readonly App app;
    readonly List<SceneLoad> loads = [];

    /// <summary>Waiting for the first frames of their objects.</summary>
    readonly List<SceneLoad> opened = [];

    public SceneList(App app)
    {
        this.app = app;
        Active = new Scene("") { Loaded = true };
        Kept = new Scene("kept") { Loaded = true };
        All.Add(Kept);
        All.Add(Active);
    }

    public event Action<Scene?, Scene>? ActiveChanged;

    /// <summary>The kept objects first, then the scenes, oldest first.</summary>
    public List<Scene> All { get; } = [];

    public Scene Kept { get; }

    public Scene Active { get; private set; }

    public Scene Newest => All[^1];

    public Scene? Get(string name)
    {
        foreach (var scene in All)
            if (scene.Name == name && scene != Kept)
                return scene;
        return null;
    }

    public SceneLoad Start(SceneLoad load)
    {
        if (load.unload && Get(load.name) is null)
        {
            load.Done = true;
        }
        else if (!load.unload && !Templates.HasScene(load.name))
        {
            Log.Error($"unknown scene \"{load.name}\"");
            load.Done = true;
        }
        else
        {
            load.started = app.Time.Frame;
            loads.Add(load);
        }

        return load;
    }

    public void Keep(SceneObject x)
    {
        var root = x.Transform;
        while (root.Parent is { } parent) root = parent;
        if (ReferenceEquals(root.host.Scene, Kept)) return;
        root.host.Scene.roots.Remove(root);
        Life.SetScene(root.host, Kept);
        Kept.roots.Add(root);
    }

    public void Arrive()
    {
        foreach (var load in opened) load.Done = true;
        opened.Clear();
        for (var i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            if (load.started == app.Time.Frame) continue;
            load.Progress = load.MayActivate ? 1 : 0.9f;
            if (!load.MayActivate) continue;
            loads.RemoveAt(i--);
            if (load.unload)
            {
                if (Get(load.name) is { } scene) End(scene);
                load.Done = true;
            }
            else
            {
                Open(load);
                opened.Add(load);
            }
        }
    }

    public void EndAll()
    {
        while (All.Count > 1) End(All[^1]);
        End(Kept);
    }

    void Open(SceneLoad load)
    {
        var before = Active;
        if (!load.add)
            while (All.Count > 1)
                End(All[^1]);

        var scene = new Scene(load.name) { Loaded = true };
        All.Add(scene);
        if (!load.add) Active = scene;
        Templates.FillScene(scene);
        if (!load.add) TellChange(before, scene);
    }

    void TellChange(Scene before, Scene now)
    {
        try
        {
            ActiveChanged?.Invoke(before, now);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    void End(Scene scene)
    {
        // What is made while others go has to go too. Two that make each other anew would keep it up for ever.
        for (var round = 0; round < 4 && scene.roots.Count > 0; round++)
        {
            for (var i = scene.roots.Count - 1; i >= 0; i--) Life.Doom(scene.roots[i].host);
            Life.EndDoomed(app);
        }

        scene.Loaded = false;
        All.Remove(scene);
    }
}
