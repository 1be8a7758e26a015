// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A payment ends.</summary>
public sealed class TransactionResultEventParams() : EventParams(BackofficeConstants.EVENT_TRANSACTION_RESULT)
{
    public string external_transaction_id = "";
    public string internal_transaction_id = "";
    public int transaction_status_id;
    public string game_version = "";
    public int receive_amount_1;
    public int bonus_amount_1;
    public int main_level;
    public float deposit_amount;
    public string deposit_currency = "";
    public string offer_id = "";
    public string offer_segment_id = "";
    public AdditionalParamsSessionData attributeData = AdditionalParamsSessionData.Attributes(8, 9, 10);
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(5);
}
