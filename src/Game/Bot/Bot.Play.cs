using Brisvale.Game;

namespace Match3Engine;

public sealed partial class Bot
{
    /// <summary>What a move costs in a level that time limits.</summary>
    const float SecondsForMove = 3;

    /// <summary>So long the clock of a timed level can run while the bot waits between its moves.</summary>
    const float PlentyOfTime = 2000;

    /// <summary>Seconds without a move after which a play hangs.</summary>
    const float MostIdleTime = 60;

    /// <summary>Seconds from each move until the board was at rest and took the next one.</summary>
    public readonly List<float> Waits = [];

    readonly List<SessionAssistant.Move> moves = [];
    CollectLevelLogic collectLogic = null!;

    /// <summary>The level's own moves, and those with the extra ones.</summary>
    int xmlMovesLimit;

    int currMovesLimit;
    int movesLeft;
    float idleTime;
    float timeLimit;

    double? movedAt;

    /// <summary>Since when the board takes a move.</summary>
    double freeSince;
    bool wasComplete;

    /// <summary>The play is over: the level is won, lost, or it hangs.</summary>
    bool IsDecided => collectLogic == null || wasComplete || collectLogic.FailsCount > 0 || collectLogic.HasEscaped || Hangs;

    /// <summary>Nothing has happened for a long time.</summary>
    public bool Hangs => idleTime > MostIdleTime;

    /// <summary>The level's limit is the clock itself.</summary>
    bool WatchesClock => OnRealClock && collectLogic.IsTimerSession;

    bool MayMove => Session.CanIWait() && !ControlAssistant.IsLocked;

    protected override void OnTick()
    {
        if (AutoPlay && !isRunning)
        {
            Listen();
            if (Session != null) Session.StopFUE();
            if (IsNewLevel()) Work();
        }

        if (!isRunning || collectLogic == null || wasComplete) return;
        idleTime = SessionAssistant.MovesCount == movesLeft ? idleTime + Clock.Delta : 0;
        movesLeft = SessionAssistant.MovesCount;
        if (!MayMove) freeSince = Clock.Now;
        if (!collectLogic.IsComplete) return;
        wasComplete = true;
        RestoreClock();
    }

    /// <summary>What would be left of the time if the bot were as quick as a player.</summary>
    void RestoreClock()
    {
        if (collectLogic.IsTimerSession && !OnRealClock) collectLogic.TimeLeft = Math.Max(0, timeLimit - SecondsForMove * (currMovesLimit - movesLeft));
    }

    /// <summary>Whoever speaks waits for a tap.</summary>
    internal static void Listen()
    {
        if (!UIMainController.HasInstance) return;
        if (UIMainController.Instance.GetWindow<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE) is { } window) window.AcceptButtonClick();
        if (UIMainController.Instance.FindWindow(UIFragmentFixPopup.NameId) is UIFragmentFixPopup mended) mended.OnShowBlackCallback();
    }

    /// <summary>The player's moves have begun in a level that it doesn't know yet.</summary>
    bool IsNewLevel() => Session != null && Session.enableUserMoveRound && SessionAssistant.logic is { } logic && logic != collectLogic;

    /// <summary>One play, from the first move to its record.</summary>
    Steps WorkRoutine(CollectLevelLogic logic)
    {
        if (isRunning)
        {
            Log.Error("bot:: it plays already", this);
            yield break;
        }

        isRunning = true;
        collectLogic = logic;
        wasComplete = false;
        idleTime = 0;
        SetAllowance();
        // Against the clock, nobody waits for what still flies to the goals.
        Func<bool> atRest = () => IsDecided || MayMove && (WatchesClock || Session.CanIFinish());
        while (!IsDecided)
        {
            yield return Wait.Held(atRest, MovesDelay);
            if (IsDecided) break;
            if (SessionAssistant.MovesCount < 1)
            {
                // The level waits for what still flies, and may get new moves from it.
                if (collectLogic.IsTimerSession) collectLogic.TimeLeft = 0;
                yield return Wait.Frame;
                continue;
            }

            FindCandidates();
            // Without a move, the session shuffles the board.
            if (moves.Count == 0) yield return Wait.Frame;
            else Make(Thoughtless ? moves[Rand.Looks.Int(0, moves.Count)] : FindBestMove(moves));
        }

        if (Hangs) Log.Error($"bot:: level {LevelLoadController.loadedLevelNum} hangs: {Session.Busy}", this);
        yield return Run(CheckAndPrintResult());
    }

    /// <summary>The level's own moves and the extra ones; in a timed level, too.</summary>
    void SetAllowance()
    {
        var level = LevelLoadController.loadedLevelNum;
        xmlMovesLimit = LevelsLimits.Find(x => x.levelNum == level)!.movesLimit;
        currMovesLimit = ExtraMoves + xmlMovesLimit;
        Session.enableUserMoveRound = true;
        timeLimit = collectLogic.TimeLeft;
        movedAt = null;
        Waits.Clear();
        if (WatchesClock)
        {
            movesLeft = SessionAssistant.MovesCount;
            return;
        }

        if (collectLogic.IsTimerSession) collectLogic.TimeLeft = PlentyOfTime;

        // Set, not spent: nothing on the board takes it for a move.
        collectLogic.MovesCount = movesLeft = currMovesLimit;
        if (DodController.Instance is { } rates) rates.CountMovesFrom(currMovesLimit);
    }

    void Make(SessionAssistant.Move move)
    {
        var chip = FieldAssistant.main.GetChip(move.fromX, move.fromY)!;
        var to = FieldAssistant.main.GetSlot(move.toX, move.toY)!;
        if (movedAt is { } then) Waits.Add((float)(freeSince - then));
        movedAt = Clock.Now;
        if (move.fromX != move.toX || move.fromY != move.toY)
        {
            AnimationAssistant.main.SwapChipTo(chip, AnimationAssistant.GetSwapSide(to, chip));
            return;
        }

        // As when a player taps the bomb.
        SessionAssistant.EventCount++;
        if (chip.ActivatePowerup()) SessionAssistant.MovesCount--;
    }
}
