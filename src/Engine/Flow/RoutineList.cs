/*
 * Keeps each waiting routine by its kind of wait and steps it once that wait is over. Routines
 * enter through Add or AddReady, and the Run methods resume them; one that waits again comes back
 * through Add while a list is still being walked. When a routine ends, its entry stays behind with
 * an old ticket, and a later pass drops it. Timed waits go to a queue on game time or real time,
 * delayed destroys to the one on game time.
 */
using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>All waiting routines and delayed destroys, each in the phase where it goes on.</summary>
sealed class RoutineList
{
    readonly App app;
    readonly List<FrameWait> frameWaits = [];
    readonly List<FrameWait> frameEnds = [];
    readonly List<FrameWait> physicsWaits = [];
    readonly List<FrameWait> moveWaits = [];
    readonly DueQueue game = new();
    readonly DueQueue real = new();
    /// <summary>
    /// One count for all lists, so what falls due at the same time resumes in the order in which it
    /// began to wait.
    /// </summary>
    long order;

    public RoutineList(App app) => this.app = app;

    public void Add(Routine routine, in Wait wait)
    {
        var entry = new FrameWait(routine, routine.ticket, wait, app.Time.Frame, ++order);
        switch (wait.kind)
        {
            case Wait.Kind.EndOfFrame:
                frameEnds.Add(entry);
                break;
            case Wait.Kind.PhysicsStep:
                physicsWaits.Add(entry);
                break;
            case Wait.Kind.Move:
                moveWaits.Add(entry);
                break;
            case Wait.Kind.Seconds:
                // A negative time counts as 0, and even then the queue holds the entry back until
                // a later frame.
                game.Add(new(routine, routine.ticket, null, app.Time.Frame, order), app.Time.Now + Math.Max(0, wait.seconds));
                break;
            case Wait.Kind.RealSeconds:
                real.Add(new(routine, routine.ticket, null, app.Time.Frame, order), app.Time.RealNow + Math.Max(0, wait.seconds));
                break;
            case Wait.Kind.Held:
                // The frame in which the wait begins counts too; RunList passes over entries of
                // the current frame, so it isn't counted twice.
                Hold(ref entry);
                frameWaits.Add(entry);
                break;
            default:
                frameWaits.Add(entry);
                break;
        }
    }

    /// <summary>Goes on in the next frame phase, be it still in this frame.</summary>
    public void AddReady(Routine routine) => frameWaits.Add(new(routine, routine.ticket, Wait.Frame, -1, ++order));

    public void DestroyLater(EngineObject x, float seconds) =>
        game.Add(new(null, 0, x, app.Time.Frame, ++order), app.Time.Now + seconds);

    public void RunFrameWaits() => RunList(frameWaits);

    public void RunPhysicsWaits() => RunList(physicsWaits);

    public void RunDue()
    {
        // Has to come first: ended moves enter the game queue as due now, so the run below resumes
        // them in this same call.
        EndMoves();
        game.Run(app.Time.Now, app.Time.Frame);
        real.Run(app.Time.RealNow, app.Time.Frame);
    }

    /// <summary>Those asked for in this very phase come at the end of the next frame.</summary>
    public void RunFrameEnds()
    {
        var count = frameEnds.Count;
        for (var i = 0; i < count; i++)
        {
            var entry = frameEnds[i];
            if (entry.IsVoid) continue;
            // Goes behind count, so the removal below spares it and it is looked at again next
            // time.
            if (entry.Routine.host.IsDoomed) frameEnds.Add(entry);
            else entry.Routine.Step();
        }

        frameEnds.RemoveRange(0, count);
    }

    void RunList(List<FrameWait> list)
    {
        // Steps may append to this list, so only the first count entries are walked while the kept
        // ones close up in front. With 5 entries, 3 kept and 2 appended, removing 2 from index 3
        // leaves the kept ones, then the new.
        var count = list.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var entry = list[i];
            if (entry.IsVoid) continue;
            if (entry.Frame != app.Time.Frame && !entry.Routine.host.IsDoomed && IsOver(ref entry)) entry.Routine.Step();
            else Keep(list, i, kept++, entry);
        }

        list.RemoveRange(kept, count - kept);
    }

    // PERF: most stay where they are, and copying references has its price.
    static void Keep(List<FrameWait> list, int from, int to, in FrameWait entry)
    {
        // The caller worked on a copy, so the time held must be written back even when the entry
        // doesn't move.
        if (from == to) CollectionsMarshal.AsSpan(list)[to].Held = entry.Held;
        else list[to] = entry;
    }

    bool IsOver(ref FrameWait entry)
    {
        var target = entry.Wait.target;
        try
        {
            return entry.Wait.kind switch
            {
                Wait.Kind.Until => ((Func<bool>)target!)(),
                Wait.Kind.While => !((Func<bool>)target!)(),
                // Asked once more: what has resumed before it in this frame may have changed the answer.
                Wait.Kind.Held => entry.Held > entry.Wait.seconds && ((Func<bool>)target!)() || Hold(ref entry),
                Wait.Kind.Arrival => ((IEnding)target!).HasEnded(entry.Wait.token),
                _ => true,
            };
        }
        catch (Exception e)
        {
            Log.Exception(e, entry.Routine.host);
            // Ends only this routine; its entry is kept for now, but void, and goes in the next
            // pass.
            entry.Routine.Finish();
            return false;
        }
    }

    /// <summary>Counts this frame; always false, since the wait ends a frame after its time is full.</summary>
    bool Hold(ref FrameWait entry)
    {
        // One false answer starts the count anew. For 0.05 s at 0.02 s a frame it reads 0.02,
        // 0.04, 0.06, and the routine goes on in the frame after that.
        entry.Held = ((Func<bool>)entry.Wait.target!)() ? entry.Held + app.Time.Delta : 0;
        return false;
    }

    /// <summary>Waits for tweens and clips that have ended join the others that are due.</summary>
    void EndMoves()
    {
        var kept = 0;
        for (var i = 0; i < moveWaits.Count; i++)
        {
            var entry = moveWaits[i];
            if (entry.IsVoid) continue;
            // Passes on the frame in which the wait began, since the queue would put off an entry
            // of the current frame.
            if (entry.Frame != app.Time.Frame && ((IEnding)entry.Wait.target!).HasEnded(entry.Wait.token))
                game.Add(new(entry.Routine, entry.Ticket, null, entry.Frame, entry.Order), app.Time.Now);
            else
                moveWaits[kept++] = entry;
        }

        moveWaits.RemoveRange(kept, moveWaits.Count - kept);
    }

    struct FrameWait(Routine routine, int ticket, Wait wait, long frame, long order)
    {
        public readonly Routine Routine = routine;
        public readonly int Ticket = ticket;
        public readonly Wait Wait = wait;
        public readonly long Frame = frame;
        public readonly long Order = order;
        public float Held;

        public readonly bool IsVoid => Routine.ticket != Ticket;
    }
}
