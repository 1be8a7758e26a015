namespace Brisvale.Game;

/// <summary>
/// The player's lives, currencies, boosters and levels: whoever changes them does it here, and the rest of the game
/// hears of it by events. Lives from the first town to the end of the app; what runs on it ends with the open town.
/// </summary>
public sealed partial class GameController : TallowSingleton<GameController>
{
    /// <summary>The record was read.</summary>
    public event GameEventDelegate<GameEventArgs>? ProgressLoaded;

    /// <summary>All currency counters are to be read again.</summary>
    public event Action? OnUpdateCurrencyChanged;

    /// <summary>The game, once it has read the player's record; none before that.</summary>
    public static GameController? Loaded => HasInstance && Instance!.IsProgressLoaded() ? Instance : null;

    public GameSettings GameSettings { get; private set; } = null!;

    public BoostersSettings BoostersSettings { get; private set; } = null!;

    public FUEController FUE { get; private set; } = null!;

    /// <summary>False while the record is being handed to the game.</summary>
    public bool GameStarted { get; private set; }

    static StorageController Storage => StorageController.CreateInstance(dontDestroyOnLoad: true);

    static ProgressData Progress => Storage.Progress;

    public void GetUserProgress()
    {
        Storage.ReadAll();
        ProgressLoaded.Tell(new GameEventArgs());
    }

    public bool IsProgressLoaded() => Storage.isReady;

    public ProgressData GetProgress() => Progress;

    public void UpdateCurrencyChanged() => OnUpdateCurrencyChanged.Tell();

    protected override void Init()
    {
        Scenes.Keep(Host);
        StorageController.CreateInstance(dontDestroyOnLoad: true);
        LoadSettings();
        AssetBundlesLoader.Current.OnAssetBundleLoad += OnAssetBundleLoad;
    }

    protected override void OnFirstFrame()
    {
        if (!Reset()) return;
        SceneLoader.OnSceneChanged += OnSceneChanged;
        foreach (var step in StepsOfFirstStart()) Guard(step);
    }

    protected override void OnDestroy()
    {
        SceneLoader.OnSceneChanged -= OnSceneChanged;
        base.OnDestroy();
    }

    protected override void OnTick()
    {
        if (!GameStarted) return;
        // Before anything saves, which makes the player's last visit now.
        WatchAbsence();
        CheckInfinityLifeTime();
        UpdateInfinityLives();
        UpdateHearts();
        UpdatePrevTime();
        GoOnWithScene();
        WatchArrival();
    }

    /// <summary>Once in a run, after its first reset, in this order.</summary>
    Action[] StepsOfFirstStart() =>
    [
        () => Storage.data.userData.loginCount++,
        () => onlineTimeStart = Storage.data.userData.onlineTime,
        OpenStore,
        () => InvokeHelper.Invoke(WatchBadges()),
        EventController.Restart,
        () => Locations.LoadLocationAssets(),
        CheckUpdateAward,
        ReportStart,
        InitABTesting,
        SwitchPushOnUnasked,
        DebugTools.AddInTestBuild,
    ];
}
