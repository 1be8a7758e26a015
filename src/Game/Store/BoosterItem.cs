using Match3Engine;

namespace Brisvale.Game;

public sealed class BoosterItem
{
    /// <summary>The template of its icon.</summary>
    public string blueprintReference = "";

    [Unique] public BoosterType type;

    /// <summary>Of the main series.</summary>
    [Names(typeof(Level))] public int minMatch3Level;

    /// <summary>Reaching that level gives the booster for free.</summary>
    public bool autoReward;

    /// <summary>As many entries as prices.</summary>
    [Within(0, 99, rises: true)] public List<int> discount = [];

    /// <summary>Coins; the first one is the ordinary price.</summary>
    [Within(50, 999, falls: true)] public List<int> price = [];

    public string descSheetTitle = "";
    public string descTextKey = "";

    public int Length => discount.Count;

    /// <summary>Beyond the end the last price; one without prices can't be bought by accident.</summary>
    public int Price(int index) => price.Count == 0 ? BoostersSettings.PriceOfUnknown : price[Math.Min(index, price.Count - 1)];

    public void IncreaseCapacity()
    {
        discount.Add(0);
        price.Add(0);
    }

    public void RemoveAt(int index)
    {
        price.RemoveAt(index);
        discount.RemoveAt(index);
    }

    public void RemoveLast() => RemoveAt(Length - 1);
}
