namespace Match3Engine;

/// <summary>An item that has to reach a collector; matches and blasts leave it alone.</summary>
public sealed class Lamp : Collectible
{
    // Set by the template.

    public SpriteView? Sr;

    /// <summary>Shakes it now and then.</summary>
    public ClipPlayer? _animation;

    internal Chip chip = null!;

    /// <summary>It is offered to the goals once.</summary>
    bool collecting;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip: it stays.</summary>
    public void DestroyChipFunction() => chip.destroing = false;

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.LockDestroy = true;
        chip.LockMatch = true;
        chip.LockReplace = true;
        chip.chipType = Chip.LAMP_CHIP_TYPE;
        chip.powerId = 2;
        chip.bonus = Chip.BonusType.Bonus;
        cId = chip.id;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnFirstFrame()
    {
        if (_animation != null) Run(Breath.Play(_animation, "PendantShake"));
    }

    protected override void OnTick()
    {
        if (collecting || !chip.IsOnCollector || !SessionAssistant.main.CanIGravity()) return;
        collecting = true;
        Run(CollectChipFunction());
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
