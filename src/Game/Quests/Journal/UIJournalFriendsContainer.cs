namespace Brisvale.Game;

public sealed class UIJournalFriendsContainer : UIContainerWithPool<UIJournalFriend, JournalFriend>
{
    public override string GetKey(JournalFriend origin) => origin.Id;

    public void UpdateContainer()
    {
        foreach (var friend in GameController.Instance!.Journal.GetAllJournalFriends()) Show(friend);
    }
}
