using Brisvale.Game;

namespace Match3Engine.ObjectPool;

/// <summary>An effect that goes back to its pool when its particles have run their course.</summary>
public sealed class AutoPushParticleEffect : ParticleEffect
{
    /// <summary>Grows each time it goes in: a return planned before that is void, else two users would get one effect.</summary>
    int returns;

    public override void OnPoolEnter()
    {
        returns++;
        if (particles != null) particles.Stop();
        Host.SetActive(false);
    }

    public override void OnPoolExit()
    {
        Host.SetActive(true);
        if (particles != null) particles.Play();
        PlanReturn();
    }

    protected override void OnFirstFrame() => PlanReturn();

    void PlanReturn()
    {
        var planned = returns;
        InvokeHelper.Invoke(() => Return(planned), particles == null ? 0 : particles.Duration);
    }

    void Return(int planned)
    {
        if (this == null || planned != returns || SessionAssistant.main == null) return;
        SessionAssistant.main.Pool.Push(Name, this);
    }
}
