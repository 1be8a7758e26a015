namespace Brisvale.Engine;

/// <summary>A puppet on a canvas; one of its units is one of the canvas.</summary>
public sealed class UiPuppet : Graphic, IPuppet
{
    readonly PuppetPlay play;
    [Authored] PuppetData? data;
    [Authored] string skin = "";

    public UiPuppet() => play = new PuppetPlay(this, Completed);

    public PuppetData? Data
    {
        get => data;
        set
        {
            data = value;
            MarkChanged();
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

    public void SetSkin(string name)
    {
        if (Play.HasSkin(name)) skin = name;
        MarkChanged();
    }

    public void ResetPose()
    {
        Play.Rest();
        MarkChanged();
    }

    public void Clear() => Play.Clear();

    public void Queue(string anim, bool loop = false, float delay = 0)
    {
        Play.Queue(anim, loop, delay);
        Rest(false);
    }

    public float LengthOf(string anim) => Play.LengthOf(anim);

    protected internal override void Shape(Mesh mesh) => Play.Write(mesh, 1);

    internal override void OnAdvance()
    {
        Play.Advance();
        MarkChanged();
        if (Play.IsIdle) Rest(true);
    }

    PuppetPlay Play => play.For(data, skin);
}
