namespace Brisvale.Game;

/// <summary>It snows for as long as this is shown.</summary>
public sealed class SnowBuilding : Behaviour
{
    protected override void OnEnable() => UISnowTrigger.Snow?.Trigger(true);

    protected override void OnDisable() => UISnowTrigger.Snow?.Trigger(false);
}
