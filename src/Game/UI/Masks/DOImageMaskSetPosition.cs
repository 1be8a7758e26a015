namespace Brisvale.Game;

/// <summary>Puts the hole of a mask over an element; it shows with the mask's next ApplyParams.</summary>
public sealed class DOImageMaskSetPosition : Behaviour
{
    // Set by the template.
    public UIImageMaskController mask;
    public UiRect root;
    public Vector2 offset;

    public void SetPosition() => mask.position = new Vector2(root.Position.X, root.Position.Y) + offset;
}
