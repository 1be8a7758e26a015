using System.Diagnostics.CodeAnalysis;

namespace Brisvale.Engine;

/// <summary>Scene objects, components and assets. A destroyed one equals null.</summary>
public abstract class EngineObject
{
    internal bool gone;

    /// <summary>Its counterpart in the copy that is being made; null at all other times.</summary>
    internal EngineObject? twin;

    public virtual string Name { get; set; } = "";

    /// <summary>Also right for references typed as an interface, which don't know the rule of ==.</summary>
    public static bool IsAbsent([NotNullWhen(false)] object? x) => x is null or EngineObject { gone: true };

    /// <summary>Copies a scene object, or a component together with its object, as it is now.</summary>
    /// <param name="source">A living object or a template.</param>
    /// <param name="parent">The copy's parent; without one it joins the scene of whoever runs.</param>
    /// <param name="at">World position of the copy; without it the local position is the source's.</param>
    public static T Clone<T>(T source, Transform? parent = null, Vector3? at = null) where T : EngineObject =>
        Cloning.Clone(source, parent, at);

    /// <summary>Marks x; it goes at the end of the frame, or after that many seconds of game time.</summary>
    public static void Destroy(EngineObject? x, float after = 0)
    {
        if (x == null) return;
        if (after > 0) App.Current.Routines.DestroyLater(x, after);
        else Life.Doom(x);
    }

    /// <summary>Takes x apart inside the call.</summary>
    public static void DestroyNow(EngineObject? x)
    {
        if (x == null) return;
        Life.End(x);
    }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null) return b!.gone;
        if (b is null) return a.gone;
        return a.gone && b.gone;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{GetType().Name} \"{Name}\"";
}
