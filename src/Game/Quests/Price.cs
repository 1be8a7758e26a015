namespace Brisvale.Game;

/// <summary>An amount of one currency.</summary>
public sealed class Price
{
    /// <summary>As the value: there is no price.</summary>
    public const int None = -1;

    public SoftCurrencyType currencyType;
    [Within(None, 5000)] public int value;

    public Sprite? GetIcon() => ResourceManager.GetCurrencySettings().Find(currencyType).sprite;
}
