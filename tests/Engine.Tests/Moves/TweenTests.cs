/*
 * Checks the motions that Tween creates and the Sequence that chains them: when they start and
 * end, which callbacks they call, and how they loop, pause and turn back. The tests start motions
 * on scene objects, step the headless app through Play and read the values reached. Host runs
 * coroutines, which shows how waits and tweens fall into the same frames. Dispose also compares
 * the error count with the one at the start, so a logged error fails a test whose own checks
 * passed.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    const float Frame = 1f / 60;

    readonly App app = App.Headless(seed: 7);
    readonly Transform ball = new SceneObject("ball").Transform;
    readonly Host host = new SceneObject("host").Add<Host>();

    readonly int errors = Log.Errors;

    public void Dispose()
    {
        app.Dispose();
        Assert.Equal(errors, Log.Errors);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.35f)]
    [InlineData(0.7f)]
    public void A_wait_as_long_as_a_tween_sees_its_end(float seconds)
    {
        // An int picks the overload that counts frames, so this is three frames and not three
        // seconds.
        Play(3);
        var seen = 0f;
        Tween.Scale(ball, 1.5f, seconds);
        host.Run(Steps());
        Play(seconds + 0.1f);

        Assert.Equal(1.5f, seen);
        Assert.Equal(1.2f, ball.LocalScale.X);

        Steps Steps()
        {
            yield return Wait.Seconds(seconds);
            // The tween must have written its end before the wait of equal length is over, and
            // must not write afterwards, or the 1.2 set next would be lost.
            seen = ball.LocalScale.X;
            ball.LocalScale = new Vector3(1.2f);
        }
    }

    [Fact]
    public void Waiting_for_a_tween_goes_on_when_it_ends_or_is_killed()
    {
        var ends = new List<long>();
        var killed = Tween.MoveX(ball, 1, 5);
        host.Run(For(Tween.MoveX(ball, 1, 0.1f)));
        host.Run(For(killed));
        host.Run(For(Tween.MoveX(ball, 1, 0)));
        host.Run(For(null));
        Play(frames: 8);
        killed.Kill();
        Play(frames: 2);

        // The tween of length 0 and the null wait go on in the same frame, the tween of 0.1 s five
        // frames later, and the killed one only after Kill, long before its 5 s are over.
        Assert.Equal([2, 2, 7, 10], ends);

        Steps For(Motion? motion)
        {
            yield return motion;
            ends.Add(Clock.Frame);
        }
    }

    [Fact]
    public void A_tween_plays_in_the_frame_of_its_start_then_while_time_is_left()
    {
        var none = Tween.MoveX(ball, 1, 0);
        // Delay and move take three frames each: after the third frame the value is still 0, after
        // the sixth it is 1. Pausing and playing on with no frame between them costs no time.
        var later = Tween.MoveY(ball, 1, 0.05f).After(0.05f);
        Assert.True(none.Playing);
        Play(frames: 1);
        Assert.False(none.Playing);
        Play(frames: 2);
        Assert.True(later.Playing);
        Assert.Equal(0, ball.Position.Y, 0.001f);
        later.Pause();
        Assert.False(later.Playing);
        later.Play();
        Play(frames: 2);
        Assert.True(later.Playing);
        Play(frames: 1);
        Assert.False(later.Playing);
        Assert.Equal(1, ball.Position.Y);
    }

    [Fact]
    public void Of_two_tweens_on_one_value_the_later_one_wins()
    {
        var view = ball.Host.Add<SpriteView>();
        Tween.Fade(view, 0, 0.3f);
        Tween.Fade(view, 1, 0.3f);
        Play(0.5f);
        Assert.Equal(1, view.Color.A);
    }

    [Fact]
    public void Offsets_count_from_where_the_value_is_when_the_delay_is_over()
    {
        Tween.MoveX(ball, 10, 1).Eased(Ease.Linear).After(0.5f);
        Play(0.4f);
        // Moved during the delay, so the tween must start from 6 when it begins at 0.5 s. Halfway
        // to 10, at 1 s, that gives 8; a start remembered from the call would give 5.
        ball.Position = new(6, 0, 0);
        Play(0.6f);
        Assert.Equal(8, ball.Position.X, 0.05f);
    }

    [Fact]
    public void Complete_writes_the_end_and_calls_only_when_asked_to()
    {
        var done = 0;
        Tween.MoveX(ball, 1, 1).OnDone(() => done++).Complete(false);
        Assert.Equal((1f, 0), (ball.Position.X, done));
        var second = Tween.MoveX(ball, 2, 1).OnDone(() => done++);
        second.Complete(true);
        // A second Complete on an ended tween calls nothing, nor do the frames after it, so done
        // stays at 1.
        second.Complete(true);
        Play(2f);
        Assert.Equal((2f, 1), (ball.Position.X, done));
    }

    [Fact]
    public void A_tween_without_its_target_ends_silently_and_its_sequence_goes_on()
    {
        var done = new List<string>();
        var other = new SceneObject("other").Transform;
        new Sequence().Then(Tween.MoveX(ball, 1, 0.2f).OnDone(() => done.Add("ball"))).Then(Tween.MoveX(other, 1, 0.2f).OnDone(() => done.Add("other")));
        Play(0.1f);
        // Destroyed halfway through the first step: its OnDone is never called, but the step for
        // the other object must still get its turn.
        EngineObject.Destroy(ball.Host);
        Play(0.5f);
        Assert.Equal(["other"], done);
    }

    [Theory]
    [InlineData(Frame)]
    [InlineData(0.1f)]
    [InlineData(5f)]
    public void Steps_of_a_sequence_keep_their_order_whatever_the_frame_time(float dt)
    {
        var calls = new List<string>();
        // Scale runs from 0 to 0.1 s, then the move to 0.6 with the second scale beside it; the
        // gap moves the end to 0.8, and the call at 0.3 falls inside the move. The text "from 2"
        // shows that OnStart runs after the first step has written its end.
        var all = new Sequence()
            .Then(Tween.Scale(ball, 2, 0.1f).OnDone(() => calls.Add("grown")))
            .Then(Tween.MoveX(ball, 3, 0.5f))
            .With(Tween.Scale(ball, 0.5f, 0.25f).OnStart(() => calls.Add($"from {ball.LocalScale.X}")))
            .Gap(0.2f)
            .Then(() => calls.Add("end"))
            .At(0.3f, () => calls.Add("middle"));
        Assert.Equal(0.8f, all.Length, 0.0001f);

        // With a dt of 5 the loop runs once, and that one step has to carry out the whole sequence
        // in order.
        for (var t = 0f; t < 1; t += dt) app.Step(dt);

        Assert.Equal(["grown", "from 2", "middle", "end"], calls);
        Assert.Equal((3f, 0.5f), (ball.Position.X, ball.LocalScale.X));
        Assert.False(all.Playing);
    }

    [Fact]
    public void A_step_added_to_an_ended_sequence_starts_at_once()
    {
        var shared = new Sequence();
        Play(1f);
        for (var i = 1; i <= 3; i++)
        {
            shared.With(Tween.MoveX(ball, i, 0.1f));
            // Steps that are over no longer count: each round has a length of 0.1 s again, not 0.2
            // or 0.3.
            Assert.Equal(0.1f, shared.Length, 0.001f);
            Play(0.3f);
            Assert.Equal(i, ball.Position.X);
        }

        shared.With(Tween.MoveX(ball, 0, 0.2f));
        Play(0.1f);
        // Added while the sequence still runs, halfway through the move of X; both moves must be
        // over 0.1 s later.
        shared.With(Tween.MoveY(ball, 1, 0.1f));
        Play(0.1f);
        Assert.Equal(new Vector3(0, 1, 0), ball.Position);
    }

    [Fact]
    public void A_looped_sequence_calls_its_steps_in_every_loop()
    {
        var ups = 0;
        var downs = 0;
        var loop = new Sequence();
        loop.Then(Tween.MoveY(ball, 1, 0.1f).OnDone(() => ups++)).Then(Tween.MoveY(ball, 0, 0.1f).OnDone(() => downs++)).Loop(-1);
        // A round takes 0.2 s, so this is three rounds and 0.05 s of the way up, where the pause
        // holds the ball. The 0.2 s played later pass one more top and one more bottom.
        Play(0.65f);
        loop.Pause();
        Play(1f);
        Assert.Equal((3, 3), (ups, downs));
        Assert.InRange(ball.Position.Y, 0.3f, 0.95f);
        loop.Play();
        Play(0.2f);
        Assert.Equal((4, 4), (ups, downs));
    }

    [Fact]
    public void A_loop_there_and_back_ends_where_it_began()
    {
        var furthest = 0f;
        // There and back are two loops, so the length is 0.4 s. OnStep must also see the turning
        // point itself, or furthest would stay below 4.
        var tween = Tween.MoveX(ball, 4, 0.2f).Loop(2, true).OnStep(() => furthest = MathF.Max(furthest, ball.Position.X));
        Assert.Equal(0.4f, tween.Length);
        Play(0.5f);
        Assert.Equal((0f, 4f), (ball.Position.X, furthest));
    }

    [Fact]
    public void Time_at_scale_0_moves_no_tween()
    {
        Tween.MoveX(ball, 1, 0.1f);
        Clock.Scale = 0;
        Play(frames: 100);
        Assert.Equal(0, ball.Position.X);
        Clock.Scale = 1;
        // The stopped frames used up none of the tween's time, so it needs its full 0.1 s now.
        Play(0.1f);
        Assert.Equal(1, ball.Position.X);
    }

    [Fact]
    public void A_path_passes_through_all_its_points()
    {
        Vector3[] points = [new(1, 1, 0), new(2, 3, 0), new(5, 3, 0), new(6, 0, 0)];
        var passed = new HashSet<Vector3>();
        // The path is about 10 units long and takes 10 s, so a frame moves the ball by roughly
        // 0.017, and some frame comes within 0.02 of each point.
        Tween.Path(ball, points, 10, look: 0.05f).Eased(Ease.Linear).OnStep(() =>
        {
            foreach (var point in points)
                if (Vector3.Distance(point, ball.Position) < 0.02f)
                    passed.Add(point);
        });
        Play(10.1f);
        Assert.Equal(4, passed.Count);
        // The last leg goes one to the right and three down, an angle of about -72 degrees, which
        // the ball has turned to.
        Assert.InRange(ball.Angles.Z, -85, -60);
    }

    [Fact]
    public void A_punch_begun_anew_in_the_middle_ends_at_the_old_size()
    {
        var punch = Tween.Punch(ball, new Vector3(0.5f), 0.4f, 5, 0.5f);
        Play(0.1f);
        Assert.NotEqual(1, ball.LocalScale.X);
        // The size is off by the swing at this moment; the restart must swing around the size from
        // before the punch, or the ball would keep the difference.
        punch.Restart();
        Play(1f);
        Assert.Equal(Vector3.One, ball.LocalScale);
    }

    [Fact]
    public void A_tween_goes_back_from_where_it_is_and_forth_again()
    {
        var ends = 0;
        var way = Tween.MoveX(ball, 10, 1).Eased(Ease.Linear).OnDone(() => ends++);
        Play(0.5f);
        // From 5 the way back reaches 2.5 after 0.25 s and stops at 0. Arriving there doesn't
        // count as done; only the full way forward calls OnDone.
        way.PlayBack();
        Play(0.25f);
        Assert.Equal(2.5f, ball.Position.X, 0.01f);
        Play(0.3f);
        Assert.Equal((0f, false, 0), (ball.Position.X, way.Playing, ends));
        way.Play();
        Play(1.1f);
        Assert.Equal((10f, 1), (ball.Position.X, ends));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        Tween.Move(ball, Vector3.One, 100);
        // All of these last 50 s or longer, so none ends while the allocations are counted.
        new Sequence().Then(Tween.Scale(ball, 2, 50)).With(Tween.ShakeAngle(ball, 80, 30, 5, 20));
        Play(frames: 10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(frames: 100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void Play(float seconds) => Play((int)MathF.Round(seconds / Frame));

    void Play(int frames)
    {
        for (var i = 0; i < frames; i++) app.Step(Frame);
    }

    sealed class Host : Behaviour;
}
