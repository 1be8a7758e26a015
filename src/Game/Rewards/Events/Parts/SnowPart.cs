namespace Brisvale.Game;

/// <summary>It snows in the town while the event runs, from its first scene on, unless the player has switched that off.</summary>
public sealed class SnowPart : EventPart
{
    public override void StartEvent() => Begin();

    public override void UpdateEvent() => Begin();

    public override void EndEvent() => Snow(false);

    /// <summary>Somebody says in that scene that it begins to snow.</summary>
    public void Begin() => Snow(UISnowTrigger.IsWanted && EventItem.HasOpened);

    static void Snow(bool on) => UISnowTrigger.Snow?.Trigger(on);
}
