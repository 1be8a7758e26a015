using Match3Level;

namespace Brisvale.Game;

/// <summary>What has to be brought down to a collector: lamps, unless the level names something else. Without a total it keeps what it has.</summary>
public sealed class UICarryChipPanel : UITaskPanel
{
    // Set by the template.
    public NumberField changeInputField, maxInputField, totalInputField;

    public override void SetFromField(FieldData data)
    {
        var carried = data.carryChips ?? new CarryChips();
        (changeInputField.Value, maxInputField.Value, totalInputField.Value) = (carried.chance, carried.max, carried.total);
    }

    public override void SetToField(FieldData data)
    {
        if (totalInputField.Value == 0) return;
        var carried = data.carryChips ??= new CarryChips { dropsId = (int)Match3Engine.Constants.ChipType.Lamp };
        (carried.chance, carried.max, carried.total) = (changeInputField.Value, maxInputField.Value, totalInputField.Value);
    }
}
