namespace Brisvale.Game;

/// <summary>Emits bursts at an even pace for a while.</summary>
public sealed class ParticleSystemEmmiter : Behaviour
{
    // Set by the template.

    public Particles system;

    /// <summary>Particles in a burst.</summary>
    public int emisionCount = 1;

    /// <summary>Seconds of emission.</summary>
    public float duration = 2;

    /// <summary>Seconds between two bursts.</summary>
    public float emitPause = 0.1f;

    public Signal OnEmit = new();

    /// <summary>Raised when the particles of a burst have gone.</summary>
    public Signal OnGone = new();

    float m_Duration;
    float m_EmitPause;

    public void Emit()
    {
        system.Emit(emisionCount);
        OnEmit.Raise();
        InvokeHelper.Invoke(OnGone.Raise, system.Life);
    }

    /// <summary>Begins anew, with a pause before the first burst.</summary>
    public void Reset()
    {
        m_Duration = m_EmitPause = 0;
        Enabled = true;
    }

    protected override void OnFirstFrame() => m_EmitPause = emitPause;

    protected override void OnTick()
    {
        if (m_EmitPause >= emitPause)
        {
            Emit();
            m_EmitPause = 0;
        }

        m_EmitPause += Clock.Delta;
        m_Duration += Clock.Delta;
        if (m_Duration > duration) Enabled = false;
    }
}
