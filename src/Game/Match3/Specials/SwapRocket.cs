using Core.InputModule.Handlers;
using Match3Engine.Explosions;
using Match3Engine.Extension;

namespace Match3Engine;

/// <summary>Clears a row or column in the direction in which it is sent, and blows up at the end.</summary>
public sealed class SwapRocket : Chip
{
    const int FlyingOrder = 21;

    // Set by the template.

    /// <summary>Of the blast at the end, 0 to 3.</summary>
    public int explosionRadius;

    public Sprite flyRocket;

    /// <summary>Burns behind it in flight.</summary>
    public SceneObject fire;

    public SpriteView rocketRenderer;

    /// <summary>What the bottle gets.</summary>
    public int rainbowEnergy = 2;

    /// <summary>The part that turns; it points up.</summary>
    public SceneObject rocket;

    /// <summary>World units per second.</summary>
    public float speed = 5;

    bool _activated;

    /// <summary>Sends it off; it can't be called back.</summary>
    public void Activate(Side swapSide)
    {
        if (_activated || parentSlot == null || swappingAnim || !SessionAssistant.IsPlaying) return;
        _activated = true;
        destroing = true;
        AudioAssistant.Shot(Constants.ROCKET_FLY_SOUND);
        Run(DestroyLine(swapSide));
    }

    /// <summary>Answers the message that destroys the chip: a golem or a mower has crushed it.</summary>
    public void DestroyChipFunction()
    {
        SessionAssistant.main.Pool.Show(Constants.BombCrushEffects[0], Transform.Position);
        AudioAssistant.Shot(Constants.BombCrushSounds[0]);
        HideChip();
    }

    // Not as other chips: it stands in no list of the board, and isn't counted as falling.
    protected override void OnCreate() => fire.SetActive(false);

    protected override void OnTick()
    {
        SwapRocketHandlerVisitor.Moved(this);
        base.OnTick();
    }

    protected override bool DoExplode() => true;

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        if (!swapping && !move && !LockSwap && !swappingAnim && parentSlot != null && parentSlot.slot.SwapUnlocked())
            visitor.OnClick(this);
        return true;
    }

    protected override bool DoSwap(IHandlerVisitor visitor, Side swapSide)
    {
        visitor.OnSwap(this, swapSide);
        return true;
    }

    Steps DestroyLine(Side side)
    {
        var session = SessionAssistant.main;
        var board = FieldAssistant.main;
        SessionAssistant.MovesCount--;
        SessionAssistant.EventCount++;
        using var animating = session.animate.Take(this);
        using var matching = session.matching.Take(this);
        SetFlyState(side);
        var last = parentSlot!.slot;
        for (var slot = board.GetNextSlot(last, side); slot != null; slot = board.GetNextSlot(slot, side))
        {
            last = slot;
            var target = slot.Transform.Position;
            while (Transform.Position != target)
            {
                Transform.Position = StepTo(Transform.Position, target, speed * Clock.Delta);
                yield return Wait.EndOfFrame;
            }

            if (slot.GetChip() is { } chip && !chip.matching && chip.CanBeBlasted(slot)) chip.ScoreBlast(slot);
            slot.ProcessExplode();
        }

        if (artRoot != null) artRoot.SetActive(false);
        yield return last.Run(new MapExplosionInstruction(explosionRadius).Do(last));
        if (SessionAssistant.logic is { } logic) logic.CollectEnergy(rainbowEnergy, Transform);
        Destroy(Host);
    }

    static Vector3 StepTo(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        var distance = way.Length();
        return distance <= step ? to : from + way * (step / distance);
    }

    void SetFlyState(Side side)
    {
        rocketRenderer.Sprite = flyRocket;
        rocketRenderer.SortLayer = Constants.PARTICLES_RENDER_LAYER;
        rocketRenderer.Order = FlyingOrder;
        fire.SetActive(true);
        rocket.Transform.Angles = new Vector3(0, 0, side switch
        {
            Side.Left => 90,
            Side.Right => -90,
            Side.Bottom => 180,
            _ => 0,
        });
    }
}
