namespace Brisvale.Game;

/// <summary>One way of paying.</summary>
public interface IPaymentSystem
{
    void InitializePaymentSystem(IapController iapController);

    bool IsInitialized();

    void BuyProduct(IAPProduct? iapProduct);

    IAPProduct CreateProductByStoreData(JsonTree node);

    IAPProduct CreateProductBySpecialOffer(ISpecialOfferProduct offer);

    int GetPaymentMethodId();
}
