namespace Brisvale.Engine;

/// <summary>A component with callbacks. Only those that a class overrides are called.</summary>
public abstract partial class Behaviour : Component
{
    internal readonly Calls calls;
    internal CallSlots slots = new();
    internal Routine? firstRoutine;
    internal bool enabledNow;
    internal bool started;
    [Authored] bool enabled = true;
    bool asleep;
    bool resting;

    protected Behaviour() => calls = CallTable.Of(GetType());

    /// <summary>Off: no ticks; routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            RefreshEnabled();
        }
    }

    /// <summary>Starts a routine; its first step runs inside the call.</summary>
    public Routine Run(Steps steps) => Routine.Start(this, steps);

    /// <summary>Ends all routines started on this component, with their clean-up.</summary>
    public void StopAll() => Routine.StopAll(this);

    /// <summary>No OnTick until somebody calls Wake.</summary>
    protected void Sleep()
    {
        if (asleep || !App.Current.MaySleep) return;
        asleep = true;
        RefreshCalls();
    }

    /// <summary>No OnTick until somebody calls Wake, or moves, turns or resizes its object.</summary>
    protected void SleepUntilMoved()
    {
        Transform.sleeper = this;
        Sleep();
    }

    public void Wake()
    {
        if (!asleep) return;
        asleep = false;
        RefreshCalls();
    }

    /// <summary>Whether OnAdvance is left out, because nothing moves by time.</summary>
    internal void Rest(bool on)
    {
        if (resting == on) return;
        resting = on;
        RefreshCalls();
    }

    /// <summary>Once, when the object first is active. The maker's own fields aren't set yet.</summary>
    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Once, before the first tick.</summary>
    protected internal virtual void OnFirstFrame() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnTick() { }

    protected internal virtual void OnLateTick() { }

    /// <summary>Once a frame, after the late ticks: the place to write over the picture.</summary>
    protected internal virtual void OnOverlay(Overlay overlay) { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    /// <summary>Another area came to touch one of this object that is a trigger.</summary>
    protected internal virtual void OnTouch(HitArea other) { }

    protected internal virtual void OnLeave(HitArea other) { }

    /// <summary>The app goes to the background, or comes back.</summary>
    protected internal virtual void OnAppPause(bool paused) { }

    /// <summary>The window gains or loses the keyboard.</summary>
    protected internal virtual void OnAppFocus(bool focused) { }

    /// <summary>The app ends; everything still lives.</summary>
    protected internal virtual void OnAppQuit() { }

    /// <summary>Enabled or disabled. For the engine's own classes: games override OnEnable without calling the base.</summary>
    internal virtual void OnSwitched(bool on) { }

    /// <summary>For what moves by time: after the routines, before the due times.</summary>
    internal virtual void OnAdvance() { }

    internal sealed override bool TryRenew()
    {
        started = asleep = resting = false;
        return base.TryRenew();
    }

    internal void RefreshEnabled()
    {
        var on = created && enabled && host.inScene && !gone;
        if (on == enabledNow) return;
        enabledNow = on;
        if (on && !started)
        {
            if ((calls & Calls.NeedStart) != 0) App.Current.AwaitFirstFrame(this);
            else started = true;
        }

        RefreshCalls();
        if ((calls & Calls.Overlay) != 0) App.Current.Overlay.List(this, on);
        OnSwitched(on);
        if (on) Life.Call(this, Calls.Enable);
        else Life.Call(this, Calls.Disable);
    }

    internal void RefreshCalls()
    {
        var on = enabledNow && !IsDoomed;
        var app = App.Current;
        if (slots.Tick >= 0) app.Ticks.Set(slots.Tick, on && started && !asleep);
        if (slots.Late >= 0) app.LateTicks.Set(slots.Late, on && started);
        if (slots.Physics >= 0) app.PhysicsSteps.Set(slots.Physics, on && started);
        if (slots.Advance >= 0) app.Advances.Set(slots.Advance, on && !resting);
    }
}
