namespace Match3Engine;

/// <summary>A bolt that grows, writhes and is gone.</summary>
public sealed class MoveToBomb : CurvedBolt
{
    public static MoveToBomb Create(Transform start, Transform end) => Create<MoveToBomb>("MoveToBomb", start, end);

    protected override bool Grow(float step)
    {
        shift += step;
        if (timer <= EndOfMiddle) return true;
        Destroy(Host);
        return false;
    }
}
