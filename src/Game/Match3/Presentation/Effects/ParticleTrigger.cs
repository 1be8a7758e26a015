namespace Brisvale.Game;

/// <summary>Switches the emission of several particle systems on and off.</summary>
public sealed class ParticleTrigger : Behaviour
{
    // Set by the template.
    public Particles[] particleSystems = [];

    /// <summary>How the template leaves them.</summary>
    [Authored] bool m_state = true;

    public void Trigger() => Trigger(!m_state);

    public void Trigger(bool state)
    {
        m_state = state;
        foreach (var particles in particleSystems)
            if (state) particles.Play();
            else particles.Stop();
    }
}
