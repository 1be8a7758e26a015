namespace Brisvale.Game;

/// <summary>
/// The whole game without a window, from the splash on: files in memory, a clock that moves with the frames, and a pointer that
/// presses real buttons. It can be closed or killed, and started again on the same files. One at a time in a process.
/// </summary>
public sealed class HeadlessGame : ITimeSource, IDisposable
{
    public const float Frame = 1f / 60;

    App? app;
    MortalDisk? files;

    public HeadlessGame() => Log.Written += Hear;

    public int Seed { get; init; } = 1;

    /// <summary>Seconds that a frame takes; a slower machine has longer ones.</summary>
    public float FrameTime { get; init; } = Frame;

    /// <summary>Else <see cref="EnterTown"/> skips the story's first scene.</summary>
    public bool WatchesOpening { get; init; }

    /// <summary>With them on, <see cref="FollowTutorial"/> does what they ask for.</summary>
    public TutorialMode TutorialMode { get; set; }

    /// <summary>Outlives every run. Another one is another device, from the next start on.</summary>
    public IFileStore Disk { get; set; } = new QuietFiles();

    /// <summary>No network, unless it is set.</summary>
    public IHttp Http { get; set; } = new QuietHttp();

    public IGraphics Graphics { get; init; } = new QuietGraphics();

    /// <summary>Whether the machine has a program for folders, links and mail.</summary>
    public bool HasBrowser { get; set; } = true;

    /// <summary>While it is off, frames aren't drawn, and clicks and keys aren't read.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>Called at the beginning of each run, before the first scene: the place to change settings.</summary>
    public Action? OnStart { get; set; }

    /// <summary>Called before each frame.</summary>
    public Action? OnStep { get; set; }

    /// <summary>Set it to let time pass between two frames, or two runs.</summary>
    public DateTime Utc { get; set; } = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeSpan LocalOffset { get; set; }

    /// <summary>The errors in the log, of all runs.</summary>
    public List<string> Errors { get; } = [];

    public GameController Game => GameController.Instance!;

    public ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>The player has arrived, and no loading screen is left.</summary>
    public bool IsInTown =>
        SceneLoader.Instance is { CurrentSceneName: SceneLoader.Town } && SceneLoader.IsAtRest && IsClosed(UIConstants.WINDOW_BLACK_SCREEN);

    /// <summary>Launches the game and waits for the title, or for the notice that it can't begin. One that still runs is closed first.</summary>
    public void Start()
    {
        Close();
        var notice = UIStartNotice.Find(Disk);
        files = new MortalDisk(notice is null ? Disk : new QuietFiles());
        app = new App(new Platform { Files = files, Time = this, Http = Http, Graphics = Graphics, Browser = (_, answer) => answer(HasBrowser) }, Seed);
        Tutorials.Mode = TutorialMode;
        OnStart?.Invoke();
        if (notice is not null)
        {
            notice.Value.Tell();
            Until(() => UIStartNotice.IsShown, "the notice doesn't come");
            return;
        }

        Scenes.Load(SceneLoader.Start);
        Await<UIStartScreenWindow>(UIConstants.WINDOW_START_SCREEN);
    }

    /// <summary>Launches the game, presses Play, waits for the town and accepts the terms if they are shown.</summary>
    public void EnterTown()
    {
        Start();
        Press(UIConstants.WINDOW_START_SCREEN, "play");
        Until(() => IsInTown, "the town doesn't come");
        if (!IsClosed(UIConstants.POPUP_ACCEPT_TERMS))
        {
            Press(UIConstants.POPUP_ACCEPT_TERMS, "panel/buttons/accept");
            Until(() => IsClosed(UIConstants.POPUP_ACCEPT_TERMS), "the terms stay");
        }

        if (!WatchesOpening) SkipOpening();
    }

    /// <summary>Skips the scene that a new player sees first, and closes the window of the level that it leads to.</summary>
    public void SkipOpening()
    {
        if (!ActionManager.IsPlaying) return;
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        Find(UIConstants.WINDOW_TASK_FOR_LEVEL)?.HideWindowImmediately();
        Play(0.5f);
    }

    /// <summary>As by the window's close button.</summary>
    public void Close()
    {
        app?.Quit();
        app = null;
    }

    /// <summary>The game is gone from one moment to the next: nothing more is written.</summary>
    public void Kill()
    {
        if (app is null) return;
        // What was handed to the disk before counts as written.
        Files.Has(Files.Persistent);
        files!.StepsLeft = -1;
        app.Dispose();
        app = null;
    }

    public void Step(int frames = 1)
    {
        while (frames-- > 0)
        {
            OnStep?.Invoke();
            Utc = Utc.AddSeconds(FrameTime);
            app!.Step(FrameTime, IsSeen);
        }
    }

    public void Play(float seconds) => Step((int)MathF.Round(seconds / FrameTime));

    /// <param name="holds">Asked before each frame.</param>
    /// <param name="otherwise">The message of the exception.</param>
    /// <param name="seconds">Of the game's time.</param>
    /// <exception cref="TimeoutException">It didn't come about.</exception>
    public void Until(Func<bool> holds, string otherwise, float seconds = 20)
    {
        for (var left = seconds / FrameTime; !holds(); left--)
        {
            if (left < 0) throw new TimeoutException($"{otherwise}; on top is \"{TopWindow}\"; errors: [{string.Join(" | ", Errors)}]");
            Step();
        }
    }

    /// <summary>Lets time pass until the window is completely open.</summary>
    public T Await<T>(string nameId, float seconds = 20) where T : UIBaseWindow
    {
        Until(() => Find(nameId) is { } window && window.IsWindowCompletelyOpen(), $"{nameId} doesn't open", seconds);
        return (T)Find(nameId)!;
    }

    public bool IsClosed(string nameId) => Find(nameId) is not { } window || window.IsWindowCompletelyClosed();

    /// <summary>Waits for the window, and clicks on the middle of that part of it.</summary>
    public void Press(string nameId, string path) =>
        Press(Await<UIBaseWindow>(nameId).Transform.Child(path) ?? throw new ArgumentException($"{nameId} has no \"{path}\""));

    /// <summary>Clicks on the middle of a part of the interface; whatever lies on top there gets the click.</summary>
    public void Press(Transform part) => Click(part.Host.FindUp<Canvas>()!.ToScreen(((UiRect)part).Center));

    /// <param name="point">Pixels, from the lower left.</param>
    public void Click(Vector2 point)
    {
        app!.Input.Press(point);
        Step();
        app.Input.Release();
        Step();
    }

    /// <summary>Presses, moves to the other point, and lets go after so many seconds.</summary>
    public void Drag(Vector2 from, Vector2 to, float hold = 0)
    {
        app!.Input.Press(from);
        Step();
        app.Input.Move(to);
        Step();
        Play(hold);
        app.Input.Release();
        Step();
    }

    /// <summary>Does what the present step of a tutorial waits for; false when none waits.</summary>
    public bool FollowTutorial()
    {
        if (Tutorials.Expected is not { } input) return false;
        input.Perform(app!, () => Step());
        return true;
    }

    public void Escape()
    {
        app!.Input.Key(Key.Escape);
        Step();
    }

    public void Dispose()
    {
        Kill();
        Log.Written -= Hear;
    }

    static string TopWindow => UIMainController.HasInstance ? UIMainController.Instance.GetTopActiveWindowNameId() : "";

    static UIBaseWindow? Find(string nameId) => UIMainController.HasInstance ? UIMainController.Instance.FindWindow(nameId) : null;

    void Hear(LogLine line)
    {
        if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) Errors.Add(line.Text);
    }
}
