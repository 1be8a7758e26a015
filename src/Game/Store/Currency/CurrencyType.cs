namespace Brisvale.Game;

/// <summary>How an offer is paid.</summary>
public enum CurrencyType
{
    RealMoney = 0,
    GameMoney = 1,

    /// <summary>Each of its packs by itself.</summary>
    Group = 2,
}

public static class CurrencyTypeExtensions
{
    public static CurrencyType GetCurrencyType(string text) => text.ToLowerInvariant() switch
    {
        "coins" => CurrencyType.GameMoney,
        "group" => CurrencyType.Group,
        _ => CurrencyType.RealMoney,
    };
}
