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

    public bool Ready => created;

    PuppetPlay IPuppet.Play => play.For(Data, Skin);

    internal override Rect Area => Shape().Area;

    void IPuppet.Change() => changed = true;

    internal override void OnAdvance()
    {
        changed = true;
        if (!play.For(Data, Skin).Advance()) Rest(true);
    }

    internal override void Paint(Painter painter) => painter.Add(this, Shape(), Transform.World, Color, Material);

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
