namespace Brisvale.Game;

/// <summary>Draws all shadows of the town as one cloud of particles. It has to be there before the first of them.</summary>
public sealed class CharactersShadowController : TallowSingleton<CharactersShadowController>
{
    /// <summary>Later ones aren't drawn.</summary>
    public const int MAX_PARTICLES = 100;

    public const float SHADOW_SIZE = 1.28f;

    public Particles particleSystem;

    readonly Particle[] particles = new Particle[MAX_PARTICLES];
    readonly List<ParticleData> targets = [];

    public void AddParticle(ParticleData particle) => targets.Add(particle);

    public void RemoveParticle(ParticleData particle) => targets.Remove(particle);

    /// <summary>The shadows as they lie now.</summary>
    public ReadOnlySpan<Particle> SetData()
    {
        var targetsCount = Math.Min(targets.Count, MAX_PARTICLES);
        for (var i = 0; i < targetsCount; i++) particles[i] = targets[i].GetParticle();
        return particles.AsSpan(0, targetsCount);
    }

    // Late, so that no shadow lags a frame behind its feet.
    protected override void OnLateTick() => particleSystem.SetAll(SetData());

    public readonly record struct ParticleData(Transform Transform, Vector3 Scale, Rgba Color)
    {
        public Particle GetParticle() =>
            new() { Position = Transform.Position, Angles = -Transform.Angles, Size = Scale * SHADOW_SIZE, Color = Color, Life = 1 };
    }
}
