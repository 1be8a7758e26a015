/*
 * Shows a price and colours it by comparing it with the player's coins. Show sets the price and
 * paints it; while enabled, the component repaints whenever coins change, and enabling it repaints
 * for what changed in between.
 */
namespace Brisvale.Game;

/// <summary>A price in coins, red while the player has too few.</summary>
public sealed class UIPriceText : Behaviour
{
    // Set by the template.
    public Label text;
    public string redCoinMatName = "fonts SDF CoinOutline";
    public Rgba redCoinColor = new(1, 97 / 255f, 79 / 255f);

    Material? oriCoinMat;
    int price;

    public void Show(int price)
    {
        this.price = price;
        text.Text = TextUtils.WithThousands(price);
        SetTextColor();
    }

    /// <summary>Tells by a shake that it can't be paid.</summary>
    public void Refuse()
    {
        // Back to full size first, so that a shake begun during another doesn't start from a
        // stretched label.
        text.Transform.LocalScale = Vector3.One;
        Tween.Punch(text.Transform, new Vector3(0.15f), 0.3f, 6, 1);
    }

    protected override void OnEnable()
    {
        if (GameController.Instance is not { } game) return;
        game.OnCurrencyChanged += OnCurrencyChanged;
        SetTextColor();
    }

    protected override void OnDisable()
    {
        if (GameController.Instance is { } game) game.OnCurrencyChanged -= OnCurrencyChanged;
    }

    void OnCurrencyChanged(SoftCurrencyType type, ValueChangedArgs<int> args)
    {
        if (type == SoftCurrencyType.Coins) SetTextColor();
    }

    void SetTextColor()
    {
        // Taken once, before the first red material goes on; read later, it could be the red one.
        if (oriCoinMat == null) oriCoinMat = text.FontMaterial;
        // Exactly enough will do: 100 coins pay a price of 100. Without a game the price is red.
        var enough = GameController.Instance is { } game && game.GetCoins() >= price;
        text.FontMaterial = enough ? oriCoinMat : ResourceManager.GetFontMaterials(redCoinMatName);
        text.Color = enough ? Rgba.White : redCoinColor;
    }
}
