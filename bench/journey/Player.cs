namespace Bench.Journey;

/// <summary>Plays the whole game and takes the time of each frame. What the player does after a frame counts as a part of it.</summary>
sealed class Player : StoryPlayer
{
    /// <summary>Milliseconds from which a frame is named.</summary>
    static readonly double TellFrom = double.Parse(Environment.GetEnvironmentVariable("BENCH_TELL") ?? "Infinity");

    readonly Card? card;
    Frame began = Frame.SoFar;

    public Player(Card? card, string? data = null) : base(new HeadlessGame
    {
        WatchesOpening = true,
        Graphics = card ?? (IGraphics)new QuietGraphics(),
        Disk = data is null ? new QuietFiles() : new DiskFiles(data),
    })
    {
        this.card = card;
        Game.OnStep = BetweenFrames;
    }

    /// <summary>A frame is over.</summary>
    public event Action<Frame>? Stepped;

    /// <summary>Names the slow frames.</summary>
    public string Doing { get; set; } = "start";

    /// <summary>In this frame a scene was asked for, or waited for its pictures.</summary>
    public bool LoadsScene { get; private set; }

    public static IEnumerable<Quest> Story => QuestSystem.Instance!.AllQuests.Values.Skip(1).Where(quest => quest.ActionsOnFinish != "");

    static UIBaseWindow? TopWindow => UIMainController.Instance.FindWindow(UIMainController.Instance.GetTopActiveWindowNameId());

    /// <summary>The scenes of its start and of its end.</summary>
    public void Watch(Quest quest)
    {
        Doing = quest.Id;
        Watch(() => quest.Start());
        if (quest.Status != Quest.State.Complete) Watch(() => quest.Complete());
    }

    void Watch(Action begin)
    {
        LoadsScene = true;
        begin();
        SitThrough(skip: false);
    }

    void BetweenFrames()
    {
        Frame frame = Frame.SoFar - began;
        if (frame.Cpu >= TellFrom) Tell(frame);
        card?.Show();
        Stepped?.Invoke(frame);
        LoadsScene = ActionManager.IsPlaying && !ActionManager.Instance!.IsLoaded;
        began = Frame.SoFar;
    }

    // The times are those of the system's monotonic clock, to find the frame in a profile.
    void Tell(Frame frame) => Console.WriteLine(
        $"  {began.Wall / 1000:f4}-{(began.Wall + frame.Wall) / 1000:f4} {Doing}{(LoadsScene ? " (loading)" : "")}, {(UIMainController.HasInstance ? TopWindow?.nameId : "")}: " +
        $"{frame}, new textures:{card?.Newest}");
}
