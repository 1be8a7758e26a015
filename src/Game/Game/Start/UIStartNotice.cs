namespace Brisvale.Game;

/// <summary>Tells in place of the title why the game can't begin. It ends with its button or a key.</summary>
public sealed class UIStartNotice : Behaviour
{
    const string Scene = "StartNotice";

    /// <summary>Seconds after which a second game ends by itself.</summary>
    const float SecondGame = 10;

    static string key = "", file = "";

    // Set by the template.
    public Label text;

    public static bool IsShown => Scenes.Active.Name == Scene;

    /// <summary>Another game runs on the same folder.</summary>
    public static void TellOfSecondGame() => Tell("AlreadyRunning.Text", "");

    /// <summary>The path of what keeps the game from beginning with the files of that disk, and what tells of it; null when it can begin.</summary>
    public static (string Path, Action Tell)? Find(IFileStore disk)
    {
        if (PlayerFiles.FinishRemoval(disk) is { } stayed) return (stayed, () => Tell("RemovedFile.Text", stayed));
        if (PlayerFiles.FindClosed(disk) is { } closed) return (closed, () => Tell("ClosedFile.Text", closed));
        return null;
    }

    public void Quit() => Device.Quit();

    protected override void OnCreate() => text.Text = string.Format(Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON), Markup.Escape(file));

    protected override void OnTick()
    {
        if (file == "" && Clock.RealNow > SecondGame || Keys.Down(Key.Escape) || Keys.Down(Key.Enter)) Quit();
    }

    static void Tell(string what, string path)
    {
        (key, file) = (what, path);
        Scenes.Load(Scene);
    }
}
