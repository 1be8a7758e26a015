using Brisvale.Game;

namespace Gifts;

public static class GiftAnaliticsUtils
{
    /// <summary>The product under which the back office knows a gift.</summary>
    public static (int Id, string Name) GetProductIdAndNameByGift(GiftNode? gift) => gift switch
    {
        ICurrencyGift currency => AnalyticsConstants.GetProductByCurrency(currency.ValueType),
        IBoosterGift booster => AnalyticsConstants.GetProductByBooster(booster.ValueType),
        ILivesGift => (2, "Lives"),
        _ => (0, ""),
    };
}
