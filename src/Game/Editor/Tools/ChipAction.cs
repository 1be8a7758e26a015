namespace Brisvale.Game;

/// <summary>Puts a chip in the place of another one, or takes its own kind away.</summary>
public abstract class ChipAction : BaseCreatorAction
{
    protected abstract int ChipId { get; }

    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot)
    {
        var isThere = slot.color == ChipId && slot.HasOwnChip;
        var wanted = Wants(isThere);
        if (!wanted || !isThere && slot.color != CreatorSlot.AnyColor) slot.RemoveChip();
        if (wanted) slot.AddChip(ChipId);
    }
}
