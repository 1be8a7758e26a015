namespace Brisvale.Engine;

/// <summary>A figure of many pictures, moved by bones. 100 of its units are one of the world.</summary>
public sealed class Puppet : View, IPuppet
{
    readonly PuppetPlay play;
    readonly Mesh mesh = new();
    [Authored] PuppetData? data;
    [Authored] string skin = "";
    bool changed = true;

    public Puppet() => play = new PuppetPlay(this, Completed);

    public PuppetData? Data
    {
        get => data;
        set
        {
            data = value;
            Change();
        }
    }

    public Signal<string> Completed { get; } = new();

    public bool Ready => created;

    public string? Current => Play.Current;

    public float Speed
    {
        get => Play.Speed;
        set => Play.Speed = value;
    }

    internal override Rect Area => Shape().Area;

    public void SetSkin(string name)
    {
        if (Play.HasSkin(name)) skin = name;
        Change();
    }

    public void ResetPose()
    {
        Play.Rest();
        Change();
    }

    public void Clear() => Play.Clear();

    public void Queue(string anim, bool loop = false, float delay = 0)
    {
        Play.Queue(anim, loop, delay);
        Rest(false);
    }

    public float LengthOf(string anim) => Play.LengthOf(anim);

    internal override void OnAdvance()
    {
        Play.Advance();
        Change();
        if (Play.IsIdle) Rest(true);
    }

    internal override void Paint(Painter painter) => painter.Add(this, Shape(), Transform.World, Color, Material);

    void Change() => changed = true;

    // PERF: only a puppet that somebody looks at is put together.
    Mesh Shape()
    {
        if (!changed) return mesh;
        changed = false;
        mesh.Clear();
        Play.Write(mesh, 0.01f);
        return mesh;
    }

    PuppetPlay Play => play.For(data, skin);
}
