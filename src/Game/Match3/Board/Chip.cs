using Core.InputModule.Handlers;

namespace Match3Engine;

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

/// <summary>
/// A piece that sits in a cell. It belongs to its new cell at once and travels there by itself.
/// What it does when it is hit lies in the components beside it.
/// </summary>
public partial class Chip : AbilityRoot
{
    public const string EMPTY_CHIP_TYPE = "Empty";
    public const string GEM_CHIP_TYPE = "Gem";
    public const string LIZARD_CHIP_TYPE = "Lizard";
    public const string PEBBLE_CHIP_TYPE = "Pebble";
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

    /// <summary>It is being merged into a new special chip, and frozen.</summary>
    internal bool collapseToPowerup;

    /// <summary>A swap animation moves it, so its own motion rests.</summary>
    internal bool swappingAnim;

    /// <summary>It has just been swapped and counts as at rest.</summary>
    internal bool swapping;

    internal bool destoriedByRainbow;

    /// <summary>Busy with its end or a change; it can't be swapped or replaced.</summary>
    internal bool matching;

    /// <summary>In motion, and counted as such by the session.</summary>
    internal bool move;

    /// <summary>Grows from landing to landing over the whole board; the newest chip of a match gets the bomb.</summary>
    internal int movementID;

    internal bool destroing;

    public bool IsDestroing => destroing;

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

    /// <summary>Removes it without effects, sounds or goals.</summary>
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
        if (parentSlot.chip == this) parentSlot.chip = null;
        parentSlot = null;
    }

    protected override bool DoMatch() => true;

    protected override bool DoExplode() => true;

    protected override bool DoMatchNear(int nearId) => true;

    protected override bool DoClick(IHandlerVisitor visitor) => true;

    protected override bool DoSwap(IHandlerVisitor visitor, Side swapSide) => true;
}
