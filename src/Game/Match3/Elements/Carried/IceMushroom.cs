namespace Match3Engine;

/// <summary>Has to reach a collector. A blast or a match beside it freezes it to its cell.</summary>
public sealed class IceMushroom : Chip, IGoalSource
{
    // Set by the template.

    /// <summary>Plays while it is about to freeze.</summary>
    [Authored] internal Particles _processParticles;

    /// <summary>From the hit until the ice has gone.</summary>
    bool _selfFreeze;

    bool _collecting;

    public override bool MayBeRemoved => false;

    public override bool NeedsCollector => true;

    public int Gives(int goal) => goal == id ? 1 : 0;

    /// <summary>Answers the message that destroys the chip: it stays.</summary>
    public void DestroyChipFunction() => destroing = false;

    protected override void OnCreate()
    {
        base.OnCreate();
        _processParticles.Stop();
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        FieldAssistant.main.RemoveCachedItem(this);
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (!_collecting && !_selfFreeze && IsOnCollector) Run(CollectRoutine());
    }

    protected override bool DoExplode()
    {
        Freeze();
        return true;
    }

    protected override bool DoMatchNear(int nearId) => DoExplode();

    /// <summary>Its ice has gone.</summary>
    protected override void DoFocused() => UnFreeze();

    void UnFreeze()
    {
        _selfFreeze = false;
        Wake();
    }

    void Freeze()
    {
        if (_selfFreeze || _collecting) return;
        _selfFreeze = true;
        Run(FreezeRoutine());
    }

    Steps FreezeRoutine()
    {
        var session = SessionAssistant.main;
        _processParticles.Play();
        using var animating = session.animate.Take(this);
        using var busy = session.matching.Take(this);
        yield return Wait.Seconds(0.1f);
        _processParticles.Stop();
        ContentAssistant.main.GetItem(Constants.FROST_BOOM_EFFECT, Transform.Position);
        IceAbility.Freeze(this);
    }

    Steps CollectRoutine()
    {
        _collecting = matching = true;
        _processParticles.Play();
        yield return Wait.Seconds(0.1f);
        if (!Tell.Goal(this, id)) Log.Error("no goal wants the ice mushroom", this);
        AudioAssistant.Shot(Constants.JAM_BOTTOM_SOUND);
        ParentRemove();
        Destroy(Host);
    }
}
