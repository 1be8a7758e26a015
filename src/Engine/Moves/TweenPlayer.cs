namespace Brisvale.Engine;

/// <summary>A tween that a template describes. It works before its object has ever been active.</summary>
public sealed class TweenPlayer : Behaviour
{
    // Set by the template.
    public string id = "";
    public Change of;
    /// <summary>Written at once when it starts; without it the tween begins at what it finds.</summary>
    public TweenValue? from;
    public TweenValue to;
    public float time;
    public float delay;
    public Curve? ease;
    /// <summary>−1 is endless.</summary>
    public int loops = 1;
    public bool back;
    /// <summary>Starts whenever it is enabled.</summary>
    public bool auto;
    public Signal onStart = new();
    public Signal onStep = new();
    public Signal onDone = new();

    Motion? motion;

    public enum Change
    {
        Move,
        MoveX,
        MoveY,
        MoveLocal,
        Scale,
        Turn,
        Tint,
        Fade,

        // These need a rectangle of the interface.
        Place,
        AnchorMin,
        AnchorMax,
        Resize,
    }

    public Motion Motion => motion ??= Make();

    /// <summary>Restarts the tweens with this id on the object, or all of them.</summary>
    public static void Restart(SceneObject x, string? id = null)
    {
        foreach (var component in x.components)
            if (component is TweenPlayer player && !player.gone && (id is null || player.id == id))
                player.Motion.Restart();
    }

    protected internal override void OnEnable()
    {
        if (auto) Motion.Restart();
    }

    /// <summary>An endless one would run on unseen for the rest of the game.</summary>
    protected internal override void OnDisable()
    {
        if (auto && loops < 0) Motion.Pause();
    }

    Motion Make()
    {
        var (target, channel) = Aim();
        var made = new Glide(target, channel, Fit(to), time, from is { } start ? Fit(start) : null) { EndsAgain = true };
        made.After(delay).Loop(loops, back).OnStart(onStart.Raise).OnStep(onStep.Raise).OnDone(onDone.Raise);
        return ease == null ? made : made.Eased(ease);
    }

    (EngineObject, Channel) Aim()
    {
        if (of >= Change.Place && Transform is not UiRect)
        {
            Log.Error($"{Name}: the tween \"{id}\" needs a rectangle of the interface", this);
            return (this, Channel.Nothing);
        }

        if (Channel.Of(of) is { } channel) return (Transform, channel);
        foreach (var component in host.components)
        {
            if (component is ITinted) return (component, of == Change.Tint ? Channel.Tint : Channel.Fade);
            if (component is IFaded && of == Change.Fade) return (component, Channel.FadeAll);
        }

        Log.Error($"{Name}: there is no colour that the tween \"{id}\" could change", this);
        return (this, Channel.Nothing);
    }

    Vector4 Fit(TweenValue value) => of == Change.Scale ? value.AsSize : value.Parts;
}
