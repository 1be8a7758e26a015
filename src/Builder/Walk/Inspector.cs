using System.IO;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder.Walking;

/// <summary>Looks over the player's shoulder: hears what the game complains about, and notices when nothing comes of a minute.</summary>
sealed class Inspector : IDisposable
{
    /// <summary>Seconds of the game's time.</summary>
    const float Patience = 60;

    /// <summary>Seconds between two looks at how the interface is drawn.</summary>
    const float DrawingPause = 1;

    const int PressesKept = 8;

    readonly TextWriter output;
    readonly bool trace;
    readonly HashSet<string> told = [];
    readonly Queue<string> presses = [];
    readonly List<UIBaseWindow> windows = [];
    readonly List<Graphic> stale = [];
    (int Moves, int Level, int Coins, int Stars, bool InScene) lastSeen;
    double progressAt, drawingAt;

    public Inspector(TextWriter output, bool trace)
    {
        (this.output, this.trace) = (output, trace);
        Log.Written += Hear;
        Assets.MissedPicture += MissPicture;
    }

    /// <summary>Each counts once, however often it comes.</summary>
    public int Faults => told.Count;

    /// <summary>Put before each fault; else the time of play.</summary>
    public Func<string>? When { get; init; }

    /// <summary>With a bad line or a clock that jumps, the game has every reason to warn.</summary>
    public bool HearsWarnings { get; init; } = true;

    /// <summary>Errors with this in their text have been arranged.</summary>
    public string? Expects { get; init; }

    /// <summary>Called before the player does something, while the last deed still stands.</summary>
    public Action? BeforeDeed { get; set; }

    /// <summary>All that the player has done.</summary>
    public int Deeds { get; private set; }

    public string LastDeed { get; private set; } = "";

    /// <summary>Played so far, without the waits for lives and timers.</summary>
    public double Seconds { get; private set; }

    public static string TopWindow => UIMainController.HasInstance ? UIMainController.Instance.GetTopActiveWindowNameId() : "";

    static string Place
    {
        get
        {
            if (!App.Exists || QuestSystem.Instance?.GetCurrentDay() is not { } day) return "on the way into the game";
            var scene = LevelTry.Current is { } level ? $"in level {level.Key} {level.Level}"
                : ActionManager.IsPlaying ? "in a scene" : "in the town";
            var reached = GameController.Instance!.GetMatch3Level();
            return $"chapter {day.ParentChapter.Id}, day {day.Id}, level {reached} reached, {scene}, window \"{TopWindow}\"";
        }
    }

    static string Board =>
        $"; the board is busy with [{SessionAssistant.main.Busy}], {(ControlAssistant.IsLocked ? "locked" : "not locked")}, "
        + $"{(SessionAssistant.IsPlaying ? "playing" : "paused")}, and has {SessionAssistant.main.FindMoves().Count} moves";

    public void Fault(string text)
    {
        if (!told.Add(text)) return;
        output.WriteLine($"ERROR at {When?.Invoke() ?? $"{Seconds:0} s"}, {Place}: {text}");
        output.WriteLine($"      after: {string.Join(", ", presses)}");
    }

    public void Did(string what)
    {
        BeforeDeed?.Invoke();
        if (presses.Count == PressesKept) presses.Dequeue();
        presses.Enqueue(what);
        (Deeds, LastDeed) = (Deeds + 1, what);
        if (trace) output.WriteLine($"{Seconds,9:0.00} {what}");
    }

    /// <summary>A window doesn't keep the pointer from the board, so one that came along from the town would go unnoticed.</summary>
    public void CheckBoardIsClear()
    {
        windows.Clear();
        UIMainController.Instance.Host.FindAll(windows);
        foreach (var window in windows)
            if (window is not (UIGameWindow or UIMatch3Window or UIMatch3FUEWindow) && window.IsWindowVisible() && !window._preventQueue)
                Fault($"{window.nameId} lies over the board");
    }

    /// <summary>For what the figures don't show: a line was read, an errand is done.</summary>
    public void SeeProgress() => progressAt = Seconds;

    /// <exception cref="Stuck">Nothing has come of the last minute.</exception>
    public void Watch(float frameTime)
    {
        Seconds += frameTime;
        if (Seconds >= drawingAt) CheckDrawing();
        if (GameController.Instance is { GameStarted: true } game)
        {
            var moves = SessionAssistant.logic?.MovesCount ?? 0;
            var seen = (moves, game.GetMatch3Level(), game.GetCoins(), game.GetProgress().Stars, ActionManager.IsPlaying);
            if (seen != lastSeen) SeeProgress();
            lastSeen = seen;
        }

        if (Seconds - progressAt < Patience) return;
        throw new Stuck("a minute without progress" + (LevelTry.Current is null ? "" : Board));
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Assets.MissedPicture -= MissPicture;
    }

    /// <summary>Each part of the interface is drawn as it was when it last heard of a change.</summary>
    void CheckDrawing()
    {
        drawingAt = Seconds + DrawingPause;
        Ui.FindStale(stale);
        foreach (var graphic in stale)
        {
            var path = "";
            for (var part = graphic.Transform; part != null && part.Host.Get<UIBaseWindow>() == null; part = part.Parent) path = $"/{part.Name}{path}";
            Fault($"{graphic.Host.FindUp<UIBaseWindow>()?.nameId}{path} has changed, and is drawn as before");
        }
    }

    /// <summary>Among the warnings are missing texts, motions and windows.</summary>
    void Hear(LogLine line)
    {
        if (trace) output.WriteLine($"{Seconds,9:0.00}   {line.Text}");
        if (Expects is not null && line.Text.Contains(Expects)) return;
        if (line.Kind != LogKind.Log && (HearsWarnings || line.Kind != LogKind.Warning)) Fault(line.Text);
    }

    void MissPicture(string key) => Fault($"there is no picture \"{key}\"");
}
