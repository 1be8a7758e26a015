namespace Match3Engine.ObjectPool;

/// <summary>An effect that whoever took it gives back.</summary>
public sealed class ManualPushParticleEffect : ParticleEffect
{
    public override void OnPoolEnter() => Host.SetActive(false);

    public override void OnPoolExit() => Host.SetActive(true);
}
