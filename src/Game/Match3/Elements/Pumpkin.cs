namespace Match3Engine;

/// <summary>Covers several cells and fills up with each match beside it.</summary>
public sealed class Pumpkin : Ability;
