/*
 * Keeps no state and answers true to everything, which ends the event here, so the chip is deaf
 * exactly as long as this ability is on it.
 */
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Makes a chip deaf to every hit and touch while something moves it.</summary>
public sealed class FullLockAbility : Ability
{
    public override bool OnMatch() => true;

    public override bool OnExplode() => true;

    public override bool OnMatchNear(int nearId) => true;

    public override bool OnPressDown(IHandlerVisitor visitor) => true;

    public override bool OnPressUp(IHandlerVisitor visitor) => true;

    public override bool OnClick(IHandlerVisitor visitor) => true;

    /// <summary>
    /// The visitor isn't called, so it hears nothing of the swap.
    /// </summary>
    public override bool OnSwap(IHandlerVisitor visitor, Side swapSide) => true;

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => true;
}
