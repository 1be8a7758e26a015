namespace Brisvale.Game;

/// <summary>The amount of one currency, with its icon.</summary>
public sealed class UICurrencyItem : Behaviour
{
    // Set by the template.
    public SoftCurrencyType type;
    public Label text;

    /// <summary>Drawn with pictures of figures; it takes the place of the other one.</summary>
    public Label? sprNumText;

    public Button? currencyButton;
    public Picture currencyImage;

    /// <summary>Moves when stars are awarded.</summary>
    public Transform? rewardedAnimation;

    public void SetText(string value)
    {
        text.Text = value;
        if (sprNumText == null) return;
        text.Host.SetActive(false);
        sprNumText.Text = value;
    }

    public void SetType(SoftCurrencyType type)
    {
        this.type = type;
        SetImage(type);
    }

    public void SetImage(SoftCurrencyType type)
    {
        var settings = ResourceManager.GetCurrencySettings();
        var sprite = settings.Find(type).sprite;
        currencyImage.Sprite = sprite != null ? sprite : settings.FindSprite(type);
    }

    public void SetButtonAction(Action action)
    {
        if (currencyButton != null) currencyButton.onClick.Add(action, this);
    }

    /// <summary>Where awarded currency flies to.</summary>
    public Transform GetIconTransform() => currencyImage.Transform;

    public Picture GetIcon() => currencyImage;
}
