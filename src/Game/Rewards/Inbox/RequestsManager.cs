using System.Linq;
using Gifts;

namespace Brisvale.Game;

/// <summary>The inbox: gifts that wait until the player accepts them. They reach the disk with the next save.</summary>
public sealed class RequestsManager : TallowSingleton<RequestsManager>
{
    /// <summary>The name of the sender of the game's own gifts.</summary>
    public const string GameSender = "ingameGift";

    /// <summary>Its first gift is one life.</summary>
    public const string CommonPack = "CommonReward";

    /// <summary>The save's own list, in the same order as the entries.</summary>
    public List<RequestData.SRequest> requestsToSave = [];

    public readonly List<RequestInfo> requests = [];

    /// <summary>After every change of what waits, here and on the server, and of the lives, for which there may be room now; with the number for the badge.</summary>
    public event Action<int>? OnAddRequest;

    /// <summary>So many rows of the inbox can be taken now, with those for what friends have left on the server.</summary>
    public int BadgeCount => requests.Count(IsReady) + MessagesManager.Instance.WaitingCount;

    /// <summary>Of the game and of friends: they would let the player play on at once.</summary>
    public int LivesWaiting => MessagesManager.Instance.LivesWaiting + requests.Sum(static x => UIGiftRequestItem.GiftOf(x) switch
    {
        ILivesGift and GiftNode lives => lives.Value,
        IInfinityLivesGift => 1,
        _ => 0,
    });

    /// <summary>A gift from the game itself.</summary>
    public static void AddGift(string pack, int index) => Instance!.AddRequest(new RequestInfo(null, RequestInfo.RequestType.Gift, index, pack));

    /// <summary>The inbox keeps a copy.</summary>
    public void AddRequest(RequestInfo? requestInfo)
    {
        if (requestInfo is null) return;
        var record = ToRecord(requestInfo);
        requestsToSave.Add(record);
        requests.Add(ToEntry(record));
        AnnounceCount();
    }

    /// <param name="requestInfo">One of the inbox's own entries.</param>
    public void RemoveRequest(RequestInfo? requestInfo)
    {
        if (requestInfo is null) return;
        var position = requests.IndexOf(requestInfo);
        if (position >= 0)
        {
            requests.RemoveAt(position);
            requestsToSave.RemoveAt(position);
        }
        AnnounceCount();
    }

    /// <summary>Builds the entries anew from the saved list.</summary>
    public void FillRequests()
    {
        requests.Clear();
        requests.AddRange(requestsToSave.ConvertAll(ToEntry));
        AnnounceCount();
    }

    public void AnnounceCount() => OnAddRequest.Tell(BadgeCount);

    protected override void Init() => GameController.Instance!.HeartsChanged += _ => AnnounceCount();

    /// <summary>It has landed, and there is room for it.</summary>
    static bool IsReady(RequestInfo entry)
    {
        var game = GameController.Instance!;
        return !game.IsOnItsWay(entry) && !(game.IsHeartsLimitReached() && UIGiftRequestItem.GiftOf(entry) is ILivesGift);
    }

    static RequestData.SRequest ToRecord(RequestInfo entry)
    {
        var sender = entry.Sender ?? new() { Id = "0", FirstName = GameSender, PictureUrl = "ingameGiftImage", GameName = "" };
        return new RequestData.SRequest
        {
            id = sender.Id,
            firstName = sender.FirstName,
            pictureURL = sender.PictureUrl,
            requestType = entry.Type,
            index = entry.Index,
            pack = entry.Pack,
            UserId = sender.UserId,
            GameName = sender.GameName,
        };
    }

    static RequestInfo ToEntry(RequestData.SRequest record)
    {
        var sender = new FacebookActions.FriendInfo
        {
            Id = record.id,
            Name = record.firstName,
            PictureUrl = record.pictureURL,
            UserId = record.UserId,
            GameName = record.GameName,
        };
        return new RequestInfo(sender, record.requestType, record.index, record.pack ?? "");
    }
}
