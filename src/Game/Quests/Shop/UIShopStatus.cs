namespace Brisvale.Game;

/// <summary>One of the looks of a shop's card.</summary>
public sealed class UIShopStatus : Behaviour
{
    // Set by the template.

    /// <summary>Where the icon goes.</summary>
    public Transform position;

    public Picture back;

    SceneObject? icon;

    /// <param name="iconTemplate">Copied the first time.</param>
    public void SetStatus(SceneObject? iconTemplate)
    {
        Host.SetActive(true);
        if (icon == null && iconTemplate != null) icon = Clone(iconTemplate, position);
    }

    public void Disable() => Host.SetActive(false);
}
