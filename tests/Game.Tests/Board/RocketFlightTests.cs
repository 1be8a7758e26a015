/*
 * Flies two kinds of rocket over a tiny board and compares the time that FlyTo returns with what
 * has happened after so many frames. Both tests get the rocket from ContentAssistant, initialize
 * it before FlyTo, and then let the board play.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class RocketFlightTests
{
    /// <summary>Half a second of start, then the flight: at least one second and at most three.</summary>
    [Theory]
    [InlineData(2, 0, 1.5f)]
    [InlineData(0, 20, 2.5f)]
    [InlineData(-50, 0, 3.5f)]
    public void A_dragon_rocket_flies_to_its_target_in_time(float x, float y, float seconds)
    {
        using var board = new TestBoard("r g");
        var rocket = ContentAssistant.main.GetItem<DragonRocketFly>("DragonRocketFly", Vector3.Zero);
        rocket.Initialize(3);
        // The expected times are 0.5 plus 1, 2 and 3 seconds: distance 2 meets the lower limit, 50
        // the upper one, and 20 lies between.
        Assert.Equal(seconds, rocket.FlyTo(new Vector3(x, y, 0), Vector3.One, 1), 3);
        board.Play(seconds + 0.1f);
        Assert.True(Vector3.Distance(new Vector3(x, y, 0), rocket.Transform.Position) < 0.001f);
        Assert.False(rocket.Fire.Emitting);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_firework_rocket_bursts_on_arrival_and_is_gone()
    {
        using var board = new TestBoard("r g");
        var rocket = ContentAssistant.main.GetItem<RocketFlyAnimation>("Rocket", Vector3.Zero);
        rocket.Initialize();
        var hit = rocket.FlyTo(new Vector3(3, -4, 0), Vector3.One, 1);
        Assert.InRange(hit, 0.775f, 0.8f);
        // These 33 frames end before the returned hit time of at least 0.775, yet the rocket has
        // already arrived and burst.
        board.Play(0.55f);
        Assert.True(Vector3.Distance(new Vector3(3, -4, 0), rocket.Transform.Position) < 0.001f);
        Assert.True(rocket.ExplosionParticle.Host.ActiveInScene && !rocket.body.Active);
        board.Play(1.5f);
        // The variable still holds its object; the comparison is true because the engine counts a
        // destroyed object as null.
        Assert.True(rocket == null);
        Assert.Empty(board.Errors);
    }
}
