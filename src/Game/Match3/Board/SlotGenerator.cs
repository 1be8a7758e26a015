namespace Match3Engine;

/// <summary>Fills its cell with new chips.</summary>
public sealed partial class SlotGenerator : Behaviour;
