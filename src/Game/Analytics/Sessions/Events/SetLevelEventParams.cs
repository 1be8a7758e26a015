// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A level is reached.</summary>
public sealed class SetLevelEventParams() : EventParams(BackofficeConstants.EVENT_SET_LEVEL)
{
    public int level_id;
    public int level_type_id;
    public string game_version = "";
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(5);
}
