namespace Match3Engine.Explosions;

/// <summary>
/// The pieces that something is going to hit. They stay in their cells until the aim is disposed, so the hit takes what was shown,
/// however long the frames are. Whoever moves chips on a still board waits for it, too.
/// </summary>
public sealed class Aim : IDisposable
{
    readonly List<Hold> holds = [];

    /// <param name="center">Always held. The holds end with this cell, at the latest.</param>
    /// <param name="cells">Offsets from there. A gap that a match leaves fills up meanwhile, one that a blast has made doesn't.</param>
    public Aim(Slot center, params ReadOnlySpan<(int X, int Y)> cells)
    {
        holds.Add(SessionAssistant.main.aims.Take(center));
        holds.Add(center.KeepStill(center));
        foreach (var (dx, dy) in cells)
            if (FieldAssistant.main.GetSlot(center.x + dx, center.y + dy) is { } slot && (slot.IsAimedAt || slot.GetChip() is { destroing: false }))
                holds.Add(slot.KeepStill(center));
    }

    public void Dispose()
    {
        foreach (var hold in holds) hold.Dispose();
    }
}
