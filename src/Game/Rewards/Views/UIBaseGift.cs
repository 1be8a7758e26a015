using Gifts;

namespace Brisvale.Game;

/// <summary>Shows one gift.</summary>
public abstract class UIBaseGift : Behaviour
{
    // Set by the template.
    public Picture icon;
    public Label text;

    GiftNode origin;

    public virtual GiftNode Origin
    {
        get => origin;
        set => origin = value;
    }

    /// <summary>The gift's own view in the middle of the parent; none when it names no template.</summary>
    public static UIBaseGift? Make(GiftNode gift, Transform parent)
    {
        if (gift.GetBlueprint() is not { } template) return null;
        var view = Clone(template, parent);
        UtilityTools.SetParentZero(view.Transform, parent);
        view.Origin = gift;
        return view;
    }
}
