namespace Brisvale.Engine;

/// <summary>Plays the motions of a state machine on its object, and leads from state to state.</summary>
public sealed class MachinePlayer : Behaviour
{
    // Set by the template.
    public MachineData? data;

    readonly Dictionary<StateBehaviour, StateBehaviour> behaviours = [];
    readonly HashSet<string> missing = [];
    (string, ParameterKind)[] parameters = [];
    float[] values = [];

    /// <summary>How fast each damped value changes at the moment.</summary>
    float[] changes = [];

    StateData? state;
    float length;
    float time;
    long enteredAt;
    float speed = 1;

    /// <summary>False while it is switched off: then setting values does nothing.</summary>
    public bool Ready => enabledNow && data != null;

    public MachineState Current => state is null ? new("", "", 0, 0) : new(state.name, state.tag, length, time);

    public float Speed
    {
        get => speed;
        set
        {
            // PERF: a walk sets it in every frame, and looking for the puppet takes long.
            if (speed == value) return;
            speed = value;
            ApplySpeed();
        }
    }

    public IReadOnlyList<(string Name, ParameterKind Kind)> Parameters
    {
        get
        {
            Prepare();
            return parameters;
        }
    }

    /// <param name="name">A parameter; an unknown one is logged once.</param>
    /// <param name="v">Its new value.</param>
    /// <param name="damp">About the seconds that it takes, when set in every frame.</param>
    public void Set(string name, float v, float damp = 0)
    {
        if (!Ready || Find(name) is not (>= 0 and var i)) return;
        values[i] = damp > 0 ? Num.Damp(values[i], v, ref changes[i], damp, Clock.Delta) : v;
    }

    public void Set(string name, int v) => Set(name, (float)v);

    public void Set(string name, bool v) => Set(name, v ? 1f : 0f);

    /// <summary>Stays set until a transition uses it up.</summary>
    public void Fire(string trigger) => Set(trigger, 1f);

    public void Reset(string trigger) => Set(trigger, 0f);

    public float Float(string name) => Find(name) is >= 0 and var i ? values[i] : 0;

    public int Int(string name) => (int)Float(name);

    public bool Bool(string name) => Float(name) != 0;

    /// <summary>Switches at once, whatever leads there.</summary>
    public void Play(string name)
    {
        if (!Ready) return;
        if (data!.Find(name) is { } next) Enter(next);
        else if (missing.Add(name)) Log.Error($"{Name}: the machine {data.Name} has no state \"{name}\"", this);
    }

    /// <summary>Shows the new pose already in this frame.</summary>
    public void Apply()
    {
        if (Clips() is { } clips) clips.OnAdvance();
        if (Puppet() is Behaviour puppet) puppet.OnAdvance();
    }

    /// <summary>For a check: lets each state know whether its motion is here.</summary>
    internal void TryStates()
    {
        foreach (var x in data == null ? [] : data.states)
            x.isOfUse = x.isOfUse == true || (x.clip.Length > 0 ? Clips()?[x.clip] != null : x.puppet.Length == 0 || Puppet()?.Data?.Motion(x.puppet) != null);
    }

    protected internal override void OnEnable()
    {
        Prepare();
        // PERF: made when first needed, they would allocate in the middle of a walk.
        if (behaviours.Count == 0 && data != null)
            foreach (var described in data.Behaviours) Own(described);
        if (data?.Start is { } first) Enter(first);
    }

    protected internal override void OnDisable() => state = null;

    internal override void OnAdvance()
    {
        if (state is null || Clock.Scale == 0) return;
        if (enteredAt != Clock.Frame)
        {
            time += Clock.Delta * speed;
            Tell(state, static (b, m) => b.OnUpdate(m));
        }

        if (state is null || (Open(data!.any) ?? Open(state.ways)) is not { } way) return;
        way.UseUp(data, values);
        Enter(way.target!);
    }

    /// <summary>The first way of these that can be gone now.</summary>
    Transition? Open(List<Transition> ways)
    {
        foreach (var way in ways)
        {
            if (way.after > 0 && time + Timing.Tolerance < way.after * length) continue;
            // A way out of any state leads back to where the machine is only when a trigger asks for that.
            if (ways == data!.any && (way.target == state || state!.group?.name == way.state) && !way.UsesTrigger) continue;
            if (way.Holds(values)) return way;
        }

        return null;
    }

    void Enter(StateData next)
    {
        var before = state;
        if (before is not null)
        {
            Tell(before, static (b, m) => b.OnExit(m));
            if (before.group != next.group) Tell(before.group?.behaviours, static (b, m) => b.OnGroupExit(m));
            // One of them may have led elsewhere already.
            if (state != before) return;
        }

        (state, time, enteredAt) = (next, 0, Clock.Frame);
        Move(next);
        if (before?.group != next.group) Tell(next.group?.behaviours, static (b, m) => b.OnGroupEnter(m));
        if (state == next) Tell(next, static (b, m) => b.OnEnter(m));
    }

    void Move(StateData next)
    {
        length = 0;
        if (next.clip.Length > 0 && Clips() is { } clips)
        {
            length = clips.Play(next.clip).Length / next.speed;
        }
        else if (next.puppet.Length > 0 && Puppet() is { } puppet)
        {
            puppet.Clear();
            puppet.Queue(next.puppet, next.loop);
            length = puppet.LengthOf(next.puppet) / next.speed;
        }

        ApplySpeed();
    }

    void ApplySpeed()
    {
        if (state is null) return;
        if (state.clip.Length > 0 && Clips() is { } clips && clips[state.clip] is { } clip) clip.Speed = speed * state.speed;
        else if (state.puppet.Length > 0 && Puppet() is { } puppet) puppet.Speed = speed * state.speed;
    }

    ClipPlayer? Clips() => host.Find<ClipPlayer>();

    IPuppet? Puppet() => host.Find<IPuppet>();

    void Tell(StateData to, Action<StateBehaviour, MachinePlayer> what)
    {
        Tell(to.group?.behaviours, what);
        Tell(to.behaviours, what);
    }

    void Tell(List<StateBehaviour>? all, Action<StateBehaviour, MachinePlayer> what)
    {
        if (all is null) return;
        foreach (var described in all) what(Own(described), this);
    }

    StateBehaviour Own(StateBehaviour described)
    {
        if (!behaviours.TryGetValue(described, out var own)) behaviours[described] = own = described.Copy();
        return own;
    }

    /// <summary>Makes room for the values; they outlive a time in which the object is switched off.</summary>
    void Prepare()
    {
        if (data == null || values.Length == data.parameters.Count) return;
        values = new float[data.parameters.Count];
        changes = new float[values.Length];
        parameters = data.parameters.ConvertAll(x => (x.name, x.Kind)).ToArray();
    }

    int Find(string name)
    {
        Prepare();
        var i = data == null ? -1 : data.Parameter(name);
        if (i < 0 && missing.Add(name)) Log.Error($"{Name}: the machine has no parameter \"{name}\"", this);
        return i;
    }
}
