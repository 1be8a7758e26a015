using System.Linq;
using static Brisvale.Game.RequestInfo;

namespace Brisvale.Game;

/// <summary>Lives between friends, and asks for one. They wait on the game server.</summary>
public sealed partial class MessagesManager : SimpleTallowSingleton<MessagesManager>
{
    const string SentList = "gifts.sendedlist";
    const string GiftPack = "FacebookGifts";

    /// <summary>Of the last fetch: one for each life and each ask, the oldest first.</summary>
    List<RequestInfo> _allIncomingRequests = [];

    int fetch;

    /// <summary>What waits on the server, as far as the game knows: friends who ask, friends who have left lives, and all of these lives.</summary>
    (int Asks, int Givers, int Lives) waiting;

    /// <summary>Gets the end of the newest fetch: whether something went wrong, and what has arrived.</summary>
    public Action<bool, List<RequestInfo>>? OnRequestsReady { get; set; }

    /// <summary>So many friends have left something that can be taken now.</summary>
    public int WaitingCount => waiting.Asks + (GameController.Instance!.IsHeartsLimitReached() ? 0 : waiting.Givers);

    public int LivesWaiting => waiting.Lives;

    /// <summary>Fetches what friends have left. Without a login nothing is told.</summary>
    public void StartMessagesReceiver()
    {
        var number = ++fetch;
        // What a stranger has sent is cleared away, so the friends come first: an old list would make a newcomer a stranger.
        FacebookActions.GetFbFriends(isCurrent =>
        {
            if (number == fetch) Receive(number, friendsAreCurrent: isCurrent);
        });
    }

    public void AskLives(List<string> to, Action<bool> callBack) =>
        FacebookActions.FacebookAskLives(to, ThenSend(Names("to", to).Add("requests", true), callBack));

    /// <summary>Nothing happens for an empty list.</summary>
    public void SendLives(List<string> to, Action<bool> callBack)
    {
        if (to.Count > 0) FacebookActions.FacebookSendLives(to, ThenSend(Names("to", to), callBack));
    }

    public void CloseRequest(List<string> askers)
    {
        Forget(askers, RequestType.Request);
        Post(ConstantsNetwork.GIFTS_ACCEPT, Names("from", askers).Add("requests", true), static _ => { });
    }

    /// <param name="callBack">Gets the time of the last life for each friend who had one; none after an error.</param>
    public void RequestSendedList(Action<Dictionary<string, long>?> callBack) => Post(SentList, null, reply => callBack(
        EntriesOf(reply)?.GroupBy(UserOf).ToDictionary(user => user.Key, user => user.Max(x => x["unixtime"]?.Long ?? 0))));

    protected override void OnCreate()
    {
        Scenes.Keep(Host);
        DropReceived();
        // A server may tell of the friends only.
        GameServer.Instance.OnChecked += state => UpdateMessagesCount((state.requests, state.gifts, Math.Max(state.gifts, state.lives)));
        GameServer.Instance.OnChecked += _ => ShowTicketsAgain();
        FacebookActions.OnFbLogout += () => UpdateMessagesCount(default);
    }

    void Receive(int number, bool friendsAreCurrent)
    {
        var (entries, pending, error) = (new List<RequestInfo>(), 2, !friendsAreCurrent);
        Post(ConstantsNetwork.GIFTS_INCOMING, new JsonTree().Add("requests", true), reply => Take(reply, RequestType.Request));
        Post(ConstantsNetwork.GIFTS_INCOMING, null, reply => Take(reply, RequestType.Gift));

        void Take(JsonTree? reply, RequestType type)
        {
            if (number != fetch) return;
            var senders = EntriesOf(reply)?.ConvertAll(UserOf);
            error |= senders is null;
            var known = (senders ?? []).ToLookup(id => FacebookActions.GetUserDataById(id) is not null);
            entries.AddRange(known[true].Select(id => new RequestInfo(FacebookActions.GetUserDataById(id), type, 0, GiftPack)));
            if (friendsAreCurrent && FacebookActions.KnowsAllFriends) ClearAway([.. known[false].Distinct()], type);
            if (--pending > 0) return;
            _allIncomingRequests = entries;
            if (!error) UpdateMessagesCount(Count(entries));
            OnRequestsReady?.Invoke(error, [.. entries.DistinctBy(static x => (x.Type, x.Sender!.Id))]);
        }
    }

    void ClearAway(List<string> strangers, RequestType type)
    {
        if (strangers.Count == 0) return;
        if (type == RequestType.Request) CloseRequest(strangers);
        else Post(ConstantsNetwork.GIFTS_ACCEPT, Names("from", strangers), static _ => { });
    }

    /// <summary>One entry of each sender is done with. More may have come since the fetch, so the rest is only lowered.</summary>
    void Forget(List<string> senders, RequestType type)
    {
        var before = Count(_allIncomingRequests);
        foreach (var sender in senders)
            if (_allIncomingRequests.Find(x => x.Type == type && x.Sender!.Id == sender) is { } entry)
                _allIncomingRequests.Remove(entry);
        var after = Count(_allIncomingRequests);
        UpdateMessagesCount((waiting.Asks - before.Asks + after.Asks, waiting.Givers - before.Givers + after.Givers, waiting.Lives - before.Lives + after.Lives));
    }

    void UpdateMessagesCount((int Asks, int Givers, int Lives) count)
    {
        // An answer may come after the player has signed out.
        waiting = FacebookActions.IsFacebookLoggedIn() ? (Math.Max(0, count.Asks), Math.Max(0, count.Givers), Math.Max(0, count.Lives)) : default;
        RequestsManager.Instance?.AnnounceCount();
    }

    static (int Asks, int Givers, int Lives) Count(List<RequestInfo> entries)
    {
        var lives = entries.FindAll(static x => x.Type == RequestType.Gift);
        return (entries.Count - lives.Count, lives.DistinctBy(static x => x.Sender!.Id).Count(), lives.Count);
    }

    static Action<bool> ThenSend(JsonTree body, Action<bool> callBack) => told =>
    {
        if (told) Post(ConstantsNetwork.GIFTS_SEND, body, reply => callBack(reply is not null));
        else callBack(false);
    };

    static JsonTree Names(string key, List<string> ids) => new JsonTree().Add(key, JsonTree.List(ids));

    static string UserOf(JsonTree entry) => entry["user"]?.Text ?? "";

    /// <summary>None unless the reply has a list of users.</summary>
    static List<JsonTree>? EntriesOf(JsonTree? reply) =>
        reply?["data"] is { IsList: true } list && list.Items.All(x => UserOf(x) != "") ? [.. list.Items] : null;

    /// <summary>The callback gets the reply, or none when there was an error or the server refused.</summary>
    static void Post(string path, JsonTree? body, Action<JsonTree?> callBack) => Ask(path, body, reply => callBack(IsOk(reply) ? reply : null));

    /// <summary>The callback gets whatever the server says, or none when there was an error.</summary>
    static void Ask(string path, JsonTree? body, Action<JsonTree?> callBack) =>
        Server.Instance.RequestWithAuth(path, body?.ToString(), GameServer.Instance.GetAccount(), useFBAuthIsExists: true,
            (text, error) => callBack(error is null ? JsonTree.Parse(text) : null));

    static bool IsOk(JsonTree? reply) => reply?["status"]?.Text == GameServerResponseStatuses.STATUS_OK;
}
