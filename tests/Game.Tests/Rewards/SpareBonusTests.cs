using Gifts;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What settings may ask for, though the game's own don't.</summary>
public sealed class SpareBonusTests : RewardsStage
{
    [Fact]
    public void A_sale_runs_between_its_dates_for_those_who_have_reached_the_contest()
    {
        Arrive();
        var sale = new SaleSettings { year = 2026, month = 6, day = 1, dayOfDuration = 2, hourOfDuration = 6 };
        Assert.Equal((true, false), (sale.ActInEvent(), sale.ActIsOpen()));
        game.Progress.MaxMatch3Level = General.FireworkOpenLevel;
        Assert.True(sale.ActIsOpen());
        game.Utc = new DateTime(2026, 6, 3, 6, 0, 0);
        game.Step();
        Assert.False(sale.ActIsOpen());
    }

    [Fact]
    public void A_gift_is_reported_under_its_product_and_a_business_under_none()
    {
        GiftNode[] gifts = [new WeightedLivesNode(), new BoosterGiftNode { valueType = BoosterType.Hammer }, new BusinessGiftNode()];
        Assert.Equal(
            [(2, "Lives"), AnalyticsConstants.GetProductByBooster(BoosterType.Hammer), (0, "")],
            Array.ConvertAll(gifts, GiftAnaliticsUtils.GetProductIdAndNameByGift));
    }
}
