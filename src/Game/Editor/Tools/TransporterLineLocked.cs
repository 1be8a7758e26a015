namespace Brisvale.Game;

/// <summary>Turns over the lock of a line's cell; it only changes the mark.</summary>
public sealed class TransporterLineLocked : BaseCreatorAction
{
    public override bool WorksOn(CreatorSlot slot) => slot.exist;

    public override void DoAction(CreatorSlot slot)
    {
        if (slot.Data.transporter_idx > 0) slot.Data.transporter_isTile = !slot.Data.transporter_isTile;
    }
}
