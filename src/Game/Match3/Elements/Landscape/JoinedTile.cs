namespace Match3Engine;

/// <summary>A tile of four corner pieces that join those of the tiles beside it.</summary>
public abstract class JoinedTile : Behaviour
{
    // Set by the template. The order of the corners is that of Utils.TileBorder.

    /// <summary>The inner piece of each corner.</summary>
    public Sprite[] body = [];

    // The edge pieces of each corner, in the order of Utils.GroundBorderMasks.
    public Sprite[] ltBorderSprites = [];
    public Sprite[] lbBorderSprites = [];
    public Sprite[] rtBorderSprites = [];
    public Sprite[] rbBorderSprites = [];

    /// <summary>The renderer of each corner.</summary>
    public SpriteView?[] borders = [];

    /// <summary>For the bit of each neighbour, whether there is an edge towards it. The owner fills it before an update.</summary>
    internal readonly Dictionary<int, bool> Env = new(8);

    Sprite[][] borderSprites = [];
    int[]? orders;

    /// <summary>Shows the pieces that fit the neighbours.</summary>
    public void UpdateState()
    {
        for (var corner = 0; corner < borders.Length; corner++)
        {
            var view = borders[corner];
            if (view == null) continue;
            var piece = PieceOf(corner);
            view.Sprite = piece < 0 ? body[corner] : borderSprites[corner][piece];
            // Edges lie over the inner pieces beside them.
            if (piece < 0) view.Order--;
            Paint(view, piece >= 0);
        }
    }

    /// <summary>Tells for every neighbour whether there is an edge towards it, and shows it.</summary>
    /// <param name="x">Column of the tile.</param>
    /// <param name="y">Its row.</param>
    /// <param name="continues">Whether the cell there belongs to the same area.</param>
    internal void Join(int x, int y, Func<int, int, bool> continues)
    {
        foreach (var (bit, (dx, dy)) in Utils.DirMap) Env[bit] = !continues(x + dx, y + dy);
        UpdateState();
    }

    /// <summary>Shows the edges of a tile that changes in play: its pieces keep their place between the others.</summary>
    internal void Rejoin(int x, int y, Func<int, int, bool> continues)
    {
        orders ??= Array.ConvertAll(borders, view => view == null ? 0 : view.Order);
        for (var i = 0; i < borders.Length; i++)
            if (borders[i] is { } view)
                view.Order = orders[i];
        Join(x, y, continues);
    }

    /// <summary>The piece is on its renderer already.</summary>
    protected abstract void Paint(SpriteView view, bool isEdge);

    protected override void OnCreate() => borderSprites = [ltBorderSprites, lbBorderSprites, rtBorderSprites, rbBorderSprites];

    /// <summary>−1 where the corner has no edge.</summary>
    int PieceOf(int corner)
    {
        var code = 0;
        foreach (var bit in Utils.GroundBorderNears[corner])
            if (Env[bit])
                code += bit;
        return Array.IndexOf(Utils.GroundBorderMasks[corner], code);
    }
}
