namespace Match3Engine.Core.EventSystem;

/// <summary>Registers with the <see cref="EventManager"/>.</summary>
public interface IEventHandler;

public interface IChipEventHandler : IEventHandler
{
    void OnCreated(Chip chip);

    void OnDestroyed(Chip chip);
}

public interface IGrassEventHandler : IEventHandler
{
    /// <summary>Something destroyed the chip of that cell.</summary>
    void OnChipDestroy(Slot targetSlot);
}
