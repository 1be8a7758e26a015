/*
 * Narrows the known friends to those without a life from the player today: Offer asks for the
 * times of earlier gifts, and the answer is compared by local day before anything is shown.
 */
namespace Brisvale.Game;

/// <summary>Offers the friends who haven't had a life from the player today, by the player's calendar.</summary>
public sealed class UISendLivesPopup : UILivesPicker
{
    // Set by the template.
    public SceneObject _SendAllBlock;

    public void SendLives() => Confirm(MessagesManager.Instance.SendLives, data => AnalyticsController.Instance?.TrackSendLives(data));

    protected override void Offer(List<FacebookActions.FriendInfo> friends) =>
        MessagesManager.Instance.RequestSendedList(WhileOpen<Dictionary<string, long>?>(sent => OnSendedFriendListCallback(friends, sent)));

    void OnSendedFriendListCallback(List<FacebookActions.FriendInfo> friends, Dictionary<string, long>? sent)
    {
        if (sent is null)
        {
            ShowOnly(_lostConnectionBlock);
            return;
        }

        var today = LocalDayOf(DateTimeUtils.GetCurrentTime());
        var left = friends.FindAll(friend => !sent.TryGetValue(friend.Id, out var time) || LocalDayOf(time) != today);
        if (left.Count > 0) ShowFriends(left);
        else ShowOnly(_SendAllBlock);
    }

    /// <summary>
    /// Shifts before the whole-number division, so days change at local midnight: at an offset of
    /// 3600, 23:00 UTC already counts as the next day.
    /// </summary>
    static long LocalDayOf(long unixTime) => (unixTime + DateTimeUtils.UtcOffset) / DateTimeUtils.SECONDS_IN_DAY;
}
