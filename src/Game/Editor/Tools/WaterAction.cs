/*
 * Sets or clears a cell's water, as Wants decides from its present state.
 */
namespace Brisvale.Game;

/// <summary>Puts a cell under water.</summary>
public sealed class WaterAction : BaseCreatorAction
{
    public override bool ChangesRoom => true;

    /// <summary>
    /// The base rule refuses wet cells, so water couldn't be taken away again.
    /// </summary>
    public override bool WorksOn(CreatorSlot slot) => true;

    public override void DoAction(CreatorSlot slot) => slot.SetWater(Wants(slot.Data.isWater));
}
