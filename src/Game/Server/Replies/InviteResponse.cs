/*
 * Brings the people who have entered the player's code, in a list that starts out empty rather
 * than null.
 */
namespace Brisvale.Game;

public sealed class InviteResponse : GameServerResponse<InviteData>;

public sealed class InviteData
{
    public List<InvitedListFriendInfo> listInvitedListFriendInfo = [];
}

/// <summary>Somebody who has entered the player's code.</summary>
public sealed class InvitedListFriendInfo
{
    /// <summary>
    /// A long, whereas FacebookUserInfoData keeps its userId in an int.
    /// </summary>
    public long userID;
    public string facebookID = "";
    public string facebookFirstName = "";
    public string facebookIconUrl = "";
    public string gameName = "";
}
