namespace Match3Engine;

/// <summary>Lets gravity and birthplaces sleep where nothing can move, and wakes them when something has changed.</summary>
public partial class FieldAssistant
{
    long endings = -1;

    /// <summary>Something changed in a column: chips there and on both sides may move now.</summary>
    internal void WakeColumns(int x)
    {
        for (var cx = Math.Max(0, x - 1); cx <= x + 1 && cx < slots.GetLength(0); cx++)
            for (var y = 0; y < slots.GetLength(1); y++)
                slots[cx, y]?.WakeGravity();
    }

    protected override void OnTick()
    {
        // A cover that has gone leaves its cell without a word.
        if (endings == App.Endings) return;
        endings = App.Endings;
        for (var x = 1; x < slots.GetLength(0) + 1; x += 3) WakeColumns(x);
    }
}
