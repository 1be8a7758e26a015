namespace Brisvale.Game;

/// <summary>One way of paying.</summary>
public interface IPaymentSystem
{
    void InitializePaymentSystem(IapController iapController);

    bool IsInitialized();

    void BuyProduct(IAPProduct? iapProduct);

    /// <summary>Asks for the lasting products that were bought before. Most ways of paying have no such step.</summary>
    void RestorePurchases() => Log.Info("RestorePurchases FAIL. Not supported on this platform. Current = " + GetType().Name);

    IAPProduct CreateProductByStoreData(JsonTree node);

    IAPProduct CreateProductBySpecialOffer(ISpecialOfferProduct offer);

    int GetPaymentMethodId();
}
