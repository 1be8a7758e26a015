namespace Backoffice.SessionEventParams;

/// <summary>The server has met the player.</summary>
public sealed class RegistrationEventParams() : EventParams(BackofficeConstants.EVENT_REGISTRATION)
{
    public long registration_date;
    public int main_level;
    public string game_version = "";
}
