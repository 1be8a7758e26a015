namespace Brisvale.Game;

public sealed class FacebookUserInfoResponse : GameServerResponse<FacebookUserInfoData>;

/// <summary>Who a friend is in the game.</summary>
public sealed class FacebookUserInfoData
{
    public string facebookId = "";
    public int userId;
    public string gameName = "";
}
