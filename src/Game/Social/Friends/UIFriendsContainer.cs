namespace Brisvale.Game;

public sealed class UIFriendsContainer : UIContainerWithPool<UIFriend, Friend>
{
    /// <summary>In the order in which they are shown.</summary>
    public List<UIFriend> Cells { get; } = [];

    public override string GetKey(Friend origin) => origin.Key;

    /// <summary>One ticked cell for each id.</summary>
    public void UpdateContainer(List<FacebookActions.FriendInfo>? list)
    {
        foreach (var cell in Cells) Remove(cell);
        Cells.Clear();
        foreach (var info in list ?? [])
        {
            var friend = new Friend(info);
            if (Contains(friend)) continue;
            Cells.Add(Add(friend));
            Cells[^1].Check(true);
        }
    }
}
