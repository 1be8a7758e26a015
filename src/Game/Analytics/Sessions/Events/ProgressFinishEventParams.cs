// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A level or a quest ends.</summary>
public sealed class ProgressFinishEventParams() : EventParams(BackofficeConstants.EVENT_PROGRESS_FINISH)
{
    public string category_id = "";
    public string category_type = "";
    public string finish_rate = "";
    public int is_time_depended;
    public string keyid = "";
    public string keyname = "";
    public int main_level;
    public int state;
    public string progress_type = "";
    public int quest_order_id;
    public int secondary_level;
    public string game_version = "";
    public AdditionalParamsSessionData attributeData = AdditionalParamsSessionData.Attributes(1, 2, 3, 4, 5, 6, 7, 8, 9, 10);
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(13);
    public float bonus_fill_factor;
    public CustomParamsSessionData fruitProbabiltyData = CustomParamsSessionData.Fruits();
}
