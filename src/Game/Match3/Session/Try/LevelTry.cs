using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// One start of a level. It remembers which level that is, also when the player's record has gone on. What is run on it
/// ends with the session, and what it holds goes with the next try.
/// </summary>
public sealed partial class LevelTry : Behaviour
{
    const float RestBeforeLeaving = 0.5f;

    static LevelTry? current;

    Hold entryLock;
    Hold quitPause;
    Routine? leaving;

    /// <summary>Leaving the level is leaving the game.</summary>
    bool endsGame;

    /// <summary>None outside a level.</summary>
    public static LevelTry? Current => current == null ? null : current;

    public Match3Type Type { get; private set; }

    public string Key { get; private set; } = "";

    /// <summary>The animal area whose level it is, and whose star can be won.</summary>
    public AnimalAreaData? Area => Type == Match3Type.Area ? GameController.Instance?.AnimalAreaController.GetData(Key) : null;

    /// <summary>Its number in the series.</summary>
    public int Level { get; private set; }

    /// <summary>The level of the main series that the player had reached when the try began; 0 without a player.</summary>
    public int PlayerLevel { get; private set; }

    /// <summary>The player had never won this level when the try began.</summary>
    public bool IsFirstWin { get; private set; }

    /// <summary>Its session has ended.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>The player hadn't reached it when the try began. What a win brings has to be introduced first.</summary>
    public static bool IsLocked(BoosterType type) =>
        GameController.Instance is { } game && (Current?.PlayerLevel ?? game.GetMatch3Level()) < game.BoostersSettings.GetBoosterMinMatch3Level(type);

    /// <summary>The player wants to leave: when the board is at rest, a level that has begun asks first.</summary>
    public void AskToLeave()
    {
        if (Outcome is not null || !IsPaused && !SessionAssistant.IsPlaying || IsLeaving) return;
        endsGame = false;
        leaving = Run(Leave());
    }

    /// <summary>The player closes the game. A level that has begun asks first; who closes it again means it, and isn't held up.</summary>
    public static bool AsksBeforeEnd()
    {
        if (Current is not { Outcome: null, IsLeaving: false, quitPause.Open: false } attempt) return false;
        if (SessionAssistant.logic is not CollectLevelLogic { IsFirstMoveMaked: true } logic) return false;
        if (UIFailOfferWindow.Current is { } offer) return offer.WarnsBeforeEnd();
        // Its offer is about to open.
        if (logic.HasEscaped) return true;
        attempt.AskToLeave();
        // Something else that is for sale lies over the level, which stands still for it.
        if (!attempt.IsLeaving && !SessionAssistant.IsPlaying) attempt.Ask(logic);
        return attempt.endsGame = attempt.IsLeaving || attempt.quitPause.Open;
    }

    /// <summary>The player was asked, and plays on.</summary>
    public void Stay()
    {
        Resume();
        SessionAssistant.main.ContinueSession(quitPause);
    }

    internal static void Begin(SceneObject host)
    {
        Destroy(Current);
        var game = GameController.Instance;
        var begun = current = host.Add<LevelTry>();
        (begun.Type, begun.Key) = (LevelLoadController.Match3Type, LevelLoadController.LevelKey);
        var isMain = begun.Type == Match3Type.Default;
        begun.Level = isMain ? LevelLoadController.loadedLevelNum : LevelLoadController.GetCurrentLevelNum(LevelLoadController.loadedLevelNum);
        begun.PlayerLevel = game?.GetMatch3Level() ?? 0;
        // The other series never go back.
        begun.IsFirstWin = game is null || !isMain || begun.PlayerLevel >= game.GetProgress().MaxMatch3Level;
    }

    /// <summary>Keeps the player off the board while the level makes its entry.</summary>
    internal void HoldEntry()
    {
        if (!entryLock.Open) entryLock = ControlAssistant.LockInput(this);
    }

    internal void ReleaseEntry() => entryLock.Dispose();

    /// <summary>Another window has come before the question.</summary>
    internal void DropLeaving()
    {
        leaving?.Stop();
        Resume();
    }

    internal void Close()
    {
        if (IsClosed) return;
        IsClosed = true;
        SessionAssistant.main.PauseSession(this);
        StopAll();
    }

    Steps Leave()
    {
        var session = SessionAssistant.main;
        using var locked = ControlAssistant.LockInput(this);
        // What was still falling comes to rest; the clock stands and the board stays hidden until the player is back.
        ownPause.Dispose();
        yield return Wait.Held(session.CanIFinish, RestBeforeLeaving);
        if (SessionAssistant.logic is not CollectLevelLogic { IsComplete: false } logic) yield break;
        if (!logic.IsFirstMoveMaked && GameController.Instance is { } game)
        {
            game.QuitMatch3Level();
        }
        else
        {
            Ask(logic);
        }
    }

    void Ask(CollectLevelLogic logic)
    {
        if (LevelWindows.Get<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3) is not { } window) return;
        quitPause = SessionAssistant.main.PauseSession(this);
        window.SetData(logic.GetMainTaskList()).OpenWindow();
    }
}
