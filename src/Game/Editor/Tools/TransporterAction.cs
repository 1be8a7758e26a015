namespace Brisvale.Game;

/// <summary>The plates over which the line of a conveyor is drawn.</summary>
public sealed class TransporterAction : BaseCreatorAction
{
    public override bool WorksOn(CreatorSlot slot) => slot.exist;

    public override void DoAction(CreatorSlot slot) => slot.SetTransporter(Wants(slot.hasTransporter));
}
