namespace Brisvale.Engine;

/// <summary>The way that its object came, fading behind it.</summary>
public sealed class TrailView : View
{
    /// <summary>A new point every so many world units at least.</summary>
    const float Step = 0.1f;

    // The oldest first; the last one is where the object is now.
    readonly List<Vector3> points = [];
    readonly List<double> times = [];

    /// <summary>Seconds until a place is left behind.</summary>
    public float Time { get; set; } = 0.5f;
    public float Width { get; set; } = 0.2f;
    public Sprite? Sprite { get; set; }

    public override Box Bounds => Box.Around(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points));

    internal override Rect Area => default;

    protected internal override void OnDisable()
    {
        base.OnDisable();
        points.Clear();
        times.Clear();
    }

    internal override void OnAdvance()
    {
        Vector3 here = Transform.Position;
        if (points.Count < 2 || Vector3.Distance(points[^2], here) >= Step)
        {
            points.Add(here);
            times.Add(Clock.Now);
        }
        else
        {
            (points[^1], times[^1]) = (here, Clock.Now);
        }

        var old = 0;
        while (old < times.Count - 1 && times[old] < Clock.Now - Time) old++;
        points.RemoveRange(0, old);
        times.RemoveRange(0, old);
    }

    internal override void Paint(Painter painter) =>
        Strip.Paint(painter, this, Sprite, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points), Matrix4x4.Identity,
            new Strip.Style(0, Width, Rgba.White.WithAlpha(0), Rgba.White));
}
