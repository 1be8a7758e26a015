/*
 * Rescues a resting board that has no move left by exchanging plain chips until a swap can make a
 * match and no match already lies ready. ShuffleRoutine runs beside the game, uses EventCount to
 * skip a board it has already judged, and waits for Shuffle to end. Shuffle keeps the session
 * paused while MixChips changes the board and Settle animates the outcome; MakeMove steps in when
 * mixing keeps failing. FindMoves knows only swaps that line up three, so HasSpecialMove answers
 * for bombs and rainbows.
 */
namespace Match3Engine;

public sealed partial class SessionAssistant
{
    const int MostShuffles = 50;

    /// <summary>Whether a board without moves may be shuffled.</summary>
    internal bool enableShuffle;

    /// <summary>How often this level was shuffled.</summary>
    public int Shuffles { get; private set; }

    /// <summary>Whether the cell's chip can be moved.</summary>
    public static bool IsChipFree(Slot slot, bool simple)
    {
        var chip = slot.GetChip();
        // Chips on conveyors count as free here, unlike in IsRainbowCanSwap.
        return !IsSlotLocked(slot, withoutTransporters: false) && chip != null && !chip.matching && !chip.LockSwap &&
            (!simple || chip.chipType == Chip.GEM_CHIP_TYPE);
    }

    Steps ShuffleRoutine()
    {
        Func<bool> still = CanIFinish;
        var shuffleOrder = 0;
        while (true)
        {
            if (!enableShuffle)
            {
                yield return Wait.Frame;
                continue;
            }

            yield return Wait.Held(still, 1);
            // With EventCount unchanged since the last verdict, no new search is due. The flags
            // are read again because they may have changed during the wait.
            if (EventCount <= shuffleOrder || !isPlaying || !enableShuffle) continue;
            if (FindMoves().Count == 0)
            {
                yield return Wait.Seconds(1);
                // Whatever came between, the board is looked at again when it is over.
                if (!CanIFinish() || !enableShuffle) continue;
                if (FindMoves().Count == 0 && !HasSpecialMove()) yield return Run(Shuffle());
            }

            // Only a finished verdict gets here; the interrupted look above keeps the old value
            // and is repeated. After a shuffle this takes in the steps it added, so its result is
            // not searched again.
            shuffleOrder = EventCount;
        }
    }

    /// <summary>When no move is left, plain chips change places until there is one.</summary>
    /// <param name="force">At least once, also when there are moves.</param>
    public Steps Shuffle(bool force = false)
    {
        Shuffles++;
        // Held until the routine ends, Settle included, so isPlaying stays false and no move or
        // match starts on a half-mixed board.
        using var pause = PauseSession(this);
        var popup = HUDController.GetShufflePopup();
        yield return Wait.Seconds(1.5f);
        // Force adds only the first round: if that mix leaves a move and no ready match, the test
        // at i = 1 ends the loop.
        for (var i = 0; force && i == 0 || FindMoves().Count == 0 || FindSolutions().Count > 0; i++)
        {
            // Rounds 0 to 49 mix; if the board still fails the test after that, i is 50 and a bomb
            // is placed instead.
            if (i == MostShuffles)
            {
                MakeMove();
                break;
            }

            EventCount++;
            MixChips();
            yield return Wait.Frame;
            yield return Wait.Frame;
        }

        yield return Run(Settle());
        if (popup != null) Destroy(popup);
    }

    static bool HasSpecialMove()
    {
        var board = FieldAssistant.main;
        foreach (var item in board.ForceCachedItemsList(typeof(Bomb)))
            if (((Bomb)item).Slot is { } slot && IsChipFree(slot, simple: false))
                return true;
        foreach (var item in board.ForceCachedItemsList(typeof(Rainbow)))
            if (((Rainbow)item).GetChip() is { LockSwap: false } chip && chip.parentSlot.OrNull() is { } holder && IsRainbowCanSwap(holder.slot))
                return true;
        return false;
    }

    static bool IsRainbowCanSwap(Slot slot)
    {
        if (IsSlotLocked(slot, withoutTransporters: true)) return false;
        foreach (var side in Utils.straightSides)
        {
            var beside = slot.GetNearSlot(side);
            if (beside == null || IsSlotLocked(beside, withoutTransporters: true)) continue;
            var chip = beside.GetChip();
            if (chip != null && !chip.LockSwap && !chip.matching && Rainbow.GoesOffWith(chip)) return true;
        }

        return false;
    }

    static void MixChips()
    {
        var holders = FieldAssistant.main.allSlotsForChip;
        // Chips only trade cells, so the number of each kind stays the same; a pair with a held or
        // special chip is left alone.
        for (var i = 0; i < holders.Count; i++)
        {
            var other = Rand.Int(0, i - 1);
            if (IsChipFree(holders[i].slot, simple: true) && IsChipFree(holders[other].slot, simple: true))
                AnimationAssistant.SwapTwoItemNow(holders[i].GetChip(), holders[other].GetChip());
        }
    }

    /// <summary>A bomb is always a move. Where honey or ice holds every plain chip, it gives one free.</summary>
    static void MakeMove()
    {
        var board = FieldAssistant.main;
        // A free plain chip is preferred, then one under ice, and honey is opened only when
        // neither exists. Without any of them the board stays as it is.
        var slot = board.allSlots.Find(x => IsChipFree(x, simple: true)) ?? board.allSlots.Find(IsHeldByIceOnly);
        if (slot is null)
        {
            slot = board.allSlots.Find(IsHeldByHoneyOnly);
            if (slot is null) return;
            slot.GetAbility<HoneyAbility>()!.OnExplode();
        }

        // The ice goes with its chip.
        board.AddPowerup(slot.x, slot.y, 0, 0, 0);
    }

    static bool IsHeldByIceOnly(Slot slot) =>
        !IsSlotLocked(slot, withoutTransporters: false) && slot.GetChip() is { chipType: Chip.GEM_CHIP_TYPE, matching: false } chip &&
        (slot.GetShell() != null || chip.GetAbility<IceAbility>() != null);

    /// <summary>
    /// The locks are tested one by one because IsSlotLocked counts honey itself as a lock.
    /// </summary>
    static bool IsHeldByHoneyOnly(Slot slot) =>
        slot.GetAbility<HoneyAbility>() != null && !slot.locked && !slot.waitChip && slot.GetBlock() == null && slot.GetLock() == null &&
        slot.GetChip() is { chipType: Chip.GEM_CHIP_TYPE, LockSwap: false, matching: false };

    /// <summary>The chips glide to their new cells.</summary>
    static Steps Settle()
    {
        var moved = new List<Chip>();
        // A chip that was mixed back into its own cell is already in place and is left out.
        foreach (var chip in FieldAssistant.main.allChips)
            if (chip.parentSlot != null && !Num.Same(chip.Transform.Position, chip.parentSlot.Transform.Position))
                moved.Add(chip);
        foreach (var chip in moved)
        {
            Tween.Move(chip.Transform, chip.parentSlot!.Transform.Position, 0.5f).Eased(Ease.InOutQuad);
            if (chip.animations != null) chip.animations.PlayFadeOutAnimation(chip.animController, queued: false);
        }

        // The two waits, 0.3 and 0.2, add up to the 0.5 seconds of the glide, so chips fade in on
        // the way and idle on arrival.
        yield return Wait.Seconds(0.3f);
        // A chip may be gone after a wait, hence the new test for null.
        foreach (var chip in moved)
            if (chip != null && chip.animations != null)
                chip.animations.PlayFadeInAnimation(chip.animController, queued: false);
        yield return Wait.Seconds(0.2f);
        foreach (var chip in moved)
            if (chip != null && chip.animations != null)
                chip.animations.PlayIdleAnimation(chip.animController, queued: false);
    }
}
