namespace Brisvale.Game;

/// <summary>One entry of the inbox. It names its gift by pack and position.</summary>
public sealed class RequestInfo(FacebookActions.FriendInfo? sender, RequestInfo.RequestType type, int index = 0, string pack = "")
{
    public enum RequestType
    {
        /// <summary>A friend asks for a life.</summary>
        Request = 0,
        Gift = 1,

        /// <summary>A friend has entered the player's code.</summary>
        InviteGift = 2,
    }

    public FacebookActions.FriendInfo? Sender = sender;
    public RequestType Type = type;
    public int Index = index;
    public string Pack = pack;

    // PENDING(social): OnItemClick, the callback that takes the inbox's row (UIRequestItem)
}
