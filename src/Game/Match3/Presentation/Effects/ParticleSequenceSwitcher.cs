namespace Brisvale.Game;

/// <summary>Lets one of several sequences play, and goes on to the next.</summary>
public sealed class ParticleSequenceSwitcher : Behaviour
{
    // Set by the template. Without any, those on the same object.
    public List<ParticleSequence> components = [];

    int m_current;

    public void Switch()
    {
        if (components.Count == 0) return;
        components[m_current].Enabled = false;
        m_current = (m_current + 1) % components.Count;
        components[m_current].Enabled = true;
    }

    protected override void OnCreate()
    {
        if (components.Count == 0) Host.GetAll(components);
        for (var i = 0; i < components.Count; i++) components[i].Enabled = i == 0;
    }
}
