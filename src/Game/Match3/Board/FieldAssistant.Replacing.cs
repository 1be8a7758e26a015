namespace Match3Engine;

/// <summary>Picks cells by chance, and turns their chips into special ones.</summary>
public partial class FieldAssistant
{
    /// <summary>Puts a bomb in the place of some chip; none when no chip may go.</summary>
    public Chip? ReplaceRandomChipToPowerup(int radius, bool simple) =>
        PickToReplace(simple) is { } slot ? AddPowerup(slot.x, slot.y, radius, 0, 0) : null;

    /// <summary>Puts a bomb in the place of some chip after some seconds; the cell is added to the list at once.</summary>
    public Steps ReplaceRandomChipToPowerup(int radius, bool simple, float deltime, List<Slot> listSlot) =>
        ReplaceLater(simple, deltime, listSlot, slot => AddPowerup(slot.x, slot.y, radius, 0, 0));

    public Chip? ReplaceRandomChipToSwapRocket() => ReplaceRandomChip(slot => GetNewSwapRocket(slot.x, slot.y, slot.Transform.Position));

    public Chip? ReplaceRandomChipToRainbow() => ReplaceRandomChip(MakeRainbow);

    public Steps ReplaceRandomChipToRainbow(List<Slot> list, float deltime) =>
        ReplaceLater(true, deltime, list, slot => Replace(slot, MakeRainbow));

    /// <summary>Puts what is made for its cell in the place of some plain chip; none when no chip may go.</summary>
    public Chip? ReplaceRandomChip(Func<Slot, Chip> make) => PickToReplace(true) is { } slot ? Replace(slot, make) : null;

    /// <summary>A cell, picked by chance, whose chip may be replaced; each is tried once.</summary>
    /// <param name="simple">Only plain chips.</param>
    /// <param name="slotCondition">What else the cell has to fulfil.</param>
    /// <param name="withoutTransporters">No chips on conveyors.</param>
    /// <param name="swapPotencial">One of the straight neighbours has to pass, too.</param>
    /// <param name="swapCondition">What that neighbour has to fulfil; without it, its chip has to be replaceable.</param>
    public Slot? GetRandomSlotToReplaceChip(
        bool simple, Func<Slot, bool>? slotCondition, bool withoutTransporters, bool swapPotencial, Func<Slot, bool>? swapCondition)
    {
        var untried = new List<Slot>(allSlots);
        while (untried.Count > 0)
        {
            var slot = Utils.TakeRandom(untried);
            if (!SessionAssistant.CanReplaceChip(slot, simple, withoutTransporters)) continue;
            if (slotCondition is not null && !slotCondition(slot)) continue;
            if (!swapPotencial || Passes(slot.leftSlot) || Passes(slot.rightSlot) || Passes(slot.topSlot) || Passes(slot.bottomSlot))
                return slot;
        }

        return null;

        bool Passes(Slot? other) => other is not null &&
            (swapCondition?.Invoke(other) ?? SessionAssistant.CanReplaceChip(other, simple, withoutTransporters));
    }

    /// <summary>Adds all cells that pass.</summary>
    public void GetSlots(Func<Slot, bool> condition, List<Slot> slotList)
    {
        ArgumentNullException.ThrowIfNull(condition);
        foreach (var slot in allSlots)
            if (condition(slot))
                slotList.Add(slot);
    }

    /// <summary>One of the cells that pass the filter, tried by chance until one meets the condition, too.</summary>
    public Slot? GetRandomSlot(Func<Slot, bool> filter, Func<Slot, bool> condition)
    {
        var untried = new List<Slot>();
        GetSlots(filter, untried);
        while (untried.Count > 0)
        {
            var slot = Utils.TakeRandom(untried);
            if (condition(slot)) return slot;
        }

        return null;
    }

    Slot? PickToReplace(bool simple) =>
        GetRandomSlotToReplaceChip(simple, IsReplaceable, false, false, null);

    static bool IsReplaceable(Slot slot) => slot.GetChip() is { powerup: Chip.PowerupType.None };

    Steps ReplaceLater(bool simple, float seconds, List<Slot> list, Action<Slot> replace)
    {
        var slot = PickToReplace(simple);
        if (slot is null) yield break;
        list.Add(slot);
        using (slot.Reserve(this)) yield return Wait.Seconds(seconds);
        if (slot == null || slot.Host.Doomed) yield break;
        // Meanwhile the chip may have become something that has to stay.
        if (!SessionAssistant.CanReplaceChip(slot, simple, false) || !IsReplaceable(slot)) slot = PickToReplace(simple);
        if (slot is not null) replace(slot);
    }

    Chip MakeRainbow(Slot slot) => GetNewRainbow(slot.x, slot.y, slot.Transform.Position, false, 0, 0);

    static Chip Replace(Slot slot, Func<Slot, Chip> make)
    {
        if (slot.GetChip() is { } chip) chip.HideChip();
        return make(slot);
    }
}
