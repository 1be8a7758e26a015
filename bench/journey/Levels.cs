/*
 * Measures the start, the town, the levels and the memory of a finished game, and holds them to
 * limits through Result.AtMost. FinishStory plays the story without a window and leaves its record
 * in a folder; Measure expects a record like that. It makes the player, which the other instance
 * methods need, enters the town and plays the levels, whose figures gather in fields until the
 * end. Frame costs come from listeners on player.Stepped, attached only for the stretch they
 * measure, or from the difference of two Frame.SoFar. In each stretch card.Skips decides whether
 * the screen is drawn.
 */
using System.Diagnostics;

namespace Bench.Journey;

/// <summary>A player who has finished the story comes back, looks at the town and plays levels.</summary>
sealed class Levels(string data)
{
    /// <summary>
    /// Opens the window as soon as a Levels is made; FinishStory is static and so does without one.
    /// </summary>
    readonly Card card = new();
    readonly List<Frame> waysIn = [], waysBack = [];
    readonly List<double> memory = [];
    Player player = null!;
    double slowest, slowestOpening;
    long uploadedInPlay;

    HeadlessGame Game => player.Game;

    /// <summary>Leaves the record of such a player in the folder.</summary>
    public static void FinishStory(string data)
    {
        var player = new Player(card: null, data);
        player.Game.EnterTown();
        Clock.Scale = 12;
        player.SitThrough(skip: true);
        player.Reach(130);
        foreach (var quest in Player.Story) player.Do(quest, skip: true);
        player.Game.Close();
    }

    /// <param name="levels">So many are played.</param>
    /// <param name="smallest">MiB that the smallest program with a window takes.</param>
    public void Measure(int levels, double smallest)
    {
        player = new Player(card, data);
        EnterTown();
        LookAtTown();
        // 37 and 120 share no factor, so up to 120 levels are all different and lie from 2 to 121:
        // 2, 39, 76, 113, 30 and so on.
        for (var i = 0; i < levels; i++) Play(level: 2 + i * 37 % 120, drawn: i == 0);

        // Needs at least one level played, since Max throws on an empty list.
        Result.AtMost("the board stands after the clouds have closed, slowest", waysIn.Max(x => x.Wall), 1000, "ms", $"our thread {waysIn.Max(x => x.Cpu):f0}");
        Result.AtMost("the town stands on the way back, without clouds, median", waysBack.Select(x => x.Wall).Median(), 500, "ms",
            $"slowest {waysBack.Max(x => x.Wall):f0}; our thread {waysBack.Select(x => x.Cpu).Median():f0}, the rest is drawing");
        Result.AtMost("slowest frame while a level is played", slowest, 16, "ms");
        Result.AtMost("slowest frame while a window opens over a level", slowestOpening, 8, "ms");
        Result.AtMost("textures loaded while a level is played", uploadedInPlay >> 10, 0, "KiB");
        double peak = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576.0;
        Result.AtMost("peak memory, finished town and levels : smallest program", peak / smallest, 3.2, "x", $"{peak:f0} and {smallest:f0} MiB");
        // There is one entry for each level, and the first third is left out: of 9 levels, entries
        // 3 to 5 are set against 6 to 8.
        var (early, late) = (memory[(levels / 3)..(levels * 2 / 3)].Median(), memory[(levels * 2 / 3)..].Median());
        Result.AtMost($"memory, last third of {levels} levels : second third", late / early, 1.03, "x", $"{late:f0} and {early:f0} MiB");
    }

    void EnterTown()
    {
        Game.Start();
        Game.Play(1);
        player.Doing = "to the town";
        Frame pressed = Frame.SoFar;
        Game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        Game.Until(() => SceneLoader.Instance!.CurrentSceneName == SceneLoader.Town && !SceneLoader.IsSwitching, "the town doesn't come");
        Frame loading = Frame.SoFar - pressed;
        Game.Until(() => UISceneLoadingScreen.IsGone, "the loading screen stays");
        Game.Step(2);
        // Of the fade only what it asks of our thread counts.
        double cpu = (Frame.SoFar - pressed).Cpu;
        // Wall time up to the loaded town, then only thread time: with 900 ms of wall and 700 ms
        // of thread time while loading, and 760 ms of thread time in all, it gives 900 + 60 = 960.
        Result.AtMost("the finished town stands after Play, without the fade", loading.Wall + cpu - loading.Cpu, 1500, "ms", $"our thread {cpu:f0}");
    }

    void LookAtTown()
    {
        player.Doing = "town";
        card.Skips = true;
        Game.Play(2);
        player.SitThrough(skip: true);
        Game.Play(10);
        // The news of a morning has come.
        player.SitThrough(skip: true);
        double busy = AllocatingFrames(seconds: 20);
        App.Find<PassersController>()!.Enabled = false;
        var people = Game.Game.GetAllCharacters().Values.ToList();
        people.ForEach(person => person.TakeOnStage());
        // Leaves only those that have a controller to walk with, which the next line relies on.
        people.RemoveAll(person => person.MovementController is null or BirdMovementController);
        people.ForEach(person => person.MovementController!.MoveToTarget("exit.north", 1, -1, deleteObj: false));
        // Its countdowns make a new text each second.
        UIGameWindow.Current!.HideHUDElements();
        Game.Play(2);
        // Arguments are worked out in order, so the walkers are counted after the five seconds.
        // Their number shows whether a zero was reached with people on the move.
        Result.AtMost("frames a second that allocate while people only walk", AllocatingFrames(seconds: 5), 0, "",
            $"{people.Count(x => x.MovementController!.IsMoving)} walk; {busy:f1} with countdowns, and as they begin new things");
        UIGameWindow.Current.ShowHUDElements();
        Tell();
    }

    double AllocatingFrames(int seconds)
    {
        int count = 0;
        void Add(Frame frame) => count += frame.Bytes > 0 ? 1 : 0;
        player.Stepped += Add;
        // A frame is told when the next one begins, and the one under way holds the listener that was just made.
        Game.Step();
        count = 0;
        Game.Play(seconds);
        player.Stepped -= Add;
        // A frame counts once, however much it allocated: 30 such frames in 5 seconds give 6.
        return count / (double)seconds;
    }

    void Play(int level, bool drawn)
    {
        player.Doing = $"to level {level}";
        Game.Progress.Hearts = 5;
        // Its window shows pieces of the board over the town.
        UtilityTools.StartMatch3Game(level);
        Game.Play(1);
        player.SitThrough(skip: true);
        waysIn.Add(Switch(() => SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false)));
        // The condition acts as well as asks: each check lets the player respond, and only when
        // Respond returns false does it look whether moves are enabled.
        Game.Until(() => !player.Respond(skip: true) && SessionAssistant.main.enableUserMoveRound, "the level doesn't begin", seconds: 60);
        Tell();

        player.Doing = $"level {level}";
        card.Skips = !drawn;
        var bot = SessionAssistant.main.Host.Add<Bot>();
        bot.MovesDelay = 0;
        bot.Work();
        // Ends the frame that holds the making of the bot, so that the listener below isn't told
        // of it.
        Game.Step();
        // Uploaded only grows, so the difference also holds textures that are freed again during
        // play.
        long before = card.Uploaded;
        void Add(Frame frame) => slowest = Math.Max(slowest, frame.Cpu);
        player.Stepped += Add;
        // Play ends at the frame limit, with one move left, or once the bot or the level has a
        // result, whichever comes first.
        for (var frame = 0; frame < (drawn ? 240 : 900) && SessionAssistant.MovesCount > 1 &&
            bot.LastPlay is null && LevelTry.Current?.Outcome is null; frame++)
            Game.Step();
        // Left attached, it would count the window and the way back as play.
        player.Stepped -= Add;
        uploadedInPlay += card.Uploaded - before;
        bot.Stop();
        if (drawn) OpenWindow();

        player.Doing = "way back";
        waysBack.Add(Switch(Game.Game.QuitMatch3Level));
        player.Doing = "town";
        player.SitThrough(skip: true);
        // Taken at the same point of each round, back in the town, so that the entries can be
        // compared.
        memory.Add(Environment.WorkingSet / 1048576.0);
        Tell();
    }

    /// <summary>The one that asks whether to leave; the scene behind it is blurred.</summary>
    void OpenWindow()
    {
        player.Doing = "window over the level";
        var window = UIMainController.Instance.GetWindow<UIQuitMatch3Window>(UIConstants.WINDOW_QUIT_MATCH3)!;
        void Add(Frame frame) => slowestOpening = Math.Max(slowestOpening, frame.Cpu);
        // Ends the frame in which the window was looked up, so that only its opening is timed.
        Game.Step();
        player.Stepped += Add;
        // The cast throws if the level has another kind of logic, so the level that is drawn must
        // be one that collects.
        window.SetData(((CollectLevelLogic)SessionAssistant.logic!).GetMainTaskList()).OpenWindow();
        Game.Until(window.IsWindowCompletelyOpen, "the window doesn't open");
        player.Stepped -= Add;
        window.CloseWindow();
        Game.Until(window.IsWindowCompletelyClosed, "the window doesn't close");
    }

    /// <summary>From the closed clouds to the first picture of what they open on.</summary>
    Frame Switch(Action start)
    {
        card.Skips = true;
        start();
        Game.Until(() => UISceneLoadingScreen.Visible is { } screen && screen.IsWindowCompletelyOpen(), "the clouds don't close");
        // Drawing is on just for the measured stretch, as the first picture is part of its cost;
        // the step after the switch brings that picture in.
        card.Skips = false;
        Frame closed = Frame.SoFar;
        Game.Until(() => !SceneLoader.IsSwitching, "the switch doesn't end");
        Game.Step();
        Frame taken = Frame.SoFar - closed;
        // Stays on for the caller, so a level that is to be drawn has to turn it off again.
        card.Skips = true;
        Game.Until(() => SceneLoader.IsAtRest, "the clouds don't open");
        return taken;
    }

    /// <summary>
    /// Shifting by 20 gives whole MiB. The committed heap is that of the last collection, while the
    /// part in use is read now, without forcing one.
    /// </summary>
    void Tell() => Console.WriteLine($"  {player.Doing}: {Environment.WorkingSet >> 20} MiB, of them textures {card.Held >> 20}, " +
        $"heap {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} with {GC.GetTotalMemory(false) >> 20} in use; peak {Process.GetCurrentProcess().PeakWorkingSet64 >> 20}");
}
