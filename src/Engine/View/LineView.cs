namespace Brisvale.Engine;

/// <summary>A line through points.</summary>
public sealed class LineView : View
{
    [Authored] Vector3[] points = [];
    int count = -1;

    /// <summary>How many points the line has; new ones lie at the origin.</summary>
    public int Count
    {
        get => count < 0 ? points.Length : count;
        set
        {
            if (value > points.Length) Array.Resize(ref points, value);
            count = value;
        }
    }

    public Span<Vector3> Points => points.AsSpan(0, Count);

    /// <summary>The points are places in the world; else they go along with the object.</summary>
    public bool World { get; set; }

    public Rgba StartColor { get; set; } = Rgba.White;
    public Rgba EndColor { get; set; } = Rgba.White;
    public float Width { get; set; } = 0.1f;

    /// <summary>Stretched along the line; plain without one.</summary>
    public Sprite? Sprite { get; set; }

    public override Box Bounds
    {
        get
        {
            Box box = Box.Around(Points);
            return World ? box : Box.Around([Transform.ToWorld(box.Min), Transform.ToWorld(box.Max)]);
        }
    }

    internal override Rect Area => default;

    internal override void Paint(Painter painter) =>
        Strip.Paint(painter, this, Sprite, Points, World ? Matrix4x4.Identity : Transform.World, new Strip.Style(Width, Width, StartColor, EndColor));
}
