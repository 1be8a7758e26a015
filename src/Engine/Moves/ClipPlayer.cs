namespace Brisvale.Engine;

/// <summary>Plays clips by name on its object and what lies below, one at a time.</summary>
public sealed class ClipPlayer : Behaviour
{
    // Set by the template.
    [Shared] public List<Clip> clips = [];
    /// <summary>Starts whenever the player is enabled.</summary>
    public string auto = "";

    // Made when first asked for: most chips play two or three of their clips in their life.
    List<(ClipState State, int Run)>? queue;
    ClipState? made;
    ClipState? current;

    /// <summary>Gives way to the current one; it counts as playing until that has taken over.</summary>
    ClipState? fading;

    public bool Playing => current is not null;

    /// <summary>In the order of the template.</summary>
    public IReadOnlyList<ClipState> States => clips.ConvertAll(State);

    /// <summary>Of two that play while one fades into the other, the later one in the template's order; null when none plays.</summary>
    public string? PlayingName
    {
        get
        {
            if (current is null || fading is null) return current is null ? null : current.Name;
            return clips.IndexOf(fading.Clip) > clips.IndexOf(current.Clip) ? fading.Name : current.Name;
        }
    }

    public ClipState? this[string name]
    {
        get
        {
            foreach (var clip in clips)
                if (clip.Name == name)
                    return State(clip);
            return null;
        }
    }

    public bool IsPlaying(string name) => current is not null && current.Name == name || fading is not null && fading.Name == name;

    /// <summary>For a check: lets each track know whether it is of use here.</summary>
    internal void TryTracks()
    {
        foreach (var clip in clips)
            foreach (var track in clip.tracks)
                track.IsOfUse = track.IsOfUse == true || track.Find(Transform) is not null;
    }

    /// <summary>Starts it at once; all others stop, and nothing waits behind it.</summary>
    public ClipRun Play(string name) => Start(name, 0);

    /// <summary>Starts it when what plays has ended; never behind a loop until that one is stopped.</summary>
    public ClipRun Queue(string name)
    {
        if (current is null) return Play(name);
        if (this[name] is not { } state) return default;
        var run = state.Ask();
        (queue ??= new(1)).Add((state, run));
        return new ClipRun(state, run);
    }

    /// <summary>Like Play, but the values go over from where they are.</summary>
    public ClipRun Fade(string name, float seconds = 0.2f) => Start(name, seconds);

    /// <summary>Stops all; the values stay as they are.</summary>
    public void Stop()
    {
        End();
        Rest(true);
        if (queue is null) return;
        foreach (var (state, run) in queue) state.End(run);
        queue.Clear();
    }

    /// <summary>What waits behind that clip goes on.</summary>
    public void Stop(string name)
    {
        if (fading is not null && fading.Name == name) fading = null;
        if (current is null || current.Name != name) return;
        End();
        PlayNext(App.Current.Time.Now);
    }

    protected internal override void OnEnable()
    {
        if (auto.Length > 0 && current is null) Play(auto);
        Settle();
    }

    protected internal override void OnDisable() => Stop();

    protected internal override void OnDestroy()
    {
        while (made is { } state)
        {
            made = state.next;
            state.GiveBack();
        }
    }

    /// <summary>Its end has stopped all clips and given their states back.</summary>
    protected override bool Renew() => true;

    internal bool IsPlaying(ClipState state) => ReferenceEquals(state, current) || ReferenceEquals(state, fading);

    internal override void OnAdvance()
    {
        if (Clock.Scale == 0) return;
        while (current is { } state)
        {
            if (!state.Advance(out var end)) break;
            End();
            PlayNext(end);
        }

        if (fading is not null && current is not null && !current.IsFading) fading = null;
        Settle();
    }

    ClipRun Start(string name, float fadeTime)
    {
        // Without a place in a scene no time passes for it, and whoever waits would wait for ever.
        if (!Enabled || !host.inScene || this[name] is not { } state) return default;
        var before = fadeTime > 0 && !ReferenceEquals(current, state) ? current : null;
        Stop();
        var run = state.Ask();
        Begin(state, run, App.Current.Time.Now, fadeTime);
        fading = before;
        return new ClipRun(state, run);
    }

    void Begin(ClipState state, int run, double now, float fadeTime)
    {
        current = state;
        state.Begin(run, now, fadeTime);
        Settle();
    }

    void PlayNext(double now)
    {
        if (queue is not { Count: > 0 }) return;
        var (state, run) = queue[0];
        queue.RemoveAt(0);
        Begin(state, run, now, 0);
    }

    void End()
    {
        current?.End();
        current = null;
        fading = null;
    }

    /// <summary>A clip that changes nothing needs no frames: the resting board is full of them.</summary>
    void Settle() => Rest(current is null || (current.Clip.IsIdle || current.IsUnseenLoop) && fading is null);

    ClipState State(Clip clip)
    {
        for (var state = made; state is not null; state = state.next)
            if (ReferenceEquals(state.Clip, clip))
                return state;
        return made = ClipState.Take(this, clip, made);
    }
}
