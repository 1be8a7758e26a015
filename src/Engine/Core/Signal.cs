/*
 * Holds listeners in one array, those of template bindings in front and those added by code behind
 * them. Both signal classes pass their work to Listeners, which replaces the array on every
 * change. Raise walks the array it fetched at the start and skips listeners whose owner is gone.
 */
namespace Brisvale.Engine;

/// <summary>An event that templates can bind: first the listeners of the template, then those added by code.</summary>
public sealed class Signal : IBindable
{
    readonly Listeners<Action> listeners = new();

    public void Add(Action a, Component? owner = null) => listeners.Add(a, owner);

    public void Remove(Action a) => listeners.Remove(a);

    /// <summary>Drops those added by code.</summary>
    public void Clear() => listeners.Clear();

    /// <summary>
    /// A listener removed during the raise is still called, and one added waits for the next. An
    /// exception from a listener ends the raise, so those after it aren't called.
    /// </summary>
    public void Raise()
    {
        foreach (var listener in listeners.Now())
            if (listener.IsThere)
                listener.Call();
    }

    IReadOnlyList<Binding> IBindable.Bindings => listeners.Bindings;

    void IBindable.Bind(IReadOnlyList<Binding> bindings) => listeners.Bind(bindings, x => () => x.Call(null));
}

public sealed class Signal<T> : IBindable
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

    IReadOnlyList<Binding> IBindable.Bindings => listeners.Bindings;

    void IBindable.Bind(IReadOnlyList<Binding> bindings) => listeners.Bind(bindings, x => value => x.Call(value));
}

/// <summary>Changed by copying, so that a raise under way sees the list as it was when it began.</summary>
sealed class Listeners<T> where T : Delegate
{
    /// <summary>
    /// The first Bindings.Count entries belong to the bindings; Bind, Remove and Clear rely on it.
    /// </summary>
    Listener[] list = [];

    /// <summary>Those from the template; their listeners stand first.</summary>
    public IReadOnlyList<Binding> Bindings { get; private set; } = [];

    public Listener[] Now() => list;

    public void Add(T call, Component? owner)
    {
        // Listeners of gone owners are dropped only here. Those of bindings have no owner and
        // stay, so the count in front still holds.
        if (Array.Exists(list, x => !x.IsThere)) list = Array.FindAll(list, x => x.IsThere);
        list = [.. list, new Listener(call, owner)];
    }

    public void Bind(IReadOnlyList<Binding> bindings, Func<Binding, T> toCall)
    {
        var calls = new List<Listener>();
        foreach (var binding in bindings) calls.Add(new Listener(toCall(binding), null));
        // Bindings must still be the old list here: with 2 old bindings, 3 listeners by code and 1
        // new binding, the slice skips 2 and 4 remain.
        list = [.. calls, .. list[Bindings.Count..]];
        Bindings = bindings;
    }

    public void Remove(T call)
    {
        // Starts behind the bindings and takes out one match, so a delegate added twice needs two
        // removals.
        for (var i = Bindings.Count; i < list.Length; i++)
        {
            if (!list[i].Call.Equals(call)) continue;
            list = [.. list[..i], .. list[(i + 1)..]];
            return;
        }
    }

    public void Clear() => list = list[..Bindings.Count];

    public readonly struct Listener(T call, Component? owner)
    {
        public readonly T Call = call;

        /// <summary>
        /// Asked just before each call, so an owner destroyed by an earlier listener is skipped.
        /// Without an owner it is true.
        /// </summary>
        public bool IsThere => owner is not { gone: true };
    }
}
