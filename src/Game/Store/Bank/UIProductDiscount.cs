namespace Brisvale.Game;

/// <summary>The percent and the old price on a product that an offer makes cheaper.</summary>
public sealed class UIProductDiscount : Behaviour
{
    // Set by the template.
    public Label _discountTextElement;
    public Label _oldPriceTextElement;

    /// <summary>Hidden without an offer.</summary>
    public void SetDiscount(SpecialOffer? offer)
    {
        Host.SetActive(offer is { Percent: > 0 });
        if (offer is null) return;
        _discountTextElement.Text = StoreTexts.PercentOff(offer.Percent);
        _oldPriceTextElement.Text = offer.GetLocalizedOldPriceText();
        _oldPriceTextElement.Host.SetActive(_oldPriceTextElement.Text != "");
    }
}
