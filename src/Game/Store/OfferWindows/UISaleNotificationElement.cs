namespace Brisvale.Game;

/// <summary>The badge of an offer. It leads to the sale, or to the window of an offer that isn't part of it.</summary>
public class UISaleNotificationElement : UIObject<SpecialOffer>
{
    // Set by the template.
    public Label? _percentTextElement;
    public Label? caption;

    public void OnIconClick()
    {
        if (Origin.LocationFlags is SpecialOfferLocation.Town or SpecialOfferLocation.NoLives)
        {
            GameController.Instance!.SpecialOffers!.ShowSpecialOffer(Origin);
            return;
        }

        if (UIMainController.Instance.GetWindow<UISalePopup>(UISalePopup.WindowName) is not { } sale) return;
        sale.OpenPopup(AnalyticsConstants.BUY_IAP_SOURCE_TYPE_ID_DEFAULT, "sale");
        UIGameWindow.Current?.HideBehind(sale);
    }

    protected override void OnOriginSet()
    {
        if (_percentTextElement != null) _percentTextElement.Text = Origin.Percent < 1 ? "" : Origin.GetPercentText();
        if (caption != null) caption.Text = Origin.IsTimedOffer() ? "" : SpecialOffersController.GetSpecialOfferSO(Origin)!.GetLocalizedSaleText();
    }
}
