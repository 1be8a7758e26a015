/*
 * Asks ticked friends for lives: Confirm receives the request and its report, and Offer lists the
 * friends unfiltered.
 */
namespace Brisvale.Game;

public sealed class UIAskLivesPopup : UILivesPicker
{
    public void AskLives() =>
        Confirm(MessagesManager.Instance.AskLives, data => AnalyticsController.Instance?.TrackAskLives(GameController.Instance!.GetHearts(), data));

    protected override void Offer(List<FacebookActions.FriendInfo> friends) => ShowFriends(friends);
}
