namespace Match3Engine;

/// <summary>
/// Ties a chip to its cell with one or two ropes. The chip takes part in matches, but each hit only cuts a rope.
/// </summary>
public sealed class Lock : ChipBehaviour, IGoalSource
{
    const int Points = 20;
    const int PopupColor = 3;

    // Set by the template of a web, which has no ropes.
    public SpriteView? web;

    /// <summary>By the layers that are left.</summary>
    public Sprite[] webSprites = [];

    /// <summary>Ropes left.</summary>
    internal int power;

    /// <summary>With one rope left, it is the left one.</summary>
    internal bool isLockFlipped;

    internal Slot slot = null!;

    LockR? itemL;
    LockR? itemR;

    /// <summary>The step in which it was made or hit last.</summary>
    int _eventCountBorn;

    Constants.ChipType _lockType;
    bool _defSlotGravity;
    ChipLocks chipLocks;

    public static int MaxPower => 2;

    /// <summary>The goal that a lock with so many ropes counts for.</summary>
    public static Constants.ChipType GetLockType(int level) => level switch
    {
        1 => Constants.ChipType.OneLevelLock,
        2 => Constants.ChipType.TwoLevelLock,
        _ => throw new ArgumentOutOfRangeException(nameof(level), "Lock type index must be 1 or 2"),
    };

    /// <summary>The template of what flies to that goal; empty for a copy of the lock's own picture.</summary>
    public static string GetLockLevelBlueprint(Constants.ChipType lockType) => lockType switch
    {
        Constants.ChipType.OneLevelLock => "",
        Constants.ChipType.TwoLevelLock => "Lock",
        _ => throw new ArgumentOutOfRangeException(nameof(lockType), "Lock type must be OneLevelLock or TwoLevelLock"),
    };

    public int Gives(int goal) => goal == (int)_lockType ? 1 : 0;

    public override Chip? GetChip() => slot.GetChip();

    public void Initialize()
    {
        if (power < 1 || power > MaxPower)
        {
            // The board names what it leaves out.
            Leave();
            return;
        }

        FieldAssistant.main.field.lockchip[slot.x, slot.y] = power;
        _lockType = GetLockType(power);
        SetLockPower(power);
        _defSlotGravity = slot.gravity;
        slot.gravity = false;
        if (slot.GetChip() is not { } chip) return;
        chipLocks = ChipLocks.Of(chip);
        chip.LockSwap = chip.LockDestroy = chip.LockGravity = chip.LockReplace = true;
    }

    /// <summary>Shows so many ropes.</summary>
    public void SetLockPower(int power)
    {
        if (web != null)
        {
            if (power > 0) IceAbility.Show(web, webSprites, power - 1);
            return;
        }

        Show(ref itemL, power == 2 || power == 1 && isLockFlipped, side: -1);
        Show(ref itemR, power == 2 || power == 1 && !isLockFlipped, side: 1);
    }

    /// <summary>The ropes shake.</summary>
    public void OnClickLocks()
    {
        if (itemL != null) itemL.OnPlayTapAnimation();
        if (itemR != null) itemR.OnPlayTapAnimation();
    }

    /// <summary>A match in its cell; true when it goes no further.</summary>
    public bool ProcessMatchIn()
    {
        DoDestroy();
        return true;
    }

    /// <summary>A blast or a booster, which goes no further; false when it had no effect.</summary>
    public bool ProcessExplodeIn() => DoDestroy();

    /// <summary>Only chips that break beside a match are reached by one.</summary>
    public bool ProcessMatchNear(int nearId) => slot.GetChip() is { friable: true } && ProcessMatchIn();

    /// <summary>Takes one hit a step; false when it can't now.</summary>
    public bool DoDestroy()
    {
        if (power < 1 || _eventCountBorn == SessionAssistant.EventCount) return false;
        _eventCountBorn = SessionAssistant.EventCount;
        power--;
        FieldAssistant.main.field.lockchip[slot.x, slot.y] = power;
        var isLeft = (power == 1) == isLockFlipped;
        ContentAssistant.main.GetItem(isLeft ? "RopeCrushL" : Constants.LOCK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.LOCK_CRUSH_SOUND);
        SetLockPower(power);
        if (power == 0) Free();
        return true;
    }

    protected override void OnCreate()
    {
        _eventCountBorn = SessionAssistant.EventCount;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    void Free()
    {
        Tell.Points(slot.Transform.Position, PopupColor, Points);
        slot.gravity = _defSlotGravity;
        if (slot.GetChip() is { } chip)
        {
            chipLocks.GiveBack(chip);
            if (chip.shell == null && chip.Host.Get<Bomb>() is { } bomb) bomb.SetIdleAnimation(true);
        }

        Tell.Goal(this, (int)_lockType);
        Leave();
    }

    void Leave()
    {
        FieldAssistant.main.field.lockchip[slot.x, slot.y] = 0;
        slot.SetLock(null);
        Destroy(Host);
    }

    void Show(ref LockR? half, bool shown, int side)
    {
        if (shown == (half != null)) return;
        if (!shown)
        {
            Destroy(half!.Host);
            half = null;
            return;
        }

        half = ContentAssistant.main.GetItem<LockR>("LockR");
        half.Transform.SetParent(Transform, keepWorld: false);
        half.Transform.LocalPosition = Vector3.Zero;
        half.Transform.LocalScale = new Vector3(side, 1, 1);
    }
}
