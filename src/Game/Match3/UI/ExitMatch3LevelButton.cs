using Brisvale.Game;

namespace Match3Engine;

/// <summary>Leaves the level; for a button of any window.</summary>
public sealed class ExitMatch3LevelButton : Behaviour
{
    public void ExitLevel()
    {
        if (GameController.Instance is { } game) game.QuitMatch3Level();
    }
}
