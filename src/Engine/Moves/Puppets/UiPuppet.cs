namespace Brisvale.Engine;

/// <summary>A puppet on a canvas; one of its units is one of the canvas.</summary>
public sealed class UiPuppet : Graphic, IPuppet
{
    readonly PuppetPlay play;

    public UiPuppet() => play = new PuppetPlay(this);

    public PuppetData? Data { get; set; }

    public string Skin { get; set; } = "";

    public bool Ready => created;

    PuppetPlay IPuppet.Play => play.For(Data, Skin);

    void IPuppet.Change() => MarkChanged();

    protected internal override void Shape(Mesh mesh) => play.For(Data, Skin).Write(mesh, 1);

    internal override void OnAdvance()
    {
        MarkChanged();
        if (!play.For(Data, Skin).Advance()) Rest(true);
    }
}
