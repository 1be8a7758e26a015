// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>Something is gained or spent.</summary>
public sealed class ProductMovementEventParams() : EventParams(BackofficeConstants.EVENT_PRODUCT_MOVEMENTS)
{
    public int main_level;
    public string movement_source_id = "";
    public int movement_source_type_id;
    public int product_action_id;
    public int product_count;
    public string product_id = "";
    public string product_name = "";
    public string offer_id = "";
    public string keyid = "";
    public int quest_order_id;
    public int secondary_level;
    public string game_version = "";
    public AdditionalParamsSessionData attributeData = AdditionalParamsSessionData.Attributes(9, 10);
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(10);
    public int payment_amount_1;
    public string payment_product_id_1 = "";
    public string payment_product_name_1 = "";
}
