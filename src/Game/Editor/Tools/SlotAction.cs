namespace Brisvale.Game;

/// <summary>Adds a cell to the board, or takes it away.</summary>
public sealed class SlotAction : BaseCreatorAction
{
    public override bool ChangesRoom => true;

    public override bool WorksOn(CreatorSlot slot) => true;

    public override void DoAction(CreatorSlot slot) => slot.SetExist(Wants(slot.exist));
}
