/*
 * Spreads one block over a rectangle of slots and keeps level, the hits left, in the field's
 * blocks array for each of them. Initialize covers the slots and remembers their former state in
 * cells; TryCrush takes one level a hit and, at zero, gives that state back before the host is
 * destroyed.
 */
namespace Match3Engine;

/// <summary>A rock over several cells; its own cell is the top left one. Only blasts wear it down.</summary>
public sealed class MultiBlock : Block
{
    const int BlockPoints = 80;
    const int BlockPopupColor = 1;

    internal int width;
    internal int height;

    readonly List<ChipDefData> cells = [];

    public int GetArea() => width * height;

    public override void Initialize()
    {
        CountHit();
        ShowLayers(sprites);
        SetBlockArea();
        // Must follow SetBlockArea, as it walks the cells gathered there.
        SetLevelArea();
    }

    /// <summary>Chips below it are seen, but take part in no match.</summary>
    public override bool ProcessMatchIn() => false;

    public override bool ProcessMatchNear(int nearId) => false;

    public override bool TryCrush()
    {
        if (level < 1 || !CountHit()) return false;
        SessionAssistant.main.Pool.Show("MultiSlotBlockCrush", Transform.Position);
        AudioAssistant.Shot(level >= 3 ? "MultiSlotBlock1" : "MultiSlotBlock2");
        level--;
        SetLevelArea();
        if (level > 0)
        {
            ShowLayers(sprites);
            return true;
        }

        Tell.Points(Transform.Position, BlockPopupColor, BlockPoints);
        foreach (var cell in cells) Uncover(cell);
        Destroy(Host);
        return true;
    }

    void SetBlockArea()
    {
        cells.EnsureCapacity(GetArea());
        // Grows right and down from its own slot: at (2, 5) with width 2 and height 2 it takes x 2
        // to 3 and y 5 to 4. Positions without a slot are skipped.
        for (var x = slot.x; x < slot.x + width; x++)
            for (var y = slot.y; y > slot.y - height; y--)
                if (FieldAssistant.main.GetSlot(x, y) is { } cell)
                    Cover(cell);
    }

    void Cover(Slot cell)
    {
        var chip = cell.GetChip();
        // Gravity and locks are read before the lines below overwrite them, or Uncover would
        // restore the covered state.
        cells.Add(new ChipDefData(cell, cell.gravity, chip is null ? default : ChipLocks.Of(chip)));
        cell.gravity = false;
        cell.SetBlock(this);
        if (chip is not null) chip.LockGravity = chip.LockMatch = chip.LockReplace = chip.LockSwap = true;
    }

    static void Uncover(ChipDefData cell)
    {
        cell.Slot.gravity = cell.Gravity;
        cell.Slot.SetBlock(null);
        if (cell.Slot.GetChip() is { } chip) cell.Locks.GiveBack(chip);
    }

    void SetLevelArea()
    {
        foreach (var cell in cells) FieldAssistant.main.field.blocks[cell.Slot.x, cell.Slot.y] = level;
    }

    readonly record struct ChipDefData(Slot Slot, bool Gravity, ChipLocks Locks);
}
