using Match3Engine;
using Match3Level;

namespace Brisvale.Game.Tests;

/// <summary>The scene of a level as the player sees it, in a window of any size.</summary>
sealed class LevelStage : IDisposable
{
    const float Frame = 1 / 60f;

    readonly QuietGraphics window = new();
    readonly App app;

    /// <param name="level">Of the main series; 0 is a game without a player, at the first level.</param>
    /// <param name="tutorials">Whether the level plays its lesson.</param>
    /// <param name="seed">Of the fruit that falls in.</param>
    public LevelStage(int level = 0, TutorialMode tutorials = TutorialMode.Off, int seed = 3)
    {
        app = new App(new Platform { Graphics = window }, seed);
        Tutorials.Mode = tutorials;
        if (level > 0)
        {
            Game = GameController.CreateInstance(dontDestroyOnLoad: true);
            Step();
            Game.GetProgress().Match3Level = Game.GetProgress().MaxMatch3Level = level;
        }

        Scenes.Load(SceneLoader.Level);
        Step();
    }

    public GameController? Game { get; }

    public static HUDController Hud => HUDController.Instance!;

    public Vector2 Window
    {
        set => window.Screen = value;
    }

    public static bool IsOpen(string window) => UIMainController.Instance.GetWindow(window)!.IsWindowVisible();

    public void Step() => app.Step(Frame);

    public void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds / Frame); i++) Step();
    }

    public void Press(Key key)
    {
        app.Input.Key(key);
        Step();
    }

    /// <summary>A click on the middle of something.</summary>
    public void Click(SceneObject x)
    {
        var canvas = x.FindUp<Canvas>()!;
        app.Input.Press(canvas.ToScreen(((UiRect)x.Transform).Center));
        Step();
        app.Input.Release();
        Step();
    }

    public void LoseFocus()
    {
        app.Focus(false);
        Step();
    }

    public void Do(TutorialInput input) => input.Perform(app, Step);

    /// <summary>Until the player can move.</summary>
    public void Begin()
    {
        for (var i = 0; i < 60 && !SessionAssistant.main.enableUserMoveRound; i++)
        {
            Press(Key.Escape);
            Play(0.2f);
        }
    }

    /// <summary>Another board, of that many columns.</summary>
    public void SetColumns(int columns)
    {
        var level = new FieldData { LevelId = "test" };
        for (var y = 0; y < 9; y++)
        {
            var line = new LineData();
            for (var x = 0; x < columns; x++) line.cells.Add(new CellData { exists = true });
            level.lines.Add(line);
        }

        FieldAssistant.main.CreateField(new Field(level.width, level.height), level);
    }

    public void Dispose() => app.Dispose();
}
