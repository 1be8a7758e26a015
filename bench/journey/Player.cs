namespace Bench.Journey;

/// <summary>Plays the whole game and answers every window. What a player does between two frames counts for the next one.</summary>
sealed class Player
{
    /// <summary>Milliseconds from which a frame is named.</summary>
    static readonly double TellFrom = double.Parse(Environment.GetEnvironmentVariable("BENCH_TELL") ?? "Infinity");

    readonly Card? card;
    Frame began = Frame.SoFar;

    public Player(Card? card, string? data = null)
    {
        this.card = card;
        Game = new HeadlessGame
        {
            WatchesOpening = true,
            Graphics = card ?? (IGraphics)new QuietGraphics(),
            Disk = data is null ? new QuietFiles() : new DiskFiles(data),
            OnStep = BetweenFrames,
        };
    }

    /// <summary>A frame is over.</summary>
    public event Action<Frame>? Stepped;

    public HeadlessGame Game { get; }

    /// <summary>Names the slow frames.</summary>
    public string Doing { get; set; } = "start";

    /// <summary>In this frame a scene was asked for.</summary>
    public bool BeganScene { get; private set; }

    public static IEnumerable<Quest> Story => QuestSystem.Instance!.AllQuests.Values.Skip(1).Where(quest => quest.ActionsOnFinish != "");

    static UIBaseWindow? TopWindow => UIMainController.Instance.FindWindow(UIMainController.Instance.GetTopActiveWindowNameId());

    public void OpenAllAreas()
    {
        Game.Progress.MaxMatch3Level = Game.Progress.Match3Level = 130;
        AreaController.Instance!.ResetArea();
    }

    public void Do(Quest quest, bool skip)
    {
        Doing = quest.Id;
        BeganScene = true;
        quest.Start();
        SitThrough(skip);
        if (quest.Status == Quest.State.Complete) return;
        BeganScene = true;
        quest.Complete();
        SitThrough(skip);
    }

    /// <summary>To the end of what plays, and of the windows that it leaves open.</summary>
    public void SitThrough(bool skip) => Game.Until(() => !Respond(skip) && !ActionManager.IsPlaying, "the scene doesn't end", seconds: 600);

    /// <summary>False when nothing is open.</summary>
    public bool Respond(bool skip)
    {
        switch (TopWindow)
        {
            case null or UIGameWindow:
                return false;
            case UICharacterDialogueWindow dialogue:
                if (skip) dialogue.OnSkipButtonClick();
                if (dialogue.WaitsForAccept) dialogue.AcceptButtonClick();
                break;
            case UICustomizeBuildingWindow looks when looks.IsWindowCompletelyOpen():
                looks.SelectBuildingSkin(1);
                looks.OnAcceptButtonClick();
                break;
            case UISceneLoadingScreen:
                break;
            case var window when window.IsWindowCompletelyOpen():
                window.TryCloseWindowByEscapeButton();
                if (window.IsWindowVisible()) window.CloseWindow();
                break;
        }

        return true;
    }

    void BetweenFrames()
    {
        Frame frame = Frame.SoFar - began;
        if (frame.Cpu >= TellFrom) Tell(frame);
        Stepped?.Invoke(frame);
        BeganScene = false;
        card?.Show();
        began = Frame.SoFar;
    }

    // The times are those of the system's monotonic clock, to find the frame in a profile.
    void Tell(Frame frame) => Console.WriteLine(
        $"  {began.Wall / 1000:f4}-{(began.Wall + frame.Wall) / 1000:f4} {Doing}{(BeganScene ? " (loading)" : "")}, {(UIMainController.HasInstance ? TopWindow?.nameId : "")}: " +
        $"{frame}, new textures:{card?.Newest}");
}
