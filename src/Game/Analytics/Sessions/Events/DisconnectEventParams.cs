// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A session ends.</summary>
public sealed class DisconnectEventParams() : EventParams(BackofficeConstants.EVENT_DISCONNECT)
{
    public string linked_player_id = "";
    public int main_level;
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(5);
}
