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

    protected void AssertNoErrors() => Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
}
