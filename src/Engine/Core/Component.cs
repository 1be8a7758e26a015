namespace Brisvale.Engine;

/// <summary>A part of a scene object.</summary>
public abstract class Component : EngineObject
{
    internal SceneObject host = null!;
    internal HoldToken? holds;

    /// <summary>Grows with every component made; the order of ticks and destroys.</summary>
    internal long order;

    internal bool created;
    internal bool selfDoomed;

    public SceneObject Host => host;

    public Transform Transform => host.Transform;

    /// <summary>A component bears the name of its object.</summary>
    public override string Name
    {
        get => host is null ? "" : host.Name;
        set => host.Name = value;
    }

    internal bool IsDoomed => selfDoomed || host.doomed;

    /// <summary>
    /// For <see cref="Spares"/>: forgets what it has learnt in its life, so that it can serve in another copy. What templates set
    /// is copied afterwards. False, and a new one is made: right for every class whose instances others keep.
    /// </summary>
    protected virtual bool Renew() => false;

    internal virtual bool TryRenew()
    {
        if (!Renew()) return false;
        gone = created = selfDoomed = false;
        return true;
    }
}
