namespace Brisvale.Game;

/// <summary>It snows in the town while the event runs.</summary>
public sealed class SnowPart : EventPart
{
    public override void StartEvent() => UISnowTrigger.Snow?.Trigger(true);

    public override void UpdateEvent() => UISnowTrigger.Snow?.Trigger(true);

    public override void EndEvent() => UISnowTrigger.Snow?.Trigger(false);
}
