/*
 * Gives pooled effects their place in the world: GetState captures position and rotation in a
 * Memento, and SetState lets a memento write itself back, while subclasses decide what entering
 * and leaving the pool does.
 */
using Match3Engine.Core.ObjectPool;
using Match3Engine.Memento;

namespace Match3Engine.ObjectPool;

/// <summary>A pooled effect of particles.</summary>
public abstract class ParticleEffect : Behaviour, IPoolObject
{
    // Set by the template.
    public Particles? particles;

    public IMemento GetState() => new Memento(this);

    /// <summary>
    /// The memento does the work, so one that restores nothing leaves the effect where it was.
    /// </summary>
    public void SetState(IMemento state) => state.Restore(this);

    public abstract void OnPoolEnter();

    public abstract void OnPoolExit();

    public void Destroy() => Destroy(Host);

    /// <summary>Where an effect stands in the world.</summary>
    public sealed class Memento : IMemento
    {
        public Vector3 position;
        public Quaternion rotation = Quaternion.Identity;

        public Memento() { }

        public Memento(ParticleEffect effect) => (position, rotation) = (effect.Transform.Position, effect.Transform.Rotation);

        /// <summary>
        /// The cast throws for an originator that isn't a ParticleEffect.
        /// </summary>
        public void Restore(IOriginator originator)
        {
            var transform = ((ParticleEffect)originator).Transform;
            transform.Position = position;
            transform.Rotation = rotation;
        }
    }
}
