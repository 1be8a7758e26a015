namespace Brisvale.Game;

/// <summary>Who the player is on the social network, and the proof. No record class: its text would show the token.</summary>
public sealed class SocialLogin(string userId, string token)
{
    public string UserId => userId;

    public string Token => token;
}
