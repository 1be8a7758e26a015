/*
 * Checks an Inspector against a headless game that has already entered the town. Each test then
 * causes faults or lets time pass, and reads the inspector's count, its written output or the
 * exception it throws. The constructor enters the town before it makes the inspector, and Dispose
 * ends the inspector before the game.
 */
using System.IO;
using Brisvale.Builder.Walking;
using Brisvale.Game;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>The walk itself is too long for a test; these show that it notices what it is there to find.</summary>
public sealed class WalkTests : IDisposable
{
    readonly StringWriter output = new();
    readonly HeadlessGame game = new();
    readonly Inspector inspector;

    public WalkTests()
    {
        game.EnterTown();
        inspector = new Inspector(output, trace: false);
    }

    public void Dispose()
    {
        inspector.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Errors_missing_texts_and_missing_pictures_are_told_once_with_their_place()
    {
        // The repeated error counts once and the plain information not at all: 1 error + 1 text +
        // 1 picture = 3.
        Log.Error("it broke");
        Log.Error("it broke");
        Log.Info("all is well");
        Language.Get("NoSuchText", Constants.LOCALIZATION_SHEET_COMMON);
        Assets.Load<Sprite>("no/such/picture");

        Assert.Equal(3, inspector.Faults);
        Assert.All(["chapter training, day 1", "NoSuchText", "no/such/picture"], part => Assert.Contains(part, output.ToString()));
    }

    [Fact]
    public void A_minute_without_progress_ends_the_walk()
    {
        // 1 + 59 = 60 still passes. The coin counts as progress, so another 1 + 59 pass too, and
        // the next call is too much.
        inspector.Watch(1);
        inspector.Watch(59);
        game.Game.AddCurrency(1, SoftCurrencyType.Coins, ignoreSave: true);
        inspector.Watch(1);
        inspector.Watch(59);

        Assert.Throws<Stuck>(() => inspector.Watch(2));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_kill_shows_a_gain_that_was_not_saved(bool isUnsaved, int faults)
    {
        var crashes = new Crashes(game, inspector, new Random(1));
        game.Game.AddCurrency(7, SoftCurrencyType.Coins, ignoreSave: isUnsaved);

        crashes.Recover(game.EnterTown);

        Assert.True(inspector.Faults == faults, output.ToString());
    }
}
