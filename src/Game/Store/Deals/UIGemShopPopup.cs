/*
 * Rebuilds the shop's contents on each Fill: both roots are emptied first, then the free item, the
 * deal of the day and the other deals for sale go under the coin root, in that order, and the
 * products from Goods under the other root. Each copy gets its data through Origin.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>The second shop: the daily deals for coins, and behind them all that the bank sells.</summary>
public sealed class UIGemShopPopup : UIShopWindow
{
    public const string WindowName = "GemShopPopup";

    // Set by the template.
    public UIGemShopItem gemShopItem;
    public Transform itemRoot;
    public UIGemShopCoinItem gemShopCoinItem;
    public Transform itemCoinRoot;
    public ScrollView list;

    protected override void Fill()
    {
        UtilityTools.ClearChild(itemRoot);
        UtilityTools.ClearChild(itemCoinRoot);
        var settings = ResourceManager.GetDailyDealsShopSettings();
        // A free item without gifts gets no cell.
        if (settings.freeItem.listGiftNode.Count > 0) AddCoinItem(settings.freeItem);
        if (DailyDeals.OfTheDay(settings) is { } today) AddCoinItem(today);
        foreach (var deal in settings.listItems.Where(DailyDeals.IsForSale)) AddCoinItem(deal);
        foreach (var product in Goods()) Clone(gemShopItem, itemRoot).Origin = product;
        list.Vertical = 1;
    }

    void AddCoinItem(DailyDealsShopSettingsItem deal) => Clone(gemShopCoinItem, itemCoinRoot).Origin = deal;
}
