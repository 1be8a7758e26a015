/*
 * Enabling starts Emit as a routine, which waits for a part's delay, emits that part's particles
 * and moves on to the next, returning to the first after the last. Disabling stops it. The
 * position in the list is local to Emit, so enabling again begins with the first part.
 */
namespace Brisvale.Game;

/// <summary>Emits single particles by a timeline, again and again while it is enabled.</summary>
public sealed class ParticleSequence : Behaviour
{
    // Set by the template.

    public Particles particleSystem;
    public List<SequencePart> sequence = [];

    public Steps Emit()
    {
        // The loop reads an entry at once and would fail on an empty list.
        if (sequence.Count == 0) yield break;
        for (var i = 0; ; i = (i + 1) % sequence.Count)
        {
            // Two parts of 0.5 seconds each emit at about 0.5, 1, 1.5 and so on, in turn.
            yield return Wait.Seconds(sequence[i].delay);
            foreach (var particle in sequence[i].emitParams) particleSystem.Emit(particle.Get());
        }
    }

    protected override void OnEnable() => Run(Emit());

    protected override void OnDisable() => StopAll();

    public sealed class SequencePart
    {
        /// <summary>Seconds before its particles.</summary>
        public float delay = 0.5f;

        public List<EmitParams> emitParams = [];
    }

    public sealed class EmitParams
    {
        public Vector3 position;
        public Rgba color = Rgba.White;
        public Vector3 velocity;

        /// <summary>Degrees.</summary>
        public float angle;

        /// <summary>Degrees a second.</summary>
        public float spin;

        public float size = 1;

        /// <summary>Seconds.</summary>
        public float life = 1;

        /// <summary>
        /// Makes a new particle from the settings at each call, turned about the z axis only and
        /// equally large along all axes.
        /// </summary>
        public Particle Get() => new()
        {
            Position = position,
            Velocity = velocity,
            Angles = new Vector3(0, 0, angle),
            Spin = spin,
            Size = new Vector3(size),
            Color = color,
            Life = life,
        };
    }
}
