namespace Brisvale.Game;

public sealed partial class GameController
{
    const int FirstSpecialCurrency = 1000;

    /// <summary>Raised once by every change.</summary>
    public event Action<SoftCurrencyType, ValueChangedArgs<int>>? OnCurrencyChanged;

    public int GetCurrency(SoftCurrencyType type) => Progress.GetCurrency(type);

    public int GetCoins() => GetCurrency(SoftCurrencyType.Coins);

    public int GetStars() => GetCurrency(SoftCurrencyType.Stars);

    public bool HasCurrency(SoftCurrencyType type) => Progress.HasCurrency(type);

    public bool HasCurrencyAmount(int count, SoftCurrencyType type) => GetCurrency(type) >= count;

    /// <summary>That of an event.</summary>
    public bool IsSpecialCurrency(int currency) => currency >= FirstSpecialCurrency;

    /// <summary>The change that all others end in; any sign.</summary>
    public void AddCurrency(int addValue, SoftCurrencyType type, bool ignoreSave)
    {
        // A level of an event may be won while the event isn't on: in the editor, or by the auto-player.
        Progress.TakeUpCurrency(type);
        var old = GetCurrency(type);
        Progress.AddCurrency(addValue, type);
        if (type != SoftCurrencyType.Coins && addValue > 0) RenewPayableQuests(type);
        if (!ignoreSave) Storage.SaveAll(fromMatch3: false);
        InvokeCurrencyChanged(type, new(old, GetCurrency(type)));
    }

    public void AddCurrency(int currencyToAdd, SoftCurrencyType type)
    {
        if (currencyToAdd < 0) throw new ArgumentException("stars to add must be greater or equal than zero");
        AddCurrency(currencyToAdd, type, ignoreSave: true);
    }

    /// <summary>False when there is too little.</summary>
    public bool TrySubstractCurrency(int starsToSubstract, SoftCurrencyType type)
    {
        if (starsToSubstract < 0) throw new ArgumentException("stars to substract must be greater or equal than zero");
        if (!HasCurrencyAmount(starsToSubstract, type)) return false;
        AddCurrency(-starsToSubstract, type, ignoreSave: true);
        return true;
    }

    public void SetCurrency(int currencyToSet, SoftCurrencyType type) =>
        AddCurrency(Math.Max(0, currencyToSet) - GetCurrency(type), type, ignoreSave: true);

    public void SetZeroCurrency(SoftCurrencyType type) => TrySubstractCurrency(GetCurrency(type), type);

    public void AddCoins(int addValue, bool ignoreSave)
    {
        if (addValue < 0) Progress.SpendDevToDevCoins(-addValue);
        AddCurrency(addValue, SoftCurrencyType.Coins, ignoreSave);
    }

    public void AddStars(int addValue, bool ignoreSave) => AddCurrency(addValue, SoftCurrencyType.Stars, ignoreSave);

    public void AddRewardCoins(int amount) => AddCoins(amount, ignoreSave: false);

    public void AddRewardCurrency(int amount, SoftCurrencyType type) => AddCurrency(amount, type, ignoreSave: false);

    /// <summary>False when there are too few. The buyer saves, so that no save has the price without the goods.</summary>
    public bool TrySpendCoins(int amount)
    {
        if (amount < 0 || GetCoins() < amount) return false;
        AddCoins(-amount, ignoreSave: true);
        return true;
    }

    /// <summary>Once for each player.</summary>
    public bool TryAddRewardFBCoins(int amount)
    {
        if (Progress.GiveFBGift) return false;
        Progress.GiveFBGift = true;
        AddCoins(amount, ignoreSave: false);
        AnalyticsController.Instance?.TrackCoinsReceived(amount, new TrackCoinsData("bonus", "facebook"));
        return true;
    }

    public void InvokeCurrencyChanged(SoftCurrencyType type, ValueChangedArgs<int> args) => OnCurrencyChanged.Tell(type, args);
}
