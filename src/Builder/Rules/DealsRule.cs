/*
 * Compares the deals of the second shop with the prices in a level, and looks up what is needed to
 * show them. The first pass takes the discounted deals, with FullPrice as the measure; the second
 * takes the names of all deals, the free one included.
 */
using System.Linq;
using Brisvale.Game;
using Gifts;

namespace Brisvale.Builder;

/// <summary>What the second shop sells for coins has its name and its picture.</summary>
sealed class DealsRule : Rule
{
    const string File = "resources/DailyDealsShopSettings.xml";

    public override IEnumerable<ContentError> Check()
    {
        var deals = ResourceManager.GetDailyDealsShopSettings();
        // FullPrice is 0 unless the deal is a single booster gift with a known price, and such
        // deals are passed over, which also keeps the division from zero. With a full price of
        // 300, a deal for 240 is 0.2 cheaper: a stated 0.2 passes, 0.25 is reported.
        foreach (var deal in deals.discountItem)
            if (FullPrice(deal) is > 0 and var full && 1 - deal.price / full is var cheaper && MathF.Abs(deal.discount - cheaper) > 0.01f)
                yield return new ContentError(File, LineOf(File, $"{deal.price}"), $"\"{deal.name}\" says {deal.discount:P0}, and is {cheaper:P0} cheaper than in a level");

        // Distinct, so that a name used by several deals is reported once.
        foreach (var name in deals.listItems.Concat(deals.discountItem).Prepend(deals.freeItem).Select(deal => deal.name).Distinct())
        {
            if (StorePictures.Of(name) == null) yield return new ContentError(File, LineOf(File, name), $"\"{name}\" has no picture in resources/StorePictures.xml");
            if (!Language.Has("Deal." + name, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS))
                yield return new ContentError(File, LineOf(File, name), $"\"{name}\" has no text \"Deal.{name}\" in the sheet \"{Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS}\"");
        }
    }

    /// <summary>Of as many boosters in a level; 0 for anything else.</summary>
    static float FullPrice(DailyDealsShopSettingsItem deal) =>
        deal.listGiftNode is [BoosterGiftNode gift] && AssetBundlesLoader.GetBoosterSettings(null, "BoosterSettings")?.boosterItems.Find(x => x.type == gift.valueType)?.price is [var price, ..]
            ? (float)price * gift.value * deal.num / GameController.BoostersInPack : 0;
}
