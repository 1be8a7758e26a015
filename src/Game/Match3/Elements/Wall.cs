namespace Match3Engine;

/// <summary>Stands between two neighbouring cells.</summary>
public sealed class Wall : Behaviour
{
    internal int x;
    internal int y;

    /// <summary>Between (x, y) and (x, y + 1); else between (x, y) and (x + 1, y).</summary>
    internal bool h;
}
