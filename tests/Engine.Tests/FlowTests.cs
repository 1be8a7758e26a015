/*
 * Runs small routines on a Worker and steps a headless app by hand, 60 frames to the second, to
 * pin down in which frame each wait ends. Tell notes a word in told when its waits are over, and
 * Hold keeps the busy counter up for as long as it lives. The tests compare the words and the
 * counter after an exact number of frames.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>Routines, waits and busy counters: what the whole board rests on.</summary>
public sealed class FlowTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);
    readonly Worker worker = new SceneObject("worker").Add<Worker>();
    readonly Counter busy = new();
    readonly List<string> told = [];

    public void Dispose() => app.Dispose();

    [Fact]
    public void The_first_step_runs_inside_the_call()
    {
        worker.Run(Hold(1));
        Assert.Equal(1, busy.Value);
    }

    [Fact]
    public void Every_wait_costs_a_frame()
    {
        // Even waits that are already over take one frame. The condition is told before the
        // seconds, although its routine was started second.
        worker.Run(Tell("seconds", Wait.Seconds(0)));
        worker.Run(Tell("until", Wait.Until(() => true)));
        Assert.Empty(told);
        Steps(1);
        Assert.Equal(["until", "seconds"], told);
        // Three waits in a row cost three frames, even with 0 or negative seconds: after two steps
        // told still has its two old words.
        worker.Run(Tell("third", Wait.Seconds(0), Wait.Seconds(-1), Wait.Until(() => true)));
        Steps(2);
        Assert.Equal(2, told.Count);
        Steps(1);
        Assert.Equal("third", told[2]);
    }

    [Theory]
    [InlineData(0.1f, 6)]
    [InlineData(0.5f, 30)]
    [InlineData(1f / 60, 1)]
    public void Seconds_are_a_fixed_number_of_frames(float seconds, int frames)
    {
        // The wait begins at a clock that isn't at 0. 0.5 s is 30 frames: after 29 nothing may be
        // told, and the 30th must do it.
        Steps(10);
        worker.Run(Tell("done", Wait.Seconds(seconds)));
        Steps(frames - 1);
        Assert.Empty(told);
        Steps(1);
        Assert.Equal(["done"], told);
    }

    [Fact]
    public void Time_stands_still_at_scale_0_but_frames_go_on()
    {
        Clock.Scale = 0;
        var frame = Clock.Frame;
        worker.Run(Tell("seconds", Wait.Seconds(0.1f)));
        worker.Run(Tell("frame", Wait.Frame));
        Steps(100);
        Assert.Equal(["frame"], told);
        Assert.Equal(frame + 100, Clock.Frame);
    }

    [Fact]
    public void A_minimised_game_stands_still_while_the_real_clock_goes_on()
    {
        // 100 frames are far more than the 6 that 0.1 s needs, yet the game's wait hasn't moved by
        // the end of them. After the pause it still needs its full 6.
        app.Pause(true);
        worker.Run(Tell("game", Wait.Seconds(0.1f)));
        worker.Run(Tell("real", Wait.RealSeconds(0.1f)));
        var reply = Http.Get("https://town.test/");
        Steps(100);
        Assert.Equal(["real"], told);
        Assert.True(reply.Done);

        app.Pause(false);
        Steps(6);
        Assert.Equal(["real", "game"], told);
    }

    [Fact]
    public void The_end_of_a_frame_comes_in_the_same_frame()
    {
        worker.Run(Tell("end", Wait.EndOfFrame));
        Steps(1);
        Assert.Equal(["end"], told);
    }

    [Fact]
    public void A_held_condition_starts_again_when_it_breaks()
    {
        // 0.1 s is 6 frames. The 3 calm frames before the break are lost: if they counted, the 6
        // after it would be more than enough.
        var calm = true;
        worker.Run(Tell("calm", Wait.Held(() => calm, 0.1f)));
        Steps(3);
        calm = false;
        Steps(1);
        calm = true;
        Steps(6);
        Assert.Empty(told);
        Steps(2);
        Assert.Equal(["calm"], told);
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_after_finish_and_ends_after_stop()
    {
        // Finish lets the waiting routine go on to its word, while Stop ends the waiting one too,
        // without its word. Either way the hold is given back.
        var finished = worker.Run(Hold(10));
        worker.Run(Tell("after finish", finished));
        var stopped = worker.Run(Hold(10));
        var waiting = worker.Run(Tell("after stop", stopped));
        Steps(1);
        finished.Finish();
        stopped.Stop();
        Steps(1);
        Assert.Equal(["after finish"], told);
        Assert.False(waiting.Running);
        Assert.Equal(0, busy.Value);
    }

    [Fact]
    public void Who_waits_goes_on_right_after_the_last_step()
    {
        // Both waiting routines go on in the very frame in which the inner one ends, in the order
        // in which they began to wait.
        var inner = worker.Run(Tell("inner", Wait.Seconds(0.1f)));
        worker.Run(Tell("outer", inner));
        worker.Run(Tell("next", inner));
        Steps(6);
        Assert.Equal(["inner", "outer", "next"], told);
    }

    [Fact]
    public void A_doomed_host_takes_no_step_at_the_end_of_the_frame()
    {
        worker.Run(Tell("end", Wait.EndOfFrame));
        EngineObject.Destroy(worker.Host);
        Steps(2);
        Assert.Empty(told);
    }

    public static TheoryData<string> WaysOut => ["stop", "destroy", "switch off", "throw", "last step", "switches itself off", "takes itself apart"];

    [Theory]
    [MemberData(nameof(WaysOut))]
    public void A_counter_comes_back_to_0_on_every_way_out(string way)
    {
        // Three of the ways happen inside the routine, after one frame. The others use the plain
        // hold of 6 frames, which "last step" simply lets run out.
        var routine = worker.Run(way switch
        {
            "throw" => Hold(Wait.Frame, () => throw new InvalidOperationException("on purpose")),
            "switches itself off" => Hold(Wait.Frame, () => worker.Host.SetActive(false)),
            "takes itself apart" => Hold(Wait.Frame, () => EngineObject.DestroyNow(worker.Host)),
            _ => Hold(Wait.Seconds(0.1f)),
        });
        // The routine has already taken the counter, because its first step ran inside Run.
        Assert.Equal(1, busy.Value);
        if (way == "stop") routine.Stop();
        if (way == "destroy") EngineObject.Destroy(worker.Host);
        if (way == "switch off") worker.Host.SetActive(false);
        Steps(6);
        Assert.Equal((0, false), (busy.Value, routine.Running));
    }

    [Fact]
    public void A_hold_counts_no_more_after_a_reset()
    {
        // The old hold could lower the counter twice, by its own Dispose and by the end of its
        // owner. Neither may touch the 1 that the fresh worker took after the reset.
        var hold = busy.Take(worker);
        busy.Reset();
        var fresh = new SceneObject("fresh").Add<Worker>();
        busy.Take(fresh);
        hold.Dispose();
        EngineObject.Destroy(worker.Host);
        Steps(1);
        Assert.Equal(1, busy.Value);
    }

    void Steps(int frames)
    {
        while (frames-- > 0) app.Step(1f / 60);
    }

    Steps Hold(float seconds) => Hold(Wait.Seconds(seconds));

    Steps Hold(Wait until, Action? then = null)
    {
        // The hold is given back when the iterator runs out, throws or is disposed. A routine that
        // is ended from outside must therefore have its iterator disposed, or the counter stays
        // up.
        using var hold = busy.Take(worker);
        yield return until;
        if (then == null) yield break;
        then();
        // Only one that is ended meanwhile doesn't wait for ever.
        yield return Wait.Until(() => false);
    }

    /// <summary>
    /// A routine can be passed as a wait too. Without any waits the word is told at once, inside
    /// Run.
    /// </summary>
    Steps Tell(string what, params Wait[] after)
    {
        foreach (var wait in after) yield return wait;
        told.Add(what);
    }

    sealed class Worker : Behaviour;
}
