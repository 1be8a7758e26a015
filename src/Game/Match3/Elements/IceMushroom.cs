namespace Match3Engine;

/// <summary>Freezes itself and its neighbours.</summary>
public sealed class IceMushroom : Chip;
