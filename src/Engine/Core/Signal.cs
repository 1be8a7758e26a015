namespace Brisvale.Engine;

/// <summary>An event that templates can bind: first the listeners of the template, then those added by code.</summary>
public sealed class Signal
{
    readonly Listeners<Action> listeners = new();

    public void Add(Action a, Component? owner = null) => listeners.Add(a, owner);

    public void Remove(Action a) => listeners.Remove(a);

    /// <summary>Drops those added by code.</summary>
    public void Clear() => listeners.Clear();

    public void Raise()
    {
        foreach (var listener in listeners.Now())
            if (listener.IsThere)
                listener.Call();
    }

    internal void Bind(Action a) => listeners.Bind(a);
}

public sealed class Signal<T>
{
    readonly Listeners<Action<T>> listeners = new();

    public void Add(Action<T> a, Component? owner = null) => listeners.Add(a, owner);

    public void Remove(Action<T> a) => listeners.Remove(a);

    public void Clear() => listeners.Clear();

    public void Raise(T value)
    {
        foreach (var listener in listeners.Now())
            if (listener.IsThere)
                listener.Call(value);
    }

    internal void Bind(Action<T> a) => listeners.Bind(a);
}

/// <summary>Changed by copying, so that a raise under way sees the list as it was when it began.</summary>
sealed class Listeners<T> where T : Delegate
{
    Listener[] list = [];
    int bound;

    public Listener[] Now() => list;

    public void Add(T call, Component? owner)
    {
        if (Array.Exists(list, x => !x.IsThere)) list = Array.FindAll(list, x => x.IsThere);
        list = [.. list, new Listener(call, owner)];
    }

    public void Bind(T call)
    {
        var longer = new List<Listener>(list);
        longer.Insert(bound++, new Listener(call, null));
        list = [.. longer];
    }

    public void Remove(T call)
    {
        for (var i = bound; i < list.Length; i++)
        {
            if (!list[i].Call.Equals(call)) continue;
            list = [.. list[..i], .. list[(i + 1)..]];
            return;
        }
    }

    public void Clear() => list = list[..bound];

    public readonly struct Listener(T call, Component? owner)
    {
        public readonly T Call = call;

        public bool IsThere => owner is not { gone: true };
    }
}
