/*
 * Lists friends who can be invited and sends invitations to the ticked ones. Opening subscribes
 * for the list and requests it; an empty first answer leads to a permission check, and a refusal
 * to one more wait for a list. Answers pass through WhileOpen, so those for an earlier opening are
 * dropped.
 */
namespace Brisvale.Game;

/// <summary>Friends who don't play yet. Where there are none, it points to the player's code.</summary>
public sealed class UIInviteFriendsPopUp : UIFriendsPicker
{
    // Set by the template.
    public SceneObject NoFriendsLabel;

    /// <summary>
    /// Set once the permission is known, so that a second empty list ends at the label instead of
    /// asking again.
    /// </summary>
    bool hasAskedForPermission;

    public override void OpenWindow()
    {
        base.OpenWindow();
        hasAskedForPermission = false;
        // Subscribed before the request, or an answer given at once would be missed.
        AwaitFriends();
        FacebookActions.FacebookGetInvitableFriends();
    }

    public void InviteFriends()
    {
        // A fixed list: ticks changed during the request alter neither the unticking nor the
        // reported count.
        var chosen = Selected;
        if (IsBusy || chosen.Count == 0) return;
        IsBusy = true;
        _waitBlock.SetActive(true);
        FacebookActions.InviteFriends(chosen.ConvertAll(x => x.Origin.Key), WhileOpen<SocialResult>(result =>
        {
            IsBusy = false;
            _waitBlock.SetActive(false);
            // After a failure the ticks stay, so the same friends can be tried again.
            if (!result.IsSuccess) return;
            foreach (var cell in chosen) cell.Check(false);
            Report(chosen.Count);
        }));
    }

    public void OnCodeButtonClick()
    {
        CloseWindow();
        UIInviteFriendsWithCodePopup.Open();
    }

    void AwaitFriends() => FacebookActions.OnFacebookInvitableFriendsReady += WhileOpen<List<FacebookActions.FriendInfo>?>(FacebookFriendsReady);

    void FacebookFriendsReady(List<FacebookActions.FriendInfo>? friends)
    {
        if (friends is { Count: > 0 }) ShowFriends(friends);
        else if (hasAskedForPermission) ShowOnly(NoFriendsLabel);
        else FacebookActions.CheckPermissions(WhileOpen<bool>(OnPermissionKnown));
    }

    void OnPermissionKnown(bool granted)
    {
        hasAskedForPermission = true;
        ShowOnly(NoFriendsLabel);
        // Only a refusal subscribes again; a list that arrives later replaces the label.
        if (!granted) AwaitFriends();
    }

    static void Report(int count) => AnalyticsController.Instance?.TrackInviteFriends(new TrackInviteData
    {
        selectedFriendsCount = count,
        levelId = Reported.Level,
        livesBalance = GameController.Instance!.GetHearts(),
        isDepositor = Reported.IsDepositor,
        currency = Reported.Currencies(),
        triggeredBy = AnalyticsConstants.INVITE_TRIGGERED_BY_USER,
        screenSource = AnalyticsConstants.INVITE_SCREEN_SOURCE,
    });
}
