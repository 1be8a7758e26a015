namespace Brisvale.Engine;

/// <summary>Work over many frames, written as an iterator. It ends with its component, or when that is switched off.</summary>
public sealed class Routine
{
    // PERF: every chip ends by a message. Nobody gets hold of such a routine, so the next one can use it again.
    static readonly Stack<Routine> Unheld = new();

    internal Behaviour host = null!;

    /// <summary>Grows with every wait: an entry in a list with an older ticket is void.</summary>
    internal int ticket;

    readonly bool unheld;
    Steps steps = null!;
    Routine? next;
    Routine? previous;
    Routine? firstWaiter;
    Routine? nextWaiter;
    Routine? waitsFor;
    long waitsSince;
    bool stepping;
    Ending? asked;

    Routine(bool unheld) => this.unheld = unheld;

    enum Ending
    {
        LastStep,
        Error,
        Finish,
        Stop,
    }

    public bool Running { get; private set; }

    /// <summary>Ends it with its clean-up, and also the routine that waits for it.</summary>
    public void Stop() => Ask(Ending.Stop);

    /// <summary>Ends it early; the routine that waits for it goes on.</summary>
    public void Finish() => Ask(Ending.Finish);

    internal static Routine Start(Behaviour host, Steps steps) => Start(new Routine(unheld: false), host, steps);

    /// <summary>For a caller that will never stop it or wait for it.</summary>
    internal static void StartUnheld(Behaviour host, Steps steps) =>
        Start(Unheld.TryPop(out var routine) ? routine : new Routine(unheld: true), host, steps);

    static Routine Start(Routine routine, Behaviour host, Steps steps)
    {
        (routine.host, routine.steps) = (host, steps);
        if (host == null || !host.host.inScene)
        {
            Log.Error($"a routine can't run on {(host is null ? "nothing" : host.Name)}: it is absent or inactive", host);
            steps.Dispose();
            return routine;
        }

        routine.Running = true;
        routine.Link();
        routine.Step();
        return routine;
    }

    internal static void StopAll(Behaviour host)
    {
        var routine = host.firstRoutine;
        while (routine != null)
        {
            routine.Stop();
            // Its clean-up may have ended others, so look again from the start. One whose step is running ends after it.
            routine = host.firstRoutine;
            while (routine is { asked: not null }) routine = routine.next;
        }
    }

    internal void Step()
    {
        var app = App.Current;
        var before = app.Running;
        app.Running = host;
        ticket++;
        waitsFor = null;
        stepping = true;
        var more = false;
        Ending? end = null;
        try
        {
            more = steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Exception(e, host);
            end = Ending.Error;
        }

        stepping = false;
        app.Running = before;
        end ??= asked ?? (more ? null : Ending.LastStep);
        if (end is { } how) End(how);
        else Await(app, steps.Current);
    }

    void Await(App app, in Wait wait)
    {
        if (wait.kind != Wait.Kind.Routine)
        {
            app.Routines.Add(this, wait);
            return;
        }

        var other = (Routine)wait.target!;
        if (!other.Running)
        {
            app.Routines.Add(this, Wait.Frame);
            return;
        }

        waitsFor = other;
        waitsSince = app.Time.Frame;
        ref var last = ref other.firstWaiter;
        while (last != null) last = ref last.nextWaiter;
        last = this;
    }

    void Ask(Ending how)
    {
        if (!Running) return;
        // It can't be taken apart while its own step runs.
        if (stepping) asked ??= how;
        else End(how);
    }

    void End(Ending how)
    {
        Running = false;
        ticket++;
        Unlink();
        waitsFor?.Forget(this);
        try
        {
            steps.Dispose();
        }
        catch (Exception e)
        {
            Log.Exception(e, host);
        }

        var waiter = firstWaiter;
        firstWaiter = null;
        while (waiter != null)
        {
            var following = waiter.nextWaiter;
            waiter.nextWaiter = null;
            waiter.waitsFor = null;
            waiter.GoOn(how);
            waiter = following;
        }

        if (!unheld) return;
        // The ticket goes on growing, so what it has waited for stays void.
        (host, steps, asked, waitsFor, nextWaiter) = (null!, null!, null, null, null);
        Unheld.Push(this);
    }

    /// <summary>What this one waited for has ended.</summary>
    void GoOn(Ending how)
    {
        var app = App.Current;
        if (how == Ending.Stop) Stop();
        else if (how == Ending.Finish) app.Routines.AddReady(this);
        else if (waitsSince == app.Time.Frame || host.IsDoomed) app.Routines.Add(this, Wait.Frame);
        else Step();
    }

    void Forget(Routine waiter)
    {
        if (ReferenceEquals(firstWaiter, waiter))
        {
            firstWaiter = waiter.nextWaiter;
            return;
        }

        for (var r = firstWaiter; r != null; r = r.nextWaiter)
        {
            if (!ReferenceEquals(r.nextWaiter, waiter)) continue;
            r.nextWaiter = waiter.nextWaiter;
            return;
        }
    }

    void Link()
    {
        next = host.firstRoutine;
        if (next != null) next.previous = this;
        host.firstRoutine = this;
    }

    void Unlink()
    {
        if (previous != null) previous.next = next;
        else host.firstRoutine = next;
        if (next != null) next.previous = previous;
        next = previous = null;
    }
}
