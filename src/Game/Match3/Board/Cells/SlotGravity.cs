namespace Match3Engine;

/// <summary>
/// Moves the chip of its cell into a free cell below: straight down, through passable cells, or
/// diagonally when the way down is blocked.
/// </summary>
public sealed class SlotGravity : Behaviour
{
    Slot slot = null!;
    SlotForChip slotForChip = null!;
    Chip chip = null!;

    protected override void OnCreate()
    {
        slot = Host.Get<Slot>()!;
        slotForChip = Host.Get<SlotForChip>()!;
        FieldAssistant.main.allSlotGravities.Add(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.allSlotGravities.Remove(this);

    protected override void OnTick()
    {
        if (SessionAssistant.main.CanIGravity() && !GravityReaction()) Sleep();
    }

    /// <summary>True when the chip got another cell.</summary>
    bool GravityReaction()
    {
        if (slotForChip.GetChip() is not { } held) return false;
        chip = held;
        if (chip.LockGravity || slot.locked || slot.IsHeld || chip.collapseToPowerup || slot.LockGravity) return false;
        if (SlideLeft() || SlideRight()) return true;

        var below = slot.bottomSlot;
        if (below is not { IsOpen: true }) return false;
        if (below.passable) return MoveBottom(below.bottomSlot);
        below.SetChip(chip);
        return true;
    }

    /// <summary>Through passable cells to the first one where a chip can stay.</summary>
    bool MoveBottom(Slot? target)
    {
        while (target is { IsOpen: true })
        {
            if (!target.passable)
            {
                target.SetChip(chip);
                return true;
            }

            target = target.bottomSlot;
        }

        return false;
    }

    bool SlideLeft() => Slide(Side.Left, slot.bottomLeftSlot);

    bool SlideRight() => Slide(Side.Right, slot.bottomRightSlot);

    bool Slide(Side side, Slot? target)
    {
        if (chip.move || target is null) return false;
        if (SlotIsMove(target.bottomSlot) || SlotIsPortal(slot) || !SlotSlideReady(target)) return false;
        if (slot.GetWall(side) && target.GetWall(Utils.MirrorSide(side))) return false;
        if (!SlotBlockGravity(slot.bottomSlot)) return false;
        if (target.topSlot is not null && !LockedLine(target) && !NotSlotGeneratorLine(target)) return false;
        target.SetChip(chip);
        return true;
    }

    static bool SlotIsMove(Slot? target) => target?.GetChip() is { move: true };

    /// <summary>A chip that gets there leaves through the portal.</summary>
    static bool SlotIsPortal(Slot target) => target.GetPortal() is { isInput: true };

    /// <summary>A chip may slide in: empty, no birthplace, and no way out of a portal.</summary>
    static bool SlotSlideReady(Slot target) =>
        target.IsOpen && !target.passable && !target.HasGenerator &&
        target.GetPortal() is null or { isInput: true };

    /// <summary>No chip can fall into that cell.</summary>
    static bool SlotBlockGravity(Slot? below) =>
        below is null || below.GetChip() is { move: false } || below.GetObstacle() != null || below.GetLock() != null ||
        below.GetBlock() != null;

    /// <summary>Something that doesn't fall lies over the cell, with nothing but gaps between.</summary>
    static bool LockedLine(Slot cell)
    {
        while (cell.GetChip() == null && cell.topSlot is { } upper)
        {
            if (upper.GetColoredItem() != null || upper.GetObstacle() != null || upper.GetBlock() != null ||
                upper.GetLock() != null || upper.GetAbility<HoneyAbility>() != null)
                return true;
            if (upper.GetChip() is { } chip) return chip.LockGravity;
            cell = upper;
        }

        return false;
    }

    /// <summary>Neither a chip nor a birthplace lies over the cell. The topmost cell's own chip isn't looked at.</summary>
    static bool NotSlotGeneratorLine(Slot cell)
    {
        while (cell.topSlot is { } upper)
        {
            if (cell.GetChip() != null || upper.HasGenerator) return false;
            if (upper.GetPortal() is { } portal && !IsClosed(portal)) return false;
            cell = upper;
        }

        return true;
    }

    /// <summary>Nothing comes out of that portal, since its other end takes no chips.</summary>
    static bool IsClosed(Portal portal) =>
        portal.Connected == null || !portal.Connected.slot.gravity || portal.Connected.slot.locked;
}
