namespace Match3Engine;

/// <summary>Stands between two neighbouring cells.</summary>
public sealed class Wall : Behaviour
{
    internal int x;
    internal int y;

    /// <summary>Between (x, y) and (x, y + 1); else between (x, y) and (x + 1, y).</summary>
    internal bool h;

    /// <summary>Cuts the way between its two cells.</summary>
    public void Initialize()
    {
        var board = FieldAssistant.main;
        board.GetSlot(x, y)?.SetWall(h ? Side.Top : Side.Right);
        (h ? board.GetSlot(x, y + 1) : board.GetSlot(x + 1, y))?.SetWall(h ? Side.Bottom : Side.Left);
    }
}
