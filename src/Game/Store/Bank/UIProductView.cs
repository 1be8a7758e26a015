namespace Brisvale.Game;

/// <summary>The picture, the coins and the price of a product, with the button that buys it.</summary>
public abstract class UIProductView : UIObject<IAPProduct>
{
    // Set by the template.
    public Picture iconImage;
    public Label coinsTextElement;
    public Label priceTextElement;
    public UIProductDiscount? _productDiscount;

    /// <summary>What the price on the button is for: the product, or the offer that takes its place.</summary>
    IAPProduct? sold;

    public void OnButtonClick()
    {
        // While the shop fades, the click belongs to nobody.
        if (Host.FindUp<UIBaseWindow>()?.IsWindowVisible() != false) IapController.Instance.BuyProductID(sold);
    }

    protected override void OnOriginSet()
    {
        iconImage.Show(StorePictures.Of(Origin.Key));
        ShowDiscount(null);
    }

    protected virtual string PriceText(IAPProduct product) => StoreTexts.Price(product);

    protected void ShowDiscount(StoreSpecialOffer? offer)
    {
        sold = offer?.GetIAPProduct() ?? Origin;
        coinsTextElement.Text = TextUtils.WithThousands(sold.GetTotalCoinsValue());
        priceTextElement.Text = PriceText(sold);
        if (_productDiscount != null) _productDiscount.SetDiscount(offer);
    }
}
