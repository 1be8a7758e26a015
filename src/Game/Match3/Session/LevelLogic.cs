using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

/// <summary>
/// The rules of one level: its moves or seconds, its steps, its rewards and how it ends.
/// What has to be collected lies in <see cref="CollectLevelLogic"/>.
/// </summary>
public partial class LevelLogic : Behaviour
{
    const int DefaultMoves = 50;
    const int DefaultCoins = 50;
    const int DefaultCapacity = 20;

    /// <summary>Stands for the moves of a level that time limits.</summary>
    internal const int NoMovesLimit = int.MaxValue;

    internal readonly List<LevelMiniLogic> miniLogics = [];

    /// <summary>What the level promises.</summary>
    internal List<LevelReward> rewards = [];

    /// <summary>Won without its goals.</summary>
    protected bool _complete;

    Action? firstMoveMade;
    Routine? limitRoutine;

    /// <summary>From the last move or second until the player has got more.</summary>
    Hold limitPause;

    /// <summary>Time was given, and runs from the next move on.</summary>
    bool clockWaits;

    int _movesCount;

    /// <summary>All moves that were given; with fewer left, one was made.</summary>
    int givenMoves;

    float _timeLeft;

    /// <summary>Moves that were given and arrive one by one.</summary>
    int movesComing;

    /// <summary>Raised once, at the first move.</summary>
    public event Action? OnFirstMoveMaked
    {
        add => firstMoveMade += value;
        remove => firstMoveMade -= value;
    }

    public bool IsFirstMoveMaked { get; private set; }

    /// <summary>Time limits the level, not the moves.</summary>
    public bool IsTimerSession { get; private set; }

    /// <summary>How often the moves or the time ran out.</summary>
    public int FailsCount { get; private set; }

    /// <summary>From the last goal on.</summary>
    public bool IsWon { get; private set; }

    /// <summary>A lizard has run away, and the level waits for the player's answer.</summary>
    public bool HasEscaped => miniLogics.Exists(x => x is ClimberMiniLogic { IsFailed: true });

    /// <summary>The level is won, and its bonus phase has begun.</summary>
    public bool IsFinished { get; private set; }

    public int EventCount { get; set; }

    public int MovesCount
    {
        get => _movesCount;
        set
        {
            _movesCount = value;
            HUDController.SetMovesCount(value);
        }
    }

    /// <summary>Seconds.</summary>
    public float TimeLeft
    {
        get => _timeLeft;
        set
        {
            _timeLeft = value;
            HUDController.SetTimeLeft(value);
        }
    }

    /// <summary>The coins among the rewards.</summary>
    LevelReward CoinReward => rewards.Find(x => x.type == SoftCurrencyType.Coins)!;

    static LevelTry Attempt => LevelTry.Current!;

    /// <summary>Every goal that has to be reached is reached.</summary>
    public virtual bool IsComplete => _complete;

    public virtual void Initialize(FieldData data)
    {
        var balance = LevelLoadController.currLevelBalance;
        TakeRewards(balance);
        _movesCount = balance?.steps ?? 0;
        _timeLeft = balance?.time ?? 0;
        IsTimerSession = _timeLeft > 0 && _movesCount < 1;
        AddBottle(balance is { capacity: > 0 } ? balance.capacity : DefaultCapacity);
        EventCount++;
        AddMiniLogics(data);

        if (IsTimerSession)
        {
            TimeLeft = _timeLeft;
            _movesCount = NoMovesLimit;
        }
        else if (_movesCount < 1)
        {
            Log.Warning($"level {data.LevelId} has neither moves nor seconds, it gets {DefaultMoves} moves");
            _movesCount = DefaultMoves;
        }

        MovesCount = givenMoves = _movesCount;
        HUDController.SetTimeLimitMode(IsTimerSession);
        Match3AnalyiticsController.Current?.OnXBooster(_energyBottle);
        Match3AnalyiticsController.Current?.OnTotalMovesCount(MovesCount);
        SoftRestart();
    }

    /// <summary>Watches the limit anew, after the player got more moves or time.</summary>
    public void SoftRestart()
    {
        limitRoutine?.Stop();
        limitRoutine = Attempt.Run(IsTimerSession ? TimerRoutine() : MainRoutine());
    }

    /// <summary>Offers something that went to the goals; true when one took it.</summary>
    public virtual bool Collect(CollectItemData data) => false;

    /// <summary>Whether some goal on the panel is about things of that id.</summary>
    public virtual bool CollectionItem(int id) => false;

    /// <summary>Whether chips of this id may be turned into others.</summary>
    public virtual bool CanReplaceItem(int id) => true;

    /// <summary>Notes that the level has begun for good; later calls do nothing.</summary>
    public void ProcessFirstMove()
    {
        clockWaits = false;
        if (IsFirstMoveMaked) return;
        IsFirstMoveMaked = true;
        NoteStarted();
        var told = firstMoveMade;
        firstMoveMade = null;
        told?.Invoke();
    }

    /// <summary>Wins the level as it stands, for somebody who tries the game out.</summary>
    public void ForceWin()
    {
        ProcessFirstMove();
        _complete = true;
        Win();
    }

    /// <summary>Takes all moves or seconds that are left.</summary>
    public void ForceFail()
    {
        // The clock is only watched from the first move on.
        ProcessFirstMove();
        if (IsTimerSession) TimeLeft = 0;
        else MovesCount = 0;
    }

    /// <summary>Something that the win depends on has changed.</summary>
    public virtual void LookForWin() { }

    public bool IsAllMiniLogicsComplete() => miniLogics.TrueForAll(x => x.IsComplete);

    /// <summary>The level is won. Whoever sees it first calls this; later calls do nothing.</summary>
    protected void Win()
    {
        if (IsWon || LevelTry.Current is not { Outcome: null } attempt) return;
        IsWon = true;
        ProcessFirstMove();
        SessionAssistant.main.EndMoves();
        if (!SkipsEnd)
        {
            ControlAssistant.LockInput(attempt);
            attempt.End(LevelOutcome.Won);
        }

        Run(SkipsEnd ? FinishLevelRoutine() : EndWonLevel());
    }

    /// <summary>Shows a win that is booked already.</summary>
    protected virtual Steps EndWonLevel() => FinishLevelRoutine();

    /// <summary>Offers the player to go on with more moves, or to give up.</summary>
    protected virtual void NoMovesRoutine() { }

    /// <summary>Offers the player to go on with more time, or to give up.</summary>
    protected virtual void NoTimeRoutine() { }

    protected override void OnDestroy()
    {
        for (var i = miniLogics.Count - 1; i >= 0; i--) Destroy(miniLogics[i]);
        miniLogics.Clear();
        Destroy(_energyBottle);
    }

    /// <summary>So that a level that was left in the middle costs a life.</summary>
    static void NoteStarted()
    {
        if (GameController.Instance is not { } game) return;
        game.Match3LevelStarted(true);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }

    void TakeRewards(LevelBalance? balance)
    {
        rewards = balance?.levelRewards?.ConvertAll(x => new LevelReward { type = x.type, count = x.count }) ?? [];
        var isListed = rewards.Count > 0;
        if (!rewards.Exists(x => x.type == SoftCurrencyType.Coins)) rewards.Add(new LevelReward { type = SoftCurrencyType.Coins });
        CoinReward.count = balance?.coins ?? DefaultCoins;
        // A win takes nothing away, whatever a download says.
        foreach (var reward in rewards) reward.count = Math.Max(0, reward.count);
        if (!isListed && balance is { withoutReward: false }) rewards.Add(new LevelReward { type = SoftCurrencyType.Stars, count = 1 });
    }

    Steps MainRoutine()
    {
        yield return Attempt.Run(WaitForFirstMove());
        do
        {
            while (MovesCount > 0) yield return Wait.Frame;
            yield return Attempt.Run(WaitForRest());
        }
        while (MovesCount > 0 && !IsComplete);

        if (!IsComplete) MovesCount = 0;
        Decide();
    }

    Steps TimerRoutine()
    {
        var isMore = IsFirstMoveMaked;
        yield return Attempt.Run(WaitForFirstMove());
        clockWaits = isMore;
        for (var moves = MovesCount; clockWaits && MovesCount == moves;) yield return Wait.Frame;
        do
        {
            while (TimeLeft > 0)
            {
                var before = Clock.Now;
                yield return Wait.Seconds(0.1f);
                // A wait ends with the next frame, which comes a little later.
                if (!Attempt.IsPaused) TimeLeft -= (float)(Clock.Now - before);
            }

            yield return Attempt.Run(WaitForRest());
        }
        while (TimeLeft > 0 && !IsComplete);

        _timeLeft = 0;
        Decide();
    }

    Steps WaitForFirstMove()
    {
        while (!IsFirstMoveMaked && MovesCount >= givenMoves) yield return Wait.Frame;
        ProcessFirstMove();
    }

    /// <summary>What still falls and matches may win the level, or bring new moves.</summary>
    Steps WaitForRest()
    {
        using var locked = ControlAssistant.LockInput(this);
        yield return Wait.Held(IsDecided, 1);
    }

    bool IsDecided() =>
        !IsTimerSession && MovesCount > 0 || movesComing == 0 && SessionAssistant.main.CanIFinish();

    void Decide()
    {
        if (IsComplete)
        {
            Win();
            return;
        }

        FailsCount++;
        limitPause = SessionAssistant.main.PauseSession(this);
        if (IsTimerSession) NoTimeRoutine();
        else NoMovesRoutine();
    }
}
