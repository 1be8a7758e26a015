/*
 * Leaves the whole click to the cell's AddOrRemoveGroundDiamond; creatorActionType plays no part.
 */
namespace Brisvale.Game;

/// <summary>Diamonds in the ground.</summary>
public sealed class GroundDiamondAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveGroundDiamond();
}
