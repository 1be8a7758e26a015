namespace Match3Engine;

/// <summary>The chips of a large match slide together and become a bomb.</summary>
public sealed partial class AnimationAssistant
{
    const float SlideTime = 0.15f;

    /// <summary>The bomb appears a little before the slide ends.</summary>
    const float BombTime = SlideTime - 0.048f;

    // Set by the scene.
    public Curve? collapseChipCurve;

    /// <param name="radius">Size of the bomb.</param>
    /// <param name="x">Column of its cell.</param>
    /// <param name="y">Row of its cell.</param>
    /// <param name="collapseChips">Those that slide there.</param>
    /// <param name="allChips">All chips of the match.</param>
    public void CollapseChipsToBomb(int radius, int x, int y, List<Chip> collapseChips, List<Chip> allChips) =>
        Run(CollapseRoutine(radius, FieldAssistant.main.GetSlot(x, y)!, collapseChips, allChips));

    Steps CollapseRoutine(int radius, Slot target, List<Chip> collapseChips, List<Chip> allChips)
    {
        var session = SessionAssistant.main;
        var start = Clock.Now;
        using var reserved = target.Reserve(this);
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            var place = target.Transform.Position;
            var slots = LightUp(allChips);
            Slide(collapseChips, place);
            session.Pool.Show("Bomb_Appear_Match", place);

            yield return Wait.Seconds(BombTime);
            // The board may have been taken down meanwhile.
            if (target == null) yield break;
            var bomb = FieldAssistant.main.GetNewBombByRadius(place, radius);

            yield return Wait.Seconds((float)(start + SlideTime - Clock.Now));
            if (target == null)
            {
                Destroy(bomb.Host);
                yield break;
            }

            Match(slots, collapseChips);
            target.Replace(bomb);
        }

        // The new bomb shows for a moment before it can fall on.
        if (target.bottomSlot is { gravity: true } below && below.GetChip() is null or { destroing: true }) yield return Wait.Seconds(0.27f);
    }

    /// <summary>The cells of the chips, which may have gone when they are needed.</summary>
    static List<Slot> LightUp(List<Chip> chips)
    {
        var slots = new List<Slot>();
        foreach (var chip in chips)
        {
            if (chip.parentSlot == null) continue;
            slots.Add(chip.parentSlot.slot);
            chip.parentSlot.slot.ShowCollapseChipsToBombIllum();
        }

        return slots;
    }

    void Slide(List<Chip> chips, Vector3 place)
    {
        foreach (var chip in chips)
        {
            chip.collapseToPowerup = true;
            chip.explosionStressEnable = false;
            Tween.Move(chip.Transform, place, SlideTime).Eased(collapseChipCurve);
        }
    }

    static void Match(List<Slot> slots, List<Chip> collapseChips)
    {
        foreach (var slot in slots)
        {
            slot.ProcessMatch(near: true, destroyChip: true, ignoreFrame: false);
            slot.HideCollapseChipsToBombIllum();
        }

        // What a cover has saved goes on falling and matching.
        foreach (var chip in collapseChips)
            if (chip != null && !chip.destroing)
                chip.collapseToPowerup = false;
    }
}
