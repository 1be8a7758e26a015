namespace Match3Engine;

/// <summary>A box with a toy inside.</summary>
public sealed class ToyBox : Chip;
