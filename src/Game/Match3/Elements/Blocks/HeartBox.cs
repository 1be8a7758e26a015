using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>A heart in stone. Blasts crack it; a match beside it only helps at the end.</summary>
public sealed class HeartBox : BreakingChip
{
    const int MaxHP = 3;
    const int MatchNearReactThreshold = 1;
    const float HitTime = 0.1f;

    // Set by the template.

    [Authored] internal SpriteView _bodyRenderer;

    /// <summary>By the hits that it still takes, the last one first.</summary>
    [Authored] internal Sprite[] _stageList = [];

    internal int _healthPoint;

    /// <summary>A hit is being shown.</summary>
    bool _attackBlocked;

    /// <summary>Only blasts reach it.</summary>
    public bool StoneBlocked => _healthPoint > MatchNearReactThreshold;

    public void Initialize(int hp)
    {
        _healthPoint = Math.Clamp(hp, 1, MaxHP);
        SetStage(_healthPoint - 1);
    }

    protected override bool DoExplode() => Attack();

    protected override bool DoMatchNear(int nearId) => !StoneBlocked && Attack();

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    void SetStage(int stage) => _bodyRenderer.Sprite = _stageList[stage];

    bool Attack()
    {
        if (_attackBlocked || _healthPoint <= 0) return false;
        _attackBlocked = true;
        _healthPoint--;
        Run(AttackRoutine());
        return true;
    }

    Steps AttackRoutine()
    {
        if (_healthPoint > 0)
        {
            AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
            SessionAssistant.main.Pool.Show(Constants.HEARTBOX_CRUSH_EFFECT, Transform.Position);
            SetStage(_healthPoint - 1);
        }

        yield return Wait.Seconds(HitTime);
        if (_healthPoint > 0) _attackBlocked = false;
        else Run(Break());
    }
}
