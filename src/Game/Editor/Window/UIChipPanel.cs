namespace Brisvale.Game;

/// <summary>The share of one colour among the chips that drop.</summary>
public sealed class UIChipPanel : Behaviour
{
    // Set by the template.
    public Match3Engine.Constants.ChipType colorType;
    public NumberField probabilityInputField;
}
