/*
 * Shows the journal's friends, keyed by id and sorted anew on each update.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>Those whom the player has met come first.</summary>
public sealed class UIJournalFriendsContainer : UIContainerWithPool<UIJournalFriend, JournalFriend>
{
    public override string GetKey(JournalFriend origin) => origin.Id;

    public void UpdateContainer()
    {
        // False sorts before true, so the unlocked lead; OrderBy is stable and keeps the file's
        // order within both groups.
        foreach (var friend in GameController.Instance!.Journal.GetAllJournalFriends().OrderBy(x => !x.Unlocked)) Show(friend).Transform.ToFront();
    }
}
