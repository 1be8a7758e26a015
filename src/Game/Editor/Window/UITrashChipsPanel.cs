using Match3Level;

namespace Brisvale.Game;

/// <summary>The pebbles that drop in. Without a chance or a most, the level keeps what it has.</summary>
public sealed class UITrashChipsPanel : UITaskPanel
{
    // Set by the template.
    public NumberField changeInputField, maxInputField, levelInputField;

    public override void SetFromField(FieldData data)
    {
        var trash = data.trashChips ?? new TrashChips();
        (changeInputField.Value, maxInputField.Value, levelInputField.Value) = (trash.chance, trash.max, trash.level);
    }

    public override void SetToField(FieldData data)
    {
        if (changeInputField.Value == 0 || maxInputField.Value == 0) return;
        var trash = data.trashChips ??= new TrashChips();
        (trash.chance, trash.max, trash.level) = (changeInputField.Value, maxInputField.Value, levelInputField.Value);
    }
}
