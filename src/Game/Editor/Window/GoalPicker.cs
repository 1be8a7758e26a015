namespace Brisvale.Game;

/// <summary>Shows all goals by their pictures, for whoever doesn't know their ids.</summary>
public sealed class GoalPicker : Behaviour
{
    // Set by the template.
    public Button choiceTemplate;
    public Transform choices;

    NumberField target = null!;

    public void Open(NumberField id)
    {
        target = id;
        Host.SetActive(true);
    }

    public void Close() => Host.SetActive(false);

    protected override void OnCreate()
    {
        foreach (var goal in ResourceManager.GetTaskSettings()?.taskDatas ?? [])
        {
            var choice = Clone(choiceTemplate, choices);
            choice.Name = goal.name;
            choice.Transform.Child("icon")!.Host.Get<Picture>()!.Sprite = goal.icon;
            choice.onClick.Add(() =>
            {
                target.Value = goal.id;
                Close();
            });
        }
    }
}
