using Match3Engine.Extension;

namespace Match3Engine;

public sealed partial class AnimationAssistant
{
    /// <summary>Seconds of a swap.</summary>
    public float swapDuration = 0.1f;

    /// <summary>Every swap stands, also without a match.</summary>
    public bool forceSwap;

    /// <summary>Whether two chips may be swapped; a tutorial can set it.</summary>
    public Func<Chip, Chip, bool>? SwapChecker;

    /// <summary>A player's swap: with the chip beside, into an empty cell, or refused.</summary>
    public void SwapChipTo(Chip swappedChip, Side swapSide)
    {
        var session = SessionAssistant.main;
        if (!session.isPlaying || session.matching > 0 || swappedChip.parentSlot == null) return;
        var from = swappedChip.parentSlot.slot;
        if (!swappedChip.SwapUnlocked() || !from.SwapUnlocked()) return;

        var to = from.GetNearSlot(swapSide);
        if (to != null && to.SwapUnlocked())
        {
            var other = to.GetChip();
            if (other == null)
            {
                SwapChipsHandler(swappedChip, to, swapSide);
                return;
            }

            if (other.SwapUnlocked())
            {
                SwapChipsHandler(swappedChip, other, swapSide);
                return;
            }
        }

        FakeSwapHandler(swappedChip, swapSide);
    }

    /// <summary>A player's swap towards a cell beside the chip.</summary>
    public void SwapTwoItem(Chip swappedChip, Slot targetSlot)
    {
        if (GetSwapSide(targetSlot, swappedChip) is not Side.Null and var side) SwapChipTo(swappedChip, side);
    }

    /// <summary>Swaps two chips when the checker allows it both ways.</summary>
    public void SwapChipsHandler(Chip swappedChip, Chip targetChip, Side swapSide)
    {
        if (SwapChecker is null || SwapChecker(swappedChip, targetChip) && SwapChecker(targetChip, swappedChip))
            Run(SwapTwoItemRoutine(swappedChip, targetChip, swapSide));
    }

    /// <summary>Moves a chip into an empty cell.</summary>
    public void SwapChipsHandler(Chip swappedChip, Slot targetSlot, Side swapSide) =>
        Run(SwapOneItemRoutine(swappedChip, targetSlot, swapSide));

    /// <summary>Where the chip has to go to reach that cell; Null when they aren't straight neighbours.</summary>
    public static Side GetSwapSide(Slot target, Chip swapedChip)
    {
        if (Holds(target.topSlot, swapedChip)) return Side.Bottom;
        if (Holds(target.bottomSlot, swapedChip)) return Side.Top;
        if (Holds(target.rightSlot, swapedChip)) return Side.Left;
        return Holds(target.leftSlot, swapedChip) ? Side.Right : Side.Null;
    }

    /// <summary>Exchanges two chips at once, without a move and without a look for matches.</summary>
    public static void SwapTwoItemNow(Chip? a, Chip? b)
    {
        if (a == null || b == null || a == b) return;
        a.movementID = SessionAssistant.main.GetMovementID();
        b.movementID = SessionAssistant.main.GetMovementID();
        SlotForChip holderA = a.parentSlot!, holderB = b.parentSlot!;
        holderB.SetChip(a);
        holderA.SetChip(b);
    }

    Steps SwapTwoItemRoutine(Chip a, Chip b, Side swapSide)
    {
        AudioAssistant.index = 0;
        using var busy = SessionAssistant.main.animate.Take(this);
        using var swap = new Swap(a, b, b.parentSlot!, swapSide);
        swap.ShowGlow(true);
        PlaySwap(swap);
        while (swap.Forward(swapDuration))
        {
            yield return Wait.Frame;
            if (swap.IsBroken) yield break;
        }

        if (swap.IsMix && BoostManager.MixPowerups(a, b))
        {
            SessionAssistant.MovesCount--;
            yield break;
        }

        swap.Commit();
        a.swapping = b.swapping = true;
        var matchB = b.powerup == Chip.PowerupType.None ? swap.From.MatchAnaliz() : null;
        var matchA = a.powerup == Chip.PowerupType.None ? swap.To.MatchAnaliz() : null;
        if (forceSwap || matchA is not null || matchB is not null || GoesOff(a, b) || GoesOff(b, a))
        {
            AudioAssistant.Shot(Constants.SWAP_SUCCESS_SOUND);
            End(swap, isMove: true);
            HandOver(a, b, matchA, matchB);
            // Until here they count as at rest: chips around them may fall, and the match was found all the same.
            a.swapping = b.swapping = false;
            yield break;
        }

        a.swapping = b.swapping = false;
        PlaySwap(swap);
        AudioAssistant.Shot(Constants.SWAP_FAILED_SOUND);
        while (swap.Backward(swapDuration))
        {
            yield return Wait.Frame;
            if (swap.IsBroken) yield break;
        }

        swap.Undo();
        PlayIdle(a);
        PlayIdle(b);
        End(swap, isMove: false);
    }

    Steps SwapOneItemRoutine(Chip chip, Slot targetSlot, Side swapSide)
    {
        using var busy = SessionAssistant.main.animate.Take(this);
        using var swap = new Swap(chip, null, targetSlot.slotForChip!, swapSide);
        PlaySwap(swap);
        while (swap.Forward(swapDuration))
        {
            yield return Wait.Frame;
            if (swap.IsBroken) yield break;
        }

        swap.Commit();
        chip.swapping = true;
        var match = chip.powerup == Chip.PowerupType.None ? swap.To.MatchAnaliz() : null;
        var stands = forceSwap || match is not null || chip.powerup is Chip.PowerupType.Bomb or Chip.PowerupType.SwapRocket;
        AudioAssistant.Shot(stands ? Constants.SWAP_SUCCESS_SOUND : Constants.SWAP_FAILED_SOUND);
        if (!stands)
        {
            chip.swapping = false;
            while (swap.Backward(swapDuration))
            {
                yield return Wait.Frame;
                if (swap.IsBroken) yield break;
            }

            swap.Undo();
        }

        End(swap, isMove: stands);
        if (!stands) yield break;
        if (match is not null) SessionAssistant.main.MatchSolution(match, 1);
        chip.swapping = false;
        if (chip.powerup is not (Chip.PowerupType.None or Chip.PowerupType.Rainbow)) chip.ActivatePowerupNow();
    }

    static bool Holds(Slot? slot, Chip chip) => slot?.GetChip() == chip;

    void PlaySwap(Swap swap)
    {
        if (!App.Current.Watched) return;
        AnimationExtension.PlayAnimation(swap.A.animController, GetSwapAnimation(swap.Side), queue: false);
        if (swap.B != null)
            AnimationExtension.PlayAnimation(swap.B.animController, GetSwapAnimationOposite(swap.Side), queue: false);
        if (swap.IsStarting) ShowSwapEffect(swap.A.Transform.Position, swap.Side);
    }

    static void PlayIdle(Chip chip)
    {
        if (chip.animations != null) chip.animations.PlayIdleAnimation(chip.animController, queued: false);
    }

    /// <summary>Whether a special chip makes the swap stand.</summary>
    static bool GoesOff(Chip chip, Chip other) => chip.powerup switch
    {
        Chip.PowerupType.Bomb => true,
        Chip.PowerupType.Rainbow => Rainbow.GoesOffWith(other),
        _ => false,
    };

    /// <summary>A swap that went back is a step of the board, but no move.</summary>
    static void End(Swap swap, bool isMove)
    {
        swap.Dispose();
        if (isMove) SessionAssistant.MovesCount--;
        SessionAssistant.EventCount++;
    }

    /// <summary>Matches first, then what the special chips do. A rainbow needs the chip that it was swapped with.</summary>
    static void HandOver(Chip a, Chip b, SessionAssistant.Solution? matchA, SessionAssistant.Solution? matchB)
    {
        var session = SessionAssistant.main;
        if (matchB is not null && a.powerup != Chip.PowerupType.Rainbow) session.MatchSolution(matchB, 1);
        if (FiresWith(a, b)) a.ActivatePowerupNow();
        if (matchA is not null && b.powerup != Chip.PowerupType.Rainbow) session.MatchSolution(matchA, 1);
        if (FiresWith(b, a)) b.ActivatePowerupNow();
    }

    /// <summary>A rainbow takes the bomb beside it, so that one doesn't go off by itself.</summary>
    static bool FiresWith(Chip chip, Chip other) => chip.powerup switch
    {
        Chip.PowerupType.Bomb => other.powerup != Chip.PowerupType.Rainbow,
        Chip.PowerupType.Rainbow => other.powerup is Chip.PowerupType.None or Chip.PowerupType.Bomb,
        _ => false,
    };
}
