namespace Match3Engine;

/// <summary>Has to fall out of the board.</summary>
public sealed class SantaHat : CollectibleChip;
