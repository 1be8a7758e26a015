using Brisvale.Game;
using Core.InputModule.Handlers;
using Match3Engine.Builder.Resource;
using Match3Level;

namespace Match3Engine;

/// <summary>A box that breaks layer by layer. Only one with a toy inside counts for a goal.</summary>
public sealed class ToyBox : BreakingChip
{
    public const int MostLayers = 2;
    const float HitTime = 0.1f;

    // Set by the template.

    [Authored] internal SpriteView _boxRenderer;
    [Authored] internal SpriteView _toyRenderer;
    [Authored] internal SpriteView _lastRender;

    ToyBoxResources? boxes;
    bool _toyInside;

    /// <summary>Layers that protect it; below 0 it is broken.</summary>
    int _powerLevel;

    /// <summary>A hit is being shown.</summary>
    bool _processing;

    /// <summary>The step in which it was made or hit last.</summary>
    int _eventCountBorn;

    public override int Gives(int goal) => _toyInside ? base.Gives(goal) : 0;

    public void Initialize(CellData data)
    {
        _eventCountBorn = SessionAssistant.EventCount;
        _toyInside = data.toyInside;
        _powerLevel = Math.Clamp(data.toyBoxPowerLevel, 0, MostLayers);
        boxes = ResourceManager.GetResource<ToyBoxResources>("Match3/ToyBoxResources");
        ShowBox();
    }

    protected override bool DoExplode() => Attack();

    protected override bool DoMatchNear(int nearId) => Attack();

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    bool Attack()
    {
        if (_processing || _powerLevel < 0 || _eventCountBorn == SessionAssistant.EventCount) return false;
        _eventCountBorn = SessionAssistant.EventCount;
        _powerLevel--;
        Run(_powerLevel < 0 ? Break(counts: _toyInside) : AttackRoutine());
        return true;
    }

    Steps AttackRoutine()
    {
        _processing = true;
        using var busy = SessionAssistant.main.matching.Take(this);
        SessionAssistant.main.Pool.Show(Constants.TOYBOX_CRUSH_EFFECT, Transform.Position);
        yield return Wait.Seconds(HitTime);
        ShowBox();
        _processing = false;
    }

    void ShowBox()
    {
        _toyRenderer.Enabled = _lastRender.Enabled = false;
        if (boxes != null) _boxRenderer.Sprite = boxes.GetBoxByID(_powerLevel);
    }
}
