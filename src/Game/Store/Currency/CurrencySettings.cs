namespace Brisvale.Game;

/// <summary>The currencies of the game.</summary>
public sealed class CurrencySettings : DataAsset
{
    /// <summary>A new player's currencies, in this order.</summary>
    public List<CurrencySettingsItem> availableCurrency = [];

    /// <summary>Only asked for pictures and effects.</summary>
    public List<CurrencySettingsItem> additionalCurrency = [];

    /// <summary>Whether it is one of the game's currencies; one without a picture isn't.</summary>
    public bool HasItem(SoftCurrencyType type) => Find(type).sprite != null;

    /// <summary>An empty record when there is none.</summary>
    public CurrencySettingsItem Find(SoftCurrencyType type) => Find(availableCurrency, type);

    public Sprite? FindSprite(SoftCurrencyType type) => Find(additionalCurrency, type).sprite;

    /// <summary>What flies to the counter when the currency is awarded.</summary>
    public SceneObject? FindEffect(SoftCurrencyType type)
    {
        var effect = Find(type).effect;
        return effect != null ? effect : Find(additionalCurrency, type).effect;
    }

    static CurrencySettingsItem Find(List<CurrencySettingsItem> list, SoftCurrencyType type)
    {
        foreach (var item in list)
            if (item.type == type)
                return item;
        return default;
    }

    public struct CurrencySettingsItem
    {
        [Unique] public SoftCurrencyType type;
        public Sprite? sprite;
        [Within(0, 10_000)] public int startValue;
        public SceneObject? effect;
    }
}
