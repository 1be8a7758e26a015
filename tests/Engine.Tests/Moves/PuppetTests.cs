/*
 * Plays queued motions on a Puppet and records the names that its Completed callbacks report. The
 * constructor gives it two bones and two motions, wave of 0.5 s and breathe of 0.2 s, and adds the
 * recorder told; the tests queue motions, step frames and compare names and order. Two tests load
 * puppet data from the assets instead, to check its size and that playing it allocates nothing.
 */
using System.Xml.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class PuppetTests : IDisposable
{
    const float Frame = 1f / 60;

    readonly App app = App.Headless(seed: 7);
    readonly Puppet puppet = new SceneObject("puppet").Add<Puppet>();
    readonly List<string> told = [];

    public PuppetTests()
    {
        var errors = new List<ContentError>();
        puppet.Data = PuppetData.Read("test", XElement.Parse("""
            <PuppetData>
              <bone name="hip" at="0 60" />
              <bone name="arm" parent="hip" at="40 0" angle="90" />
              <anim name="wave" length="0.5"><bone name="arm" angle="0 0; 0.5 90" /></anim>
              <anim name="breathe" length="0.2"><bone name="hip" move="0 0 0; 0.1 0 10; 0.2 0 0" /></anim>
            </PuppetData>
            """), errors);
        Assert.Empty(errors);
        puppet.Completed.Add(told.Add);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void Motions_follow_each_other_and_a_loop_ends_with_its_round()
    {
        // The first wave waits 0.1 s and ends at 0.6. Breathe has something queued behind it, so
        // it stops after one round, at 0.8. The last wave's delay counts from there: it begins at
        // 1.0, and until then Current is null.
        puppet.Queue("wave", delay: 0.1f);
        puppet.Queue("breathe", loop: true);
        puppet.Queue("wave", delay: 0.2f);
        Play(0.55f);
        Assert.Equal(("wave", 0), (puppet.Current, told.Count));
        Play(0.1f);
        Assert.Equal(["wave"], told);
        Assert.Equal("breathe", puppet.Current);
        Play(0.2f);
        Assert.Equal(["wave", "breathe"], told);
        Assert.Null(puppet.Current);
        Play(0.2f);
        Assert.Equal("wave", puppet.Current);
        Play(1);
        Assert.Equal(["wave", "breathe", "wave"], told);
    }

    [Fact]
    public void A_loop_with_nothing_behind_it_tells_every_round()
    {
        puppet.Queue("breathe", loop: true);
        // 1.05 s hold five whole rounds of 0.2 s. The single step of 0.4 s that follows brings the
        // time to 1.45 s, so it must report two rounds at once.
        Play(1.05f);
        Assert.Equal(5, told.Count);
        app.Step(0.4f);
        Assert.Equal(7, told.Count);
    }

    [Fact]
    public void A_story_that_waits_for_an_unknown_motion_goes_on()
    {
        // The puppet has no such motion, but must still report it as completed, even as a loop;
        // otherwise wave would never get its turn.
        puppet.Queue("dance", loop: true);
        puppet.Queue("wave");
        Play(0.6f);
        Assert.Equal(["dance", "wave"], told);
    }

    [Fact]
    public void Callbacks_of_an_old_list_are_gone_with_it()
    {
        puppet.Queue("wave");
        Play(0.3f);
        // Wave is in the middle here. Neither its end nor the old handler may be heard of again.
        puppet.Completed.Clear();
        puppet.Clear();
        puppet.Completed.Add(name => told.Add("new " + name));
        puppet.Queue("breathe");
        Play(1);
        Assert.Equal(["new breathe"], told);
    }

    [Fact]
    public void A_handler_may_begin_a_new_list()
    {
        puppet.Completed.Add(name =>
        {
            // Runs after told.Add, so the count includes the motion that just ended: at 1 and 2
            // breathe is queued anew, at 3 nothing more is.
            if (told.Count > 2) return;
            puppet.Clear();
            puppet.Queue("breathe");
        });
        puppet.Queue("wave");
        Play(2);
        Assert.Equal(["wave", "breathe", "breathe"], told);
    }

    [Theory]
    [InlineData("MapBox", "Box", "animation", 1.3f)]
    [InlineData("Hammer", "", "After_buying", 1.5f)]
    [InlineData("StoneGolem", "Stone statue2", "Waiting-Breathe", 1)]
    [InlineData("Winner", "2win-hard", "KEEPER-WIN0", 6.2f)]
    public void The_puppets_of_the_game_have_their_size(string name, string skin, string motion, float size)
    {
        puppet.Data = Assets.Load<PuppetData>(name);
        if (skin.Length > 0) puppet.SetSkin(skin);
        puppet.Queue(motion);
        // Some parts grow out of nothing.
        Play(0.3f);
        Assert.Equal(motion, puppet.Current);
        var area = puppet.Area;
        // The range is wide because the motion changes the outline: a size of 1.3 allows 0.975 to
        // 2.47.
        Assert.InRange(MathF.Max(area.Width, area.Height), size * 0.75f, size * 1.9f);
    }

    [Fact]
    public void A_playing_puppet_allocates_nothing()
    {
        puppet.Data = Assets.Load<PuppetData>("Winner");
        puppet.SetSkin("1win-normal");
        puppet.Queue("KEEPER-WIN2-cycle", loop: true);
        // Ten frames first, so that whatever is created on first use isn't counted.
        Look(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Look(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Look(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                app.Step(Frame);
                _ = puppet.Area;
            }
        }
    }

    void Play(float seconds)
    {
        // Rounded, since a quotient such as 0.1 / Frame may miss the whole number 6 by a float
        // error.
        for (var i = 0; i < MathF.Round(seconds / Frame); i++) app.Step(Frame);
    }
}
