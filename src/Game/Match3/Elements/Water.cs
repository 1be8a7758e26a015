namespace Match3Engine;

/// <summary>Covers a cell that takes no chips.</summary>
public sealed class Water : Behaviour
{
    internal Slot slot = null!;

    public void Initialize() { }

    /// <summary>It splashes.</summary>
    public void OnClickWater() { }
}
