using Core.InputModule;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Takes all chips of one colour.</summary>
public sealed class Rainbow : ChipBehaviour, IInputHandler
{
    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    public void OnPointerDown(IHandlerVisitor visitor) { }

    public void OnPointerUp(IHandlerVisitor visitor) { }

    public void OnPointerClick(IHandlerVisitor visitor) => visitor.OnClick(this);

    public void OnPointerSwap(IHandlerVisitor visitor, Side swapSide) { }

    public void OnPointerMove(IHandlerVisitor visitor, Vector3 position) { }
}
