using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>A fruit of one colour, or of any.</summary>
public sealed class AddSimpleChipAction : ChipAction
{
    // Set by the template.
    public SimpleChipType chipType;

    protected override int ChipId => (int)chipType;
}
