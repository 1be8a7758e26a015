/*
 * Leaves the whole click to the cell's AddOrRemoveGrass; creatorActionType plays no part.
 */
namespace Brisvale.Game;

/// <summary>Layers of grass.</summary>
public sealed class GrassAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveGrass();
}
