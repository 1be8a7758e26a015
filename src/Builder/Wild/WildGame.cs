using System.IO;
using Brisvale.Builder.Walking;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>One game of a wild player. Its seed repeats it exactly.</summary>
sealed partial class WildGame : IDisposable
{
    const float FrameTime = 1f / 30;

    /// <summary>Seconds that a step waits for something to do.</summary>
    const float Patience = 5;

    /// <summary>Seconds until the town has to be there, after a press on Play and without the windows that ask something.</summary>
    const float LongestStart = 10;

    /// <summary>Seconds in which the player can get out of everything, and those after which nothing more comes up.</summary>
    const float LongestWayHome = 180, Quiet = 5;

    /// <summary>The share of steps at which the player presses anything.</summary>
    const double Whim = 0.35;

    /// <summary>The saves to begin from are older.</summary>
    static readonly DateTime FirstDay = new(2027, 1, 1, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>Where players begin; the first one has no save.</summary>
    static readonly string[] Beginnings = ["", "mid-game", "all-areas-open"];

    readonly WildOptions options;
    readonly Random chance;

    /// <summary>Of their own, so that a game is the same up to the first of them.</summary>
    readonly Random badDays;

    readonly World world;
    readonly Line line;
    readonly HeadlessGame game;
    readonly Inspector inspector;
    readonly Hand hand;
    readonly Walker walker;
    readonly Whims whims;
    readonly Crashes crashes;
    readonly Ledger ledger;
    readonly string beginning;
    readonly bool hasServer;
    int step;
    bool isSafe, isSaveLaid;

    public WildGame(int seed, WildOptions options, TextWriter output)
    {
        this.options = options;
        (chance, badDays) = (new Random(seed), new Random(~seed));
        beginning = Beginnings[chance.Next(Beginnings.Length)];
        hasServer = chance.Next(3) > 0;
        world = new World(options.Content, FirstDay.AddDays(chance.Next(365)).AddMinutes(chance.Next(24 * 60)));
        line = new Line(world);
        game = new HeadlessGame
        {
            Seed = seed,
            FrameTime = FrameTime,
            TutorialMode = chance.Next(2) == 0 ? TutorialMode.On : TutorialMode.Off,
            Utc = world.Now,
            LocalOffset = TimeSpan.FromMinutes(chance.Next(-16, 20) * 30),
            Http = line,
            Disk = device.Disk,
            OnStart = Begin,
            OnStep = BeforeFrame,
        };
        inspector = new Inspector(output, options.Trace) { When = () => $"seed {seed}, step {step}", HearsWarnings = false, Expects = StubbornDisk.Answer };
        hand = new Hand(game, inspector);
        walker = new Walker(game, hand, inspector, new Diary(TextWriter.Null), chance) { IsRestless = true };
        whims = new Whims(hand, chance);
        ledger = new Ledger(game, inspector) { Today = () => hasServer ? world.Now : game.Utc };
        inspector.BeforeDeed = ledger.Look;
        (line.Reached, line.Flooded) = (ledger.Hear, path => inspector.Fault($"the game asks for {path} again and again"));
        crashes = new Crashes(game, inspector, chance) { Pause = (60, 200), LeavesOut = IsBooked };
    }

    public void Dispose()
    {
        line.Trouble = Trouble.NoNetwork;
        game.Dispose();
        ledger.Dispose();
        inspector.Dispose();
        world.Dispose();
    }

    /// <summary>True when nothing was wrong.</summary>
    public bool Play()
    {
        try
        {
            Launch();
            // After a fault, everything that follows from it would be one, too.
            for (step = 1; step <= options.Steps && inspector.Faults == 0; step++) TakeStep();
            if (inspector.Faults == 0) EndWell();
        }
        catch (Exception e) when (e is Stuck or TimeoutException)
        {
            inspector.Fault(e.Message);
        }

        return inspector.Faults == 0;
    }

    /// <summary>With a sound line and a right clock all that is owed has to come: the thanks for a late purchase at one start, and the welcome at the next.</summary>
    void EndWell()
    {
        isSafe = true;
        line.Trouble = Trouble.None;
        SetClock(world.Now);
        for (var starts = 0; starts < 2; starts++)
        {
            Restart("close", game.Close);
            GoHome();
        }

        ledger.Close();
    }

    void Begin()
    {
        if (hasServer) ResourceManager.GetGeneralSettings().SetBaseURL(world.Address);
        if (isSaveLaid || beginning == "") return;
        isSaveLaid = true;
        GlobalStorageController.Instance.LocalStorage.SaveUserProgress(SaveUserData.Parse(SaveSnapshots.Find(beginning)!.Text)!);
    }

    void TakeStep()
    {
        try
        {
            crashes.Look();
            if (!ActionManager.IsPlaying && !game.Game.IsResetPending) takeoversSeen = ledger.Takeovers;
            ledger.CountStars();
            if (App.Current.QuitAsked) Restart("close", game.Close);
            else if (chance.NextDouble() < Misfortune) Suffer();
            else if (badDays.NextDouble() < StubbornDays) MeetStubbornDisk();
            else if (MeetsServer()) { }
            else if (chance.NextDouble() < Whim) whims.PressAnything();
            else Act();
        }
        catch (Crashes.Now)
        {
            Restart("kill", game.Kill);
        }
    }

    /// <summary>What a player with a plan does next.</summary>
    void Act()
    {
        var deeds = inspector.Deeds;
        var until = inspector.Seconds + Patience;
        while (inspector.Deeds == deeds && inspector.Seconds < until && !App.Current.QuitAsked) walker.Turn();
    }

    void GoHome()
    {
        double began = inspector.Seconds, calmSince = began;
        while (inspector.Seconds < calmSince + Quiet)
        {
            if (MeetsServer() || walker.GoHome()) calmSince = inspector.Seconds;
            else game.Step();
            if (inspector.Seconds > began + LongestWayHome) throw new Stuck($"the player can't get out of \"{Inspector.TopWindow}\"");
        }
    }

    void BeforeFrame()
    {
        // So that what follows from a save comes in the same frame every time.
        Files.Has(Files.Persistent);
        // The walker lets time pass by itself where it has nothing to do.
        world.Now = game.Utc - clockError;
        ledger.Look();
        inspector.Watch(FrameTime);
        crashes.Follow();
        if (!isSafe) crashes.Strike(FrameTime);
    }
}
