namespace Brisvale.Engine;

/// <summary>A puppet in the world, where 100 of its units are one.</summary>
public sealed class Puppet : View, IPuppet
{
    readonly PuppetPlay play;
    readonly Mesh mesh = new();
    PuppetData? shown;
    bool changed = true;

    public Puppet() => play = new PuppetPlay(this);

    public PuppetData? Data { get; set; }

    public string Skin { get; set; } = "";

    /// <summary>What it stays within, in its own coordinates. With this it needn't be put together to know that it is out of view.</summary>
    public Rect? Extent { get; set; }

    public bool Ready => created;

    PuppetPlay IPuppet.Play => play.For(Data, Skin);

    internal override Rect Area => Extent ?? Shape().Area;

    void IPuppet.Change() => changed = true;

    internal override void OnAdvance()
    {
        changed = true;
        if (!play.For(Data, Skin).Advance()) Rest(true);
    }

    internal override void Paint(Painter painter)
    {
        // PERF: ahead of the frame in which it walks into view.
        if (Data is { } data) mesh.Reserve(data.slots.Count);
        if (Color.A <= 0 || Extent is { } extent && IsOutside(extent, new Axes(Transform.World, painter.Projection))) return;
        painter.Add(this, Shape(), Transform.World, Color, Material);
    }

    static bool IsOutside(Rect area, in Axes axes)
    {
        Vector2 left = axes.Origin + area.X * axes.X, right = axes.Origin + area.XMax * axes.X, low = area.Y * axes.Y, high = area.YMax * axes.Y;
        return Painter.IsOutside(left + low, left + high, right + high, right + low);
    }

    // PERF: only a puppet that somebody looks at is put together.
    Mesh Shape()
    {
        if (!changed && shown == Data) return mesh;
        (changed, shown) = (false, Data);
        mesh.Clear();
        play.For(Data, Skin).Write(mesh, 0.01f);
        return mesh;
    }
}
