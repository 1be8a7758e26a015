/*
 * Carries objects and components from registration through creation and enabling to their end.
 * Begin enters a tree in the call lists, Mark flips inScene for the subtree and collects its
 * components, and Wake creates them before it enables any. Doom only marks and queues in
 * App.Doomed; EndDoomed, near the end of App.Step, or End inside the call gathers what is marked
 * and passes it to EndAll. Callbacks may come back into this class at any of these points, so
 * flags are set before the callbacks that depend on them.
 */
namespace Brisvale.Engine;

/// <summary>How objects begin, are switched on and off, and end.</summary>
static class Life
{
    /// <summary>
    /// A stack and not one shared list: a callback that switches or destroys something needs a
    /// second list while the first is still being walked.
    /// </summary>
    static readonly Stack<List<Component>> Lists = new();
    static readonly Comparison<Component> ByOrder = (a, b) => a.order.CompareTo(b.order);

    /// <summary>Brings a whole tree to life: all OnCreate, parents first, then all OnEnable.</summary>
    public static void Begin(SceneObject root)
    {
        var app = App.Current;
        var parent = root.Transform.Parent;
        // What is put into a template sleeps like all of it.
        if (parent is { host.live: false }) return;
        // The parent's scene wins; a root keeps a scene it already has, and otherwise joins that
        // of the running component.
        var scene = parent is not null ? parent.host.Scene : root.Scene ?? app.SceneOfRunning();
        // Has to come before RefreshActive, which ignores objects that aren't live, and before
        // RefreshCalls, which needs the slots given out here.
        Enter(root, scene, app);
        if (parent is null && !scene.roots.Contains(root.Transform)) scene.roots.Add(root.Transform);
        if (parent is not null && parent.host.doomed) RefreshDoomed(root);
        RefreshActive(root);
    }

    /// <summary>Brings the objects of a new scene to life together: the first OnEnable comes after the last OnCreate.</summary>
    public static void Begin(Scene scene, List<SceneObject> roots)
    {
        var list = Take();
        foreach (var root in roots)
        {
            Enter(root, scene, App.Current);
            scene.roots.Add(root.Transform);
        }

        // Marking waits until all roots are entered and listed, so an OnCreate can already find
        // objects under the later roots.
        foreach (var root in roots) Mark(root, list, true);
        Wake(list);
        GiveBack(list);
    }

    public static void Begin(Component component)
    {
        Register(component, App.Current);
        // It came too late to end with the others.
        if (component.host.inEnd) Doom(component);
        if (!component.host.inScene) return;
        // On a host that is ending, Create returns and created stays false, so RefreshEnabled
        // doesn't switch the late component on either.
        Create(component);
        if (component is Behaviour behaviour) behaviour.RefreshEnabled();
    }

    /// <summary>The object got another parent.</summary>
    public static void Moved(SceneObject x)
    {
        if (!x.live) return;
        var parent = x.Transform.Parent;
        if (parent is not null && !ReferenceEquals(parent.host.Scene, x.Scene)) SetScene(x, parent.host.Scene);
        // Works in both directions: moving below a doomed parent stops the ticks, moving out of
        // one brings them back unless the object is doomed itself.
        RefreshDoomed(x);
        RefreshActive(x);
    }

    public static void SetScene(SceneObject x, Scene scene)
    {
        x.Scene = scene;
        foreach (var child in x.Transform.children) SetScene(child.host, scene);
    }

    /// <summary>Makes what is active follow the flags here and above, with all callbacks that follow from it.</summary>
    public static void RefreshActive(SceneObject x)
    {
        if (!x.live) return;
        var parent = x.Transform.Parent;
        // Below a switched-off parent this is false even with activeSelf set, so changing the flag
        // there calls nothing until the parent comes on.
        var on = x.activeSelf && (parent is null || parent.host.inScene);
        if (on == x.inScene) return;
        var list = Take();
        if (on)
        {
            Mark(x, list, true);
            Wake(list);
        }
        else
        {
            Mark(x, list, false);
            for (var i = 0; i < list.Count; i++)
            {
                if (list[i] is not Behaviour behaviour) continue;
                behaviour.RefreshEnabled();
                // Asked again because an OnDisable may have switched the object back on; its
                // routines then go on.
                if (!behaviour.host.inScene) behaviour.StopAll();
            }
        }

        GiveBack(list);
    }

    /// <summary>Marks for the end of the frame; the subtree goes on answering, but does nothing by itself.</summary>
    public static void Doom(EngineObject x)
    {
        // A second call for the same object or component matches no case, so it is queued once.
        switch (x)
        {
            case SceneObject o when !o.selfDoomed:
                o.selfDoomed = true;
                if (o.live) App.Current.Doomed.Add(o);
                else EndAsleep(o);
                RefreshDoomed(o);
                break;
            case Transform t:
                Log.Error($"{t.Name}: a transform goes with its object only", t);
                break;
            case Component c when !c.selfDoomed:
                c.selfDoomed = true;
                App.Current.Doomed.Add(c);
                if (c is Behaviour behaviour) behaviour.RefreshCalls();
                break;
            case not (SceneObject or Component):
                App.Current.Doomed.Add(x);
                break;
        }
    }

    /// <summary>Takes one object or component apart at once.</summary>
    public static void End(EngineObject x)
    {
        Doom(x);
        var list = Take();
        Gather(x, list);
        // Doom has just queued x, or an earlier call did; left in the queue, it would be taken
        // apart again at the end of the frame.
        App.Current.Doomed.Remove(x);
        EndAll(list);
        if (x is SceneObject o) Leave(o);
        // For an asset nothing was gathered, so this alone marks its end.
        x.gone = true;
        GiveBack(list);
    }

    /// <summary>The last phase of a frame: everything marked goes, also what is marked meanwhile.</summary>
    public static void EndDoomed(App app)
    {
        var doomed = app.Doomed;
        while (doomed.Count > 0)
        {
            var list = Take();
            // Fixes the size of this round. With 3 marked and an OnDestroy that marks a fourth,
            // RemoveRange takes the first 3 and the loop runs again for the last.
            var count = doomed.Count;
            for (var i = 0; i < count; i++) Gather(doomed[i], list);
            // Callbacks follow the order of registration across all trees, whatever the order of
            // the Destroy calls.
            list.Sort(ByOrder);
            EndAll(list);
            for (var i = 0; i < count; i++)
            {
                if (doomed[i] is SceneObject o) Leave(o);
                doomed[i].gone = true;
            }

            doomed.RemoveRange(0, count);
            GiveBack(list);
        }
    }

    /// <summary>Runs a rare callback; an error is logged and ends that callback only.</summary>
    public static void Call(Behaviour b, Calls call)
    {
        if ((b.calls & call) == 0) return;
        var app = App.Current;
        // Calls nest: when A's OnTick switches B on, Running is B during B.OnEnable and must be A
        // again afterwards, since it decides the scene of new objects.
        var before = app.Running;
        app.Running = b;
        try
        {
            switch (call)
            {
                case Calls.Create: b.OnCreate(); break;
                case Calls.Enable: b.OnEnable(); break;
                case Calls.FirstFrame: b.OnFirstFrame(); break;
                case Calls.Disable: b.OnDisable(); break;
                case Calls.Destroy: b.OnDestroy(); break;
                case Calls.Overlay: b.OnOverlay(app.Overlay); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, b);
        }

        app.Running = before;
    }

    static void Wake(List<Component> list)
    {
        for (var i = 0; i < list.Count; i++) Create(list[i]);
        for (var i = 0; i < list.Count; i++)
            if (list[i] is Behaviour behaviour)
                behaviour.RefreshEnabled();
    }

    static void Create(Component c)
    {
        // An OnCreate before this one may have switched the object off; then it waits for the next time.
        if (c.created || c.gone || c.host.inEnd || !c.host.inScene) return;
        // Set before the call, so that switching the object from inside OnCreate can't create it
        // twice; RefreshEnabled also requires it.
        c.created = true;
        if (c is Behaviour behaviour) Call(behaviour, Calls.Create);
    }

    static void Enter(SceneObject x, Scene scene, App app)
    {
        // Goes through inactive objects too: they get their slots now, but their bits stay off
        // until they are enabled.
        x.live = true;
        x.Scene = scene;
        foreach (var component in x.components) Register(component, app);
        foreach (var child in x.Transform.children) Enter(child.host, scene, app);
    }

    static void Register(Component component, App app)
    {
        // Parents are numbered before their children. Registering twice in one life would
        // overwrite the slot and leave the first list entry behind.
        component.order = app.NextOrder();
        if (component is not Behaviour b) return;
        if ((b.calls & Calls.Tick) != 0) app.Ticks.Add(b);
        if ((b.calls & Calls.LateTick) != 0) app.LateTicks.Add(b);
        if ((b.calls & Calls.PhysicsStep) != 0) app.PhysicsSteps.Add(b);
        if ((b.calls & Calls.Advance) != 0) app.Advances.Add(b);
        if ((b.calls & Calls.Single) != 0) app.Singles.Add(b);
    }

    static void Mark(SceneObject x, List<Component> list, bool on)
    {
        // With the root and grandchild on but the child off, switching on collects the root only;
        // the walk ends at the child.
        if (on && !x.activeSelf || x.inScene == on) return;
        x.inScene = on;
        x.Transform.OnSwitched();
        list.AddRange(x.components);
        foreach (var child in x.Transform.children) Mark(child.host, list, on);
    }

    static void RefreshDoomed(SceneObject x)
    {
        var parent = x.Transform.Parent;
        var doomed = x.selfDoomed || parent is not null && parent.host.doomed;
        // Children depend on this object only through its doomed flag, so if that stays the same
        // the subtree needs no visit.
        if (doomed == x.doomed) return;
        x.doomed = doomed;
        foreach (var component in x.components)
            if (component is Behaviour behaviour)
                behaviour.RefreshCalls();
        foreach (var child in x.Transform.children) RefreshDoomed(child.host);
    }

    static void Gather(EngineObject x, List<Component> list)
    {
        if (x.gone) return;
        if (x is Component component && !list.Contains(component)) list.Add(component);
        if (x is not SceneObject o || o.inEnd) return;
        // Keeps a doomed child of a doomed parent from being gathered twice. A component gathered
        // ahead of its host can still be listed twice; the flags in EndAll make its second turn do
        // nothing.
        o.inEnd = true;
        list.AddRange(o.components);
        foreach (var child in o.Transform.children) Gather(child.host, list);
    }

    static void EndAll(List<Component> list)
    {
        // Routines end for the whole list first, so their clean-up runs before any OnDisable or
        // OnDestroy here.
        for (var i = 0; i < list.Count; i++)
            if (list[i] is Behaviour b)
                b.StopAll();
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not Behaviour b || b.gone) continue;
            if (b.enabledNow)
            {
                b.enabledNow = false;
                b.OnSwitched(false);
                Call(b, Calls.Disable);
            }

            // What never had its OnCreate gets no OnDestroy.
            if (!b.created) continue;
            b.created = false;
            Call(b, Calls.Destroy);
        }

        // gone is set only after all callbacks, so an OnDestroy can still use the others that end
        // with it.
        for (var i = 0; i < list.Count; i++)
        {
            var c = list[i];
            if (c.gone) continue;
            HoldToken.ReleaseAll(c);
            if (c is Behaviour b) Forget(b);
            c.gone = true;
            if (!c.host.inEnd) c.host.components.Remove(c);
            else Bury(c.host);
        }
    }

    static void Bury(SceneObject x)
    {
        // Reached once for each component of x; only the first passes, so the spares get the
        // object once.
        if (x.gone) return;
        x.gone = true;
        x.spares?.Keep(x);
    }

    static void Forget(Behaviour b)
    {
        var app = App.Current;
        // Again, because OnDisable or OnDestroy may have started new routines since the first
        // pass.
        b.StopAll();
        app.Ticks.Remove(b);
        app.LateTicks.Remove(b);
        app.PhysicsSteps.Remove(b);
        app.Advances.Remove(b);
        if ((b.calls & Calls.Single) != 0) app.Singles.Remove(b);
    }

    static void Leave(SceneObject x)
    {
        var siblings = x.Transform.Siblings;
        // Only the object that was marked leaves its siblings; the links inside its subtree stay
        // as they are.
        siblings?.RemoveSame(x.Transform);
        x.Transform.Parent?.OnTreeChanged();
    }

    /// <summary>For objects that never lived.</summary>
    public static void EndAsleep(SceneObject x)
    {
        // Without registration there are no slots to free and no callbacks owed, so the flags are
        // enough.
        x.gone = true;
        foreach (var component in x.components) component.gone = true;
        foreach (var child in x.Transform.children) EndAsleep(child.host);
    }

    static List<Component> Take() => Lists.TryPop(out var list) ? list : [];

    static void GiveBack(List<Component> list)
    {
        // Cleared first, so that Take hands out empty lists and the pool holds on to no dead
        // components.
        list.Clear();
        Lists.Push(list);
    }
}
