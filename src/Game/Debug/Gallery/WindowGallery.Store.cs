/*
 * Opens the shop, currency, lives and offer windows one by one in the running game. Each goes
 * through Show, which runs the opening step, lets the game play on, takes the picture and clears
 * the screen. The steps click on the hud or call the window itself, so they need a hud that is
 * already there.
 */
using System.Linq;

namespace Brisvale.Game;

// The bank, the offers, lives and videos.
public sealed partial class WindowGallery
{
    void ShowStore()
    {
        Show("GemShopPopup", "SalePopup", "ThanksForPurchasePopup", "ReceiveKeys", "AskAdsPopup", "Film", "LivesFullPopup", "BankPopup");
        Show<UILivesPopup>("LivesPopup", x => x.OpenWindow(), "unlimited");
        Show<UIReceiveCurrencyPopup>("ReceiveCurrencyPopup", _ => Hud.OnCurrencyButtonClick(SoftCurrencyType.Stars));
        Show<UIBankShopPopup>("BankShopPopup", _ => Hud.OnCoinsButtonClick());
        // Its own counter stands where the journal keeps the town's.
        Show<UIBankShopPopup>("BankShopPopup", _ =>
        {
            Hud.OpenJournal();
            game.Play(SettleSeconds);
            UIBankShopPopup.Open("journal", "shop");
        }, "over-journal");
        ShowBank("all", x => x.UpdateContent(small: false));
        ShowBank("offer", x => x.offersTabButton.onClick.Raise());
        ShowBank("behind-deals", x => x.OnDealsClick());
        ShowOffers();
        var hub = IapController.Instance;
        Show<UILocalStoreDialog>("LocalStore", x =>
        {
            // An empty product list throws here, and Show's Attempt turns that into a fault.
            hub.BuyProductID(hub.GetAvaliableProducts()[0]);
            game.Await<UILocalStoreDialog>(x.nameId);
        });
    }

    void ShowLives(string state)
    {
        Show<UILivesPopup>("LivesPopup", _ => Hud.OnHeartsButtonClick(), state);
        // Both windows are asked for by the same click, so the missing heart is what has to bring
        // up the second one.
        game.Game.RemoveOneHeart();
        Show<UIMoreLivesPopUp>("GetMoreLives", _ => Hud.OnHeartsButtonClick(), state);
        game.Game.RefillHearts();
    }

    void ShowBank(string state, Action<UIBankShopPopup> turn) => Show<UIBankShopPopup>("BankShopPopup", bank =>
    {
        Hud.OnCoinsButtonClick();
        // The bank gets half a second to open before its page is turned; the 2 seconds of play
        // follow after that.
        game.Play(0.5f);
        turn(bank);
    }, state, seconds: 2);

    /// <summary>One of each look, whether this player would be made the offer or not.</summary>
    void ShowOffers()
    {
        var offers = game.Game.SpecialOffers!.All.Where(x => x.AssetName != "" && x.LocationFlags != SpecialOfferLocation.DefaultOrNoLives);
        // Offers with the same AssetName get one picture between them, from the first in the list.
        foreach (var offer in offers.DistinctBy(x => x.AssetName))
        {
            var look = SpecialOffersController.GetSpecialOfferSO(offer)!;
            Show<UIBaseSpecialOfferPopup>(look.GetSpecialOfferPopup(offer)!.nameId, x => x.OpenWindow(offer, look));
        }
    }
}
