namespace Brisvale.Game;

/// <summary>A special chip that comes with new moves or more time.</summary>
public sealed class UIBoosterInFail : Behaviour
{
    // Set by the template.
    public Label Label;
    public Picture Image;

    public void Show(BoosterType type, int count)
    {
        Host.SetActive(true);
        Image.Sprite = ResourceManager.GetBoosterIcon(type);
        Label.Text = count < 2 ? "" : TextUtils.Times(count);
    }
}
