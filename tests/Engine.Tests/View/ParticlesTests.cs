/*
 * Checks when bursts appear, when an effect counts as finished, and that particles take nothing
 * from the random numbers of the rules. Puff builds an effect of half a second with 8 particles at
 * the start and 3 more at 0.2 seconds, but leaves starting it to the test. Play moves the app on
 * in frames of a sixtieth of a second.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class ParticlesTests
{
    static Particles Puff()
    {
        var puff = new SceneObject("puff").Add<Particles>();
        (puff.Duration, puff.Speed) = (0.5f, new Spread(1, 2));
        puff.Bursts.Add(new Burst(0, 8));
        puff.Bursts.Add(new Burst(0.2f, 3));
        return puff;
    }

    static void Play(App app, float seconds)
    {
        // Rounded, because a product that falls just short of a whole number would otherwise lose
        // a frame.
        for (var i = 0; i < (int)MathF.Round(seconds * 60); i++) app.Step(1 / 60f);
    }

    [Fact]
    public void Bursts_come_in_time_and_the_last_particle_ends_the_effect()
    {
        using var app = App.Headless();
        Particles puff = Puff();
        Play(app, 0.1f);
        Assert.Equal(0, puff.Count);

        puff.Play();
        Play(app, 0.1f);
        Assert.Equal(8, puff.Count);
        Play(app, 0.2f);
        Assert.Equal(11, puff.Count);
        Play(app, 0.5f);
        // After 0.8 seconds the duration is over, but particles still fly, so the effect goes on
        // playing until the last is gone.
        Assert.False(puff.Emitting);
        Assert.True(puff.Playing);
        Play(app, 0.6f);
        Assert.False(puff.Playing);
    }

    [Fact]
    public void Stop_lets_fade_what_flies_and_switching_off_clears_it()
    {
        using var app = App.Headless();
        Particles puff = Puff();
        // With looping on, only Stop can end the emission. It comes before the burst at 0.2
        // seconds, so the count stays at 8 instead of 11.
        puff.Loop = true;
        puff.Play();
        Play(app, 0.1f);
        puff.Stop();
        Play(app, 0.3f);
        Assert.Equal(8, puff.Count);

        puff.Host.SetActive(false);
        puff.Host.SetActive(true);
        Assert.Equal(0, puff.Count);
    }

    [Fact]
    public void Particles_leave_the_rules_chance_alone()
    {
        using var app = App.Headless();
        Rand.Seed = 5;
        var first = Rand.Unit();
        Rand.Seed = 5;
        Puff().Play();
        Play(app, 1);
        Assert.Equal(first, Rand.Unit());
    }
}
