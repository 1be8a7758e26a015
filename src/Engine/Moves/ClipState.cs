namespace Brisvale.Engine;

/// <summary>One clip of a player, and where it stands.</summary>
public sealed class ClipState : IEnding
{
    /// <summary>The next one of the same player.</summary>
    internal ClipState? next;

    readonly Clip clip;
    ClipPlayer player = null!;
    Bound[]? parts;
    float fade;
    float speed = 1;

    /// <summary>Seconds into the clip at the moment "since"; in a loop they go on growing.</summary>
    double time;

    double since;

    /// <summary>Up to here its events have been called.</summary>
    double called;

    // Runs are numbered, so that whoever waits for one isn't held by the next.
    int asked;
    int run;
    int ended;
    bool fresh;

    /// <summary>Time went on without a picture.</summary>
    bool unseen;

    ClipState(Clip clip) => this.clip = clip;

    public string Name => clip.Name;

    public float Length => clip.length;

    public bool Playing => player.IsPlaying(this);

    public float Time
    {
        get => (float)Now;
        set => (time, since) = (value, App.Current.Time.Now);
    }

    /// <summary>0 freezes the clip; it still counts as playing.</summary>
    public float Speed
    {
        get => speed;
        set
        {
            Time = Time;
            speed = value;
        }
    }

    internal Clip Clip => clip;

    internal bool IsFading => Now < fade;

    /// <summary>It has begun unseen and will never end by itself.</summary>
    internal bool IsUnseenLoop => unseen && clip.wrap != Clip.Wrap.Once;

    double Now => player.IsPlaying(this) ? time + (App.Current.Time.Now - since) * speed : time;

    bool IEnding.HasEnded(int token) =>
        token <= ended || token == run && clip.wrap != Clip.Wrap.Once && Now + Timing.Tolerance >= clip.length;

    // PERF: each chip plays a few clips in its short life.
    internal static ClipState Take(ClipPlayer player, Clip clip, ClipState? next)
    {
        if (!clip.spare.TryPop(out var state)) state = new ClipState(clip);
        (state.player, state.next) = (player, next);
        return state;
    }

    /// <summary>All its runs are over; the numbers of the next player's runs go on from there.</summary>
    internal void GiveBack()
    {
        ended = run = asked;
        (speed, time, since, fresh, unseen) = (1, 0, 0, false, false);
        if (parts != null) Array.Clear(parts);
        (player, next) = (null!, null);
        clip.spare.Push(this);
    }

    internal int Ask() => ++asked;

    internal void Begin(int number, double now, float fadeTime)
    {
        run = number;
        (time, since, called, fade, fresh) = (0, now, -1, fadeTime, true);
    }

    internal void End() => End(run);

    /// <summary>Also a run that has never begun.</summary>
    internal void End(int number)
    {
        if (number == run)
        {
            Time = Time;
            if (unseen)
            {
                if (fresh) Bind();
                Show((float)Fold(Math.Min(time, clip.length)), 1);
            }

            unseen = false;
        }

        ended = Math.Max(ended, number);
    }

    /// <summary>Shows the clip as it is now, and calls what lies between.</summary>
    /// <returns>Whether it has come to its end, and when.</returns>
    internal bool Advance(out double end)
    {
        var now = Now;
        var ends = clip.wrap == Clip.Wrap.Once && now + Timing.Tolerance >= clip.length;
        end = ends && speed > 0 ? since + (clip.length - time) / speed : App.Current.Time.Now;
        if (ends) now = clip.length;

        unseen = clip.IsForTheEye && fade <= 0 && !App.Current.Watched;
        if (unseen) return ends;
        if (fresh) Bind();
        Show((float)Fold(now), fade > 0 ? (float)Math.Min(1, now / fade) : 1);
        var thisRun = run;
        CallEvents(now);
        return ends && thisRun == run && ended < run;
    }

    void Bind()
    {
        fresh = false;
        parts ??= new Bound[clip.tracks.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = default;
            if (clip.tracks[i].Bind(player.Transform) is not var (target, channel)) continue;
            parts[i] = new Bound(target, channel, channel.Read!(target).X);
        }
    }

    void Show(float at, float share)
    {
        var pose = new Pose();
        for (var i = 0; i < parts!.Length; i++)
        {
            ref var part = ref parts[i];
            if (part.Target is null || part.Target.gone) continue;
            var track = clip.tracks[i];
            var value = track.At(at) + (track.relative ? part.Before : 0);
            if (share < 1) value = part.Before + (value - part.Before) * share;
            if (part.Channel.Part == PosePart.None) part.Channel.Write(part.Target, Channel.Wide(value));
            else pose.Set((Transform)part.Target, part.Channel.Part, value);
        }

        pose.Write();
    }

    /// <summary>Each event that was passed once, however many loops the frame took.</summary>
    void CallEvents(double now)
    {
        var (from, to) = (called, now + Timing.Tolerance);
        called = to;
        if (clip.events.Length == 0) return;
        var loops = clip.wrap != Clip.Wrap.Once;
        var round = clip.wrap == Clip.Wrap.PingPong ? 2 * clip.length : clip.length;
        var start = loops && from > 0 ? Math.Floor(from / round) * round : 0;
        if (CallBetween(start, from, to) && loops) CallBetween(start + round, from, to, round);
    }

    /// <param name="start">When the loop began.</param>
    /// <param name="from">What was due up to here is over.</param>
    /// <param name="to">What is due up to here is called.</param>
    /// <param name="round">In a second loop, the time to the first: what was called there has had its turn.</param>
    bool CallBetween(double start, double from, double to, double round = double.MaxValue)
    {
        var thisRun = run;
        foreach (var e in clip.events)
        {
            var due = start + e.time;
            if (due <= from || due > to || due - round > from) continue;
            player.Host.Send(e.call, e.text);
            // None comes after a stop.
            if (thisRun != run || ended >= run) return false;
        }

        return true;
    }

    double Fold(double t)
    {
        if (clip.wrap == Clip.Wrap.Once || clip.length <= 0) return Math.Min(t, clip.length);
        var loops = Math.Floor(t / clip.length);
        var rest = t - loops * clip.length;
        return clip.wrap == Clip.Wrap.PingPong && loops % 2 != 0 ? clip.length - rest : rest;
    }

    /// <summary>What a track changes, with the value that it had before.</summary>
    readonly record struct Bound(EngineObject? Target, Channel Channel, float Before);
}
