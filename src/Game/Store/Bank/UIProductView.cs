namespace Brisvale.Game;

/// <summary>The picture, the coins and the price of a product, with the button that buys it.</summary>
public abstract class UIProductView : UIObject<IAPProduct>
{
    // Set by the template.
    public Picture iconImage;
    public Label coinsTextElement;
    public Label priceTextElement;
    public UIProductDiscount _productDiscount;

    /// <summary>Takes the place of the product while it holds.</summary>
    StoreSpecialOffer? offer;

    /// <summary>What the price on the button is for.</summary>
    protected IAPProduct Sold => offer?.GetIAPProduct() ?? Origin;

    public void OnButtonClick()
    {
        // While the shop fades, the click belongs to nobody.
        if (Host.FindUp<UIBaseWindow>()?.IsWindowVisible() != false) IapController.Instance.BuyProductID(Sold);
    }

    /// <summary>By the offers of this moment.</summary>
    public void Refresh() => OnOriginSet();

    public void UpdateDiscount(StoreSpecialOffer? offer)
    {
        this.offer = offer;
        coinsTextElement.Text = TextUtils.WithThousands(Sold.GetTotalCoinsValue());
        priceTextElement.Text = StoreTexts.Price(Sold);
        _productDiscount.SetDiscount(offer);
    }

    protected override void OnOriginSet()
    {
        iconImage.Show(StorePictures.Of(Origin.Key));
        UpdateDiscount(GameController.Instance!.SpecialOffers?.GetBankSpecialOffer(Origin.Key));
    }
}
