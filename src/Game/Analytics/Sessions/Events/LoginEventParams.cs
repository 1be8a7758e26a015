// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>A session begins.</summary>
public sealed class LoginEventParams() : EventParams(BackofficeConstants.EVENT_LOGIN)
{
    public string timezone = "";
    public string device_id = "";
    public string device_description = "";
    public string os_version = "";
    public string game_version = "";
    public string resolution = "";
    public AdditionalParamsSessionData resourceData = AdditionalParamsSessionData.Resources(5);
    public AdditionalParamsSessionData attributeData = AdditionalParamsSessionData.Attributes(1);
    public string linked_player_id = "";
    public int main_level;
    public int secondary_level;
    public string device_advertising_id = "";
}
