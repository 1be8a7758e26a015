namespace Match3Engine;

/// <summary>Ice around a chip.</summary>
public sealed class Shell : Behaviour
{
    /// <summary>Layers left.</summary>
    internal int power;

    /// <summary>The chip's colour shines through.</summary>
    internal int tileColorId = 5;

    internal Chip? _chip;

    public Chip? GetChip() => _chip;
}
