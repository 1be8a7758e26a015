namespace Match3Engine;

/// <summary>Lets gravity and birthplaces sleep where nothing can move, and wakes them when something has changed.</summary>
public partial class FieldAssistant
{
    /// <summary>A cell or its chip changed: those look again whose next step may depend on it.</summary>
    // PERF: this runs several times for every chip that falls, so it names them one by one.
    internal void WakeAround(int x, int y)
    {
        // A piece of the last board may still be leaving.
        if (Wake(x, y) is null) return;
        // What lies above falls in, also through gaps.
        for (var above = y + 1; Wake(x, above) is { passable: true }; above++)
        {
        }

        // What lies higher beside slides in, unless the chip under its target still moves.
        WakeBeside(x, y + 1);
        WakeBeside(x, y + 2);
        // Free cells below are filled from the sides once nothing comes from here any more.
        for (var below = y - 1; below >= 0; below--)
            if (slots[x, below] is { IsFree: true })
                WakeBeside(x, below + 1);
    }

    void WakeBeside(int x, int y)
    {
        Wake(x - 1, y);
        Wake(x + 1, y);
    }

    Slot? Wake(int x, int y)
    {
        if ((uint)x >= (uint)slots.GetLength(0) || (uint)y >= (uint)slots.GetLength(1) || slots[x, y] is not { } slot) return null;
        slot.WakeGravity();
        return slot;
    }
}
