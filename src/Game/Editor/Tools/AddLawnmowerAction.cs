using Match3Engine;

namespace Brisvale.Game;

/// <summary>A lawnmower. It is red until the tool of a fruit paints it.</summary>
public sealed class AddLawnmowerAction : BaseCreatorAction
{
    // Set by the template.
    public MoveDirection direction;

    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveLawnmower(direction);
}
