/*
 * Picks a discounted product on opening and shows it in a single pack, with a timer if a running
 * offer stands behind it. The chosen offer is kept, so that the tick can close the window when it
 * expires, and a purchase can when it is no longer available.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>Sells the pack that is on sale.</summary>
public sealed class UISalePopup : UIPopupWindow
{
    public const string WindowName = "SalePopup";

    // Set by the template.
    public UIPack uiPack;
    public UIOfferTimer timer;

    StoreSpecialOffer? offer;

    static IapController Hub => IapController.Instance;

    /// <summary>
    /// The source is put into the hub before the window opens, so it is already set when the player
    /// buys.
    /// </summary>
    public void OpenPopup(string sourceTypeID, string sourceID)
    {
        (Hub.CurrentSourceTypeID, Hub.CurrentSourceID) = (sourceTypeID, sourceID);
        OpenPopup();
    }

    public override void OpenWindow()
    {
        if (!Hub.IsOpenOrTell(null)) return;
        base.OpenWindow();
        InitProduct();
    }

    public void OnButtonCloseClick() => CloseWindow();

    protected override void OnEnable() => Hub.Purchased += OnPurchased;

    protected override void OnDisable()
    {
        if (IapController.HasInstance) Hub.Purchased -= OnPurchased;
    }

    protected override void OnTick()
    {
        if (offer is { Expired: true } && IsWindowVisible()) CloseWindow();
    }

    /// <summary>Of several sales the one that holds for this player, so that the discount belongs to the pack.</summary>
    void InitProduct()
    {
        var offers = GameController.Instance!.SpecialOffers;
        offer = offers?.GetMapSceneDiscountSpecialOffer();
        // Without an offer for this player, the first product of the discount location is sold,
        // with no offer to time it.
        var product = (offer ?? offers?.GetProductsByLocation(SpecialOfferLocation.Discount).FirstOrDefault())?.GetIAPProduct();
        uiPack.Host.SetActive(product is not null);
        // Hidden first, so that no countdown stays from an earlier opening; Follow shows it again
        // only for an offer with an end.
        timer.Host.SetActive(false);
        if (product is null) return;
        uiPack.Origin = product;
        uiPack.UpdateDiscount(offer);
        if (offer is not null) timer.Follow(offer);
    }

    void OnPurchased()
    {
        // With no offer kept the pattern doesn't match, and the window stays open after a
        // purchase.
        if (offer is { IsAvailable: false }) CloseWindow();
    }
}
