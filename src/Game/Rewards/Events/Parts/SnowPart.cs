namespace Brisvale.Game;

/// <summary>It snows in the town while the event runs, unless the player has switched that off.</summary>
public sealed class SnowPart : EventPart
{
    public override void StartEvent() => Snow(UISnowTrigger.IsWanted);

    public override void UpdateEvent() => Snow(UISnowTrigger.IsWanted);

    public override void SuspendEvent() => Snow(false);

    public override void EndEvent() => Snow(false);

    static void Snow(bool on) => UISnowTrigger.Snow?.Trigger(on);
}
