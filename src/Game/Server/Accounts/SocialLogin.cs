namespace Brisvale.Game;

/// <summary>Who the player is on the social network, and the proof. No record class: its text would show the token.</summary>
/// <param name="userId">Of that network, or of the server that stands in for one.</param>
/// <param name="token">The proof.</param>
/// <param name="name">Where a player has signed in with one.</param>
public sealed class SocialLogin(string userId, string token, string name = "")
{
    public string UserId => userId;

    public string Token => token;

    /// <summary>A server that was emptied gives another id to the same name.</summary>
    public string[] Names => name == "" ? [userId] : [userId, name];
}
