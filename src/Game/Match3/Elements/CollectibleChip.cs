namespace Match3Engine;

/// <summary>A chip that is collected by itself.</summary>
public abstract class CollectibleChip : Chip;
