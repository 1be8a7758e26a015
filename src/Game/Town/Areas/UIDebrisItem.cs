namespace Brisvale.Game;

/// <summary>A piece of the area's thing, in the bag.</summary>
public sealed class UIDebrisItem : Behaviour
{
    // Set by the template.
    public Picture img;
    public Label text;

    public void Show(int id)
    {
        img.Sprite = ResourceManager.GetBagItemSettings().GetSpriteByID(id);
        text.Text = AreaThing.Part(id);
    }
}
