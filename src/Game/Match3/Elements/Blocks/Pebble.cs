/*
 * Gives the Chip on the same host its pebble traits and runs its destruction. If a goal takes the
 * pebble, it leaves its slot at once; otherwise the chip's destroy clip plays first.
 */
namespace Match3Engine;

/// <summary>A nut that matches nothing. A match beside it or a blast breaks it.</summary>
public sealed class Pebble : Collectible
{
    const int Points = 20;
    const int PopupColor = 0;

    // Set by the template.

    public SpriteView? Sr;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        // A locked chip takes no damage: only the flag is cleared, and it stays in its slot.
        if (chip.LockDestroy)
        {
            chip.destroing = false;
            yield break;
        }

        var busy = SessionAssistant.main.matching.Take(this);
        chip.matching = true;
        Tell.Points(Transform.Position, PopupColor, Points);
        if (Tell.Goal(this, cId))
        {
            Leave();
            Destroy(Host);
            yield break;
        }

        var end = chip.PlayDestroyClip();
        AudioAssistant.Shot(Constants.CHIP_CRUSH_SOUND);
        yield return Wait.Seconds(0.1f);
        // The board is released after 0.1 seconds and the slot emptied, while the host lives on
        // until the clip has ended.
        busy.Dispose();
        chip.matching = false;
        ContentAssistant.main.GetItem("PebbleCrush", Transform.Position);
        Leave();
        yield return end;
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.PEBBLE_CHIP_TYPE;
        chip.friable = true;
        chip.LockMatch = true;
        chip.LockReplace = true;
        cId = chip.id;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    void Leave()
    {
        // Reads the slot before ParentRemove takes the chip out of it.
        if (chip.parentSlot != null) Tell.ChipGone(chip.parentSlot.slot);
        chip.ParentRemove();
    }
}
