namespace Brisvale.Engine;

/// <summary>What a state, or each state of a group, does beside its motion. Every player has its own.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(MachinePlayer m) { }

    /// <summary>In every frame in the state but the first.</summary>
    public virtual void OnUpdate(MachinePlayer m) { }

    public virtual void OnExit(MachinePlayer m) { }

    /// <summary>The machine came into the group from outside.</summary>
    public virtual void OnGroupEnter(MachinePlayer m) { }

    public virtual void OnGroupExit(MachinePlayer m) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}
