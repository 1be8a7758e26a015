using System.Linq;
using Gifts;
using static Brisvale.Game.RequestInfo;

namespace Brisvale.Game;

/// <summary>All that waits for the player: what friends have sent and asked for, then the game's own gifts.</summary>
public sealed class UILivesInboxPopup : UIPopupWindow
{
    /// <summary>Seconds until a fetch that failed is tried again, when the player comes back to the game.</summary>
    const float RetryAfterFocus = 2;

    // Set by the template.
    public ScrollView list;
    public UILivesInboxContainer RequestsContainer;
    public SceneObject NoMailsHintContent;
    public SceneObject _button;
    public SceneObject _lostConnectionBlock;
    public SceneObject _waitBlock;
    public UIPurse purse;

    /// <summary>Friends' lives are taken one after the other, so that none is taken for which there is no room.</summary>
    readonly Queue<UIRequestItem> livesInLine = [];

    /// <summary>After a fetch that failed.</summary>
    readonly GrowingPause pause = new(first: 10);

    bool gotRequestsError;

    /// <summary>The player has taken the last row, and only the server may have more.</summary>
    bool isDone;

    Routine? retry;
    PassingNote? note;

    static GameController Game => GameController.Instance!;

    static RequestsManager Inbox => RequestsManager.Instance!;

    public override void OpenWindow()
    {
        base.OpenWindow();
        isDone = false;
        FacebookActions.OnFbLogout += ShowOwnGifts;
        // The game's own gifts don't have to wait for a slow server.
        ShowOwnGifts();
        list.Vertical = 1;
        Fetch();
    }

    public override void CloseWindow()
    {
        MessagesManager.Instance.OnRequestsReady = null;
        FacebookActions.OnFbLogout -= ShowOwnGifts;
        base.CloseWindow();
    }

    /// <summary>
    /// Does for every row what its button does; all asks are answered in one request, and all guests thank in one box. Lives come last: there may be no
    /// room for them.
    /// </summary>
    public void Process()
    {
        var rows = RequestsContainer.Rows.FindAll(x => x.IsInteractable);
        var thanks = rows.FindAll(static x => x.Origin.Type == RequestType.InviteGift);
        AnswerAsks(rows.FindAll(static x => x.Origin.Type == RequestType.Request));
        var gifts = rows.Where(static x => x.Origin.Type is not (RequestType.Request or RequestType.InviteGift)).ToLookup(static x => x is UIGiftRequestItem && !IsLife(x));
        foreach (var row in gifts[true]) ItemClicked(row);
        AcceptThanks(thanks);
        foreach (var row in gifts[false]) ItemClicked(row);
    }

    protected override void OnAppFocus(bool focused)
    {
        if (focused && gotRequestsError && IsWindowVisible()) RepeatRequest(Wait.Seconds(RetryAfterFocus));
    }

    void Fetch()
    {
        if (!GameServer.HasAddress || !FacebookActions.IsFacebookLoggedIn()) return;
        _waitBlock.SetActive(true);
        ShowState();
        MessagesManager.Instance.OnRequestsReady = OnGotRequests;
        MessagesManager.Instance.StartMessagesReceiver();
    }

    static bool IsLife(UIRequestItem row) => UIGiftRequestItem.GiftOf(row.Origin) is ILivesGift;

    void ShowOwnGifts() => OnGotRequests(error: false, []);

    void OnGotRequests(bool error, List<RequestInfo> requests)
    {
        foreach (var gone in Inbox.requests.FindAll(x => x.Type != RequestType.InviteGift && UIGiftRequestItem.GiftOf(x) is null)) Inbox.RemoveRequest(gone);
        // Without a login there is nobody to ask.
        error &= FacebookActions.IsFacebookLoggedIn();
        // Lives can fill the list for weeks; what came beside them is seen first.
        List<RequestInfo> entries = [.. requests, .. Inbox.requests.OrderBy(static x => UIGiftRequestItem.GiftOf(x) is ILivesGift)];
        foreach (var entry in entries) entry.OnItemClick = ItemClicked;
        RequestsContainer.UpdateContainer(entries);
        _waitBlock.SetActive(false);
        _lostConnectionBlock.SetActive(gotRequestsError = error);
        ShowState();
        if (!error) pause.End();
        else if (IsWindowVisible()) RepeatRequest(pause.Grow());
        if (isDone) CheckForClose();
    }

    void ShowState()
    {
        _button.SetActive(!RequestsContainer.IsEmpty());
        NoMailsHintContent.SetActive(RequestsContainer.IsEmpty() && !_waitBlock.Active && !gotRequestsError);
    }

    void RepeatRequest(Wait delay)
    {
        retry?.Stop();
        retry = Run(FetchLater());

        Steps FetchLater()
        {
            yield return delay;
            if (gotRequestsError) MessagesManager.Instance.StartMessagesReceiver();
        }
    }

    void ItemClicked(UIRequestItem row)
    {
        if (!row.IsInteractable) return;
        if (row.Origin.Type == RequestType.InviteGift) AcceptThanks([row]);
        else if (row is UIGiftRequestItem) AcceptGameGift(row);
        else if (row.Origin.Type == RequestType.Request) AnswerAsks([row]);
        else LineUp(row);
    }

    void AcceptThanks(List<UIRequestItem> rows)
    {
        var guests = rows.Count(TakeOut);
        if (guests == 0) return;
        if (IsWindowVisible()) CloseWindow();
        InviteReward.Give(SocialTexts.Get("LivesInbox.Thanks"), guests);
    }

    void AcceptGameGift(UIRequestItem row)
    {
        var gift = UIGiftRequestItem.GiftOf(row.Origin)!;
        if (gift is ILivesGift && RefusesLives() || !TakeOut(row)) return;
        var gain = GainOnItsWay.Grant(gift is ILivesGift ? () => Game.GrantLives(gift.Value) : gift.ApplyGift);
        if (((UIGiftRequestItem)row).Gift.OrNull() is { } view && IsWindowVisible()) UIFlyToolPopup.Toss(view.Host, HudTargets.Of(gift, purse), gain.Dispose);
        else gain.Dispose();
        CheckForClose();
    }

    /// <summary>False when the entry was gone already: another save has taken this one's place.</summary>
    bool TakeOut(UIRequestItem row)
    {
        var wasThere = Inbox.requests.Contains(row.Origin);
        Inbox.RemoveRequest(row.Origin);
        Finish(row, done: true);
        return wasThere;
    }

    void AnswerAsks(List<UIRequestItem> rows)
    {
        foreach (var row in rows) row.SetInteractable(false);
        var askers = rows.ConvertAll(x => x.Origin.Sender!.Id);
        MessagesManager.Instance.SendLives(askers, sent =>
        {
            // Before the rows go: the last one has the list fetched anew.
            if (sent) MessagesManager.Instance.CloseRequest(askers);
            foreach (var row in rows) Finish(row, sent);
            if (!sent) return;
            AnalyticsController.Instance?.TrackSendLives(UILivesPicker.ReportOf(askers.Count));
            CheckForClose();
        });
    }

    void LineUp(UIRequestItem row)
    {
        row.SetInteractable(false);
        livesInLine.Enqueue(row);
        if (livesInLine.Count == 1) AcceptNextLife();
    }

    /// <summary>Goes on when the window has closed.</summary>
    void AcceptNextLife()
    {
        while (livesInLine.Count > 0 && RefusesLives()) Finish(livesInLine.Dequeue(), done: false);
        if (!livesInLine.TryPeek(out var row)) return;
        MessagesManager.Instance.AcceptLife(row.Origin.Sender!.Id, accepted =>
        {
            Finish(livesInLine.Dequeue(), accepted);
            AcceptNextLife();
        });
    }

    /// <summary>Tells a player whose lives are full so.</summary>
    bool RefusesLives()
    {
        if (!Game.IsHeartsLimitReached()) return false;
        var windows = UIMainController.Instance;
        if (!IsWindowVisible() || note != null || windows.IsWindowVisible(UIConstants.POPUP_LIVES_FULL)) return true;
        // The window would cover what has come beside the lives.
        if (windows.IsWindowVisible(UIFlyToolPopup.WindowName)) note = PassingNote.Show(_button.Transform, RewardTexts.Get("LivesFullPopup.Text"));
        else windows.GetWindow(UIConstants.POPUP_LIVES_FULL)?.OpenWindow();
        return true;
    }

    /// <summary>
    /// A row that isn't done can be pressed again. One of a list that has been built anew is left alone. After the last one the server is
    /// asked for more: a friend who has left several lives has one row.
    /// </summary>
    void Finish(UIRequestItem row, bool done)
    {
        if (row == null || !RequestsContainer.Rows.Contains(row)) return;
        row.SetInteractable(!done);
        if (done) RequestsContainer.Remove(row);
        if (RequestsContainer.IsEmpty() && IsWindowVisible() && !_waitBlock.Active && !gotRequestsError) Fetch();
        ShowState();
    }

    void CheckForClose()
    {
        isDone = RequestsContainer.IsEmpty();
        if (isDone && IsWindowVisible() && !_waitBlock.Active) CloseWindow();
    }
}
