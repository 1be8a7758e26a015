using System.Diagnostics;
using System.IO;
using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>The whole game from an empty data folder to its end, played without a window, and a report on how it went.</summary>
sealed class Walk : IDisposable
{
    /// <summary>A slow machine's; it halves the time that the walk takes.</summary>
    const float FrameTime = 1f / 30;

    /// <summary>Share by which the heap may differ after a second walk.</summary>
    const double MostGrowth = 0.05;

    /// <summary>Seed 1 begins here and meets both seasons; each further seed begins so many days later.</summary>
    static readonly DateTime FirstDay = new(2026, 11, 24, 9, 0, 0, DateTimeKind.Utc);

    const int DaysBetweenSeeds = 37;

    /// <summary>Seconds until the player pulls at the window, which then has the next of these shapes.</summary>
    const double PullPause = 240;

    static readonly Vector2[] Shapes = [new(1280, 720), new(1024, 768), new(1680, 720)];

    readonly WalkOptions options;
    readonly TextWriter output;
    readonly HeadlessGame game;
    readonly Inspector inspector;
    readonly Diary diary;
    readonly Walker walker;
    readonly Crashes? crashes;
    readonly QuietGraphics window = new();
    int pulls;

    Walk(WalkOptions options, TextWriter output)
    {
        (this.options, this.output) = (options, output);
        var chance = new Random(options.Seed);
        game = new HeadlessGame
        {
            Seed = options.Seed,
            FrameTime = FrameTime,
            Graphics = window,
            TutorialMode = TutorialMode.On,
            Utc = FirstDay.AddDays((options.Seed - 1) % 10 * DaysBetweenSeeds),
            LocalOffset = TimeSpan.FromHours(chance.Next(-8, 10)),
            OnStep = BeforeFrame,
        };
        inspector = new Inspector(output, options.Trace);
        diary = new Diary(output);
        walker = new Walker(game, new Hand(game, inspector), inspector, diary, chance) { ClosesAtNight = options.Restarts };
        if (options.Restarts) crashes = new Crashes(game, inspector, chance);
    }

    /// <summary>True when nothing was wrong.</summary>
    public static bool Run(WalkOptions options, TextWriter output)
    {
        var first = Once(options, output);
        var last = options.Twice ? Once(options, output) : first;
        if (options.Twice)
        {
            var growth = (double)last.Heap / first.Heap - 1;
            output.WriteLine($"The heap differs by {growth * 100:0.0} % after the second walk.");
            last = last with { Errors = first.Errors + last.Errors + (Math.Abs(growth) > MostGrowth ? 1 : 0) };
        }

        output.WriteLine($"{last.Chapters} chapters, {last.Quests} quests, {last.Levels} levels, {last.Errors} errors");
        return last.Errors == 0;
    }

    /// <summary>Plays until each of these levels comes next, and hands out the record as it lies in the calm town then.</summary>
    public static void SaveAt(int[] levels, Action<int, SaveUserData> take)
    {
        using var walk = new Walk(new WalkOptions(), Console.Out);
        walk.walker.Launch();
        foreach (var level in levels)
        {
            while (walk.game.Progress.Match3Level < level) walk.TakeTurn();
            while (walk.walker.GoHome()) { }
            StorageController.Instance!.SaveAll(fromMatch3: false);
            take(level, GlobalStorageController.Instance.LocalStorage.GetSavedCopy());
        }
    }

    public void Dispose()
    {
        game.Dispose();
        inspector.Dispose();
    }

    static Result Once(WalkOptions options, TextWriter output)
    {
        using var walk = new Walk(options, output);
        return walk.ToTheEnd();
    }

    Result ToTheEnd()
    {
        var began = Process.GetCurrentProcess().TotalProcessorTime;
        try
        {
            walker.Launch();
            while (!walker.HasFinished(options.Chapters)) TakeTurn();
        }
        catch (Exception e) when (e is Stuck or TimeoutException)
        {
            inspector.Fault(e.Message);
        }

        var heap = GC.GetTotalMemory(forceFullCollection: true);
        diary.Sum();
        if (crashes != null) output.WriteLine(crashes.Summary);
        var took = Process.GetCurrentProcess().TotalProcessorTime - began;
        output.WriteLine($"{inspector.Seconds / 3600:0.0} hours of play took {took.TotalSeconds:0} s of processor time; the heap holds {heap / 1e6:0.0} MB.");
        return new Result(Story.ChaptersDone, Story.QuestsDone, Story.LevelsWon, inspector.Faults, heap);
    }

    void TakeTurn()
    {
        if (inspector.Seconds >= (pulls + 1) * PullPause) PullAtWindow();
        try
        {
            crashes?.Look();
            walker.Turn();
        }
        catch (Crashes.Now)
        {
            crashes!.Recover(walker.Launch);
        }
    }

    void PullAtWindow()
    {
        window.Screen = Shapes[++pulls % Shapes.Length];
        inspector.Did($"pulls at the window: {window.Screen.X} x {window.Screen.Y}");
    }

    void BeforeFrame()
    {
        inspector.Watch(FrameTime);
        crashes?.Follow();
        crashes?.Strike(FrameTime);
    }

    readonly record struct Result(int Chapters, int Quests, int Levels, int Errors, long Heap);
}
