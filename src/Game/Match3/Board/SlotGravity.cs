namespace Match3Engine;

/// <summary>Moves the chip of its cell into a free cell below.</summary>
public sealed partial class SlotGravity : Behaviour;
