namespace Brisvale.Engine;

/// <summary>
/// Something that runs by itself for a time: a tween, or a sequence of them. It counts game time from the frame of
/// the start call, like a wait. Once over it can be played again.
/// </summary>
public abstract class Motion : IEnding
{
    /// <summary>Place in the list of those running by themselves; −1 for none.</summary>
    internal int slot = -1;

    // New objects that a callback makes join the scene of whoever started the motion.
    readonly Component? maker = App.Current.Running;

    float delay;
    int loops = 1;
    bool back;
    bool snaps;
    Ease? ease;
    Curve? curve;
    Action? onStart;
    Action? onStep;
    Action? onDone;

    /// <summary>Seconds since the start, delay included.</summary>
    double position;

    double last;
    long startFrame = -1;
    int run;
    bool begun;
    bool over = true;
    bool paused;
    bool cut;
    bool backwards;

    /// <summary>In the frame of the start call, then while time is left; the delay counts.</summary>
    public bool Playing => !paused && !cut && (startFrame == Clock.Frame || !over && TimeLeft > 0);

    /// <summary>Seconds with the delay and all loops; of an endless one, up to the end of the first loop.</summary>
    public float Length => delay + Seconds * Math.Max(1, loops);

    /// <summary>One loop, without the delay.</summary>
    internal abstract float Seconds { get; }

    internal bool Over => over;

    /// <summary>What it moves is gone, so there is nothing left to do.</summary>
    internal virtual bool IsLost => false;

    /// <summary>Runs its end also when it had ended before: a window's tweens are completed each time it is hidden.</summary>
    internal bool EndsAgain { get; init; }

    private protected virtual Ease UsualEase => Ease.OutQuad;

    private protected bool Snaps => snaps;

    double TimeLeft => backwards ? position : loops < 0 ? double.PositiveInfinity : Length - position;

    double Now => App.Current.Time.Now;

    public static implicit operator Wait(Motion? motion) =>
        motion is null ? Wait.Frame : Wait.For(motion, motion.run, Wait.Kind.Move);

    public Motion Eased(Ease e)
    {
        (ease, curve) = (e, null);
        return this;
    }

    public Motion Eased(Curve? c)
    {
        curve = c;
        return this;
    }

    /// <summary>Waits that many seconds before the first loop.</summary>
    public Motion After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <param name="times">−1 is endless.</param>
    /// <param name="thereAndBack">Every second loop leads back.</param>
    public Motion Loop(int times, bool thereAndBack = false)
    {
        (loops, back) = (times == 0 ? 1 : times, thereAndBack);
        return this;
    }

    /// <summary>Writes whole numbers only.</summary>
    public Motion Snap()
    {
        snaps = true;
        return this;
    }

    /// <summary>Called when the delay is over.</summary>
    public Motion OnStart(Action a)
    {
        onStart += a;
        return this;
    }

    /// <summary>Called after each written value.</summary>
    public Motion OnStep(Action a)
    {
        onStep += a;
        return this;
    }

    public Motion OnDone(Action a)
    {
        onDone += a;
        return this;
    }

    /// <summary>Plays from the start, delay included.</summary>
    public void Restart()
    {
        Rewind();
        Start();
    }

    public void Pause()
    {
        paused = true;
        App.Current.Motions.Remove(this);
    }

    /// <summary>Goes on, forwards.</summary>
    public void Play() => GoOn(false);

    /// <summary>Goes back to the start from where it is.</summary>
    public void PlayBack() => GoOn(true);

    /// <summary>Writes the end value at once.</summary>
    /// <param name="calls">Whether OnDone is called.</param>
    public void Complete(bool calls)
    {
        if (over && !EndsAgain) return;
        if (over)
        {
            Rewind();
            Reset();
        }

        cut = true;
        backwards = false;
        App.Current.Motions.Remove(this);
        MoveTo(loops < 0 ? position : Length, calls, true);
    }

    /// <summary>Leaves the value as it is and calls nothing.</summary>
    public void Kill()
    {
        cut = over = true;
        App.Current.Motions.Remove(this);
    }

    bool IEnding.HasEnded(int token) => over || token != run;

    /// <summary>Begins at the start, from this frame on.</summary>
    internal void Start()
    {
        Reset();
        startFrame = Clock.Frame;
        last = Now;
        App.Current.Motions.Add(this);
    }

    /// <summary>At its start, but moved by somebody else.</summary>
    internal void Reset()
    {
        App.Current.Motions.Remove(this);
        run++;
        position = 0;
        begun = over = paused = cut = backwards = false;
    }

    /// <summary>Ready for the next loop of its sequence, with the start values kept.</summary>
    internal virtual void Renew() => over = cut;

    internal void Advance(double now)
    {
        var step = now - last;
        last = now;
        MoveTo(position + (backwards ? -step : step));
        if (over && slot >= 0) App.Current.Motions.Remove(this);
    }

    /// <summary>Shows the moment that many seconds after the start.</summary>
    internal void MoveTo(double time, bool calls = true, bool toEnd = false)
    {
        if (IsLost)
        {
            over = true;
            return;
        }

        var ends = toEnd || loops > 0 && time + Timing.Tolerance >= Length;
        position = ends && loops > 0 ? Length : Math.Max(0, time);
        var since = position - delay;
        if (since < 0 && !begun && !ends) return;
        var thisRun = run;
        if (!begun)
        {
            begun = true;
            Begin();
            if (calls) Call(onStart);
        }

        ShowAt(Math.Max(0, since), ends, calls);
        if (calls) Call(onStep);
        // A callback may have stopped it or begun it anew.
        if (over || thisRun != run) return;
        if (ends)
        {
            over = true;
            if (calls) Call(onDone);
        }
        else if (backwards && time <= Timing.Tolerance)
        {
            over = true;
        }
    }

    /// <summary>Reads the start value.</summary>
    private protected abstract void Begin();

    /// <param name="loop">Which loop it is in.</param>
    /// <param name="way">Share of the way; an ease may lead beyond 0 and 1.</param>
    /// <param name="calls">Whether callbacks of steps inside run.</param>
    private protected abstract void Show(int loop, double way, bool calls);

    /// <summary>Takes back what would add up with the next run.</summary>
    internal virtual void Rewind() { }

    /// <summary>Seconds since the delay was over, also between two frames.</summary>
    private protected double Passed => Math.Max(0, (slot < 0 ? position : position + (Now - last)) - delay);

    private protected void Call(Action? call)
    {
        if (call is null) return;
        var app = App.Current;
        var before = app.Running;
        app.Running = maker;
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Exception(e, maker);
        }

        app.Running = before;
    }

    /// <summary>Whether this loop goes from the end to the start.</summary>
    private protected bool LeadsBack(int loop) => back && loop % 2 != 0;

    void ShowAt(double since, bool ends, bool calls)
    {
        double length = Seconds;
        var loop = length > 0 ? (int)Math.Min(since / length, int.MaxValue) : 0;
        var share = length > 0 ? since / length - loop : 1;
        if (ends)
        {
            if (loops > 0) loop = loops - 1;
            share = 1;
        }

        if (LeadsBack(loop)) share = 1 - share;
        Show(loop, Way(share), calls);
    }

    double Way(double share)
    {
        if (curve is not null) return curve.At((float)share);
        var form = ease ?? UsualEase;
        return form == Ease.Linear ? share : form.At((float)share);
    }

    void GoOn(bool toStart)
    {
        if (startFrame < 0)
        {
            if (!toStart) Start();
            return;
        }

        backwards = toStart;
        paused = cut = false;
        over = TimeLeft <= 0;
        if (over || slot >= 0) return;
        last = Now;
        run++;
        App.Current.Motions.Add(this);
    }
}
