
namespace Match3Engine;

public sealed partial class Rainbow
{
    /// <summary>Turns chips of all colours into bombs, and sets off every bomb of that radius.</summary>
    Steps ActivateForChipsRoutineBomb(int radius)
    {
        var session = SessionAssistant.main;
        using var busy = session.matching.Take(this);
        if (LeaveCell() is not { } own) yield break;
        var targets = DrawTargets();
        SortByAngle(targets, own);
        var locked = LockMatches(targets);
        ShowInFront();
        yield return Wait.Seconds(0.15f);
        for (var i = 0; i < targets.Count; i++)
        {
            SmoothLightning.Create(Transform, targets[i].Transform);
            yield return Wait.Seconds(0.02f);
            // A flower keeps its cell, and so does what lies under a cover.
            if (IsFree(targets[i].GetChip()) && !SessionAssistant.IsSlotLocked(targets[i], false)) Run(ChipToBomb(targets[i], radius));
            if (locked[i].Chip != null) locked[i].Chip.LockMatch = locked[i].Before;
        }

        yield return Wait.Seconds(0.3f);
        // The new bombs don't go off in the step that made them.
        SessionAssistant.EventCount++;
        session._mixRainbowAndBombRadius = radius;
        try
        {
            yield return Wait.Seconds(0.03f);
            foreach (var slot in FindBombs(radius))
            {
                // Others have taken it: nobody waits for nothing.
                if (slot.GetChip() is not { } x || !IsFree(x)) continue;
                x.DestroyChip();
                yield return Wait.Seconds(0.12f);
            }
        }
        finally
        {
            session._mixRainbowAndBombRadius = -1;
        }

        own.Run(HoldBoard(own));
        Tell.RainbowGone(this);
        AudioAssistant.Shot(Constants.RAINBOW_CRUSH_SOUND);
        ContentAssistant.main.GetItem(Constants.RAINBOW_CRUSH_EFFECT, Transform.Position);
        Tell.ChipGone(own);
        Destroy(Host);
    }

    /// <summary>Nothing falls before the last bomb has hit.</summary>
    static Steps HoldBoard(Slot own)
    {
        using var busy = SessionAssistant.main.matching.Take(own);
        yield return Wait.While(() => SessionAssistant.main.aims > 0);
    }

    /// <summary>For each chip a colour is drawn; those that have theirs are taken.</summary>
    static List<Slot> DrawTargets()
    {
        var targets = new List<Slot>();
        foreach (var x in FieldAssistant.main.allChips)
            if (x.id == ChipSet.GetRandomSimpleChipId() && x.parentSlot != null)
                targets.Add(x.parentSlot.slot);
        return targets;
    }

    static bool IsFree(Chip? x) => x != null && !x.LockDestroy && !x.LockGravity && !x.LockSwap;

    /// <summary>The newest first.</summary>
    static List<Slot> FindBombs(int radius)
    {
        var slots = new List<Slot>();
        foreach (var item in FieldAssistant.main.ForceCachedItemsList(typeof(Bomb)))
            if (item is Bomb bomb && bomb.Radius == radius && bomb.Slot is { } slot)
                slots.Add(slot);
        slots.Reverse();
        return slots;
    }

    Steps ChipToBomb(Slot slot, int radius)
    {
        slot.GetChip()!.OnMatch();
        using var reserved = slot.Reserve(this);
        var bomb = FieldAssistant.main.GetNewBombByRadius(slot.Transform.Position, radius);
        yield return Wait.Seconds(0.08f);
        slot.Replace(bomb);
    }
}
