using Match3Level;

namespace Brisvale.Game;

/// <summary>How many lizards or golems come, and when. Without a total or a most, the level keeps what it has.</summary>
public sealed class UILizardChipsPanel : UITaskPanel
{
    // Set by the template.
    public NumberField totalInputField, bornMovesInputField, rebornMovesInputField, maxInputField;

    public override void SetFromField(FieldData data)
    {
        var lizards = data.lizardSettings ?? new ClimberSettings();
        (totalInputField.Value, maxInputField.Value) = (lizards.climberLevelTarget, lizards.maxOnField);
        (bornMovesInputField.Value, rebornMovesInputField.Value) = (lizards.bornMovesCount, lizards.reBornMovesCount);
    }

    public override void SetToField(FieldData data)
    {
        if (totalInputField.Value == 0 || maxInputField.Value == 0) return;
        var lizards = data.lizardSettings ??= new ClimberSettings();
        (lizards.climberLevelTarget, lizards.maxOnField) = (totalInputField.Value, maxInputField.Value);
        (lizards.bornMovesCount, lizards.reBornMovesCount) = (bornMovesInputField.Value, rebornMovesInputField.Value);
    }
}
