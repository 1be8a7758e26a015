using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Moves, time and energy. They stand in the balance file, not in the level.</summary>
public sealed class UILevelPanel : UITaskPanel
{
    // Set by the template.
    public NumberField energyField, movesField, timeField;

    static LevelBalance Balance => LevelLoadController.currLevelBalance ??= LevelLoadController.NewBalance();

    public override void SetFromField(FieldData data) =>
        (energyField.Value, movesField.Value, timeField.Value) = (Balance.capacity, Balance.steps, Balance.time);

    /// <summary>A time goes before the moves; with neither, nothing is written.</summary>
    public override void SetToField(FieldData data)
    {
        var (moves, time) = (movesField.Value, timeField.Value);
        if (moves == 0 && time == 0) return;
        Balance.capacity = energyField.Value;
        if ((moves, time) != (Balance.steps, Balance.time)) (Balance.steps, Balance.time) = (time > 0 ? 0 : moves, time);
    }
}
