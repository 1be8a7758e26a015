namespace Match3Engine;

/// <summary>
/// A chip on its way to another cell, and perhaps the one there on its way back. Both cells and chips are marked
/// until it is disposed, so that nothing else takes them.
/// </summary>
sealed class Swap : IDisposable
{
    readonly Vector3 fromPosition;
    readonly Vector3 toPosition;
    readonly Hold fromCell;
    readonly Hold toCell;
    float progress;
    bool open = true;

    public Swap(Chip a, Chip? b, SlotForChip to, Side side)
    {
        A = a;
        B = b;
        From = a.parentSlot!;
        To = to;
        Side = side;
        fromPosition = From.Transform.Position;
        toPosition = To.Transform.Position;
        IsMix = b != null && a.powerup == b.powerup && a.powerup != Chip.PowerupType.None;
        (fromCell, toCell) = (From.slot.Reserve(From), To.slot.Reserve(To));
        Mark(true);
    }

    /// <summary>The one that the player moved.</summary>
    public Chip A { get; }

    public Chip? B { get; }

    public SlotForChip From { get; }

    public SlotForChip To { get; }

    public Side Side { get; }

    /// <summary>Two special chips of one kind; the second one waits for the first.</summary>
    public bool IsMix { get; }

    public bool IsStarting => progress == 0;

    /// <summary>One of the chips went in the air, or its end has begun.</summary>
    public bool IsBroken => IsGone(A) || HasSecond && IsGone(B!);

    /// <summary>Also when the second chip has gone meanwhile.</summary>
    bool HasSecond => !ReferenceEquals(B, null);

    /// <summary>Moves on; false when the chips have arrived.</summary>
    public bool Forward(float seconds)
    {
        Place(progress / seconds);
        if (progress >= seconds) return false;
        progress += Clock.Delta;
        return true;
    }

    public bool Backward(float seconds)
    {
        Place(progress / seconds);
        if (progress <= 0) return false;
        progress -= Clock.Delta;
        return true;
    }

    /// <summary>The chips belong to their new cells.</summary>
    public void Commit() => Settle(To, From);

    /// <summary>Without a way between.</summary>
    public void Finish()
    {
        Place(1);
        Commit();
    }

    public void Undo() => Settle(From, To);

    public void ShowGlow(bool on)
    {
        ShowGlow(A, on);
        if (B != null) ShowGlow(B, on);
    }

    public void Dispose()
    {
        if (!open) return;
        open = false;
        fromCell.Dispose();
        toCell.Dispose();
        Mark(false);
        if (HasSecond) ShowGlow(false);
    }

    static bool IsGone(Chip chip) => chip == null || chip.destroing || chip.parentSlot == null;

    static void ShowGlow(Chip chip, bool on)
    {
        if (chip != null && chip.chipType == Chip.GEM_CHIP_TYPE && chip.Transform.Child(1) is { } glow)
            glow.Host.SetActive(on);
    }

    void Settle(SlotForChip forA, SlotForChip forB)
    {
        A.movementID = SessionAssistant.main.GetMovementID();
        if (B != null) B.movementID = SessionAssistant.main.GetMovementID();
        forA.SetChip(A);
        if (B != null) forB.SetChip(B);
    }

    void Place(float share)
    {
        A.Transform.Position = Vector3.Lerp(fromPosition, toPosition, Math.Clamp(share, 0, 1));
        if (B != null && !IsMix)
            B.Transform.Position = Vector3.Lerp(toPosition, fromPosition, Math.Clamp(share, 0, 1));
    }

    void Mark(bool on)
    {
        if (A != null) A.swappingAnim = on;
        if (B != null) B.swappingAnim = on;
    }
}
