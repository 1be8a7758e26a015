namespace Match3Engine;

/// <summary>Clears a row or column in the direction in which it is sent.</summary>
public sealed class SwapRocket : Chip
{
    /// <summary>Sends it off.</summary>
    public void Activate(Side swapSide) { }
}
