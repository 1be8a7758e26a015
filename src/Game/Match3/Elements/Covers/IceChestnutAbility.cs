using Core.InputModule.Handlers;
using Match3Level;

namespace Match3Engine;

/// <summary>The frost on a pebble. When something hits it, it waits for a quiet board, bursts and freezes the cells beside it.</summary>
public sealed class IceChestnutAbility : Ability
{
    // Set by the template.

    [Authored] internal SpriteView _renderer;

    /// <summary>Plays while it is about to burst.</summary>
    [Authored] internal Particles _processParticles;

    /// <summary>It bursts once.</summary>
    bool _freezeDone;

    internal override bool IsGoing => _freezeDone;

    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) => _processParticles.Stop();

    /// <summary>As long as it lies open, the chip below isn't replaced.</summary>
    public override void OnFocused() => ((Chip)_root!).bonus = Chip.BonusType.Bonus;

    public override void OnUnfocused() => ((Chip)_root!).bonus = Chip.BonusType.None;

    public override int GetLayer() => _renderer.Order;

    public override void SetLayer(int layer) => _renderer.Order = layer;

    public override bool OnMatch() => true;

    public override bool OnExplode()
    {
        Freeze();
        return true;
    }

    public override bool OnMatchNear(int nearId) => OnExplode();

    public override bool OnPressDown(IHandlerVisitor visitor) => true;

    public override bool OnPressUp(IHandlerVisitor visitor) => true;

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => true;

    void Freeze()
    {
        if (_freezeDone || !SessionAssistant.IsPlaying || SessionAssistant.logic is { IsFinished: true }) return;
        _freezeDone = true;
        Run(FreezeRoutine());
    }

    Steps FreezeRoutine()
    {
        var session = SessionAssistant.main;
        _processParticles.Play();
        using var pending = session.processing.Take(this);
        yield return Wait.Held(session.CanIWait, 0.7f);
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            yield return Wait.Seconds(0.1f);
            _processParticles.Stop();
            ContentAssistant.main.GetItem(Constants.FROST_BOOM_EFFECT, Transform.Position);
            // A mower or a golem may have taken its chip off the board.
            if (_root!.GetRoot() != null) IceAbility.FreezeAround(X, Y);
            SessionAssistant.main.Pool.Show(Constants.ICE_CRUSH_EFFECT, Transform.Position);
            _root!.RemoveAbility(this);
        }

        Destroy(Host);
    }
}
