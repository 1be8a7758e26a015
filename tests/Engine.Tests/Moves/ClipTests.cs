/*
 * Plays clips written as XML on a small tree, "chip" with a child "art", and checks the values
 * they set, the events they call and the moment they end. ClipPlayer and Listener sit on the chip:
 * the player moves the art by its path, and events reach Listener.Told by name. Time passes only
 * through Play, which steps the app in frames of 1/60 s. The constructor builds the same three
 * clips for each test.
 */
using System.Xml.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class ClipTests : IDisposable
{
    const float Frame = 1f / 60;

    readonly App app = App.Headless(seed: 7);
    readonly Listener chip = new SceneObject("chip").Add<Listener>();
    readonly Transform art;
    readonly ClipPlayer clips;
    /// <summary>
    /// Taken before the test and compared in Dispose, so an error that is merely logged fails the
    /// test as well.
    /// </summary>
    readonly int errors = Log.Errors;

    public ClipTests()
    {
        // The name has to stay "art", because the tracks find their part by it.
        art = new SceneObject("art", chip.Transform).Transform;
        clips = chip.Host.Add<ClipPlayer>();
        clips.clips.AddRange(
        [
            Read("""<Clip name="Idle" length="1" wrap="Loop" />"""),
            Read("""
                <Clip name="Crush" length="0.4" wrap="Once">
                  <event time="0.4" call="Told" text="crushed" />
                  <event time="0.1" call="Told" text="cracked" />
                  <track path="art" of="position.y" keys="0 0; 0.1 0.5; 0.4 2" relative="true" />
                  <track path="art" of="angle" keys="0 0; 0.4 90" />
                </Clip>
                """),
            Read("""
                <Clip name="Blink" length="0.1" wrap="Loop">
                  <track path="art" of="SpriteView.color.a" keys="0 1; 0.1 0" />
                  <track path="art" of="SpriteView.order" keys="0 3" />
                  <event time="0.05" call="Told" text="blink" />
                </Clip>
                """),
        ]);
        // Blink's tracks set values of this component, so it must be there before a test plays
        // that clip.
        art.Host.Add<SpriteView>();
    }

    public void Dispose()
    {
        app.Dispose();
        Assert.Equal(errors, Log.Errors);
    }

    [Fact]
    public void A_clip_moves_its_parts_calls_its_events_and_leaves_the_end_values()
    {
        // The place is relative and the angle isn't: 1 + 2 = 3 at the end, but plainly 90. The
        // events come in the order of their times, although the clip lists the later one first.
        art.LocalPosition = new(0, 1, 0);
        Assert.Equal(0.4f, clips.Play("Crush").Length);
        Play(0.2f);
        Assert.Equal(["cracked"], chip.Heard);
        Play(0.3f);
        Assert.Equal(["cracked", "crushed"], chip.Heard);
        Assert.Equal((3f, 90f, false), (art.LocalPosition.Y, art.LocalAngles.Z, clips.Playing));
    }

    [Theory]
    [InlineData("Crush", 1f, new[] { "cracked", "crushed" })]
    [InlineData("Blink", 1f, new[] { "blink" })]
    [InlineData("Blink", 0.051f, new[] { "blink" })]
    public void Events_fire_once_in_a_long_frame(string name, float dt, string[] heard)
    {
        // A frame of 1 s covers ten rounds of Blink and still calls its event once. For Crush it
        // covers both events and the end.
        clips.Play(name);
        app.Step(dt);
        Assert.Equal(heard, chip.Heard);
    }

    [Fact]
    public void A_loop_calls_its_event_in_every_round()
    {
        clips.Play("Blink");
        Play(0.5f);
        Assert.Equal(5, chip.Heard.Count);
        Assert.Equal(3, art.Host.Get<SpriteView>()!.Order);
    }

    [Fact]
    public void No_event_fires_after_a_stop()
    {
        // The frame of 1 s reaches both events. The stop comes from inside the first, and the
        // second must then be dropped in the same frame.
        chip.Heed = text => clips.Stop();
        clips.Play("Crush");
        app.Step(1);
        Assert.Equal(["cracked"], chip.Heard);
    }

    [Fact]
    public void A_queued_clip_follows_what_ends_but_not_a_loop()
    {
        // Crush ends after 0.4 s and Idle takes over. Idle loops, so the second Crush stays in the
        // queue until Stop ends the loop, and then starts at once.
        clips.Play("Crush");
        clips.Queue("Idle");
        clips.Queue("Crush");
        Play(0.35f);
        Assert.True(clips.IsPlaying("Crush"));
        Play(3f);
        Assert.True(clips.IsPlaying("Idle"));
        clips.Stop("Idle");
        Assert.True(clips.IsPlaying("Crush"));
        Play(0.5f);
        Assert.False(clips.Playing);
    }

    [Fact]
    public void A_wait_ends_with_its_own_clip()
    {
        var ends = new List<string>();
        // A clip that doesn't exist gives a run that is already over, and logs no error. Waiting
        // for it still costs one frame.
        chip.Run(For("missing", clips.Play("missing")));
        chip.Run(For("replaced", clips.Play("Idle")));
        chip.Run(For("crush", clips.Play("Crush")));
        chip.Run(For("dropped", clips.Queue("Idle")));
        Play(frames: 1);
        Assert.Equal(["missing", "replaced"], ends);
        // 1 + 22 = 23 frames, one short of the 24 that Crush needs for its 0.4 s.
        Play(frames: 22);
        Assert.Equal(2, ends.Count);
        chip.Run(For("last", clips.Queue("Blink")));
        Play(frames: 1);
        Assert.Equal("crush", ends[^1]);
        // Play throws out the running clip and the queue, so the waits for both queued runs end
        // although Blink never began.
        clips.Play("Idle");
        chip.Run(For("loop", clips.Play("Idle")));
        Play(frames: 1);
        Assert.Equal(["dropped", "last"], ends[3..]);
        // A wait for a loop ends after one round: 1 + 58 frames are one too few for the 60 of
        // Idle.
        Play(frames: 58);
        Assert.Equal(5, ends.Count);
        Play(frames: 1);
        Assert.Equal("loop", ends[^1]);

        Steps For(string name, ClipRun run)
        {
            yield return run;
            ends.Add(name);
        }
    }

    [Fact]
    public void Speed_0_freezes_a_clip_that_still_counts_as_playing()
    {
        clips.Play("Crush");
        Play(0.1f);
        clips["Crush"]!.Speed = 0;
        Play(2f);
        Assert.True(clips.IsPlaying("Crush"));
        Assert.Equal(0.5f, art.LocalPosition.Y, 0.01f);
        clips["Crush"]!.Speed = 2;
        // 0.16 s is rounded to 10 frames, which at speed 2 move the clip on by 0.33 s. That is
        // enough for the 0.3 s left.
        Play(0.16f);
        Assert.False(clips.Playing);
    }

    [Fact]
    public void Switched_off_a_player_stops_and_begins_anew_with_its_own_clip()
    {
        // Play is refused while the host is off. Switched on again, the player starts the clip
        // named in auto and doesn't go back to Crush.
        clips.auto = "Idle";
        clips.Play("Crush");
        chip.Host.SetActive(false);
        Assert.False(clips.Playing);
        Assert.False(clips.Play("Crush").Started);
        chip.Host.SetActive(true);
        Assert.Equal("Idle", clips.PlayingName);
    }

    [Fact]
    public void A_fade_leads_over_from_where_the_parts_are()
    {
        art.LocalAngles = new(0, 0, 40);
        clips.Play("Blink");
        Play(frames: 1);
        // Crush begins at angle 0. Without the fade the art would jump from 40 to near 0 in one
        // frame, which the range below rules out.
        clips.Fade("Crush", 0.2f);
        Assert.True(clips.IsPlaying("Blink"));
        Play(frames: 1);
        Assert.InRange(art.LocalAngles.Z, 30, 41);
        Play(0.5f);
        Assert.Equal((90f, false), (art.LocalAngles.Z, clips.IsPlaying("Blink")));
    }

    [Fact]
    public void A_running_clip_allocates_nothing()
    {
        clips.Play("Crush");
        // So slow that 110 frames move the clip by about 0.02 s: neither an event nor the end
        // falls into the measured part.
        clips["Crush"]!.Speed = 0.01f;
        Play(frames: 10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(frames: 100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData("""<Clip name="x" length="long" />""", "long")]
    [InlineData("""<Clip name="x" length="1"><track of="position.y" keys="a" /></Clip>""", "a")]
    [InlineData("""<Clip name="x" length="1"><track of="place" keys="0 0" /></Clip>""", "place")]
    [InlineData("""<Clip name="x" length="1"><sound /></Clip>""", "sound")]
    [InlineData("""<Clip name="x" wrap="Loop"></Clip>""", "length")]
    public void What_a_clip_file_gets_wrong_is_named(string xml, string word)
    {
        // Read doesn't throw for these mistakes but adds them to the list. There must be exactly
        // one, and it must name the faulty word.
        var found = new List<ContentError>();
        Clip.Read("clips/x.xml", XElement.Parse(xml), found);
        Assert.Contains(word, Assert.Single(found).Text);
    }

    static Clip Read(string xml)
    {
        var found = new List<ContentError>();
        var clip = Clip.Read("test", XElement.Parse(xml), found);
        // A mistake in a test's own clip shows up here and not as a puzzling failure later.
        Assert.Empty(found);
        return clip;
    }

    /// <summary>
    /// A float means seconds and an int means frames, so Play(3f) and Play(3) are far apart.
    /// Rounding keeps a quotient just below a whole number from losing a frame.
    /// </summary>
    void Play(float seconds) => Play((int)MathF.Round(seconds / Frame));

    void Play(int frames)
    {
        for (var i = 0; i < frames; i++) app.Step(Frame);
    }

    sealed class Listener : Behaviour
    {
        public List<string> Heard = [];
        public Action<string>? Heed;

        /// <summary>
        /// The clips name this method in their call attributes, so it can't be renamed alone. The
        /// text is noted before Heed runs and stays in the list even if Heed stops the clip.
        /// </summary>
        public void Told(string text)
        {
            Heard.Add(text);
            Heed?.Invoke(text);
        }
    }
}
