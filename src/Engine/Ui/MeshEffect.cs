namespace Brisvale.Engine;

/// <summary>Changes the triangles of the graphic on the same object.</summary>
public abstract class MeshEffect : Behaviour
{
    protected internal abstract void Change(Mesh mesh);

    internal override void OnSwitched(bool on)
    {
        if (Transform is UiRect { graphic: { } graphic }) graphic.MarkChanged();
    }
}
