/*
 * Edits one of the level's three goals, which taskType selects, as an id and a count. Read turns a
 * missing goal into (0, 0), and both the display and the check for changes rest on it.
 */
using Match3Level;

namespace Brisvale.Game;

/// <summary>One of the three goals; a count of 0 is none.</summary>
public sealed class UICollectorChipPanel : UITaskPanel
{
    // Set by the template.
    public CollectTaskType taskType;
    public NumberField countInputField, colorInputField;
    public Picture icon;

    public enum CollectTaskType
    {
        First = 0,
        Second = 1,
        Third = 2,
    }

    /// <summary>
    /// The picker writes the id of the chosen goal into colorInputField.
    /// </summary>
    public void Choose() => Host.FindUp<UICreatorWindow>()!.Host.Find<GoalPicker>(inactive: true)!.Open(colorInputField);

    public void ShowIcon()
    {
        // Text that is no number gives no id, and so the warning picture, as does an id without an
        // icon.
        var goal = colorInputField.Number is { } id ? ResourceManager.GetTaskSettings()?.GetIconByID(id) : null;
        icon.Sprite = goal ?? Assets.Load<Sprite>("icons/warning");
        icon.Color = Rgba.White.WithAlpha(countInputField.Value > 0 ? 1 : 0.4f);
    }

    public override void SetFromField(FieldData data) => (colorInputField.Value, countInputField.Value) = Read(data);

    public override void SetToField(FieldData data)
    {
        var (id, count) = (colorInputField.Value, countInputField.Value);
        // Unchanged numbers keep the goal object that the level already has.
        if ((id, count) == Read(data)) return;
        switch (taskType)
        {
            // With a count of 0 the id is lost too: 5 and 0 store null, which reads back as 0 and
            // 0.
            case CollectTaskType.First: data.goal1 = count == 0 ? null : new Goal1 { colorId = id, count = count }; break;
            case CollectTaskType.Second: data.goal2 = count == 0 ? null : new Goal2 { colorId = id, count = count }; break;
            default: data.goal3 = count == 0 ? null : new Goal3 { colorId = id, count = count }; break;
        }
    }

    (int Id, int Count) Read(FieldData data)
    {
        IGoal? goal = taskType switch { CollectTaskType.First => data.goal1, CollectTaskType.Second => data.goal2, _ => data.goal3 };
        return (goal?.colorId ?? 0, goal?.count ?? 0);
    }
}
