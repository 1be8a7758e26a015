namespace Brisvale.Engine;

/// <summary>
/// Motions and calls one after the other or together. It starts by itself with the next move of time; its steps
/// no longer run alone. A step added to an ended sequence starts at once, and the old steps are forgotten.
/// </summary>
public sealed class Sequence : Motion
{
    readonly List<Step> steps = [];
    float end;
    float newest;
    int shown;
    double at;

    public Sequence() => Start();

    internal override float Seconds => end;

    private protected override Ease UsualEase => Ease.Linear;

    /// <summary>After all steps before it.</summary>
    public Sequence Then(Motion m) => Add(end, m);

    public Sequence Then(Action a) => At(end, a);

    /// <summary>Together with the step added before it.</summary>
    public Sequence With(Motion m) => Add(newest, m);

    /// <summary>Nothing for that many seconds.</summary>
    public Sequence Gap(float s)
    {
        newest = end;
        end += s;
        return this;
    }

    public Sequence At(float time, Motion m) => Add(time, m);

    public Sequence At(float time, Action a)
    {
        Add(new Step { Start = Open(time), Call = a });
        return this;
    }

    private protected override void Begin() { }

    internal override void Rewind()
    {
        foreach (var step in steps)
        {
            step.Over = false;
            step.Motion?.Rewind();
            step.Motion?.Reset();
        }

        shown = 0;
        at = 0;
    }

    internal override void Renew()
    {
        base.Renew();
        foreach (var step in steps)
        {
            step.Over = false;
            step.Motion?.Renew();
        }

        shown = 0;
        at = 0;
    }

    private protected override void Show(int loop, double way, bool calls)
    {
        if (loop != shown)
        {
            var ledBack = LeadsBack(shown);
            Go(ledBack ? 0 : end, calls);
            if (ledBack == LeadsBack(loop)) Renew();
            shown = loop;
        }

        Go(way * end, calls);
    }

    void Go(double time, bool calls)
    {
        var before = at;
        at = time;
        if (time < before) GoBack(before, time);
        // Calls may add steps, or stop the whole.
        for (var i = 0; i < steps.Count && !Over; i++)
            if (!steps[i].Over && steps[i].Start <= time + Timing.Tolerance)
                Move(steps[i], time, calls);
    }

    /// <summary>The last step moves first, so that the first one has the last word.</summary>
    void GoBack(double before, double time)
    {
        for (var i = steps.Count - 1; i >= 0; i--)
        {
            var step = steps[i];
            var length = step.Motion is null ? 0 : step.Motion.Length;
            if (step.Start > before + Timing.Tolerance || step.Start + length <= time + Timing.Tolerance) continue;
            step.Over = false;
            if (step.Motion is null) continue;
            step.Motion.Renew();
            step.Motion.MoveTo(Math.Max(0, time - step.Start), false);
        }
    }

    void Move(Step step, double time, bool calls)
    {
        if (step.Motion is { } motion)
        {
            if (!motion.Over) motion.MoveTo(time - step.Start, calls);
            step.Over = motion.Over;
            return;
        }

        step.Over = true;
        if (calls) Call(step.Call);
    }

    Sequence Add(float time, Motion m)
    {
        m.Reset();
        var start = Open(time);
        Add(new Step { Start = start, Motion = m });
        end = Math.Max(end, start + m.Length);
        return this;
    }

    /// <summary>Kept by start time, so that a long frame takes the steps in their order.</summary>
    void Add(Step step)
    {
        newest = step.Start;
        end = Math.Max(end, newest);
        var i = steps.Count;
        while (i > 0 && steps[i - 1].Start > step.Start) i--;
        steps.Insert(i, step);
    }

    /// <summary>The time at which a new step starts: never in the past.</summary>
    float Open(float time)
    {
        if (!Over) return Math.Max(time, (float)Passed);
        steps.Clear();
        end = newest = shown = 0;
        at = 0;
        Start();
        return 0;
    }

    sealed class Step
    {
        public float Start;
        public Motion? Motion;
        public Action? Call;
        public bool Over;
    }
}
