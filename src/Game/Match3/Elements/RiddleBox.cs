using Match3Level;

namespace Match3Engine;

/// <summary>A box that throws chips.</summary>
public sealed class RiddleBox : Chip
{
    // Set by the template.
    /// <summary>Plays from the opening hit until the chips are thrown.</summary>
    public Particles processParticles;

    public void Initialize(CellData data) { }
}
