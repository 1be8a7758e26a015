using Match3Level;

namespace Match3Engine;

/// <summary>A chestnut that freezes its neighbours when it bursts.</summary>
public sealed class IceChestnutAbility : Ability
{
    // Set by the template.
    [Authored] internal SpriteView _renderer;

    /// <summary>Plays while it is about to burst.</summary>
    [Authored] internal Particles _processParticles;

    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) { }
}
