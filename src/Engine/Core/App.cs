using System.Collections.Concurrent;

namespace Brisvale.Engine;

/// <summary>
/// One running game: its scenes, clocks, chance and services. The window steps it once a picture,
/// a test as fast as it can. The static names (Clock, Rand, Scenes …) work on the current one.
/// </summary>
public sealed partial class App : IDisposable
{
    const double PhysicsStep = 0.02;
    const int MostPhysicsSteps = 5;

    static App? current;
    static int begun;

    internal readonly CallList Ticks = new TickList();
    internal readonly CallList LateTicks = new LateTickList();
    internal readonly CallList PhysicsSteps = new PhysicsStepList();
    internal readonly CallList Advances = new AdvanceList();
    internal readonly List<EngineObject> Doomed = [];
    internal readonly Singles Singles = new();
    internal readonly Overlay Overlay = new();
    internal readonly RoutineList Routines;
    internal readonly Timing Time;
    internal readonly RandSource Rules;
    internal readonly RandSource Looks;
    internal readonly SceneList SceneList;

    readonly ConcurrentQueue<Action> posted = new();
    readonly List<Behaviour> firstFrames = [];
    readonly List<Module> modules = [];
    readonly Module[][] modulesByPhase = [[], [], [], [], []];
    double physicsDue;
    long order;

    public App(Platform platform, int seed = 1)
    {
        current?.Dispose();
        current = this;
        begun++;
        Platform = platform;
        Time = new Timing(platform.Time);
        Rules = new RandSource(seed);
        Looks = new RandSource(seed ^ 0x5EED);
        Routines = new RoutineList(this);
        SceneList = new SceneList(this);
        AddModules();
    }

    // PERF: short enough to vanish in its callers.
    public static App Current => current ?? Missing();

    public static bool Exists => current is not null;

    /// <summary>Tells one app from the others of this process; 0 while none runs.</summary>
    internal static int Number => current is null ? 0 : begun;

    public Platform Platform { get; }

    /// <summary>Off: nobody sleeps. The game has to play the same; a test compares both.</summary>
    public bool MaySleep { get; set; } = true;

    /// <summary>Off: <see cref="Spares"/> make every copy anew. The game has to play the same; a test compares both.</summary>
    public bool MayReuse { get; set; } = true;

    /// <summary>
    /// Off, for the rest of the run: nobody looks. Clips leave out all pictures but the last, and games may leave out effects.
    /// The game has to play the same; a test compares both.
    /// </summary>
    public bool Watched { get; set; } = true;

    /// <summary>Whose callback or routine is running; new objects without a parent join its scene.</summary>
    internal Component? Running { get; set; }

    /// <summary>An app without window and sound, with its files in memory.</summary>
    public static App Headless(int seed = 1) => new(Platform.Quiet(), seed);

    /// <summary>Advances one frame.</summary>
    /// <param name="dt">Seconds of real time.</param>
    /// <param name="seen">Off for the steps between two pictures, when the game runs faster: nothing is drawn, no input is read.</param>
    public void Step(float dt, bool seen = true)
    {
        Time.Advance(dt);
        seen &= !Time.Paused;
        Arrive();
        if (seen) RunModules(Phase.Input);
        RunPhysicsSteps();
        RunFirstFrames();
        Ticks.Run(this);
        Routines.RunFrameWaits();
        RunModules(Phase.Advance);
        Advances.Run(this);
        Routines.RunDue();
        Views.Touches.Find();
        LateTicks.Run(this);
        Overlay.Collect();
        RunModules(Phase.Layout);
        if (seen) RunModules(Phase.Draw);
        Routines.RunFrameEnds();
        Life.EndDoomed(this);
        Ticks.Compact();
        LateTicks.Compact();
        PhysicsSteps.Compact();
        Advances.Compact();
    }

    /// <summary>Runs the action at the beginning of the next frame. The only call allowed from another thread.</summary>
    public static void Post(Action action) => Current.posted.Enqueue(action);

    /// <summary>The first one among the active objects of all scenes, oldest scene first.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var scene in Current.SceneList.All)
            foreach (var root in scene.roots)
                if (root.host.activeSelf && root.host.Find<T>() is { } found)
                    return found;
        return null;
    }

    public static void FindAll<T>(List<T> into, bool inactive = false) where T : class
    {
        // PERF: the game asks for managers that aren't there with every chip it makes.
        if (typeof(ISingle).IsAssignableFrom(typeof(T)))
        {
            foreach (var single in Current.Singles.Of(typeof(T)))
                if (single is T found && !single.gone && (inactive || single.host.inScene))
                    into.Add(found);
            return;
        }

        foreach (var scene in Current.SceneList.All)
            foreach (var root in scene.roots)
                if (inactive || root.host.activeSelf)
                    root.host.FindAll(into, inactive);
    }

    public static SceneObject? FindObject(string name)
    {
        foreach (var scene in Current.SceneList.All)
            foreach (var root in scene.roots)
                if (FindObject(root, name) is { } found)
                    return found;
        return null;
    }

    /// <summary>Ends all objects, with their clean-up.</summary>
    public void Dispose()
    {
        if (!ReferenceEquals(current, this)) return;
        SceneList.EndAll();
        foreach (var module in modules) module.Dispose();
        current = null;
    }

    internal long NextOrder() => ++order;

    internal void AwaitFirstFrame(Behaviour b) => firstFrames.Add(b);

    internal Scene SceneOfRunning()
    {
        if (Running is { gone: false } running && running.host.Scene is { } scene && !ReferenceEquals(scene, SceneList.Kept))
            return scene;
        return SceneList.Newest;
    }

    internal T Add<T>(T module) where T : Module
    {
        modules.Add(module);
        foreach (var phase in module.Phases) modulesByPhase[(int)phase] = [.. modulesByPhase[(int)phase], module];
        return module;
    }

    static SceneObject? FindObject(Transform t, string name)
    {
        if (!t.host.activeSelf) return null;
        if (t.host.Name == name) return t.host;
        foreach (var child in t.children)
            if (FindObject(child, name) is { } found)
                return found;
        return null;
    }

    static App Missing() => throw new InvalidOperationException("No app is running.");

    void Arrive()
    {
        var count = posted.IsEmpty ? 0 : posted.Count;
        while (count-- > 0 && posted.TryDequeue(out var action))
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }

        RunModules(Phase.Arrive);
        SceneList.Arrive();
    }

    void RunPhysicsSteps()
    {
        for (var i = 0; i < MostPhysicsSteps && physicsDue + PhysicsStep <= Time.Now + Timing.Tolerance; i++)
        {
            physicsDue += PhysicsStep;
            PhysicsSteps.Run(this);
            Routines.RunPhysicsWaits();
        }

        if (physicsDue + PhysicsStep < Time.Now) physicsDue = Time.Now;
    }

    void RunFirstFrames()
    {
        for (var i = 0; i < firstFrames.Count; i++)
        {
            var b = firstFrames[i];
            if (b.gone || b.started || !b.enabledNow || b.IsDoomed) continue;
            b.started = true;
            Life.Call(b, Calls.FirstFrame);
            b.RefreshCalls();
        }

        // A doomed one may still be moved out of what goes.
        firstFrames.RemoveAll(static b => b.gone || b.started || !b.enabledNow);
    }

    void RunModules(Phase phase)
    {
        foreach (var module in modulesByPhase[(int)phase])
        {
            try
            {
                module.Run(phase);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
