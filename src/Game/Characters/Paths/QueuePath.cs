namespace Brisvale.Game;

/// <summary>A request for a path, which goes into the caller's own list.</summary>
public readonly record struct QueuePath(Vector3 startPos, Vector3 endPos, List<IWaypoint> storePath, Action<bool>? OnCompleteCalculatePath, bool ignoreLock)
{
    public void CompleteCalcuatePath(bool successful) => OnCompleteCalculatePath?.Invoke(successful);
}
