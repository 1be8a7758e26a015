namespace Brisvale.Game;

/// <summary>Who the player is on the social network, and the proof. No record class: its text would show the token.</summary>
/// <param name="userId">Of that network, or of the server that stands in for one.</param>
/// <param name="token">The proof; empty where nobody could be asked.</param>
/// <param name="name">As the player has typed it; empty on a network that has its own way to ask.</param>
/// <param name="picture">The address of their face there.</param>
public sealed class SocialLogin(string userId, string token, string name = "", string picture = "")
{
    public string UserId => userId;

    public string Token => token;

    public string Name => name;

    public string Picture => picture;
}
