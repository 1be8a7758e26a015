using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>A flowerbed of one colour.</summary>
public sealed class FlowerbedAction : BaseCreatorAction
{
    // Set by the template.
    public SimpleChipType chipType;

    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveFlowerbed((int)chipType);
}
