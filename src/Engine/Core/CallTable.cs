using System.Reflection;

namespace Brisvale.Engine;

[Flags]
enum Calls
{
    None = 0,
    Create = 1,
    Enable = 2,
    FirstFrame = 4,
    PhysicsStep = 8,
    Tick = 16,
    LateTick = 32,
    Disable = 64,
    Destroy = 128,
    Advance = 256,

    /// <summary>No callback: it is found by its class without a walk through the scenes.</summary>
    Single = 512,

    Overlay = 1024,

    /// <summary>What has one of these has to pass the first-frame phase.</summary>
    NeedStart = FirstFrame | PhysicsStep | Tick | LateTick,
}

/// <summary>Which callbacks a class overrides, looked up once.</summary>
static class CallTable
{
    static readonly (string Name, Calls Call)[] Names =
    [
        (nameof(Behaviour.OnCreate), Calls.Create), (nameof(Behaviour.OnEnable), Calls.Enable),
        (nameof(Behaviour.OnFirstFrame), Calls.FirstFrame), (nameof(Behaviour.OnPhysicsStep), Calls.PhysicsStep),
        (nameof(Behaviour.OnTick), Calls.Tick), (nameof(Behaviour.OnLateTick), Calls.LateTick),
        (nameof(Behaviour.OnDisable), Calls.Disable), (nameof(Behaviour.OnDestroy), Calls.Destroy),
        (nameof(Behaviour.OnAdvance), Calls.Advance), (nameof(Behaviour.OnOverlay), Calls.Overlay),
    ];

    static readonly Dictionary<Type, Calls> Known = [];

    public static Calls Of(Type type)
    {
        if (Known.TryGetValue(type, out var calls)) return calls;
        foreach (var (name, call) in Names)
            if (Overrides(type, name))
                calls |= call;
        if (typeof(ISingle).IsAssignableFrom(type)) calls |= Calls.Single;
        return Known[type] = calls;
    }

    /// <summary>Whether the class, or one between it and Behaviour, has a method of its own for this callback.</summary>
    public static bool Overrides(Type type, string name)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var t = type; t != typeof(Behaviour) && t != null; t = t.BaseType)
            foreach (var method in t.GetMember(name, MemberTypes.Method, own))
                if (((MethodInfo)method).GetBaseDefinition().DeclaringType == typeof(Behaviour))
                    return true;
        return false;
    }
}
