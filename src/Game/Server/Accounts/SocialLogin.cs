namespace Brisvale.Game;

/// <summary>Who the player is on the social network, and the proof. No record class: its text would show the token.</summary>
/// <param name="userId">Of that network, or of the server that stands in for one.</param>
/// <param name="token">The proof.</param>
/// <param name="signature">Where a player has signed in with a name.</param>
public sealed class SocialLogin(string userId, string token, string signature = "")
{
    public string UserId => userId;

    public string Token => token;

    /// <summary>
    /// The id, and then the signature: a server that was emptied gives another id to the same name. Without a server everybody has the same id, so
    /// it says nothing.
    /// </summary>
    public string[] Names => signature == "" ? [userId] : [GameServer.HasAddress ? userId : "", signature];
}
