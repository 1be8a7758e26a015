// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionEventParams;

/// <summary>The social profile is known.</summary>
public sealed class UserProfileEventParams() : EventParams(BackofficeConstants.EVENT_USER_PROFILE)
{
    public string user_game_id = "";
    public string social_id = "";
    public int social_type_id = 1;
}
