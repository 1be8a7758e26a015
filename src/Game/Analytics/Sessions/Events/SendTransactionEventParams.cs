// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A payment begins.</summary>
public sealed class SendTransactionEventParams() : EventParams(BackofficeConstants.EVENT_SEND_TRANSACTION)
{
    public float deposit_amount;
    public string deposit_currency = "";
    public string internal_transaction_id = "";
    public string offer_id = "";
    public string package_id = "";
    public string offer_segment_id = "";
    public int receive_amount_1;
    public int bonus_amount_1;
    public string game_version = "";
    public AdditionalParamsSessionData attributeData = AdditionalParamsSessionData.Attributes(8, 10);
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(5);
    public int transaction_source_id;
    public float original_offer_amount;
    public int payment_method_id;
    public int main_level;
}
