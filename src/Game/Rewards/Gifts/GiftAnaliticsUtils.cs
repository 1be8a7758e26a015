using Brisvale.Game;

namespace Gifts;

public static class GiftAnaliticsUtils
{
    /// <summary>The product under which the back office knows a gift.</summary>
    public static (int Id, string Name) GetProductIdAndNameByGift(GiftNode? gift) => gift switch
    {
        // PENDING(rewards): AnalyticsConstants.GetProductByCurrency and GetProductByBooster
        ILivesGift => (2, "Lives"),
        _ => (0, ""),
    };
}
