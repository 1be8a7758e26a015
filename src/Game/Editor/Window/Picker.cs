namespace Brisvale.Game;

/// <summary>A window of pictures to choose from. A click beside them closes it.</summary>
public abstract class Picker : Behaviour
{
    // Set by the template.
    public Button choiceTemplate;
    public Transform choices;

    public void Close() => Host.SetActive(false);

    protected void Offer(string name, Sprite? icon, Action choose)
    {
        var choice = Clone(choiceTemplate, choices);
        choice.Name = name;
        choice.Transform.Child("icon")!.Host.Get<Picture>()!.Sprite = icon;
        choice.onClick.Add(() =>
        {
            choose();
            Close();
        });
    }
}
