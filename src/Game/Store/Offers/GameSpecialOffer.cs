namespace Brisvale.Game;

/// <summary>An offer for coins, taken once. At the price 0 it is a gift.</summary>
public sealed class GameSpecialOffer(JsonTree json) : SpecialOffer(json)
{
    public int PreviousPrice { get; } = json.Digits("previousPrice");

    public int Price { get; } = json.Digits("price");

    public override string GetLocalizedOldPriceText() => TextUtils.WithThousands(PreviousPrice);

    public override string GetLocalizedNewPriceText() => TextUtils.WithThousands(Price);

    public override bool IsAvailableOnLocation(SpecialOfferLocation location) =>
        base.IsAvailableOnLocation(location) && GameController.Instance!.SpecialOffers!.IsOpenToPlayer(this);

    /// <summary>With too few coins it leads to the bank, and comes back afterwards.</summary>
    public override void Use()
    {
        var game = GameController.Instance!;
        if (game.GetCoins() < Price)
        {
            UIBankShopPopup.Instance?.OpenPopup(OnBankPopupCallback);
            return;
        }

        // The price and the record that it was taken go into the save of the goods.
        game.SpecialOffers!.MarkTaken(this);
        game.AddCoins(-Price, ignoreSave: true);
        new Award(RewardsList.Rewards) { Skin = Award.Giftbox, AtOnce = true }.Give();
        AnalyticsController.Instance?.TrackCoinsSpent(Price, new TrackCoinsData(Id, AnalyticsConstants.CATEGORY_IAP));
    }

    void OnBankPopupCallback(PopupCallbackParameters parameters) => GameController.Instance!.SpecialOffers?.ShowSpecialOffer(this);
}
