// The game sends no session events: this is for a back office that wants them.
namespace Brisvale.Game;

public enum GameServerOfflineEventType
{
    Connect = 0,
    SetLevel = 1,
    Disconnect = 2,
    SendTransaction = 3,
    TransactionResult = 4,
    ProgressStart = 5,
    ProgressFinish = 6,
    ProductMovements = 7,
    UserProfile = 8,
    Login = 9,
}

public enum GameServerOfflineEventStatus
{
    Waiting = 0,
    Sent = 1,
}

/// <summary>A session event with what the player had at that moment, to be sent to the game server later.</summary>
public sealed class GameServerOfflineEvent
{
    /// <summary>By the value of the kind.</summary>
    static readonly string[] Names =
    [
        "CONNECT", "SET_LEVEL", "DISCONNECT", "SEND_TRANSACTION", "TRANSACTION_RESULT", "PROGRESS_START", "PROGRESS_FINISH", "PRODUCT_MOVEMENTS",
        "USER_PROFILE", "LOGIN",
    ];

    public GameServerOfflineEventStatus Status;
    public GameServerOfflineEventType eventType;
    public int level;
    public int secondary_level;
    public int coins;
    public int keys;
    public int materials;
    public Dictionary<BoosterType, int> boosters = [];
    public int lives;

    /// <summary>Milliseconds since 1970.</summary>
    public long time;

    public bool online;

    /// <summary>The event's own parameters.</summary>
    public JsonTree? rest;

    /// <summary>Stays empty without a game.</summary>
    /// <param name="pEventType">What happened.</param>
    /// <param name="isOnlineEvent">The server could be reached.</param>
    /// <param name="customTime">0 for now.</param>
    /// <param name="pRest">Its own parameters.</param>
    public GameServerOfflineEvent(GameServerOfflineEventType pEventType, bool isOnlineEvent, long customTime, JsonTree? pRest)
    {
        if (GameController.Instance is not { } game) return;
        var progress = game.GetProgress();
        (eventType, online, rest) = (pEventType, isOnlineEvent, pRest);
        time = customTime != 0 ? customTime : DateTimeUtils.GetCurrentTimeInMs();
        level = game.GetMatch3Level();
        secondary_level = game.IsAnyAreaUnlocked() ? Reported.MaterialsLevel : 0;
        (coins, keys, lives) = (progress.Coins, progress.Stars, progress.Hearts);
        materials = progress.HasCurrency(SoftCurrencyType.Materials) ? progress.Materials : 0;
        foreach (var booster in Booster.All) boosters.Add(booster.Type, progress.GetBooster(booster.Type));
    }

    /// <summary>The kind, as the server names it.</summary>
    public string type
    {
        get => Enum.IsDefined(eventType) ? Names[(int)eventType] : throw Unknown(eventType);
        set => eventType = Array.IndexOf(Names, value) is >= 0 and var i ? (GameServerOfflineEventType)i : throw Unknown(value);
    }

    public JsonTree ToJson()
    {
        var json = new JsonTree()
            .Add("type", type).Add("level", level).Add("secondary_level", secondary_level)
            .Add("coins", coins).Add("keys", keys).Add("materials", materials);
        foreach (var booster in Booster.All) json.Add(booster.ReportNames.OfSession, boosters.GetValueOrDefault(booster.Type));
        return json.Add("lives", lives).Add("time", time).Add("online", online).Add("rest", rest);
    }

    static NotSupportedException Unknown(object kind) => new($"Not supported event type {kind}");
}
