using System.IO;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Threading;
using Brisvale.Game;
using Match3Engine;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>The game in its window, from the first frame to the last.</summary>
/// <param name="window">Open.</param>
/// <param name="options">Of the command line.</param>
/// <param name="notice">Why the game can't begin: it only says so, with its files in memory.</param>
sealed class Play(Window window, Options options, Action? notice)
{
    const int EndMilliseconds = 2000;
    const int UnseenSteps = 300;

    readonly RaylibGraphics graphics = new();
    readonly TitleNotifications reminders = new();
    readonly FrameTimes? times = options.Times ? new(tellSlow: true) : null;
    readonly RoadTimes? road = options.Times ? new(options.ReadAt) : null;
    ScreenshotBot? photographer;
    int shots, frames, mostCalls;
    bool minimized;
    bool focused = true;
    long toldToEnd;

    /// <summary>Some lessons need what only a player has. This one has just come to the level, and lives in memory.</summary>
    bool HasPupil => options is { Level: > 0, Scene: "", Tutorials: not (null or TutorialMode.Off) };

    /// <summary>A player's own record is neither read nor changed.</summary>
    bool IsInMemory => notice is not null || HasPupil || options.Quest != "";

    /// <summary>Gives what the program shall exit with.</summary>
    public int Run()
    {
        // PERF: meanwhile this thread opens sound and input.
        var reader = new Thread(ContentFiles.ReadAhead) { IsBackground = true };
        reader.Start();
        new Thread(WarmLibraries) { IsBackground = true }.Start();
        Log.Written += line => Console.Error.WriteLine($"{line.Kind}: {line.Text}");
        using var logOut = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
        using var terminalGone = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoon);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
        graphics.Warm();
        using var audio = new RaylibAudio();
        var input = new RaylibInput();
        var platform = MakePlatform(audio, input);
        reader.Join();

        var app = Start(platform);
        for (float passed = 0; ; passed = window.Show())
        {
            FollowWindow(app);
            Step(app, passed);
            var arrived = options.Until != "" && GuidedInput.HasCompleted(options.Until);
            if (arrived || IsClosed() || toldToEnd != 0 || app.QuitAsked || Clock.RealNow >= options.QuitAfter) return End(app, arrived);
        }
    }

    // PERF: the title reads the list of packs and checks their hashes. The first use of either library takes longer than that work.
    static void WarmLibraries()
    {
        foreach (var (_, entry) in JsonTree.Parse("""{"pack": 1}""")!.Members) _ = entry.Text;
        SHA256.HashData([]);
    }

    Platform MakePlatform(RaylibAudio audio, RaylibInput input) => new()
    {
        Time = new SystemTime(),
        Files = IsInMemory ? new QuietFiles() : new DiskFiles(options.Data),
        Graphics = graphics,
        Audio = audio,
        Http = new NetworkHttp { LoopbackIsEnough = options.Server is { IsLoopback: true } },
        Browser = Browser.Open,
        Input = options.Input.Count > 0 ? new ScriptedInput(options.Input, graphics) : options.Until != "" ? new GuidedInput() : input,
    };

    App Start(Platform platform)
    {
        var app = new App(platform, options.Seed);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => IOSLogs.LogCrash(platform.Files, crash.ExceptionObject);
        IAnalyticsSdk.Current = new AnalyticsLog();
        INotificationSystem.Current = reminders;
        if (options.Test) DebugTools.MakeTestBuild();
        IOSLogs.Begin();
        if (notice is not null) notice();
        else Begin();
        return app;
    }

    /// <summary>Nobody would see the question in a window that is minimised.</summary>
    bool IsClosed() => window.WantsToClose && (window.IsMinimized || !(LevelTry.AsksBeforeEnd() || UICreatorWindow.AsksBeforeEnd()));

    void FollowWindow(App app)
    {
        if (window.IsMinimized != minimized) app.Pause(minimized = window.IsMinimized);
        if (window.IsFocused != focused) app.Focus(focused = window.IsFocused);
        LitScreen.Keep(Device.KeepAwake && !minimized);
        window.ShowNote(reminders.Due?.notificationText);
    }

    /// <summary>Plays up to the next picture, and draws it.</summary>
    void Step(App app, float passed)
    {
        times?.Begin();
        // The auto-player may be in a hurry.
        for (var more = Bot.StepsPerPicture - 1; more > 0; more--) app.Step(passed, seen: false);
        // Nobody watches while levels come to rest for their pictures.
        for (var i = 0; photographer is not null && i < UnseenSteps; i++) app.Step(HeadlessGame.Frame, seen: false);
        if (photographer is { IsDone: true }) Device.Quit();
        app.Step(passed);
        times?.End();
        road?.Look();
        TakeShots();
        frames++;
        mostCalls = Math.Max(mostCalls, graphics.Calls);
    }

    /// <summary>Saves, reports what the command line asked for, and gives the exit code.</summary>
    int End(App app, bool arrived)
    {
        var empty = options.Check && IsEmpty(graphics.Read(0));
        if (times != null) Console.WriteLine(times.Report());
        app.Quit();

        if (options.Check) Console.WriteLine($"{frames} frames, at most {mostCalls} draw calls in one, {Log.Errors} errors");
        if (options.Until != "") Console.WriteLine($"The quest \"{options.Until}\" {(arrived ? "is" : "isn't")} complete.");
        if (options.Until != "" && !arrived) return 1;
        if (empty) Console.Error.WriteLine("The picture is empty");
        return options.Check && (empty || Log.Errors > 0) ? 1 : 0;
    }

    /// <summary>The game ends as by its close button, with everything saved. Told again when it should be over by now, it ends at once.</summary>
    void EndSoon(PosixSignalContext signal)
    {
        // One end may be told several times in a row: by the terminal, by the shell and to the whole group.
        var now = Environment.TickCount64;
        Interlocked.CompareExchange(ref toldToEnd, now, 0);
        signal.Cancel = now - toldToEnd < EndMilliseconds;
    }

    void Begin()
    {
        if (options.Server is { } server) ResourceManager.GetGeneralSettings().SetBaseURL(server.AbsoluteUri);
        if (options.Screenshots is var (first, last))
        {
            TakePictures(first, last);
            return;
        }

        (LevelLoadController.Match3Type, LevelLoadController.LevelKey) = options.Series;
        var isTrial = options.Level > 0 || options.Bot > 0 || options.Quest != "" || options.Scene.StartsWith(SceneLoader.Level);
        Tutorials.Mode = options.Tutorials ?? (isTrial ? TutorialMode.Off : TutorialMode.On);
        if (options.Level > 0) LevelLoadController.SetCurrentLevelNum(CreatorFieldAssistant.currentLevel = options.Level);
        if (HasPupil) AddPupil(options.Series, options.Level);
        LevelLoadController.CreatorFolder = ResourceSources();
        if (options.Quest != "") StoryPoint.Watch(options.Quest);
        Scenes.Load(FirstScene());
        if (options.Bot > 0) Bot.Begin(options.Bot);
    }

    string FirstScene()
    {
        if (options.Scene != "") return options.Scene;
        if (options.Quest != "") return SceneLoader.Town;
        return options.Level > 0 ? SceneLoader.Level : SceneLoader.Start;
    }

    static void AddPupil(LevelSeries series, int level) => MadeUpPlayer.Add(game =>
    {
        var player = game.GetProgress();
        var isMain = series == LevelSeries.Main;
        player.Match3Level = player.MaxMatch3Level = isMain ? level : ResourceManager.GetGeneralSettings().MaxLevelLimit;
        if (!isMain) player.GetMatch3Data(series.Key, series.Type).level = level;
    });

    /// <summary>None outside a checkout.</summary>
    static string? ResourceSources()
    {
        var root = Path.GetFullPath(Path.Combine(ContentFiles.Folder, "..", ".."));
        return File.Exists(Path.Combine(root, "Brisvale.slnx")) ? Path.Combine(root, "content", "resources") : null;
    }

    void TakePictures(int first, int last)
    {
        var settings = ResourceManager.GetScreenshotBotSettings();
        (settings.minLevel, settings.maxLevel) = (first, last + 1);
        (settings.match3Type, settings.match3TypeKey) = options.Series;
        photographer = ScreenshotBot.Begin(settings);
    }

    void TakeShots()
    {
        for (; shots < options.Shots.Count && options.Shots[shots].Time <= Clock.RealNow; shots++)
        {
            Image image = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(image, options.Shots[shots].File);
            Raylib.UnloadImage(image);
        }
    }

    static bool IsEmpty(byte[] pixels)
    {
        ReadOnlySpan<byte> first = pixels.AsSpan(0, 4);
        for (var i = 4; i < pixels.Length; i += 4)
            if (!pixels.AsSpan(i, 4).SequenceEqual(first)) return false;
        return true;
    }
}
