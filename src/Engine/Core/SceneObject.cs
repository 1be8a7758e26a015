namespace Brisvale.Engine;

/// <summary>An object in the tree of a scene, or in a template. What it does lies in its components.</summary>
public sealed class SceneObject : EngineObject
{
    static readonly SceneObject Grave = new(new Transform { gone = true }, "destroyed") { gone = true, doomed = true, inEnd = true };

    internal readonly List<Component> components;

    /// <summary>In a scene or kept; templates aren't.</summary>
    internal bool live;

    internal bool activeSelf = true;
    internal bool inScene;
    internal bool selfDoomed;
    internal bool doomed;

    /// <summary>Its components are being taken apart.</summary>
    internal bool inEnd;

    /// <summary>Who gets its parts when it has ended.</summary>
    internal Spares? spares;

    /// <summary>A living object; without a parent it joins the scene of whoever runs.</summary>
    public SceneObject(string name, Transform? parent = null) : this(new Transform(), name)
    {
        Transform.Attach(parent);
        Life.Begin(this);
    }

    SceneObject(Transform transform, string name, int room = 0)
    {
        components = new(room);
        Name = name;
        Transform = transform;
        transform.host = this;
        components.Add(transform);
    }

    public Transform Transform { get; }

    public Scene Scene { get; internal set; } = null!;

    /// <summary>Cameras choose what they see by this name.</summary>
    public string Layer { get; set; } = "";

    public bool Active => activeSelf;

    /// <summary>Active itself, and all above.</summary>
    public bool ActiveInScene => inScene;

    /// <summary>Destroyed in this frame; it still answers, but does nothing by itself.</summary>
    public bool Doomed => doomed;

    /// <summary>
    /// An object without life: no callback runs until <see cref="Life"/> begins it. Templates and copies start so.
    /// </summary>
    internal static SceneObject Asleep(string name, Transform transform, Transform? parent, int components = 0)
    {
        var x = new SceneObject(transform, name, components);
        if (parent is not null) transform.Attach(parent);
        return x;
    }

    /// <summary>Adds a component to an object without life, or without waking it.</summary>
    internal Component AddAsleep(Type type)
    {
        var component = NewComponent(type);
        components.Add(component);
        return component;
    }

    /// <summary>A destroyed object becomes a sleeping copy of that one, as far as the object itself goes.</summary>
    internal void Renew(SceneObject source)
    {
        gone = live = inScene = selfDoomed = doomed = inEnd = false;
        (Name, Layer, activeSelf, Scene, spares) = (source.Name, source.Layer, source.activeSelf, null!, null);
    }

    /// <summary>One of a destroyed object's components becomes fit to serve again, or a new one takes its place.</summary>
    internal Component RenewComponent(int index)
    {
        var old = components[index];
        if (old.TryRenew()) return old;
        // Whoever has kept the old one mustn't reach the living object through it.
        old.host = Grave;
        return components[index] = NewComponent(old.GetType());
    }

    public void SetActive(bool on)
    {
        if (activeSelf == on) return;
        activeSelf = on;
        Life.RefreshActive(this);
    }

    public T Add<T>() where T : Component => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        var component = AddAsleep(type);
        if (live) Life.Begin(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.gone)
                return found;
        return null;
    }

    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.gone)
                into.Add(found);
    }

    /// <summary>The first component of this class here, then below, depth first.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.children)
            if ((inactive || child.host.activeSelf) && child.host.Find<T>(inactive) is { } found)
                return found;
        return null;
    }

    public void FindAll<T>(List<T> into, bool inactive = false) where T : class
    {
        GetAll(into);
        foreach (var child in Transform.children)
            if (inactive || child.host.activeSelf)
                child.host.FindAll(into, inactive);
    }

    /// <summary>The first component of this class here, then above.</summary>
    public T? FindUp<T>() where T : class
    {
        for (var t = Transform; t is not null; t = t.Parent)
            if (t.host.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Calls the method of that name on every component; false when none has it.</summary>
    public bool Send(string message, object? arg = null, bool required = false)
    {
        var answered = false;
        if (inScene)
        {
            for (var i = 0; i < components.Count; i++)
                answered |= Messages.Send(components[i], message, arg);
        }

        if (!answered && required) Log.Error($"{Name}: nobody answers \"{message}\"", this);
        return answered;
    }

    /// <summary>Calls the method of that name on every component of this object and of all active ones below.</summary>
    public void SendBelow(string message, object? arg = null)
    {
        Send(message, arg);
        var children = Transform.children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].host.activeSelf)
                children[i].host.SendBelow(message, arg);
    }

    Component NewComponent(Type type)
    {
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        component.host = this;
        return component;
    }
}
