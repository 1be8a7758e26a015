// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionEventParams;

/// <summary>Something was bought in the store.</summary>
public sealed class PurchaseEventParams() : EventParams(BackofficeConstants.EVENT_PURCHASE)
{
    public float price;
    public string iap_Product_Name = "";
    public string transaction_id = "";
    public string iso_code = "USD";
}
