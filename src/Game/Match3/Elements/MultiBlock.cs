namespace Match3Engine;

/// <summary>A rock over several cells; its cell is the top left one.</summary>
public sealed class MultiBlock : Block
{
    internal int width;
    internal int height;
}
