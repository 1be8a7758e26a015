namespace Brisvale.Game;

/// <summary>Plays its particles whenever it is shown.</summary>
public sealed class BuildingParticles : Behaviour
{
    public Particles?[] particles = [];

    protected override void OnEnable()
    {
        foreach (var system in particles)
            if (system != null)
                system.Play();
    }
}
