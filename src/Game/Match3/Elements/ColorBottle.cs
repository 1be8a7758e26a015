namespace Match3Engine;

/// <summary>Collects chips of one colour after the other.</summary>
public sealed class ColorBottle : Block;
