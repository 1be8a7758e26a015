namespace Brisvale.Game;

/// <summary>The one place that sells for real money. It knows all products, and grants what the payment system has had checked.</summary>
public sealed partial class IapController : TallowSingleton<IapController>
{
    /// <summary>Belongs to the purchase of that product which is under way.</summary>
    (string Key, Action? Callback)? callbackWhenSuc;

    /// <summary>After every grant.</summary>
    public event Action? Purchased;

    /// <summary>Made at first need.</summary>
    public static new IapController Instance => CreateInstance(dontDestroyOnLoad: true);

    public IAPProductsStorage ProductsStorage { get; } = new();

    public IPaymentSystem PaymentSystem { get; set; } = new GoogleSStorePaymentSystem(new LocalStore());

    public IAPInternal Internal { get; } = new();

    /// <summary>The window from which the player came to a shop.</summary>
    public string CurrentSourceID { get; set; } = "";

    /// <summary>The part of the game to which that window belongs.</summary>
    public string CurrentSourceTypeID { get; set; } = "";

    static SpecialOffersController? Offers => GameController.Instance?.SpecialOffers;

    public bool IsInitialized() => PaymentSystem.IsInitialized();

    public IReadOnlyList<IAPProduct> GetAvaliableProducts() => ProductsStorage.GetBankProducts();

    public void InitializePaymentSystem()
    {
        ReadSpecialOffers();
        PaymentSystem.InitializePaymentSystem(this);
    }

    /// <summary>False while the store hasn't answered; it is asked again then.</summary>
    public bool TryInitializePaymentSystem()
    {
        if (!IsInitialized()) InitializePaymentSystem();
        return IsInitialized();
    }

    /// <summary>For a window that sells. When it can't open, the player reads why, and the callback runs after that.</summary>
    public bool IsOpenOrTell(Action<PopupCallbackParameters>? callback)
    {
        if (TryInitializePaymentSystem()) return true;
        UILostConnectionPopup.Instance?.OpenPopupWaitForIAPInitialized(callback);
        return false;
    }

    /// <param name="iapProduct">Nothing happens without one.</param>
    /// <param name="callbackWhenSuc">Only for show: it runs after the grant, and not when that comes at a later attempt or start.</param>
    public void BuyProductID(IAPProduct? iapProduct, Action? callbackWhenSuc = null)
    {
        if (iapProduct is null) return;
        this.callbackWhenSuc = (iapProduct.Key, callbackWhenSuc);
        PaymentSystem.BuyProduct(iapProduct);
    }

    public void RestorePurchases() => PaymentSystem.RestorePurchases();

    /// <summary>The attempt to buy it is over, one way or the other; gives up its callback.</summary>
    public Action? OnPurchaseEnded(string productKey)
    {
        if (callbackWhenSuc is not var (key, callback) || key != productKey) return null;
        callbackWhenSuc = null;
        return callback;
    }

    /// <summary>Adds the products of the bank; one that can't be read is left out.</summary>
    public void ReadProductsData(string? text)
    {
        if (JsonTree.Parse(text)?["ProductsData"] is not { IsList: true } products)
        {
            Log.Error("the list of products can't be read", this);
            return;
        }

        var number = 0;
        foreach (var node in products.Items)
        {
            number++;
            try
            {
                ProductsStorage.AddBankProduct(PaymentSystem.CreateProductByStoreData(node));
            }
            catch (FormatException e)
            {
                Log.Error($"product {number} \"{node["productKey"]?.Text}\": {e.Message}, skipped", this);
            }
        }
    }

    protected override void Init() => ReadProductsData(ResourceManager.GetProductData()?.Text);

    void ReadSpecialOffers()
    {
        foreach (var offer in Offers?.GetSpecialOffersProducts() ?? [])
            ProductsStorage.AddSpecialOfferProduct(PaymentSystem.CreateProductBySpecialOffer(offer));
    }
}
