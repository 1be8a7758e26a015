using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>A lizard got over the top of the board: offers to have them all come down again.</summary>
public sealed class UILizardRunAwayWindow : UIFailOfferWindow
{
    /// <summary>Cells for each lizard.</summary>
    const int Steps = 5;

    protected override string SourceID => "baloons_fail";

    protected override string PurchaseName => "LizardRefill";

    protected override GameSettings.DealForFail[] Deals => ResourceManager.GetGameSettings().lostLizardDeals;

    protected override void CountPurchase(Match3AnalyiticsController reports) => reports.OnLizzardPurchase();

    protected override string BonusText(in GameSettings.DealForFail deal) => Steps.ToString(CultureInfo.InvariantCulture);

    protected override Goods GoodsOf(in GameSettings.DealForFail deal) => new ReturnLizards { Count = Steps };
}
