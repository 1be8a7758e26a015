namespace Brisvale.Game;

/// <summary>The game's own id of the latest attempt to buy a product, for the reports.</summary>
public sealed class IAPInternal
{
    public string GetStoreId() => "gp";

    public string GenerateInternalId(string productKey)
    {
        var id = $"{GetStoreId()}.{productKey}.{GameServer.Instance.GetActualId}.{DateTimeUtils.GetCurrentTimeInMs()}";
        Prefs.Set(KeyOf(productKey), id);
        Prefs.Save();
        return id;
    }

    public string GetInternalId(string productKey) => Prefs.Text(KeyOf(productKey)) is { Length: > 0 } id ? id : GenerateInternalId(productKey);

    static string KeyOf(string productKey) => "txn." + productKey;
}
