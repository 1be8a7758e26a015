// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionEventParams;

/// <summary>The game has reached the server.</summary>
public sealed class ConnectEventParams() : EventParams(BackofficeConstants.EVENT_CONNECT)
{
    public int mobile_connect_type_id;
    public int main_level;
}
