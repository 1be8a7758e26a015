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
}
