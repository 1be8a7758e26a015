using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// A piece that sits in a cell. It belongs to its new cell at once and travels there by itself.
/// What it does when it is hit lies in the components beside it.
/// </summary>
public partial class Chip : AbilityRoot
{
    public enum PowerupType
    {
        None = 0,
        Bomb = 1,
        Rainbow = 2,
        SwapRocket = 3,
    }

    public enum BonusType
    {
        None = 0,
        Bonus = 1,
        Trash = 2,
        Coin = 3,
    }

    public const string EMPTY_CHIP_TYPE = "Empty";
    public const string GEM_CHIP_TYPE = "Gem";
    public const string LIZARD_CHIP_TYPE = "Lizard";
    public const string PEBBLE_CHIP_TYPE = "Pebble";
    public const string LAMP_CHIP_TYPE = "Lamp";
    public const string GOLEM_CHIP_TYPE = "StoneGolem";
    public const string CAP_CHIP_TYPE = "FM";
    public const string FIREWORK_CHIP_TYPE = "Firework";

    // Set by the template.

    /// <summary>Colour or kind; matches, goals and the spawn rules read it.</summary>
    public int id;

    /// <summary>0 to 3, read by GetPotencial.</summary>
    public int powerId;

    public string chipType = "None";
    public PowerupType powerup;
    public BonusType bonus;

    /// <summary>It breaks when a neighbour is matched.</summary>
    public bool friable;

    /// <summary>Blasts push and score only chips that have it.</summary>
    public bool explosionStressEnable = true;

    /// <summary>The scale at rest.</summary>
    public Vector3 defScale = Vector3.One;

    /// <summary>Carries the pictures; without it, the chip's own object does.</summary>
    public SceneObject? artRoot;

    public ArtRootComponent? artRootComponent;

    /// <summary>Its clips by the moments of its life.</summary>
    public ChipAnimations? animations;

    /// <summary>Where a shell is attached; without it, the chip itself.</summary>
    public Transform? shellRoot;

    // What happens in play.

    /// <summary>The holder before the present one.</summary>
    internal SlotForChip? prevSlot;

    /// <summary>None while the chip is detached.</summary>
    internal SlotForChip? parentSlot;

    internal Shell? shell;

    /// <summary>Plays clips on the chip's own object.</summary>
    internal ClipPlayer? animController;

    /// <summary>The first player of clips here or below.</summary>
    internal ClipPlayer? childAnimController;

    /// <summary>It has just been swapped and counts as at rest.</summary>
    internal bool swapping;

    internal bool destoriedByRainbow;

    /// <summary>Busy with its end or a change; it can't be swapped or replaced.</summary>
    internal bool matching;

    /// <summary>Grows from landing to landing over the whole board; the newest chip of a match gets the bomb.</summary>
    internal int movementID;

    bool _collapseToPowerup;
    bool _swappingAnim;
    bool _destroing;

    /// <summary>It is being merged into a new special chip, and frozen.</summary>
    internal bool collapseToPowerup
    {
        get => _collapseToPowerup;
        set => Change(ref _collapseToPowerup, value);
    }

    /// <summary>A swap animation moves it, so its own motion rests.</summary>
    internal bool swappingAnim
    {
        get => _swappingAnim;
        set => Change(ref _swappingAnim, value);
    }

    /// <summary>Its end has begun.</summary>
    internal bool destroing
    {
        get => _destroing;
        set => Change(ref _destroing, value);
    }

    public bool IsDestroing => destroing;

    /// <summary>Something moves, changes or ends it: until that is over, nobody touches, swaps or replaces it.</summary>
    internal bool IsTaken => destroing || matching || collapseToPowerup || swapping || swappingAnim;

    /// <summary>Only a collector takes it: no match, blast, booster or special chip does.</summary>
    public virtual bool NeedsCollector => chipType == LAMP_CHIP_TYPE;

    /// <summary>
    /// Whether it may vanish to make room: it isn't at work, holds its cell for nothing else, and no goal depends on this very piece.
    /// </summary>
    public virtual bool MayBeRemoved
    {
        get
        {
            if (IsTaken || NeedsCollector || chipType is LIZARD_CHIP_TYPE or GOLEM_CHIP_TYPE) return false;
            if (GetAbility<Pumpkin>() != null || GetAbility<FullLockAbility>() != null) return false;
            return Host.Get<Ground>() is { } ground ? ground.Diamonds == 0 : SessionAssistant.logic?.CanReplaceItem(id) ?? true;
        }
    }

    public override int X => GetRoot()!.X;

    public override int Y => GetRoot()!.Y;

    /// <summary>The cell that holds it.</summary>
    public override AbilityRoot? GetRoot() => parentSlot == null ? null : parentSlot.slot;

    public override void SetRoot(AbilityRoot? root) { }

    public override int GetLayer() =>
        artRootComponent == null ? Constants.DEFAULT_RENDER_LAYER_ORDER : artRootComponent.GetOrderLayer();

    public override void SetLayer(int layer)
    {
        if (artRootComponent != null) artRootComponent.SetOrderLayer(layer);
    }

    public int GetPotencial() => GetPotencial(powerId);

    /// <summary>What a chip of that power rank adds to the value of a match.</summary>
    public static int GetPotencial(int i) => i switch
    {
        0 => 1,
        1 => 7,
        2 => 12,
        3 => 30,
        _ => 0,
    };

    /// <summary>Whether it may be counted in a match now.</summary>
    public bool IsMatcheble()
    {
        if (destroing || collapseToPowerup || LockMatch) return false;
        // In the air of a swap, it may land in another column than the one where it was counted.
        if (swappingAnim && !swapping) return false;
        var slot = parentSlot == null ? null : parentSlot.slot;
        if (slot != null && slot.LockMatch) return false;
        if (swapping || SessionAssistant.main.gravity == 0) return true;
        if (move || velocity != 0) return false;
        return slot == null ||
            !IsGap(slot.topSlot) && !IsGap(slot.bottomSlot) && !IsGap(slot.leftSlot) && !IsGap(slot.rightSlot);
    }

    public void SetShell(Shell shell)
    {
        this.shell = shell;
        shell.SetChip(this);
    }

    /// <summary>Begins its end. The components that answer the message do it, or refuse and clear destroing again.</summary>
    public void DestroyChip()
    {
        if (destroing) return;
        destroing = true;
        if (!Host.Send(Constants.DESTROY_CHIP_FUNC, required: true)) destroing = false;
    }

    /// <summary>Fires a special chip, whatever locks its own flag had.</summary>
    public void ActivatePowerupNow()
    {
        if (destroing) return;
        LockDestroy = false;
        DestroyChip();
    }

    /// <summary>Fires a bomb that was tapped; false when it can't go off now.</summary>
    public bool ActivatePowerup()
    {
        var session = SessionAssistant.main;
        if (powerup != PowerupType.Bomb || IsTaken || LockSwap || !session.isPlaying || session.matching > 0) return false;
        DestroyChip();
        return true;
    }

    /// <summary>Removes it without effects, sounds or goals. Who does so to make room asks <see cref="MayBeRemoved"/> first.</summary>
    public void HideChip()
    {
        destroing = true;
        ParentRemove();
        Destroy(Host);
    }

    /// <summary>Takes it out of its holder.</summary>
    public void ParentRemove()
    {
        if (parentSlot == null) return;
        if (parentSlot.chip == this) parentSlot.Empty();
        parentSlot = null;
    }

    protected override void OnCreate()
    {
        // A new chip counts as moving until it first reaches its holder.
        moving = SessionAssistant.main.gravity.Take(this);
        FieldAssistant.main.allChips.Add(this);
        if (artRoot == null) artRoot = Host;
        animController = Host.Get<ClipPlayer>();
        childAnimController = Host.Find<ClipPlayer>();
    }

    protected override void OnDestroy()
    {
        FieldAssistant.main.allChips.RemoveSame(this);
        ForgetHint();
        OnGravityChanged();
    }

    protected override bool DoMatch()
    {
        var takes = !LockDestroy;
        DestroyChip();
        return takes;
    }

    protected override bool DoExplode()
    {
        if (destroing) return false;
        DestroyChip();
        return true;
    }

    protected override bool DoMatchNear(int nearId)
    {
        DestroyChip();
        return true;
    }

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        if (!IsAtHolder()) return true;
        if (powerup == PowerupType.Rainbow) Host.Get<Rainbow>()?.OnPointerClick(visitor);
        else if (powerup == PowerupType.Bomb) Host.Get<Bomb>()?.OnPointerClick(visitor);
        else if (Host.Get<Cap>() is { } cap) visitor.OnClick(cap);
        else if (Host.Get<Ground>() is { } ground) visitor.OnClick(ground);
        else visitor.OnClick(this);
        return true;
    }

    protected override bool DoSwap(IHandlerVisitor visitor, Side swapSide)
    {
        if (IsAtHolder()) visitor.OnSwap(this, swapSide);
        return true;
    }

    internal override void OnGravityChanged()
    {
        if (parentSlot != null) parentSlot.slot.OnGravityChanged();
    }

    /// <summary>Something will fall into that cell.</summary>
    static bool IsGap(Slot? slot) => slot != null && slot.gravity && slot.GetChip() == null;

    bool IsAtHolder() => !move && parentSlot != null && Num.Same(Transform.Position, parentSlot.Transform.Position);

    void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        Wake();
        OnGravityChanged();
    }
}
