using System.Linq;
using Match3Level;

namespace Brisvale.Game.Tests;

/// <summary>Somebody at the level editor, who has only a mouse.</summary>
sealed class Designer : IDisposable
{
    public const string Levels = "/player/leveldesign/mainlevels/";
    public const string BalanceFile = "/player/leveldesign/Match3Levels.xml";

    readonly LogWatch log = new();

    public Designer(IFileStore? disk = null)
    {
        App = new App(new Platform { Files = disk ?? new QuietFiles() }, seed: 3);
        CreatorFieldAssistant.currentLevel = -1;
        Scenes.Load(CreatorFieldAssistant.Scene);
        Step(2);
    }

    public App App { get; }

    public IFileStore Disk => App.Platform.Files;

    public List<string> Errors => log.Lines;

    public CreatorFieldAssistant Board => CreatorFieldAssistant.main;

    public UICreatorWindow Window => App.Find<UICreatorWindow>()!;

    /// <summary>Empty while the modal is closed.</summary>
    public string Message => Window.ModalWindow.Active ? Window.ModalDinamicText.Text : "";

    public CellData this[int x, int y] => Board.GetSlot(x, y)!.Data;

    public void Step(int frames = 1)
    {
        while (frames-- > 0) App.Step(HeadlessGame.Frame);
    }

    public void Until(Func<bool> holds, string otherwise)
    {
        for (var left = 6000; !holds(); left--, Step())
            if (left == 0)
                throw new TimeoutException($"{otherwise}; errors: [{log}]");
    }

    public void Press(string path) => Press(Window.Transform.Child(path) ?? throw new ArgumentException($"There is no {path}"));

    /// <summary>So quickly that the button is down and up again within one frame.</summary>
    public void Press(Transform part)
    {
        App.Input.Press(part.Host.FindUp<Canvas>()!.ToScreen(((UiRect)part).Center));
        App.Input.Release();
        Step();
    }

    /// <summary>Chooses a tool and clicks cells: "covers/box 1,0 1,0".</summary>
    public void Draw(params string[] strokes)
    {
        foreach (var words in strokes.Select(stroke => stroke.Split(' ')))
        {
            Press("page/tools/" + words[0]);
            foreach (var place in words[1..].Select(word => word.Split(',').Select(int.Parse).ToArray())) Press(Board.GetSlot(place[0], place[1])!.Transform);
        }
    }

    public NumberField Field(string path) => Window.Transform.Child("page/" + path)!.Host.Find<NumberField>()!;

    public void Enter(string path, int number)
    {
        Press(Field(path).Transform);
        foreach (var digit in $"{number}") Press($"pad/panel/{digit}");
        Press("pad/panel/ok");
    }

    /// <summary>Presses "load", "save" or "play", says yes to a question and closes the note that a saved level isn't finished.</summary>
    public void Do(string button, int level)
    {
        Enter("files/level", level);
        Press("page/files/" + button);
        if (Message.Contains('?')) Press("modal/panel/buttons/ok");
        if (!Message.StartsWith("Saved")) return;
        Step();
        Press("modal/panel/buttons/ok");
    }

    public void Dispose()
    {
        App.Dispose();
        log.Dispose();
    }
}
