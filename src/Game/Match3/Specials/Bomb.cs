using Core.InputModule;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Blows up the cells around it.</summary>
public sealed class Bomb : ChipBehaviour, IInputHandler
{
    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    public void OnPointerDown(IHandlerVisitor visitor) { }

    public void OnPointerUp(IHandlerVisitor visitor) { }

    public void OnPointerClick(IHandlerVisitor visitor) => visitor.OnClick(this);

    public void OnPointerSwap(IHandlerVisitor visitor, Side swapSide) { }

    public void OnPointerMove(IHandlerVisitor visitor, Vector3 position) { }

    public void SetIdleAnimation(bool play) { }
}
