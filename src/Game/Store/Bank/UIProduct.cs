namespace Brisvale.Game;

/// <summary>A heap of coins in the bank.</summary>
public sealed class UIProduct : UIProductView
{
    public void UpdateDiscount() => ShowDiscount(GameController.Instance!.SpecialOffers?.GetBankSpecialOffer(Origin.Key));

    protected override void OnOriginSet()
    {
        base.OnOriginSet();
        UpdateDiscount();
    }
}
