using Match3Level;

namespace Match3Engine;

/// <summary>A box that throws chips.</summary>
public sealed class RiddleBox : Chip
{
    // Set by the template.

    /// <summary>Shown in place of the box while it opens.</summary>
    public SceneObject skeleton;

    // The box, the light in it and what flies out.
    public Puppet skeleton1;
    public Puppet skeleton2;
    public Puppet skeleton3;

    /// <summary>Plays from the opening hit until the chips are thrown.</summary>
    public Particles processParticles;

    public void Initialize(CellData data) { }
}
