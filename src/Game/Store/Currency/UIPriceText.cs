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

    /// <summary>After the player's coins changed.</summary>
    public void SetTextColor()
    {
        if (oriCoinMat == null) oriCoinMat = text.FontMaterial;
        var enough = GameController.Instance is { } game && game.GetCoins() >= price;
        text.FontMaterial = enough ? oriCoinMat : ResourceManager.GetFontMaterials(redCoinMatName);
        text.Color = enough ? Rgba.White : redCoinColor;
    }

    /// <summary>Tells by a shake that it can't be paid.</summary>
    public void Refuse()
    {
        SetTextColor();
        text.Transform.LocalScale = Vector3.One;
        Tween.Punch(text.Transform, new Vector3(0.15f), 0.3f, 6, 1);
    }
}
