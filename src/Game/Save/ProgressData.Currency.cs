namespace Brisvale.Game;

/// <summary>
/// The amounts live in a table while the game runs, and in a list when they are stored. The list also keeps
/// currencies that the game doesn't offer now, such as those of past events.
/// </summary>
public sealed partial class ProgressData
{
    readonly Dictionary<SoftCurrencyType, int> currency = [];

    public Dictionary<SoftCurrencyType, int> Currency
    {
        get
        {
            TryInitCurrency();
            return currency;
        }
    }

    public int Stars => GetCurrency(SoftCurrencyType.Stars);

    public int Coins => GetCurrency(SoftCurrencyType.Coins);

    public int Materials => GetCurrency(SoftCurrencyType.Materials);

    public int SavedCoins => GetCurrency(SoftCurrencyType.Coins);

    public void TryInitCurrency()
    {
        if (currency.Count == 0) InitCurrency();
    }

    /// <summary>Fills the table from the list; what the list lacks begins with its start amount.</summary>
    public void InitCurrency()
    {
        var settings = ResourceManager.GetCurrencySettings();
        foreach (var stored in Currencys)
            if (settings.HasItem(stored.type))
                currency[stored.type] = stored.value;
        foreach (var item in settings.availableCurrency) currency.TryAdd(item.type, item.startValue);
        foreach (var (type, value) in currency)
            if (!Currencys.Exists(x => x.type == type))
                Currencys.Add(new CurrencyData { type = type, value = value });
    }

    /// <summary>0 for a type that the table lacks: a record that was taken over may never have seen a past event.</summary>
    public int GetCurrency(SoftCurrencyType type) => Currency.GetValueOrDefault(type);

    public bool HasCurrency(SoftCurrencyType type) => currency.ContainsKey(type);

    /// <summary>Any sign; it stops at the largest number, where a fortune would turn into a debt. The table must have the type.</summary>
    public void AddCurrency(int value, SoftCurrencyType type) => currency[type] = (int)Math.Min((long)currency[type] + value, int.MaxValue);

    /// <summary>Does nothing for a type that the table lacks.</summary>
    public void SetCurrency(int value, SoftCurrencyType type)
    {
        if (currency.ContainsKey(type)) currency[type] = value;
    }

    /// <summary>Also for a currency that the game doesn't offer, such as that of an event.</summary>
    public void SetHiddenCurrency(int value, SoftCurrencyType type)
    {
        TryInitCurrency();
        currency[type] = value;
        if (Currencys.Find(x => x.type == type) is { } stored) stored.value = value;
        else Currencys.Add(new CurrencyData { type = type, value = value });
    }

    /// <summary>Takes a currency that the game doesn't offer into the table, with what the list has kept of it.</summary>
    public void TakeUpCurrency(SoftCurrencyType type)
    {
        if (!Currency.ContainsKey(type)) SetHiddenCurrency(Currencys.Find(x => x.type == type)?.value ?? 0, type);
    }

    public void SetAndAddCurrency(int value, SoftCurrencyType type) => SetHiddenCurrency(value, type);

    public List<CurrencyData> GetAllCurrency() => Currencys;

    void StoreCurrency()
    {
        foreach (var stored in Currencys)
            if (Currency.TryGetValue(stored.type, out var value))
                stored.value = value;
    }

    public sealed class CurrencyData
    {
        public SoftCurrencyType type;
        public int value;
    }
}
