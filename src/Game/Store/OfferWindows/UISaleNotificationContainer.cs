/*
 * Keeps badges under the id of their offer and picks the template for each from the offer's look.
 * Hiding only switches the badges off, and ShowNotification switches one on again.
 */
namespace Brisvale.Game;

/// <summary>The badges of offers in the town, the newest first.</summary>
public sealed class UISaleNotificationContainer : UIContainer<UISaleNotificationElement, SpecialOffer>
{
    public override string GetKey(SpecialOffer origin) => origin.Id;

    /// <summary>
    /// Falls back to elementTemplate when the offer has no look or the look has no badge.
    /// </summary>
    public override UISaleNotificationElement GetInstance(SpecialOffer origin) =>
        AssetReferenceUtils.Copy(SpecialOffersController.GetSpecialOfferSO(origin)?.GetNotificationElementBlueprint() ?? elementTemplate);

    public override UISaleNotificationElement Add(SpecialOffer origin)
    {
        var badge = base.Add(origin);
        badge.Transform.ToBack();
        return badge;
    }

    /// <summary>False for an offer without a look.</summary>
    public bool ShowNotification(SpecialOffer origin)
    {
        // Checked before Show, because a badge reads its caption from the look without a null
        // check.
        if (SpecialOffersController.GetSpecialOfferSO(origin) == null) return false;
        Show(origin).Host.SetActive(true);
        return true;
    }

    public void HideNotification() => Foreach(static x => x.Host.SetActive(false));
}
