// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionEventParams;

/// <summary>The server has met the player.</summary>
public sealed class RegistrationEventParams() : EventParams(BackofficeConstants.EVENT_REGISTRATION)
{
    public long registration_date;
    public int main_level;
    public string game_version = "";
}
