namespace Brisvale.Game;

/// <summary>A button with a price; without one it hides.</summary>
public sealed class UIPrice : Behaviour
{
    // Set by the template.
    public Picture icon;
    public Label priceText;
    public Button button;

    public Price? price { get; private set; }

    public void Refresh(Price? price)
    {
        this.price = price;
        button.Host.SetActive(price is { value: not Price.None });
        if (price is null) return;
        icon.Sprite = price.GetIcon();
        priceText.Text = TextUtils.WithThousands(price.value);
    }

    public void OnOriginSet(Price? price) => Refresh(price);
}
