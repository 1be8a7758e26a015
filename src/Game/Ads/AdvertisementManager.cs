using System.Collections.Concurrent;
using AppTracker;

namespace Brisvale.Game;

/// <summary>Decides when a video may be offered, has it shown, and pays for one that was watched to its end.</summary>
public sealed class AdvertisementManager : TallowSingleton<AdvertisementManager>
{
    /// <summary>What a video gives to a level that is out of moves.</summary>
    public const int RewardMoves = 3;

    readonly ConcurrentQueue<Action> callbackQueue = [];

    IAdvertisement advertisementSource = null!;

    public event Action<PlayType>? OnRewardComplete;

    public AdvertisementSettings settings => ResourceManager.GetAdvertisementSettings();

    /// <summary>Of the video that was asked for last.</summary>
    public PlayType playType { get; private set; }

    public bool showAskPopup => Data.showAskPopup;

    static AdvertisementData Data => StorageController.Instance!.data.adsData;

    static bool IsLevelReached => Reported.Level >= ResourceManager.GetGameSettings().watchAdMinLevel;

    /// <summary>Loading takes a while, so it begins before a window wants a video.</summary>
    public static void PreloadAd()
    {
        if (HasInstance && IsLevelReached) Instance!.IsReadyRewardVideo();
    }

    public void UseSource(IAdvertisement source) => (advertisementSource = source).Init();

    /// <summary>From any thread; the action runs in the next tick.</summary>
    public void Enqueue(Action action)
    {
        callbackQueue.Enqueue(action);
        if (App.Exists) App.Post(Wake);
    }

    public string getAdvertiserId() => advertisementSource.GetAdvertisingId();

    /// <summary>Asking begins to load one.</summary>
    public bool IsReadyRewardVideo() => advertisementSource.IsReady;

    public bool IsReadyByDays(PlayType type) => IAPHistory.Current.GetDaysFromFirstLaunch() >= settings.GetDays(type);

    public bool IsReadyByTime(PlayType type) => DateTimeUtils.GetCurrentTime() >= Data.LastWatched(type) + settings.GetTime(type) && IsReadyByDays(type);

    public bool IsReadyByType(PlayType type) => IsReadyRewardVideo() && IsReadyByTime(type);

    public bool IsReadyByWatchLimitsEachDay(PlayType type) =>
        IsLevelReached && DailyVideoCount.IsBelow(settings.GetWatchLimits(type), type) && IsReadyRewardVideo();

    /// <summary>Within the limit of the day.</summary>
    public void Show(PlayType type, string placement = "")
    {
        if (IsReadyByWatchLimitsEachDay(type)) Play(type, placement);
    }

    /// <summary>Whenever the pause after the last one is over.</summary>
    public void ForceShow(PlayType type, string placement = "")
    {
        if (IsReadyByTime(type)) Play(type, placement);
    }

    /// <summary>The window that offered the video adds its part when it hears the event.</summary>
    public void OnRewardedCompleted() => GameController.Instance!.Receive(PayForVideo);

    void PayForVideo()
    {
        DailyVideoCount.Add(playType);
        Data.NoteWatched(playType);
        if (playType == PlayType.OnScene)
        {
            Data.owesGift = true;
            OfferGift();
        }
        else if (playType != PlayType.OnOutOfMoves)
        {
            GameController.Instance!.GrantLives(1);
        }

        Report(end: true);
        AppTrackerController.Instance?.TrackAdsWatchedEvents();
        OnRewardComplete?.Invoke(playType);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }

    /// <summary>Lets the player choose, if a video has been watched for it.</summary>
    public static void OfferGift()
    {
        if (Data.owesGift) UIMainController.Instance.GetWindow<UIAdvertisementPopup>(UIConstants.POPUP_ADVERTISEMENT)?.OpenPopup();
    }

    /// <summary>It was closed before its end.</summary>
    public void OnRewardedFailed() => Report(end: false);

    protected override void Init() => UseSource(new AdmobAds(this, new LocalVideos()));

    protected override void OnFirstFrame()
    {
        SceneLoader.OnSceneChanged += OnSceneChanged;
        GameController.Instance?.HeartsChanged += static _ => PreloadAd();
        PreloadAd();
    }

    protected override void OnDestroy()
    {
        SceneLoader.OnSceneChanged -= OnSceneChanged;
        base.OnDestroy();
    }

    protected override void OnTick()
    {
        while (callbackQueue.TryDequeue(out var action)) action();
        Sleep();
    }

    void OnSceneChanged(string previous, string current) => PreloadAd();

    void Play(PlayType type, string placement)
    {
        if (!IsReadyRewardVideo()) return;
        playType = type;
        advertisementSource.Show(placement);
    }

    void Report(bool end)
    {
        if (playType == PlayType.OnScene) return;
        var (kind, count, source) = playType switch
        {
            PlayType.OnOutOfMoves => ("Moves", RewardMoves, "out_of_moves"),
            PlayType.OnTryAgainLevel => ("Lives", 1, "match3_end_lives"),
            _ => ("Lives", 1, "get_more_lives"),
        };
        AnalyticsController.Instance?.TrackAd(
            new TrackAdData { target = kind, rewardType = kind, rewardCount = count, sourceTypeId = source, end = end, isDepositor = Reported.IsDepositor });
    }
}
