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

    public void SetPower(int power) => this.power = Math.Max(0, power);

    /// <summary>Puts it around that chip.</summary>
    public void SetChip(Chip chip)
    {
        _chip = chip;
        Transform.SetParent(chip.shellRoot == null ? chip.Transform : chip.shellRoot, keepWorld: false);
    }

    /// <summary>A match in its cell; true when it goes no further.</summary>
    public bool ProcessMatchIn() => false;

    public bool ProcessExplodeIn() => false;

    public bool ProcessMatchNear(int nearId) => false;
}
