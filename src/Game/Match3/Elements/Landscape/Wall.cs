namespace Match3Engine;

/// <summary>Stands between two neighbouring cells; no chip passes it.</summary>
public sealed class Wall : Behaviour
{
    internal int x = 4;
    internal int y = 3;

    /// <summary>Between (x, y) and (x, y + 1); else between (x, y) and (x + 1, y).</summary>
    internal bool h;

    /// <summary>Cuts the way between its two cells. Where one of them is missing, there is no wall.</summary>
    public void Initialize()
    {
        var slot = FieldAssistant.main.GetSlot(x, y);
        var other = h ? FieldAssistant.main.GetSlot(x, y + 1) : FieldAssistant.main.GetSlot(x + 1, y);
        if (slot is null || other is null)
        {
            Destroy(Host);
            return;
        }

        slot.SetWall(h ? Side.Top : Side.Right);
        other.SetWall(h ? Side.Bottom : Side.Left);
        if (h) Transform.LocalScale = new Vector3(1, -1, 1);
    }

    protected override void OnCreate() => FieldAssistant.main.CacheItem(this);

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
