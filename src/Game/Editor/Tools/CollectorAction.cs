namespace Brisvale.Game;

/// <summary>Where carried things leave the board.</summary>
public sealed class CollectorAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.SetCollector(Wants(slot.Data.collector));
}
