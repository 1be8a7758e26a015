namespace Brisvale.Game;

/// <summary>A box or a stone.</summary>
public sealed class BlockAction : BaseCreatorAction
{
    // Set by the template.
    public bool isStone;

    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot)
    {
        if (isStone) slot.AddOrRemoveStone();
        else slot.AddOrRemoveBox();
    }
}
