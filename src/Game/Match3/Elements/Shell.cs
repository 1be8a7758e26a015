namespace Match3Engine;

/// <summary>Ice around a chip.</summary>
public sealed class Shell : Behaviour
{
    // Set by the template.
    // Pictures by the number of layers, and of what shines through by colour.
    public Sprite[] iceSpritesFront = [];
    public Sprite[] iceSpritesBack = [];
    public Sprite[] iceSpritesEffect = [];
    public SpriteView iceBodySr;
    public SpriteView? iceSrBack;
    public SpriteView? iceSrEffects;

    /// <summary>One for each layer that it can have.</summary>
    public Sprite[] sprites = [];

    /// <summary>Played at every hit.</summary>
    public string CrushSoundName = "";

    /// <summary>Honey doesn't grow over it.</summary>
    public bool blocker;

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
