namespace Brisvale.Game;

/// <summary>A behaviour that exists once. Set-up belongs in Init; a class with an OnCreate of its own gets no Init.</summary>
public abstract class TallowSingleton<T> : Behaviour, ISingle where T : TallowSingleton<T>
{
    static readonly List<T> Found = [];
    static T? instance;

    /// <summary>The registered one, else the first one in the loaded scenes; never makes one.</summary>
    public static T? Instance
    {
        get
        {
            if (instance == null) instance = Search();
            return instance;
        }
    }

    /// <summary>Whether one is registered; doesn't search.</summary>
    public static bool HasInstance => instance != null;

    /// <summary>The registered one or the one in the scene, else a new object named after the class.</summary>
    /// <param name="dontDestroyOnLoad">Whether a new object lives to the end of the app.</param>
    public static T CreateInstance(bool dontDestroyOnLoad)
    {
        if (instance != null) return instance;
        if (Search() is { } found)
        {
            Log.Warning($"{typeof(T).FullName} was to be created, but the scene has one", found);
            return instance = found;
        }

        var host = new SceneObject(typeof(T).Name);
        if (dontDestroyOnLoad) Scenes.Keep(host);
        return instance = host.Add<T>();
    }

    /// <summary>Runs once, when this is the registered one.</summary>
    protected virtual void Init() { }

    protected override void OnCreate()
    {
        if (instance == null) instance = this as T;
        if (instance == null) return;
        if (instance == this) instance.Init();
        else Destroy(Host);
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    static T? Search()
    {
        if (!App.Exists) return null;
        App.FindAll(Found);
        var first = Found.Count > 0 ? Found[0] : null;
        if (Found.Count > 1) Log.Error($"the scenes hold {Found.Count} of {typeof(T).FullName}, there should be one", first);
        Found.Clear();
        return first;
    }
}
