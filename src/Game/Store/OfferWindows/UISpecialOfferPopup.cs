namespace Brisvale.Game;

/// <summary>An offer with its old price, its percent and its time.</summary>
public class UISpecialOfferPopup : UIRewardsOfferPopup
{
    // Set by the template.
    public UIOfferDiscount discount;
    public UIOfferTimer timer;

    protected override void UpdateElements()
    {
        base.UpdateElements();
        discount.Show(_specialOffer.Percent, _specialOffer.GetPercentText(), _specialOffer.GetLocalizedOldPriceText(), _specialOfferSO);
        timer.Follow(_specialOffer);
    }
}
