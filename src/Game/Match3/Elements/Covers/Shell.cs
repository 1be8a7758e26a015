namespace Match3Engine;

/// <summary>Ice around a chip. It takes the hits, one layer a step; thick ice also keeps the chip out of matches.</summary>
public sealed class Shell : Behaviour
{
    const int Points = 20;
    const int PopupColor = 2;

    /// <summary>With more layers, the chip can't be matched.</summary>
    const int MostToMatch = 3;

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

    /// <summary>The step in which it was made or hit last.</summary>
    int _eventCountBorn;

    ChipLocks chipLocks;

    public int MaxPower => sprites.Length;

    public Chip? GetChip() => _chip;

    public void SetPower(int power)
    {
        this.power = Math.Max(0, power);
        if (this.power == 0) return;
        IceAbility.Show(iceBodySr, iceSpritesFront, power - 1);
        IceAbility.Show(iceSrBack, iceSpritesBack, power - 1);
        IceAbility.Show(iceSrEffects, iceSpritesEffect, tileColorId);
        if (_chip != null) _chip.LockMatch = power > MostToMatch || chipLocks.Match;
    }

    /// <summary>Puts it around that chip.</summary>
    public void SetChip(Chip chip)
    {
        _chip = chip;
        Transform.SetParent(chip.shellRoot == null ? chip.Transform : chip.shellRoot, keepWorld: false);
        if (chip.parentSlot != null) iceBodySr.Order += 11 - chip.Y;
        chipLocks = ChipLocks.Of(chip);
        chip.LockSwap = chip.LockDestroy = chip.LockReplace = true;
        chip.LockMatch = power > MostToMatch || chipLocks.Match;
    }

    /// <summary>A match in its cell; true when it goes no further.</summary>
    public bool ProcessMatchIn()
    {
        TryDestroyFunction();
        return true;
    }

    /// <summary>A blast or a booster, which goes no further; false when it had no effect.</summary>
    public bool ProcessExplodeIn() => TryDestroyFunction();

    public bool ProcessMatchNear(int nearId) => _chip.OrNull() is { friable: true } && ProcessMatchIn();

    protected override void OnCreate()
    {
        _eventCountBorn = SessionAssistant.EventCount;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    bool TryDestroyFunction()
    {
        if (power <= 0 || _eventCountBorn == SessionAssistant.EventCount) return false;
        _eventCountBorn = SessionAssistant.EventCount;
        SetPower(power - 1);
        SessionAssistant.main.Pool.Show(Constants.ICE_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(CrushSoundName);
        if (power > 0) return true;
        Tell.Points(Transform.Position, PopupColor, Points);
        if (_chip.OrNull() is { } chip) Free(chip);
        Destroy(Host);
        return true;
    }

    void Free(Chip chip)
    {
        chipLocks.GiveBack(chip);
        if (chip.shell == this) chip.shell = null;
        var isTied = chip.parentSlot != null && chip.parentSlot.slot.GetLock() != null;
        if (!isTied && chip.Host.Get<Bomb>() is { } bomb) bomb.SetIdleAnimation(true);
    }
}
