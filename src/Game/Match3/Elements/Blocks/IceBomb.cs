namespace Match3Engine;

/// <summary>Counts the moves. When they have run out, it freezes its own cell and those beside it.</summary>
public sealed class IceBomb : Chip
{
    const float Cooldown = 0.1f;

    // Set by the template.
    public SpriteView body;

    /// <summary>By the hits left, from one on.</summary>
    public Sprite[] stages = [];

    int _healthPoint;
    int _freezeMoveDelay;
    Routine? burst;

    /// <summary>It has just been hit.</summary>
    bool _attackCooldown;

    public int HP => _healthPoint;

    /// <param name="hp">Hits that it takes.</param>
    /// <param name="moveDelay">Moves until it bursts.</param>
    public void Initialize(int hp, int moveDelay)
    {
        _healthPoint = hp;
        _freezeMoveDelay = moveDelay;
        ShowStage();
    }

    /// <summary>Answers the message that destroys the chip: that is a hit like others.</summary>
    public void DestroyChipFunction()
    {
        destroing = false;
        Attack();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SessionAssistant.OnMovesCountWasChanged += OnMoveHandler;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SessionAssistant.OnMovesCountWasChanged -= OnMoveHandler;
    }

    protected override bool DoExplode() => Attack();

    protected override bool DoMatchNear(int nearId) => DoExplode();

    bool Attack()
    {
        if (_attackCooldown || _healthPoint <= 0) return false;
        _attackCooldown = true;
        _healthPoint--;
        ShowStage();
        Run(Recover());
        return true;
    }

    void ShowStage()
    {
        if (_healthPoint > 0) body.Sprite = stages[Math.Min(_healthPoint, stages.Length) - 1];
    }

    Steps Recover()
    {
        yield return Wait.Seconds(Cooldown);
        if (_healthPoint > 0) _attackCooldown = false;
        else HideChip();
    }

    void OnMoveHandler()
    {
        if (!SessionAssistant.IsPlaying || SessionAssistant.MovesCount < 1 || SessionAssistant.logic!.IsFinished) return;
        if (--_freezeMoveDelay <= 0) burst ??= Run(FreezeRoutine());
    }

    Steps FreezeRoutine()
    {
        var session = SessionAssistant.main;
        using var pending = session.processing.Take(this);
        yield return Wait.Held(session.CanIWait, 0.15f);
        using var animating = session.animate.Take(this);
        using var busy = session.matching.Take(this);
        yield return Wait.Seconds(0.1f);
        if (parentSlot == null) yield break;
        ContentAssistant.main.GetItem(Constants.FROST_BOOM_EFFECT, Transform.Position);
        IceAbility.FreezeAround(X, Y);
        IceAbility.FreezeEmpty(parentSlot.slot);
        Destroy(Host);
    }
}
