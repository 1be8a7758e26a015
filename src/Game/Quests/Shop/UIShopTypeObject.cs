/*
 * Names a shelf in the current language and provides its button. A click passes the shelf and the
 * button to parentContainer, which then calls ShowChosen on all buttons.
 */
using Shop;

namespace Brisvale.Game;

/// <summary>A shelf as its button names it.</summary>
public sealed record ShopType(ShopPackType shopType)
{
    /// <summary>
    /// The enum's name is part of the key, so Animals reads "Animals.Name"; renaming a member
    /// changes the key.
    /// </summary>
    public string LocalizedShopTypeName => Language.Get($"{shopType}.Name", Constants.LOCALIZATION_SHEET_SHOP);

    public string LocalizedShopTypeDescription => Language.Get($"{shopType}.Description", Constants.LOCALIZATION_SHEET_SHOP);
}

/// <summary>The button of a shelf.</summary>
public sealed class UIShopTypeObject : UIObject<ShopType>, ILocalize
{
    // Set by the template.
    public Picture panelImage;
    public Label text;
    public Sprite selectedSprite;
    public Sprite defaultSprite;

    internal UIShopTypeContainer parentContainer { get; set; } = null!;

    public void OnChoise() => parentContainer.OnChoiseShopType(Origin, this);

    public void ShowChosen(bool chosen) => panelImage.Sprite = chosen ? selectedSprite : defaultSprite;

    /// <summary>
    /// Origin may still be null here, which leaves the label empty.
    /// </summary>
    public void OnLanguageSwitch() => text.Text = Origin?.LocalizedShopTypeName ?? "";

    protected override void OnOriginSet() => OnLanguageSwitch();
}
