namespace Match3Engine.Extension;

/// <summary>What blasts and rockets ask of the chips that they reach.</summary>
static class BlastExtension
{
    const int Points = 60;

    /// <summary>Under a block or honey, which take the hit.</summary>
    public static bool IsCovered(this Slot slot) => slot.GetBlock() != null || slot.GetAbility<HoneyAbility>() != null;

    /// <summary>Whether a blast moves the chip and counts it.</summary>
    public static bool CanBeBlasted(this Chip chip, Slot slot) =>
        chip.explosionStressEnable && !chip.LockDestroy && !chip.LockSwap && !slot.IsCovered();

    /// <summary>Counts a plain chip, once however many blasts reach it.</summary>
    public static void ScoreBlast(this Chip chip, Slot slot)
    {
        var plain = chip.Host.Get<SimpleChip>();
        if (plain == null || plain.bombMove) return;
        plain.bombMove = true;
        if (chip.id <= (int)Constants.ChipType.ChipCyan) Tell.Points(slot.Transform.Position, chip.id, Points);
    }
}
