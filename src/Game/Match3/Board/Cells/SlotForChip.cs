namespace Match3Engine;

/// <summary>
/// The place for one chip in a cell. Chips change their cell only through <see cref="SetChip"/>;
/// they belong to the new one at once and travel there by themselves.
/// </summary>
public sealed partial class SlotForChip : Behaviour
{
    internal Chip? chip;
    internal Slot slot = null!;

    public Chip? GetChip() => chip == null ? null : chip;

    /// <summary>The cell beside, unless a wall stands between.</summary>
    public Slot? this[Side side] => slot.GetNearSlot(side);

    /// <summary>Holds that chip, or none. The one held before is only detached: it needs another cell in this frame, or its end.</summary>
    public void SetChip(Chip? c)
    {
        if (chip != null)
        {
            chip.prevSlot = this;
            chip.parentSlot = null;
            chip.Wake();
        }

        chip = c;
        SessionAssistant.main.changes++;
        var chips = FieldAssistant.main.field.chips;
        chips[slot.x, slot.y] = -1;
        slot.OnGravityChanged();
        if (c == null) return;

        c.Transform.SetParent(Transform, keepWorld: true);
        if (c.parentSlot != null)
        {
            var before = c.parentSlot;
            c.prevSlot = before;
            before.Empty();
            chips[before.slot.x, before.slot.y] = -1;
        }

        c.parentSlot = this;
        chips[slot.x, slot.y] = c.id;
        c.Wake();
    }

    /// <summary>Swaps two chips for a look at what would match; nobody notices, and a second call undoes it.</summary>
    internal static void Exchange(SlotForChip a, SlotForChip b)
    {
        (a.chip, b.chip) = (b.chip, a.chip);
        a.chip!.parentSlot = a;
        b.chip!.parentSlot = b;
    }

    /// <summary>Its chip went elsewhere.</summary>
    internal void Empty()
    {
        chip = null;
        slot.OnGravityChanged();
    }

    protected override void OnCreate()
    {
        slot = Host.Get<Slot>()!;
        FieldAssistant.main.allSlotsForChip.Add(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.allSlotsForChip.Remove(this);
}
