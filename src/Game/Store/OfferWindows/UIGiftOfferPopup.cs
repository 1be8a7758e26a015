namespace Brisvale.Game;

/// <summary>An offer that costs nothing. Escape takes it, too: left lying, it would come again at once.</summary>
public sealed class UIGiftOfferPopup : UIRewardsOfferPopup
{
    public override void TryCloseWindowByEscapeButton()
    {
        if (_specialOffer is GameSpecialOffer { Price: 0 }) OnBuyButtonClick();
        else base.TryCloseWindowByEscapeButton();
    }
}
