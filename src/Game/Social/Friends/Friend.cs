namespace Brisvale.Game;

/// <summary>What a cell of a list of friends shows.</summary>
public sealed record Friend(FacebookActions.FriendInfo UserInfo)
{
    public string Key => UserInfo.Id;
}
