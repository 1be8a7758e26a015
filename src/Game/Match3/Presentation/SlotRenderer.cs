using Brivik.GameCore;

namespace Match3Engine;

/// <summary>Draws the ground and the frame of the board as one mesh.</summary>
public sealed partial class SlotRenderer : Behaviour
{
    /// <param name="slots">Where cells are; the board goes on using this list.</param>
    /// <param name="x">Columns.</param>
    /// <param name="y">Rows.</param>
    public void Rebuild(List<int2> slots, float x, float y) { }

    /// <summary>Draws nothing any more.</summary>
    public void Clear() { }
}
