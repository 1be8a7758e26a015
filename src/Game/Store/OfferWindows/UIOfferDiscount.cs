namespace Brisvale.Game;

/// <summary>The percent and the crossed-out price of an offer. Without a percent neither shows.</summary>
public sealed class UIOfferDiscount : Behaviour
{
    // Set by the template.
    public SceneObject _percentRoot;
    public Label _percentTextElement1;
    public Label _percentTextElement2;
    public Label _oldPriceTextElement;

    public void Show(int percent, string percentText, string oldPrice, SpecialOfferSO look)
    {
        _percentRoot.SetActive(percent > 0);
        _percentTextElement1.Text = percentText;
        _percentTextElement2.Text = look.GetLocalizedPercentText();
        _oldPriceTextElement.Host.SetActive(percent > 0 && oldPrice != "");
        _oldPriceTextElement.Text = oldPrice;
    }
}
