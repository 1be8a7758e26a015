using Match3Level;

namespace Match3Engine;

/// <summary>Freezes itself and its neighbours.</summary>
public sealed class IceMushroom : Chip
{
    // Set by the template.
    /// <summary>Plays while it is about to freeze.</summary>
    [Authored] internal Particles _processParticles;

    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) { }
}
