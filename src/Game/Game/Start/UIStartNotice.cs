namespace Brisvale.Game;

/// <summary>Tells in place of the title why the game can't begin. It ends with its button or a key.</summary>
public sealed class UIStartNotice : Behaviour
{
    const string Scene = "StartNotice";

    /// <summary>Seconds after which a second game ends by itself.</summary>
    const float SecondGame = 10;

    static Func<string> notice = () => "";
    static bool isOfSecondGame;

    // Set by the template.
    public Label text;

    public static bool IsShown => Scenes.Active.Name == Scene;

    /// <summary>Another game runs on the same folder.</summary>
    public static void TellOfSecondGame() => Tell(() => RewardTexts.Get("AlreadyRunning.Text"), secondGame: true);

    /// <summary>The path of what keeps the game from beginning with the files of that disk, and what tells of it; null when it can begin.</summary>
    public static (string Path, Action Tell)? Find(IFileStore disk)
    {
        if (PlayerFiles.FinishRemoval(disk) is { } stayed) return (stayed, () => Tell(() => RewardTexts.Get("RemovedFile.Text", Markup.Escape(stayed))));
        if (PlayerFiles.FindClosed(disk) is { } closed) return (closed, () => Tell(() => RewardTexts.Get("ClosedFile.Text", Markup.Escape(closed))));
        return null;
    }

    public void Quit() => Device.Quit();

    protected override void OnCreate() => text.Text = notice();

    protected override void OnTick()
    {
        if (isOfSecondGame && Clock.RealNow > SecondGame || Keys.Down(Key.Escape) || Keys.Down(Key.Enter)) Quit();
    }

    static void Tell(Func<string> what, bool secondGame = false)
    {
        (notice, isOfSecondGame) = (what, secondGame);
        Scenes.Load(Scene);
    }
}
