/*
 * Supplies the fail offer for a lack of time with its source id, its purchase name and a bonus
 * text, the deal's time behind a plus sign.
 */
namespace Brisvale.Game;

/// <summary>Offers more time.</summary>
public sealed class UITimeUpWindow : UIFailOfferWindow
{
    protected override string SourceID => "timed_up";

    protected override string PurchaseName => "TimeUpRefill";

    protected override string BonusText(in GameSettings.DealForFail deal) =>
        "+" + Language.Format("TimeUpWindow.Time", Constants.LOCALIZATION_SHEET_MATCH3, deal.time);
}
