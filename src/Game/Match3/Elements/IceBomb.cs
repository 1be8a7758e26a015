namespace Match3Engine;

/// <summary>Freezes its neighbours when its moves have run out.</summary>
public sealed class IceBomb : Chip;
