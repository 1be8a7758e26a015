namespace Brisvale.Game;

/// <summary>A hand, an arrow or a mark that a tutorial puts on the screen.</summary>
public class AdditionalItem : Behaviour
{
    // Set by the template.

    /// <summary>Is never turned, wherever the item points.</summary>
    public Transform? upright;

    public UiRect rectTransform => (UiRect)Transform;

    public virtual AdditionalItem CreateItem(SceneObject root)
    {
        var item = Clone(this, root.Transform);
        item.rectTransform.AnchoredPosition = Vector2.Zero;
        return item;
    }

    public virtual void DestroyItem() => Destroy(Host);

    /// <param name="position">In the world of the windows.</param>
    /// <param name="angle">Degrees.</param>
    /// <param name="scale">1 suits a cell of 135 units.</param>
    public void Place(Vector3 position, float angle, float scale)
    {
        Transform.Position = position with { Z = 0 };
        Transform.LocalAngles = new Vector3(0, 0, angle);
        Transform.LocalScale = new Vector3(scale);
        if (upright != null) upright.LocalAngles = new Vector3(0, 0, -angle);
    }
}

/// <summary>A hand that taps.</summary>
public sealed class AdditionalHandItem : AdditionalItem;

/// <summary>A mark, or an arrow that points along its −x.</summary>
public sealed class AdditionalShowItem : AdditionalItem;

/// <summary>A hand that drags along its x, from one cell to the next.</summary>
public sealed class AdditionalSwapItem : AdditionalItem;
