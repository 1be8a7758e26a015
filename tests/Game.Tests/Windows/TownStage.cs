using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The whole game from the town on, played by its buttons.</summary>
sealed class TownStage : IDisposable
{
    public TownStage(int level = 1)
    {
        Player = new TestPlayer();
        Player.Progress.Match3Level = Player.Progress.MaxMatch3Level = level;
        Open();
    }

    public TestPlayer Player { get; }

    public GameController Game => Player.Game;

    public CollectLevelLogic Level => (CollectLevelLogic)SessionAssistant.logic!;

    /// <summary>Closes the game in the ordinary way and starts it again.</summary>
    public void Restart()
    {
        Player.Restart();
        Open();
    }

    /// <summary>The game ends without a word, and is started again.</summary>
    public void Crash()
    {
        Player.Crash();
        Open();
    }

    public T Window<T>(string name) where T : UIBaseWindow => UIMainController.Instance.GetWindow<T>(name)!;

    /// <summary>Lets time pass until the window is open.</summary>
    public T Await<T>(string name, float seconds = 10) where T : UIBaseWindow
    {
        var window = Window<T>(name);
        for (var i = 0; i < seconds * 60 && !window.IsWindowCompletelyOpen(); i++) Step();
        Assert.True(window.IsWindowCompletelyOpen(), $"{name} doesn't open");
        return window;
    }

    public void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) Step();
    }

    /// <summary>Presses what lies under the middle of that part of the window.</summary>
    public void Press(UIBaseWindow window, string path) => Press((UiRect)window.Transform.Child(path)!);

    public void Press(UiRect button)
    {
        var input = App.Current.Input;
        input.Press(UIMainController.Instance.canvasScaler.ToScreen(button.Center));
        Player.Step();
        input.Release();
        Player.Step();
    }

    public void Escape()
    {
        App.Current.Input.Key(Key.Escape);
        Player.Step();
    }

    /// <summary>Waits for the town and asks for the next level, as the HUD's play button does.</summary>
    public UIMatch3TaskWindow AskForLevel()
    {
        for (var i = 0; i < 600 && (SceneLoader.IsInLevel || !SceneLoader.IsAtRest); i++) Step();
        if (!UIMainController.Instance.IsWindowVisible("TasksForLevel")) UIGameWindow.Current!.OnStartMatch3ButtonClick();
        return Await<UIMatch3TaskWindow>("TasksForLevel");
    }

    /// <summary>Goes into the next level, up to the player's first move.</summary>
    public void EnterLevel()
    {
        Press(AskForLevel(), "panel/play");
        AwaitMoves();
    }

    /// <summary>Lets the level begin.</summary>
    public void AwaitMoves()
    {
        for (var i = 0; i < 1800 && !(SceneLoader.IsInLevel && SessionAssistant.main != null && SessionAssistant.main.enableUserMoveRound); i++) Step();

        Assert.True(SessionAssistant.main!.enableUserMoveRound, "the level doesn't begin");
    }

    /// <summary>The moves run out.</summary>
    public UIOutOfMovesWindow LoseLevel()
    {
        Level.MovesCount = 0;
        return Await<UIOutOfMovesWindow>("OutOfMoves");
    }

    public UILevelCompleteWindow WinLevel()
    {
        ReachGoals();
        return Await<UILevelCompleteWindow>("LevelComplete", seconds: 60);
    }

    public void ReachGoals()
    {
        Level.MovesCount = 0;
        foreach (var task in Level.GetMainTaskList()) task.Need = task.Collected;
    }

    public void Dispose() => Player.Dispose();

    /// <summary>A player who doesn't read: what is said, and the list of goals, goes as soon as it comes.</summary>
    void Step()
    {
        foreach (var name in (ReadOnlySpan<string>)["CharacterDialogue", "TaskPanel"])
            if (UIMainController.Instance.GetWindow(name) is { } window && window.IsWindowCompletelyOpen())
                window.TryCloseWindowByEscapeButton();
        Player.Step();
    }

    void Open()
    {
        Scenes.Load(SceneLoader.Town);
        Player.Step(2);
    }
}
