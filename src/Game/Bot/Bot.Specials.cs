/*
 * Builds the candidate moves for bombs and rainbows in the form that the worth methods score. Both
 * finders walk the cached chips, drop those that fail IsReady, and collect the cells that would be
 * hit. Special then packs these into a BombSolution, whose id decides the scoring: -1 for a blast,
 * else the chip id that a rainbow clears.
 */
using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>What the bot can do with special chips, beside the swaps that the session finds.</summary>
public sealed partial class Bot
{
    /// <summary>First every bomb that can be set off where it lies, then those that can be swapped.</summary>
    public List<Candidate> FindBombMoves()
    {
        var found = new List<Candidate>();
        foreach (var item in FieldAssistant.main.GetCachedItems(typeof(Bomb)) ?? [])
        {
            var bomb = (Bomb)item;
            // The same cell as start and target stands for setting it off without a swap.
            if (IsReady(bomb) && !bomb.GetChip().LockSwap) found.Add(Fire(bomb, bomb.Slot!, bomb.Slot!));
        }

        foreach (var item in FieldAssistant.main.GetCachedItems(typeof(Bomb)) ?? [])
        {
            var bomb = (Bomb)item;
            if (!IsReady(bomb)) continue;
            var from = bomb.Slot!;
            foreach (var side in Utils.straightSides)
                if (from[side] is { } to && SessionAssistant.CanMakeSwap(from.x, from.y, to.x, to.y))
                    found.Add(Fire(bomb, from, to));
        }

        return found;
    }

    /// <summary>Every rainbow with each of its neighbours.</summary>
    public List<Candidate> FindRainbowMoves()
    {
        var found = new List<Candidate>();
        foreach (var item in FieldAssistant.main.GetCachedItems(typeof(Rainbow)) ?? [])
        {
            var rainbow = (Rainbow)item;
            if (!IsReady(rainbow) || rainbow.GetChip().LockSwap) continue;
            var from = rainbow.GetChip().parentSlot!.slot;
            foreach (var side in Utils.straightSides)
                if (from[side] is { } to && to.GetChip() is { } partner && Rainbow.GoesOffWith(partner) &&
                    SessionAssistant.CanMakeSwap(from.x, from.y, to.x, to.y))
                    found.Add(Special(from, to, partner.id, FindAll(partner.id)));
        }

        return found;
    }

    /// <summary>It lies still in a cell where it can be moved.</summary>
    static bool IsReady(ChipBehaviour special)
    {
        var chip = special.GetChip();
        // The parentSlot test must precede the lock test, which reads it; FindRainbowMoves relies
        // on it too.
        return chip != null && !chip.move && !chip.destroing && chip.parentSlot != null &&
            !SessionAssistant.IsSlotLocked(chip.parentSlot.slot, withoutTransporters: false);
    }

    /// <summary>
    /// The blast is centred on the target: swapped from (3,4) to (4,4), an offset of (1,0) hits
    /// (5,4). Offsets without a slot are dropped, so a bomb at the edge counts fewer cells.
    /// </summary>
    static Candidate Fire(Bomb bomb, Slot from, Slot to)
    {
        var hit = new List<Slot>();
        foreach (var (dx, dy) in Bomb.explosionMap[bomb.Radius])
            if (FieldAssistant.main.GetSlot(to.x + dx, to.y + dy) is { } slot)
                hit.Add(slot);
        return Special(from, to, -1, hit);
    }

    /// <summary>
    /// Chips without a parent slot are left out. With 12 found, the move starts at 12, and
    /// WorthOfGoal adds 9 * 12 = 108 if that id is the goal.
    /// </summary>
    static List<Slot> FindAll(int id)
    {
        var found = new List<Slot>();
        foreach (var chip in FieldAssistant.main.allChips)
            if (chip.id == id && chip.parentSlot != null)
                found.Add(chip.parentSlot.slot);
        return found;
    }

    static Candidate Special(Slot from, Slot to, int id, List<Slot> hit) => new()
    {
        fromX = from.x,
        fromY = from.y,
        toX = to.x,
        toY = to.y,
        powerup = true,
        potencial = hit.Count,
        solution = new SessionAssistant.BombSolution { id = id, x = to.x, y = to.y, count = hit.Count, slots = [.. hit] },
    };
}
