/*
 * Lines itself up with the tile it is given and shows either the price or the owned mark, as the
 * look's Purchased flag says.
 */
namespace Brisvale.Game;

/// <summary>Over the chosen tile: what its look costs, or that it is the player's.</summary>
public sealed class UICustomizeBuildingHint : Behaviour
{
    // Set by the template.
    public bool useTitle;
    public Label? titleTextElement;
    public Label priceTextElement;
    public SceneObject goAlreadyPurchased;
    public SceneObject goPrice;

    public void ShowHint(UICustomizeBuildingElement element, bool freeCustomization)
    {
        // Leaves the hint as it was; the window's OpenWindow has hidden it, so it stays hidden
        // throughout a free choice.
        if (freeCustomization) return;
        Host.SetActive(true);
        // Only x follows the tile.
        Transform.Position = Transform.Position with { X = element.Transform.Position.X };
        var skin = element.SkinOption;
        if (useTitle && titleTextElement != null) titleTextElement.Text = skin.LocalizedName;
        if (!skin.Purchased) priceTextElement.Text = RewardTexts.Get("Custmoization.PriceFmt", TextUtils.WithThousands(skin.Price));
        goPrice.SetActive(!skin.Purchased);
        goAlreadyPurchased.SetActive(skin.Purchased);
    }

    public void HideHint() => Host.SetActive(false);
}
