/*
 * Decides which object takes a pointer event and calls the matching methods on it. Taker climbs
 * from a starting object to the nearest one that can handle a wanted call; Send delivers one call
 * to the components of the given object and doesn't climb, so a caller that wants parents
 * considered asks Taker first. Both rely on Takes, which checks the component's state and which
 * handlers its type overrides.
 */
namespace Brisvale.Engine;

/// <summary>
/// Each call has its own bit, so several can be asked for at once: Down | Click is 5, and a
/// component with either one matches.
/// </summary>
[Flags]
enum PointerCall
{
    None = 0,
    Down = 1,
    Up = 2,
    Click = 4,
    Enter = 8,
    Exit = 16,
    BeginDrag = 32,
    Drag = 64,
    EndDrag = 128,
    Wheel = 256,
}

/// <summary>Finds who takes a pointer event, and hands it over.</summary>
static class PointerCalls
{
    /// <summary>
    /// A new call needs an entry here as well as a case in Call; without the entry no type counts
    /// as taking it.
    /// </summary>
    static readonly (string Name, PointerCall Call)[] Names =
    [
        (nameof(Behaviour.OnPointerDown), PointerCall.Down), (nameof(Behaviour.OnPointerUp), PointerCall.Up),
        (nameof(Behaviour.OnPointerClick), PointerCall.Click), (nameof(Behaviour.OnPointerEnter), PointerCall.Enter),
        (nameof(Behaviour.OnPointerExit), PointerCall.Exit), (nameof(Behaviour.OnBeginDrag), PointerCall.BeginDrag),
        (nameof(Behaviour.OnDrag), PointerCall.Drag), (nameof(Behaviour.OnEndDrag), PointerCall.EndDrag),
        (nameof(Behaviour.OnWheel), PointerCall.Wheel),
    ];

    /// <summary>
    /// Filled at the first question about a type and then kept, since a type's overrides don't
    /// change while the program runs.
    /// </summary>
    static readonly Dictionary<Type, PointerCall> Known = [];

    /// <summary>The object itself or the nearest one above with an enabled component that has one of these methods.</summary>
    public static SceneObject? Taker(SceneObject? from, PointerCall calls)
    {
        if (from == null) return null;
        for (var t = from.Transform; t is not null; t = t.Parent)
            foreach (var component in t.host.components)
                if (component is Behaviour b && Takes(b, calls))
                    return t.host;
        return null;
    }

    public static void Send(SceneObject? to, PointerCall call, PointerEvent e)
    {
        if (to == null || !to.inScene || to.doomed) return;
        var app = App.Current;
        // The count is read again on each pass, because a handler may add or remove components.
        for (var i = 0; i < to.components.Count; i++)
        {
            // Checked just before each call, so a component that an earlier handler disabled is
            // passed over.
            if (to.components[i] is not Behaviour b || !Takes(b, call)) continue;
            app.Running = b;
            try
            {
                Call(b, call, e);
            }
            catch (Exception x)
            {
                // One failing handler doesn't keep the remaining components from getting the call.
                Log.Exception(x, b);
            }
        }

        app.Running = null;
    }

    static bool Takes(Behaviour b, PointerCall calls) => b.enabledNow && !b.IsDoomed && (Of(b.GetType()) & calls) != 0;

    static PointerCall Of(Type type)
    {
        // A miss leaves calls at None, from which the loop below builds the set.
        if (Known.TryGetValue(type, out var calls)) return calls;
        foreach (var (name, call) in Names)
            if (CallTable.Overrides(type, name))
                calls |= call;
        return Known[type] = calls;
    }

    static void Call(Behaviour b, PointerCall call, PointerEvent e)
    {
        switch (call)
        {
            case PointerCall.Down: b.OnPointerDown(e); break;
            case PointerCall.Up: b.OnPointerUp(e); break;
            case PointerCall.Click: b.OnPointerClick(e); break;
            case PointerCall.Enter: b.OnPointerEnter(e); break;
            case PointerCall.Exit: b.OnPointerExit(e); break;
            case PointerCall.BeginDrag: b.OnBeginDrag(e); break;
            case PointerCall.Drag: b.OnDrag(e); break;
            case PointerCall.EndDrag: b.OnEndDrag(e); break;
            case PointerCall.Wheel: b.OnWheel(e); break;
        }
    }
}
