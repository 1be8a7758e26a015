using Core.InputModule;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// Takes all chips of one colour, that of the chip it was swapped with. Nothing else sets it off:
/// its destroy lock goes only when it is swapped, or at the end of the level.
/// </summary>
public sealed partial class Rainbow : ChipBehaviour, IInputHandler
{
    const int ActivationGlow = 4;

    // Set by the template.

    /// <summary>Its picture; the first one below when none is named.</summary>
    public SpriteView? Sr;

    /// <summary>Seconds between two strikes.</summary>
    public float LightningBornDelay = 0.1f;

    /// <summary>Seconds between the last strike and the burst.</summary>
    public float LightningLifeTime = 1;

    Chip chip = null!;

    /// <summary>It doesn't go off in the step that made it.</summary>
    int birth;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip; it stays when there is nobody to take the colour from.</summary>
    public void DestroyChipFunction()
    {
        var partner = chip.prevSlot == null ? null : chip.prevSlot.GetChip();
        if (chip.LockDestroy || birth == SessionAssistant.EventCount || partner == null || !GoesOffWith(partner))
            chip.destroing = false;
        else
            ActivateForChips(partner.id, partner.powerup);
    }

    /// <summary>Fires it at the chips of that id; with a bomb it makes more of them.</summary>
    public void ActivateForChips(int id, Chip.PowerupType powerup)
    {
        chip.destroing = true;
        Run(powerup == Chip.PowerupType.None ? ActivateForChipsRoutine(id) : ActivateForChipsRoutineBomb(Constants.GetBombRadius(id)));
    }

    /// <summary>Whether a swap with that chip sets a rainbow off.</summary>
    public static bool GoesOffWith(Chip other) =>
        other.powerup != Chip.PowerupType.SwapRocket && other.bonus == Chip.BonusType.None && !other.NeedsCollector;

    /// <summary>Ends a bolt before its time; it may be gone already.</summary>
    public static void FadeLightning(SmoothLightning? lightning)
    {
        if (lightning != null) lightning.Fade();
    }

    public void OnPointerClick(IHandlerVisitor visitor) => visitor.OnClick(this);

    protected override void OnCreate()
    {
        if (Sr == null) Sr = Host.Find<SpriteView>();
        chip = Host.Get<Chip>()!;
        chip.LockMatch = true;
        chip.LockReplace = true;
        chip.powerup = Chip.PowerupType.Rainbow;
        birth = SessionAssistant.EventCount;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnFirstFrame() => chip.LockDestroy = true;

    protected override void OnDestroy()
    {
        LetGoOfEffects();
        FieldAssistant.main.RemoveCachedItem(this);
    }

    /// <summary>It glows, and its cell is free; without a cell it just goes.</summary>
    Slot? LeaveCell()
    {
        if (chip.parentSlot == null)
        {
            Destroy(Host);
            return null;
        }

        chip.matching = true;
        if (Transform.Child(ActivationGlow) is { } glow) glow.Host.SetActive(true);
        var own = chip.parentSlot.slot;
        chip.ParentRemove();
        return own;
    }

    /// <summary>Those straight above come first, then both sides down to those straight below.</summary>
    void SortByAngle(List<Slot> slots, Slot from)
    {
        float Height(Slot s) => Vector2.Normalize(new Vector2(s.x - from.x, s.y - from.y)).Y;
        slots.Sort((a, b) => Height(b).CompareTo(Height(a)));
    }

    void ShowInFront()
    {
        if (chip.artRootComponent != null)
        {
            chip.artRootComponent.SetLayer(Constants.PARTICLES_RENDER_LAYER);
            chip.artRootComponent.SetOrderLayer(2);
        }

        if (chip.animations != null) chip.animations.PlayAppearAnimation(chip.animController, queued: false);
    }
}
