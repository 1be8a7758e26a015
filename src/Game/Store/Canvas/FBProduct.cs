namespace Brisvale.Game;

public sealed class FBProduct : IAPProduct
{
    public FBProduct(JsonTree node) : base(node) => FBKey = Key;

    public FBProduct(ISpecialOfferProduct offer) : base(offer) => FBKey = offer.GetMobileStoreKey();

    /// <summary>Its name in the address of the pay dialog.</summary>
    public string FBKey { get; }

    public override bool IsProductInitialized() => FBKey != "NOT_USED_ON_THIS_PLATFORM";
}
