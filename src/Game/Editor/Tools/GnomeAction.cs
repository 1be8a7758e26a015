namespace Brisvale.Game;

/// <summary>Hides something of one shape, up and to the right from the cell.</summary>
public sealed class GnomeAction : BaseCreatorAction
{
    // Set by the template.
    public int type = 1;

    public override void DoAction(CreatorSlot slot) => slot.AddHiddenObject(type);
}
