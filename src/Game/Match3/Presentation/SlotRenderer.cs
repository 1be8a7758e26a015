namespace Brivik.GameCore;

/// <summary>
/// Draws the ground of the board as one mesh: a face for each cell, and around them a frame of strips and corners
/// cut from one texture. Sizes and insets count in cells.
/// </summary>
public sealed partial class SlotRenderer : Behaviour
{
    // Set by the scene.

    public Material? material;

    /// <summary>Gives the material to the view with every build.</summary>
    public bool rewriteMaterial;

    /// <summary>Holds the pieces of the frame.</summary>
    public Texture? frame;

    /// <summary>World size of a cell.</summary>
    public float offset = 1;

    // How far the outline is pulled in.
    public float offsetLeft, offsetRight, offsetTop, offsetBottom;

    // How thick the frame is.
    public float sizeLeft, sizeRight, sizeTop, sizeBottom;

    // Pieces of the frame as shares of its texture, from the lower left: outer corners, inner corners, strips.
    public Rect oTL, oTR, oBL, oBR;
    public Rect iTL, iTR, iBL, iBR;
    public Rect BL, BR, BB, BT;

    Vector3 pos;
    Mesh? mesh;
    MeshView? _meshRenderer;
    List<int2> slots = [];

    MeshView meshRenderer
    {
        get
        {
            if (_meshRenderer == null) _meshRenderer = Host.Get<MeshView>() ?? Host.Add<MeshView>();
            return _meshRenderer;
        }
    }

    /// <param name="slots">Where cells are; the list itself is kept.</param>
    /// <param name="x">Columns of the board, which is centred on the object's first place.</param>
    /// <param name="y">Rows.</param>
    public void Rebuild(List<int2> slots, float x, float y)
    {
        this.slots = slots;
        Transform.Position = pos + new Vector3(-x / 2, -y / 2, 0);
        Rebuild();
    }

    public void Rebuild()
    {
        var outline = new Outline(this);
        Write(outline);
        if (rewriteMaterial) meshRenderer.Material = material;
        meshRenderer.SortLayer = "Default";
        meshRenderer.Order = 1;
    }

    /// <summary>Draws nothing any more, and empties the list of the last build.</summary>
    public void Clear()
    {
        slots.Clear();
        EmptyMesh();
    }

    /// <summary>1 shows the ground in full, 0 not at all.</summary>
    public void SetAlpha(float value) => meshRenderer.OwnMaterial().Set("_Alpha", value);

    protected override void OnFirstFrame() => pos = Transform.Position;

    float BorderSize(Side side) => side switch
    {
        Side.Right => sizeRight,
        Side.Top => sizeTop,
        Side.Left => sizeLeft,
        Side.Bottom => sizeBottom,
        _ => 0,
    };

    Rect BorderRect(Side side) => side switch
    {
        Side.Right => BR,
        Side.Top => BT,
        Side.Left => BL,
        Side.Bottom => BB,
        _ => throw new ArgumentException("The side is not straight"),
    };

    Rect OuterCornerRect(Side side) => side switch
    {
        Side.TopRight => oBR,
        Side.TopLeft => oBL,
        Side.BottomLeft => oTL,
        Side.BottomRight => oTR,
        _ => throw new ArgumentException("The side is straight"),
    };

    Rect InnerCornerRect(Side side) => side switch
    {
        Side.TopRight => iTL,
        Side.TopLeft => iTR,
        Side.BottomLeft => iBR,
        Side.BottomRight => iBL,
        _ => throw new ArgumentException("The side is straight"),
    };

    Mesh EmptyMesh()
    {
        if (mesh == null) mesh = new Mesh { Name = Name + "_SRMesh" };
        mesh.Clear();
        meshRenderer.Mesh = mesh;
        return mesh;
    }
}
