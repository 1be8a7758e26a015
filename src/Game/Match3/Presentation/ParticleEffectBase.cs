namespace Match3Engine;

/// <summary>An effect that isn't pooled: its object goes when the last particle has.</summary>
public sealed class ParticleEffectBase : Behaviour
{
    public bool killAfterLifetime = true;

    public Particles? ps;

    protected override void OnFirstFrame()
    {
        ps = Host.Get<Particles>();
        if (ps != null && killAfterLifetime) Destroy(Host, ps.Duration + ps.Life);
    }
}
