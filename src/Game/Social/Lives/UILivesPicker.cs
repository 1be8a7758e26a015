/*
 * Loads the friends when the window opens, then lets a subclass decide in Offer whom to show. The
 * subclass sends the player's choice through Confirm, handing over its own request and report.
 * IsBusy, set when a request starts, keeps a second one from starting.
 */
namespace Brisvale.Game;

/// <summary>What asking for lives and sending them have in common.</summary>
public abstract class UILivesPicker : UIFriendsPicker
{
    // Set by the template.
    public SceneObject _lostConnectionBlock;
    public UISharingFacebookButton _uifacebookShare;

    public override void OpenWindow()
    {
        base.OpenWindow();
        FacebookActions.GetFbFriends(WhileOpen<bool>(_ => FacebookFriendsReady(FacebookActions.KnownFriends)));
    }

    /// <summary>For the report to analytics.</summary>
    public static TrackFBLivesData ReportOf(int selected) => new()
    {
        currency = Reported.Currencies(),
        isDepositor = Reported.IsDepositor,
        selectedFriendsCount = selected,
        totalFriendsCount = FacebookActions.GetFacebookFriendsCount(),
    };

    /// <summary>There are some.</summary>
    protected abstract void Offer(List<FacebookActions.FriendInfo> friends);

    /// <summary>Runs the request for the ticked friends, and closes when it is through.</summary>
    protected void Confirm(Action<List<string>, Action<bool>> request, Action<TrackFBLivesData> report)
    {
        var chosen = Selected;
        // With nobody ticked it returns before IsBusy is set, so the player can still choose.
        if (IsBusy || chosen.Count == 0) return;
        IsBusy = true;
        foreach (var cell in chosen) cell.SetInteractable(false);
        var close = WhileOpen<bool>(success =>
        {
            CloseWindow();
            if (!success) UILostConnectionPopup.Instance?.OpenPopupNotSent(null);
        });
        request(chosen.ConvertAll(x => x.Origin.Key), success =>
        {
            // Stands outside close, so that the report of a success doesn't hang on WhileOpen.
            if (success) report(ReportOf(chosen.Count));
            close(success);
        });
    }

    void FacebookFriendsReady(List<FacebookActions.FriendInfo>? friends)
    {
        // A failed query keeps the former list, so null means that none has arrived yet for this
        // player; three friends known from before are still offered.
        if (friends is null)
        {
            ShowOnly(_lostConnectionBlock);
        }
        else if (friends.Count > 0)
        {
            Offer(friends);
        }
        else
        {
            CloseWindow();
            _uifacebookShare.ShareInvitation();
        }
    }
}
