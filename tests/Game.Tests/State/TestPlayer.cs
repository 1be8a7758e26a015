using Brisvale.Engine.Tests;

namespace Brisvale.Game.Tests;

/// <summary>A player with a disk and a clock, whose game can be closed and started again.</summary>
sealed class TestPlayer : ITimeSource, IDisposable
{
    public const string SaveFile = "/player/data.json";

    App app = null!;

    public TestPlayer(bool start = true)
    {
        if (start) Start();
    }

    public FragileFiles Disk { get; } = new();

    public GameController Game { get; private set; } = null!;

    public StorageController Storage => StorageController.Instance!;

    public ProgressData Progress => Storage.Progress;

    public DateTime Utc { get; private set; } = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeSpan LocalOffset => TimeSpan.Zero;

    public int Now => DateTimeUtils.GetCurrentTime();

    public void Start(bool firstFrame = true)
    {
        app = new App(new Platform { Files = Disk, Time = this });
        Game = GameController.CreateInstance(dontDestroyOnLoad: true);
        if (firstFrame) Step();
    }

    /// <summary>Closes the window and starts the game again, that many seconds later.</summary>
    public void Restart(int seconds = 0)
    {
        app.Quit();
        Wait(seconds);
        Start();
    }

    /// <summary>The game is gone from one moment to the next.</summary>
    public void Crash()
    {
        Files.Has(SaveFile);
        app.Dispose();
        Start();
    }

    public void Pause(int seconds)
    {
        app.Pause(true);
        Wait(seconds);
        app.Pause(false);
    }

    public void Wait(int seconds) => Utc = Utc.AddSeconds(seconds);

    public void Step(int frames = 1)
    {
        while (frames-- > 0) app.Step(1f / 60);
    }

    public void Dispose() => app.Dispose();
}
