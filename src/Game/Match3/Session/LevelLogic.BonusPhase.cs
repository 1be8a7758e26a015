/*
 * Turns the moves or seconds that are left into bombs and sets them off. Both Convert routines
 * first clear the special chips already on the board, then place bombs in batches and let
 * CollapseAllPowerups set off each batch, until nothing is left to convert. They end by waiting
 * for the board to be still. Each pass of the collapse searches the board anew, because the blasts
 * change which chips are there and which lie free.
 */
using Brisvale.Game;

namespace Match3Engine;

public partial class LevelLogic
{
    const int BatchSize = Constants.CONVERT_TO_POWERUP_MAX_BOMBS_COUNT;
    const float SecondsForBomb = 5;

    /// <summary>After so many passes in which nothing went off, the rest stays on the board.</summary>
    const int MostIdlePasses = 5;

    /// <summary>Whether a rainbow or a bomb lies free, so that the bonus phase would set it off.</summary>
    public static bool HavePowerups() => FindPowerups().Count > 0;

    /// <summary>Each move that is left becomes a bomb.</summary>
    Steps ConvertLastMovesToPowerups()
    {
        if (LevelTry.Current is { PlayerLevel: > 1 }) HUDController.ShowTapToSkipButton();
        yield return Run(CollapseAllPowerups());
        while (MovesCount > 0)
        {
            for (var n = Math.Min(MovesCount, BatchSize); n > 0; n--)
            {
                // Spent even when no cell can take a bomb, so the loop ends on any board.
                MovesCount--;
                if (FindBombPlace() is { } slot) yield return Run(ThrowBomb(slot));
            }

            yield return Wait.Seconds(0.5f);
            yield return Run(CollapseAllPowerups());
        }

        yield return SessionAssistant.main.UntilStill();
    }

    /// <summary>Every five seconds that are left become a bomb.</summary>
    Steps ConvertLeftTimeToPowerups()
    {
        yield return Run(CollapseAllPowerups());
        TimeLeft = MathF.Floor(TimeLeft);
        while (TimeLeft > 0)
        {
            // With 12 seconds left, 12 / 5 rounds up to 3 bombs, and the time goes 12, 7, 2, 0,
            // unless BatchSize cuts the batch short.
            for (var n = Math.Min((int)MathF.Ceiling(TimeLeft / SecondsForBomb), BatchSize); n > 0; n--)
            {
                TimeLeft = TimeLeft - SecondsForBomb < 1 ? 0 : TimeLeft - SecondsForBomb;
                if (FindBombPlace() is { } slot)
                {
                    ContentAssistant.main.GetItem(Constants.BOMB_APPEAR_EFFECT, slot.Transform.Position);
                    // Not waited for, so the bombs of a batch overlap, 0.1 seconds apart; the
                    // longer wait after the batch lets the last one appear before the collapse.
                    Run(AddPowerupWithDelay(slot, 0.1f));
                }

                yield return Wait.Seconds(0.1f);
            }

            yield return Wait.Seconds(0.6f);
            yield return Run(CollapseAllPowerups());
        }

        yield return SessionAssistant.main.UntilStill();
    }

    /// <summary>Sets off all special chips until none is left: rainbows one by one, then the bombs.</summary>
    Steps CollapseAllPowerups()
    {
        Func<bool> atRest = SessionAssistant.main.CanIWait;
        yield return Wait.Held(atRest, 0.2f);
        var idlePasses = 0;
        for (var chips = FindPowerups(); chips.Count > 0 && idlePasses < MostIdlePasses; chips = FindPowerups())
        {
            // Those made in the last step wouldn't go off.
            SessionAssistant.EventCount++;
            // FindPowerups returns chips of one kind only, so the first one speaks for the whole
            // list.
            if (chips[0].powerup == Chip.PowerupType.Rainbow)
            {
                var rainbow = chips[RandFuncs.RndRange(chips.Count)];
                var partner = FindBombPlace();
                rainbow.prevSlot = partner == null ? null : partner.slotForChip;
                rainbow.LockDestroy = false;
                rainbow.DestroyChip();
                // A rainbow that didn't start to go off makes the pass idle, and one that did sets
                // the count back to 0. Without this limit, a rainbow that stays on the board would
                // keep the loop running forever.
                idlePasses = rainbow.destroing ? 0 : idlePasses + 1;
            }
            else
            {
                Rand.Shuffle(chips);
                foreach (var bomb in chips)
                {
                    // The list was made before the blasts and the waits between them, so a bomb in
                    // it may be gone when its turn comes.
                    if (bomb == null) continue;
                    bomb.DestroyChip();
                    yield return Wait.Seconds(0.1f);
                }
            }

            yield return Wait.Held(atRest, 0.2f);
            yield return Wait.Seconds(0.1f);
            bonusClock?.Quicken();
        }
    }

    static Slot? FindBombPlace() =>
        FieldAssistant.main.GetRandomSlotToReplaceChip(true, null, false, false, null);

    /// <summary>A light flies from the moves to the cell, and a bomb stands there.</summary>
    Steps ThrowBomb(Slot slot)
    {
        var to = slot.Transform.Position;
        ContentAssistant.main.GetItem(Constants.BOMB_APPEAR_EFFECT, to);
        AudioAssistant.Shot(Constants.BOMB_CREATE_SOUND);
        // The light is only for show: without a starting point the bomb still comes after the same
        // delay.
        if (SessionAssistant.main.MoveFlyPos.OrNull() is { } start)
        {
            var light = ContentAssistant.main.GetItem("MoveToBomb2", start.Transform.Position);
            var way = to - start.Transform.Position;
            // Atan2 gives radians and the angles are in degrees: a way straight up, (0, 1), turns
            // the light by 90.
            light.Transform.Angles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
            Tween.Move(light.Transform, to, 0.15f);
            Destroy(light, 0.25f);
        }

        yield return Run(AddPowerupWithDelay(slot, 0.15f));
    }

    Steps AddPowerupWithDelay(Slot slot, float delay)
    {
        var radius = Rand.Unit() < Constants.R2_BOMB_CHANCE ? 1 : 0;
        // The cell is reserved just for the delay; the reservation is given back before the bomb
        // is placed.
        using (slot.Reserve(this)) yield return Wait.Seconds(delay);
        FieldAssistant.main.AddPowerup(slot.x, slot.y, radius, 0, 0);
    }

    /// <summary>The rainbows that can go off; the bombs when there are none.</summary>
    static List<Chip> FindPowerups()
    {
        var found = FindRainbows();
        return found.Count > 0 ? found : FindBombs();
    }

    static List<Chip> FindRainbows() => FindFree(typeof(Rainbow));

    static List<Chip> FindBombs() => FindFree(typeof(Bomb));

    static List<Chip> FindFree(Type kind)
    {
        var found = new List<Chip>();
        foreach (var item in FieldAssistant.main.ForceCachedItemsList(kind))
        {
            var chip = ((ChipBehaviour)item).GetChip();
            // A chip that is already going off, or that sits in no slot, is left out; IsUncovered
            // relies on the slot being there.
            if (chip != null && !chip.destroing && chip.parentSlot != null && IsUncovered(chip)) found.Add(chip);
        }

        return found;
    }

    static bool IsUncovered(Chip chip)
    {
        var slot = chip.parentSlot!.slot;
        // One cover of any kind, or an ability of the chip's own, is enough to keep it out. The
        // collapse repeats while chips are found, so letting in a chip that can't go off could
        // make it find the same one again and again.
        return slot.GetLock() == null && slot.GetBlock() == null && slot.GetAbility<HoneyAbility>() == null &&
            chip.shell == null && chip._abilities.Length == 0;
    }
}
