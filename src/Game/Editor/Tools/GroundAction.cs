namespace Brisvale.Game;

/// <summary>Ground, and layers of stones in it.</summary>
public sealed class GroundAction : BaseCreatorAction
{
    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveGround();
}
