/*
 * Switches its own object on, then starts the particle system it points to.
 */
namespace Brisvale.Game;

public sealed class BuildingParticlesTransition : BuildingTransitionAnimation
{
    public Particles targetParticleSystem;

    public override void PlayAnimation()
    {
        Host.SetActive(true);
        targetParticleSystem.Play();
    }
}
