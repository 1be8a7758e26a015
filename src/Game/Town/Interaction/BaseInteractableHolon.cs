namespace Brisvale.Game;

/// <summary>A thing of the town that tells a tap from a press that is held.</summary>
public abstract class BaseInteractableHolon : Behaviour
{
    // Set by the template.

    /// <summary>Seconds; who holds longer hasn't tapped.</summary>
    public float maxClickDuration = 0.5f;

    /// <summary>Seconds after which a press ends by itself.</summary>
    public float maxPressDuration = 2;

    public bool handlePressEvent;

    double _lastPointerDownTime;
    int openedBefore;
    PointerEvent? _pressPointerData;
    Routine? _pressStepper;

    static bool SeveralFingers => Pointer.Touches.Length > 1;

    static int Opened => UIMainController.HasInstance ? UIMainController.Instance.Opened : 0;

    /// <summary>A window has opened since the pointer went down, and another one would lie over it. That of a lesson was open before.</summary>
    bool IsOvertaken => Opened != openedBefore;

    public abstract void EnableInteract();

    public abstract void DisableInteract();

    public virtual void OnClick(PointerEvent e) { }

    /// <summary>In every frame while it is held.</summary>
    public virtual void OnPress(PointerEvent e, float pressDuration) { }

    /// <summary>Let go, or held too long; then it comes once more at the release.</summary>
    public virtual void OnBreakPress(PointerEvent e) { }

    protected override void OnPointerDown(PointerEvent e)
    {
        if (SeveralFingers) return;
        (_lastPointerDownTime, openedBefore) = (Clock.Now, Opened);
        if (!handlePressEvent) return;
        _pressPointerData = e;
        _pressStepper = Run(Press(e));
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (!handlePressEvent || _pressStepper is null) return;
        _pressStepper.Stop();
        OnBreakPress(_pressPointerData!);
    }

    protected override void OnPointerClick(PointerEvent e)
    {
        if (!e.Dragging && !IsOvertaken && Clock.Now - _lastPointerDownTime < maxClickDuration) OnClick(e);
    }

    Steps Press(PointerEvent e)
    {
        var start = Clock.Now;
        while (Clock.Now < start + maxPressDuration)
        {
            yield return Wait.Frame;
            if (IsOvertaken) break;
            if (!SeveralFingers) OnPress(e, (float)(Clock.Now - start));
        }

        OnBreakPress(e);
    }
}
