namespace Brisvale.Game;

/// <summary>Shows all goals by their pictures, for whoever doesn't know their ids.</summary>
public sealed class GoalPicker : Picker
{
    NumberField target = null!;

    public void Open(NumberField id)
    {
        target = id;
        Host.SetActive(true);
    }

    protected override void OnCreate()
    {
        foreach (var goal in ResourceManager.GetTaskSettings()?.taskDatas ?? [])
            Offer(goal.name, goal.icon, () => target.Value = goal.id);
    }
}
