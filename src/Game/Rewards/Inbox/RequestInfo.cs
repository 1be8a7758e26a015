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

    /// <summary>Set by the window that shows it.</summary>
    public Action<UIRequestItem>? OnItemClick;
}
