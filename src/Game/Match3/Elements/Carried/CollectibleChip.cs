namespace Match3Engine;

/// <summary>A chip that is collected where it comes to rest on a collector; blasts leave it alone.</summary>
public abstract class CollectibleChip : Chip, IGoalSource
{
    bool _collecting;

    public override bool MayBeRemoved => false;

    public override bool NeedsCollector => true;

    public int Gives(int goal) => goal == id ? 1 : 0;

    /// <summary>Answers the message that destroys the chip: it stays.</summary>
    public void DestroyChipFunction() => destroing = false;

    protected abstract void DoCollect();

    protected override bool DoExplode() => true;

    protected override void OnTick()
    {
        base.OnTick();
        if (_collecting || !IsOnCollector) return;
        _collecting = true;
        DoCollect();
    }
}
