namespace Brisvale.Game;

/// <summary>Where new chips enter the board.</summary>
public sealed class BurnPointAction : BaseCreatorAction
{
    public override bool WorksOn(CreatorSlot slot) => slot.exist;

    public override void DoAction(CreatorSlot slot) => slot.Data.birth = Wants(slot.Data.birth);
}
