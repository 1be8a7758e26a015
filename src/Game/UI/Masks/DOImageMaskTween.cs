namespace Brisvale.Game;

/// <summary>Changes a value of a mask over time. Bind onUpdate to the mask's ApplyParams to see it.</summary>
public abstract class DOImageMaskTween : Behaviour
{
    // Set by the template.
    public UIImageMaskController mask;
    public bool autoPlay;
    public float delay;
    public float duration;

    /// <summary>Even without one.</summary>
    public Curve? ease;

    public Signal onStart = new();
    public Signal onUpdate = new();
    public Signal onEnd = new();

    public void Play()
    {
        var motion = Begin().After(delay).Eased(Ease.Linear).OnStart(onStart.Raise).OnStep(onUpdate.Raise).OnDone(onEnd.Raise);
        if (ease != null) motion.Eased(ease);
    }

    protected abstract Motion Begin();

    protected override void OnFirstFrame()
    {
        if (autoPlay) Play();
    }
}
