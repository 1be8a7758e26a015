/*
 * Acts as the player in a tutorial: it starts a LevelStage, passes the entry, and then hands out
 * the lesson step by step. Next runs frames until Tutorials.Expected holds a gesture or the lesson
 * is over, and FinishStep performs that gesture and waits for the step to change. Waiting goes
 * through Until, which advances the stage frame by frame and fails with the logged errors when
 * time runs out. The lesson, the session and the windows are static in the game, so only one Pupil
 * can be in use at a time. Areas adds the rectangles that layout checks compare.
 */
using Match3Engine;
using Match3Engine.FUE;
using Xunit;
using Lesson = Match3Engine.FUEController;

namespace Brisvale.Game.Tests;

/// <summary>A player who has just reached a level, at the beginning of its lesson.</summary>
sealed class Pupil : IDisposable
{
    /// <summary>
    /// Created before the constructor's body runs, so it also catches what is logged while the
    /// level loads.
    /// </summary>
    readonly LogWatch log = new();

    /// <summary>
    /// Match type and key are static and GoTo changes them, so both are set before the stage loads
    /// its level. On return either a lesson is in progress or the player may move.
    /// </summary>
    public Pupil(int level, TutorialMode mode = TutorialMode.On, int seed = 3)
    {
        LevelLoadController.SetMatch3Type(Match3Type.Default);
        LevelLoadController.SetKey("");
        Stage = new LevelStage(level, mode, seed);
        Stage.Game!.AddBooster(BoosterType.Hammer, 2);
        PassEntry();
    }

    public LevelStage Stage { get; }

    /// <summary>
    /// Null when no lesson is in progress, and also between steps if none is current.
    /// </summary>
    public static FUEAction? Step => Lesson.fueInProgress?.actionCurrent;

    public static UIMatch3FUEWindow Window => (UIMatch3FUEWindow)UIMainController.Instance.GetWindow(UIConstants.POPUP_MATCH3_FUE)!;

    public static List<string> Completed => StorageController.Instance!.data.fueData.match3FUEs;

    static bool HasBox => UIMainController.Instance.IsWindowVisible(UIConstants.POPUP_MATCH3_FUE);

    public static Vector2 Cell(int x, int y) => SceneSlot.At(new Vector2(x, y)).SlotWorldPosition;

    /// <summary>Leaves this level for one of a season.</summary>
    public void GoTo(string season, int level)
    {
        (LevelLoadController.Match3Type, LevelLoadController.LevelKey) = (Match3Type.Event, season);
        // The level is entered in the season's own data before loading, so that progress and
        // loaded level agree.
        Stage.Game!.GetMatch3Data(season, Match3Type.Event).level = level;
        LevelLoadController.LoadLevel(level);
        LevelStage.Hud.FUEHowToPlayPhase();
    }

    /// <summary>Through the keeper's words and the goals.</summary>
    public void PassEntry() => Until(() =>
    {
        Bot.Listen();
        HUDController.HideTaskPanel();
        return Lesson.fueInProgress != null || SessionAssistant.main.enableUserMoveRound;
    }, "the level doesn't begin");

    /// <summary>Until a step waits for the player; none when the lesson is over. Does what a step without a text waits for.</summary>
    public TutorialInput? Next()
    {
        // The condition runs once per frame and also plays where a step needs something to happen
        // on the board first. The failure text is built before the wait, so it names the step that
        // was current at the call.
        Until(() =>
        {
            // The refill step comes up only when moves run out. The count of failures keeps this
            // from forcing a second one on later frames.
            if (Step is FUERefillMovesAction && SessionAssistant.main.enableUserMoveRound && SessionAssistant.logic!.FailsCount == 0)
                SessionAssistant.logic.ForceFail();
            // These steps wait for the bottle or a power-up, so ordinary moves are made whenever
            // the board is at rest.
            if (Step is FUEEnergyBarAction or FUEPowerupAction && IsFreeToMove()) PlayOn();
            return Tutorials.Expected is not null || Lesson.fueInProgress == null;
        }, $"{Step?.GetType().Name} shows nothing", seconds: 120);
        return Tutorials.Expected;
    }

    public void FinishStep()
    {
        // Needs a gesture from Next, or reading its value throws. The step is kept because the end
        // is recognised by a different object, or null, being current.
        var step = Step;
        Stage.Do(Tutorials.Expected!.Value);
        Until(() => Step != step, $"{step!.GetType().Name} doesn't end");
    }

    public void Skip() => Stage.Click(Window.Transform.Child("text/box/skip")!.Host);

    public void Drag(Vector2 from, Vector2 to) => Stage.Do(new TutorialInput(TutorialInput.Gesture.Drag, from, to));

    public void Until(Func<bool> holds, string otherwise, float seconds = 15)
    {
        // The condition is tested before each frame, so one that already holds costs none. The
        // limit counts 60 frames to a second: 15 seconds are 900 frames.
        for (var frames = 0; !holds(); frames++)
        {
            Assert.True(frames < seconds * 60, $"{otherwise}; errors: {log}");
            // Remembered so that the board is checked only in the frame in which the box appears,
            // not while it stays open.
            var hadBox = HasBox;
            Stage.Step();
            // One that explains the bottle stops the board, and one about an offer lies over that.
            if (HasBox && !hadBox && Step is not (FUEEnergyBarAction or FUERefillMovesAction))
                Assert.True(SessionAssistant.main.CanIFinish(), $"{Step!.GetType().Name} speaks while the board moves");
        }
    }

    /// <summary>Nothing that outlasts a level is left set.</summary>
    public void AssertNoMarks()
    {
        // Reads static state that the next level would inherit, and an empty log besides.
        Assert.False(Bomb.LockDoubleTapForBomb || FUEMatchSlotsAction.showingMatch);
        Assert.Null(Core.InputModule.Handlers.HammerBoosterHandlerVisitor.GetInstance().OnSlotClick);
        Assert.False(Window.IsWindowVisible());
        Assert.Null(Lesson.fueInProgress);
        Assert.Empty(log.Lines);
    }

    /// <summary>The level is the player's own.</summary>
    public void AssertFree()
    {
        var session = SessionAssistant.main;
        // The end of a lesson may still have chips falling, so the checks begin once the board has
        // come to rest.
        Until(() => session.enableUserMoveRound && session.CanIFinish() && !ControlAssistant.IsLocked, "the level doesn't go on");
        AssertNoMarks();
        Assert.Null(AnimationAssistant.main.SwapChecker);
        Assert.All(FieldAssistant.main.allSlots, slot => Assert.True(slot.Host.Get<HitArea>()!.Enabled));
        Assert.True(session.showHint && LevelStage.Hud.QuitButton.Interactable);
        Assert.False(Stage.Game!.IsBoosterSelected(BoosterType.Hammer));
        // The counter on display must match the session's, also after a lesson that changed the
        // moves.
        Assert.Equal(SessionAssistant.MovesCount, HUDController.GetMovesCount());
    }

    public void Dispose()
    {
        // The stage goes first, so the log still listens while it closes.
        Stage.Dispose();
        log.Dispose();
    }

    static bool IsFreeToMove() => AnimationAssistant.main.SwapChecker is null && SessionAssistant.main.CanIFinish() && !ControlAssistant.IsLocked;

    void PlayOn()
    {
        // A bomb is set off by a double click before any swap is tried. With neither a bomb nor a
        // move nothing happens, and Next tries again in a later frame.
        if (FieldAssistant.main.allSlots.Find(x => x.GetChip() is { powerup: Chip.PowerupType.Bomb }) is { } bomb)
            Stage.Do(TutorialInput.At(Cell(bomb.x, bomb.y), TutorialInput.Gesture.DoubleClick));
        else if (SessionAssistant.main.FindMoves() is [var move, ..]) Drag(Cell(move.fromX, move.fromY), Cell(move.toX, move.toY));
    }
}

static class Areas
{
    /// <summary>What a part covers, in the world of its canvas.</summary>
    public static Rect Area(this UiRect part) => part.Area(static corner => corner.AsVector2());

    /// <summary>In pixels, so that parts of different canvases can be compared.</summary>
    public static Rect OnScreen(this UiRect part) => part.Area(part.Host.FindUp<Canvas>()!.ToScreen);

    /// <summary>
    /// Corners 0 and 2 are opposite each other. Sorting them after the conversion keeps the
    /// rectangle upright even if an axis is flipped: (10, 50) and (30, 20) give (10, 20) to (30,
    /// 50).
    /// </summary>
    static Rect Area(this UiRect part, Func<Vector3, Vector2> place)
    {
        var corners = new Vector3[4];
        part.Corners(corners);
        var (a, b) = (place(corners[0]), place(corners[2]));
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
