/*
 * Plays the game without a player, by putting pointer steps into each frame that is filled. While
 * steps are queued, Fill hands out those that are due; when none are left and the pause is over,
 * it takes what a tutorial expects or else what Choose finds. Choose goes by the top window: a
 * move in a level, a quest or the play button in town, or a button of the window itself. Begin
 * turns that one gesture into timed steps, so a new choice is made only when the last gesture is
 * done.
 */
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Desktop;

/// <summary>
/// A player with a pointer, who does what the tutorials show, says yes to every window, pays the quests that are due and plays on.
/// </summary>
sealed class GuidedInput : IInput
{
    /// <summary>Seconds between two looks at the screen.</summary>
    const float Glance = 0.35f;

    /// <summary>
    /// Seconds from the button's going down to its going up, for a click, a drag and a hold.
    /// </summary>
    const float Press = 0.06f, Swipe = 0.2f, LongPress = 2;

    /// <summary>Presses after which a window that stays, or comes back, gets its next button.</summary>
    const int Patience = 4;

    /// <summary>The first of these that a window offers is pressed.</summary>
    static readonly string[] Ways =
    [
        "play", "panel/play", "panel/buttons/accept", "slide/panel/accept", "panel/accept", "panel/take", "panel/stop", "panel/button", "panel/submit",
        "panel/go", "panel/ok", "panel/gifts/gift1", "anywhere", "panel/warning/what/row/leave", "panel/leave", "panel/close", "panel/shut", "photo/panel/close", "aim/close", "veil",
    ];

    /// <summary>
    /// In the order of their times, which Fill relies on, as it looks only at the first.
    /// </summary>
    readonly Queue<(double Time, Action<InputFrame> Do)> steps = [];

    /// <summary>Presses in each window since the last level.</summary>
    readonly Dictionary<string, int> answers = [];

    /// <summary>
    /// No new look before this time of Clock.RealNow. Each frame with a step waiting moves it on,
    /// so the pause counts from the last step.
    /// </summary>
    double free;

    public string Clipboard { get; set; } = "";

    /// <summary>Its scene has ended, too.</summary>
    public static bool HasCompleted(string quest) => QuestSystem.HasInstance && QuestSystem.Instance!.IsComplete(quest) && !ActionManager.IsPlaying;

    /// <summary>
    /// A step that isn't due yet still keeps Fill from choosing anything new.
    /// </summary>
    public void Fill(InputFrame frame)
    {
        // One step a frame, however slow the frames are.
        if (steps.TryPeek(out var step))
        {
            if (step.Time <= Clock.RealNow) steps.Dequeue().Do(frame);
            free = Clock.RealNow + Glance;
        }
        else if (Clock.RealNow >= free && UIMainController.HasInstance)
        {
            free = Clock.RealNow + Glance;
            if ((Tutorials.Expected ?? Choose()) is { } input) Begin(input);
        }
    }

    /// <summary>
    /// Null means wait and look again after a Glance. The order of the cases matters: a level is
    /// asked for before the town, and windows still opening are passed over before any button is
    /// sought.
    /// </summary>
    TutorialInput? Choose()
    {
        var root = UIMainController.Instance;
        var top = root.FindWindow(root.GetTopActiveWindowNameId());
        if (top is UIMatch3Window) answers.Clear();
        return top switch
        {
            null or UIGameWindow or UIMatch3Window when SceneLoader.IsInLevel => Move(),
            UIGameWindow { IsBottomShown: true } hud when CalmTown.IsNow => On(DueQuest() is null ? hud.Play.Transform : hud.journalBadge.Transform),
            null or UIGameWindow or UIGameFUEWindow or UIMatch3FUEWindow => null,
            _ when !top.IsWindowCompletelyOpen() => null,
            UIQuestJournalWindow when DueQuest() is { } quest => On(ButtonOf(top, quest)),
            _ => On(NextWay(top)),
        };
    }

    /// <summary>
    /// Counts the call and moves on a button after each four. With two buttons offered, calls 0 to
    /// 3 give the first, 4 to 7 the second and 8 the first again, so a button that does nothing
    /// can't hold up the run.
    /// </summary>
    Transform? NextWay(UIBaseWindow window)
    {
        var offered = Array.FindAll(Array.ConvertAll(Ways, window.Transform.Child), CanPress);
        var before = answers.GetValueOrDefault(window.nameId);
        answers[window.nameId] = before + 1;
        return offered.Length == 0 ? null : offered[before / Patience % offered.Length];
    }

    /// <summary>
    /// A part without a Button passes too; only a Button that isn't interactable rules it out.
    /// </summary>
    static bool CanPress(Transform? part) => part != null && part.Host.ActiveInScene && part.Host.Get<Button>() is not { Interactable: false };

    /// <summary>One that the stars pay for, or whose time is over.</summary>
    static Quest? DueQuest() => QuestSystem.Instance!.GetCurrentDay()?.GetAvailableQuests().Find(quest =>
        quest.Status == Quest.State.Building ? !quest.TimerActive : quest.PriceStars <= GameController.Instance!.GetStars());

    /// <summary>
    /// Null when the journal has no row for the quest, or the row has no button.
    /// </summary>
    static Transform? ButtonOf(UIBaseWindow journal, Quest quest)
    {
        var rows = new List<UIQuestElement>();
        journal.Host.FindAll(rows);
        return rows.Find(row => row.Quest == quest)?.buttonPanel.Host.Find<Button>()?.Transform;
    }

    static TutorialInput? On(Transform? part) => part == null ? null : TutorialInput.On(part);

    /// <summary>The auto-player's choice.</summary>
    static TutorialInput? Move()
    {
        // No move unless the try is still without an outcome and the session takes moves;
        // otherwise the next look asks again.
        var session = SessionAssistant.main;
        if (session == null || LevelTry.Current is not { Outcome: null } || !session.enableUserMoveRound || !session.CanIFinish() || ControlAssistant.IsLocked)
            return null;
        if (Bot.Adviser().Suggest() is not { } move) return null;
        var (from, to) = (Cell(move.fromX, move.fromY), Cell(move.toX, move.toY));
        return new TutorialInput(from == to ? TutorialInput.Gesture.DoubleClick : TutorialInput.Gesture.Drag, from, to);
    }

    /// <summary>
    /// The slot must exist, as a missing one would throw.
    /// </summary>
    static Vector2 Cell(int x, int y) => FieldCamera.Instance!.Camera.ToScreen(FieldAssistant.main.GetSlot(x, y)!.Transform.Position).AsVector2();

    void Begin(TutorialInput input)
    {
        // For a double click at time t: down at t, up at t + 0.06, down again at t + 0.06, up at t
        // + 0.12. Equal times are no trouble, as Fill does one step a frame.
        var time = Clock.RealNow;
        for (var presses = input.Kind == TutorialInput.Gesture.DoubleClick ? 2 : 1; presses > 0; presses--)
        {
            steps.Enqueue((time, frame => (frame.Position, frame.Down, frame.Held) = (input.From, true, true)));
            // Due at once, yet a step of its own, so the press is seen at From one frame before
            // the pointer is at To.
            if (input.To != input.From) steps.Enqueue((time, frame => frame.Position = input.To));
            time += input.Kind switch { TutorialInput.Gesture.Hold => LongPress, TutorialInput.Gesture.Drag => Swipe, _ => Press };
            steps.Enqueue((time, frame => (frame.Up, frame.Held) = (true, false)));
        }
    }
}
