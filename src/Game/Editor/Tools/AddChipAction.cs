using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>A chip that is no fruit.</summary>
public sealed class AddChipAction : ChipAction
{
    // Set by the template.
    public GsChipType chipType = GsChipType.Lamp;

    // The palette and the level files count the firework differently.
    protected override int ChipId => chipType == GsChipType.Firework ? (int)ChipType.Firework : (int)chipType;
}
