namespace Brisvale.Game;

/// <summary>Something the player has paid for.</summary>
public sealed class StorePurchase
{
    public string ProductId = "";
    public string TransactionId = "";
    public string Receipt = "";

    /// <summary>Tells it from all other purchases.</summary>
    public string Identity => TransactionId.Length > 0 ? TransactionId : Receipt;
}
