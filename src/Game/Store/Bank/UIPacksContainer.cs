namespace Brisvale.Game;

public sealed class UIPacksContainer : UIContainer<UIPack, IAPProduct>
{
    public override string GetKey(IAPProduct origin) => origin.Key;

    public void UpdateContainer()
    {
        foreach (var offer in GameController.Instance!.SpecialOffers?.GetProductsByLocation(SpecialOfferLocation.BankBoosters) ?? [])
            if (offer.GetIAPProduct() is { } pack && StorePictures.Of(pack.Key) != null)
                Show(pack);
        Host.SetActive(!IsEmpty());
    }
}
