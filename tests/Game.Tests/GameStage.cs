/*
 * Gives each test a whole headless game, with short ways to its HUD, windows and coins, and ends
 * the game after the test. ComeFromLevel plays a visit to a level without any moves.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>For a class whose every test plays the whole game.</summary>
public abstract class GameStage : IDisposable
{
    protected HeadlessGame game = new();

    protected static UIGameWindow Hud => UIGameWindow.Current!;

    protected static UIMainController Windows => UIMainController.Instance;

    protected int Coins => game.Game.GetCoins();

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The message lists the errors, so a failed test tells what went wrong.
    /// </summary>
    protected void AssertNoErrors() => Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));

    protected void ComeFromLevel(LevelOutcome outcome)
    {
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        // The outcome is set while the level is still loaded, and only then is the level left.
        // Each change of scene is waited for, so the caller goes on in the town.
        LevelTry.Current!.End(outcome);
        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "no town");
    }
}
